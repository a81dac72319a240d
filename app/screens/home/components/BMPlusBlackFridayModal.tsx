/*
 * Shows the sale's sheet and carries out what the customer picks in it. Sale only draws the texts
 * and reports taps; BMPlusBlackFridayModal turns each into an analytics click and one of two
 * endings. Either ending is leave, which closes the sheet through the store, and accessSale adds
 * the voucher on the way. The texts come from the parent, so the sheet and home judge the sale by
 * the same answer.
 */
import { useNavigation } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { Image, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { Button } from '../../../common/designSystem/Button';
import { colors } from '../../../common/designSystem/colors';
import { BottomSheet } from '../../../common/modals/BottomSheet';
import { useTurn } from '../../../common/modals/turns';
import { AddBmPlusButton } from '../../../components/membership/AddBmPlusButton';
import { BMPlusLogo } from '../../../components/membership/BMPlusLogo';
import { SheetCloseButton } from '../../../components/membership/SheetCloseButton';
import { formatPercent } from '../../../localisation/formatNumber';
import { decodeHTML } from '../../../platform/decodeHTML';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { AnalyticsProperty } from '../../../services/analytics/AnalyticsProperty';
import { AnalyticsPropertyValues } from '../../../services/analytics/AnalyticsPropertyValues';
import { AnalyticsProvider } from '../../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { alertFailedChange } from '../../../services/cart/alertFailedChange';
import { applyVoucher } from '../../../services/cart/applyVoucher';
import { isVoucherAdded } from '../../../services/cart/cartVoucherAdd';
import type {
  BlackFridayTexts,
  useBlackFridayTexts,
} from '../../../services/membership/useBlackFridayTexts';
import {
  bmPlusDescriptionsSubscriptionSelector,
  isBmPlusSubscribedSelector,
} from '../../../state/bmPlusSelectors';
import { setShowBMPlusBlackFridayModal } from '../../../state/globalTemporary';
import { useDispatch, useSelector } from '../../../state/hooks';
import { usePopUp } from '../../../state/usePopUp';
import { userSelectors } from '../../../state/userSelectors';
import { getBlackFridayPopUpParams } from './getBlackFridayPopUpParams';

/**
 * Sent to Firebase alone, with the tapped choice as the click property.
 */
const report = (click: string) =>
  trackAnalyticsEvent(AnalyticsEvent.BF_MODAL, { [AnalyticsProperty.CLICK]: click }, [
    AnalyticsProvider.FIREBASE,
  ]);

interface BMPlusBlackFridayModalProps {
  /**
   * Home's side of the decision: it is in front, the sale is still wanted and the membership's
   * descriptions are there.
   */
  isAllowed: boolean;
  texts: ReturnType<typeof useBlackFridayTexts>;
}

/**
 * The members' sale. Members get its code; others are offered the membership, which opens it. Home
 * mounts this while there is a sale.
 */
export function BMPlusBlackFridayModal({ isAllowed, texts }: BMPlusBlackFridayModalProps) {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const { showPopUp } = usePopUp();
  const isMember = Boolean(useSelector(isBmPlusSubscribedSelector));
  // A turn is asked for only once the texts are known, so a sheet without words never holds up
  // another one.
  const isVisible = useTurn(isAllowed && texts.isKnown);

  // Clearing the flag makes home's isSaleWanted false. That takes isAllowed away here and lets the
  // messages behind the sale have their chance.
  function leave() {
    navigation.navigate('HomeTab');
    dispatch(setShowBMPlusBlackFridayModal(false));
  }

  /** Nobody waits for the code. */
  function accessSale() {
    // With no code there is nothing to apply, and the sale is just left.
    const code = texts.trVoucherCode;
    if (code) {
      // The answer comes after leave has run, so its outcome is told by an alert or a pop-up over
      // whatever is then on screen, not in the sheet.
      applyVoucher(code).then((answer) => {
        alertFailedChange(answer);
        if (isVoucherAdded(answer)) showPopUp(getBlackFridayPopUpParams(isMember, texts));
      });
    }
    leave();
  }

  // Closing is no refusal for a member, who still gets the code; anyone else just leaves. The
  // close button and the sheet's own onClose both end here.
  function close() {
    report(AnalyticsPropertyValues.BF_CLOSE);
    if (isMember) accessSale();
    else leave();
  }

  return (
    <BottomSheet isVisible={isVisible} onClose={close} dimming={0.6} style={styles.sheet}>
      {isVisible && (
        <Sale
          texts={texts}
          onClose={close}
          onSignUp={(isAdded) => {
            // Reported whether or not the membership was added. Only an added one goes on to the
            // voucher.
            report(AnalyticsPropertyValues.BF_SIGNUP_UP);
            if (isAdded) accessSale();
            else leave();
          }}
          onLogin={() => {
            // Has to come before the step to Login, because leave itself navigates to HomeTab and
            // would otherwise take the customer away from the login screen.
            leave();
            report(AnalyticsPropertyValues.BF_LOGIN);
            navigation.navigate('Login');
          }}
          onAccess={() => {
            report(AnalyticsPropertyValues.BF_ACCESS_SALE);
            accessSale();
          }}
        />
      )}
    </BottomSheet>
  );
}

interface SaleProps {
  texts: BlackFridayTexts;
  onClose: () => void;
  /**
   * Told after the attempt to add the membership, with whether it worked.
   */
  onSignUp: (isAdded: boolean) => void;
  onLogin: () => void;
  onAccess: () => void;
}

/**
 * Mounted only while the sheet is visible, so its selectors don't run behind a closed one.
 */
function Sale({ texts, onClose, onSignUp, onLogin, onAccess }: SaleProps) {
  const { width } = useWindowDimensions();
  const isMember = useSelector(isBmPlusSubscribedSelector);
  const isLogged = useSelector(userSelectors.isLogged);
  // The empty object lets the fields be read before the descriptions are there; the fallbacks
  // below then give 0 percent and an empty price.
  const { bmPlusStoreCreditOnGoingDetails, bmPlusPrice } =
    useSelector(bmPlusDescriptionsSubscriptionSelector) ?? {};
  const percent = bmPlusStoreCreditOnGoingDetails?.onGoingStoreCreditAwardPercentage ?? 0;
  // Put into the button's title before decodeHTML runs, so entities in the price are decoded along
  // with the text.
  const price = bmPlusPrice?.priceFormatted ?? '';
  // Keeps the picture's shape of 375 by 240 at any width: a window 750 wide gives a height of 480.
  // The size is needed up front, since a remote image has none of its own.
  const header = { width, height: (240 / 375) * width };

  // Membership and login are looked at separately. A guest who is no member sees sign-up and
  // login, a logged-in one sees sign-up alone, and a logged-in member sees just the access button.
  return (
    <>
      <ScrollView bounces={false} style={styles.scroll}>
        {texts.trHeaderUrl ? <Image source={{ uri: texts.trHeaderUrl }} style={header} /> : null}
        <SheetCloseButton
          testID="bmplus_black_friday.close"
          onPress={onClose}
          style={styles.close}
        />
        <View style={styles.body}>
          <LinearGradient colors={['#EBB969', '#FFFEED', '#ECC689']} style={styles.badge}>
            <BMPlusLogo imageStyle={styles.logo} />
            <BMText fontStyle="bodyMedium" fontWeight="bold">
              {texts.trMemberExclusive}
            </BMText>
          </LinearGradient>
          <BMText
            fontStyle="titleLarge"
            fontWeight="bold"
            center
            color={colors.white}
            role="heading"
          >
            {texts.trTitle}
          </BMText>
          <BMText fontStyle="bodyLarge" fontWeight="regular" center color={colors.white}>
            {texts.trDescription1.replace('{code}', texts.trVoucherCode)}
          </BMText>
          {!isMember && (
            <BMText fontStyle="bodyLarge" fontWeight="regular" center color={colors.white}>
              {texts.trDescription2.replace('{percent}', formatPercent(percent))}
            </BMText>
          )}
        </View>
      </ScrollView>
      <View style={styles.footer}>
        {!isMember && (
          <AddBmPlusButton
            primary
            title={decodeHTML(texts.trSignUpButton.replace('{price}', price))}
            style={styles.white}
            textStyle={styles.dark}
            activityIndicatorColor={colors.neutral90}
            onAfterAdd={onSignUp}
          />
        )}
        {!isLogged && (
          <Button
            type="secondary"
            size="large"
            title={texts.trLoginButton}
            tintColor={colors.white}
            onPress={onLogin}
            style={styles.button}
          />
        )}
        {isLogged && isMember && (
          <Button
            type="primary"
            size="large"
            title={texts.trAccessSaleButton}
            tintColor={colors.neutral90}
            onPress={onAccess}
            style={[styles.button, styles.white]}
          />
        )}
      </View>
    </>
  );
}

/**
 * The scroll view may shrink but not grow, so on a low screen the text scrolls while the footer's
 * buttons stay in view.
 */
const styles = StyleSheet.create({
  sheet: { backgroundColor: '#141414' },
  scroll: { flexGrow: 0, flexShrink: 1 },
  close: {
    position: 'absolute',
    top: 8,
    right: 2,
    borderRadius: 22,
    backgroundColor: 'rgba(255, 255, 255, 0.8)',
  },
  body: { alignItems: 'center', gap: 16, padding: 16 },
  footer: { gap: 12, paddingHorizontal: 16, paddingTop: 8 },
  badge: {
    alignItems: 'center',
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: '#ECC273',
    borderRadius: 8,
  },
  logo: { width: 170, height: 25, marginBottom: 4 },
  white: { backgroundColor: colors.white },
  dark: { color: colors.neutral90 },
  button: { width: '100%', flexGrow: 0 },
});
