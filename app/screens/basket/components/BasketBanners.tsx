/*
 * Holds the coloured boxes that the basket shows above its items: for cash back, for the Black
 * Friday sale and for the higher discounts of members. Whether a banner appears is decided by the
 * screen that places it. The banners themselves choose their wording from the store and turn taps
 * into a callback, a store action or a navigation.
 */
import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { Button } from '../../../common/designSystem/Button';
import { colors } from '../../../common/designSystem/colors';
import { linkTo } from '../../../common/linkTo';
import { CloseButton } from '../../../common/theme/CloseButton';
import { AddBmPlusButton } from '../../../components/membership/AddBmPlusButton';
import { BMPlusLogo } from '../../../components/membership/BMPlusLogo';
import { tr } from '../../../localisation/tr';
import { decodeHTML } from '../../../platform/decodeHTML';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import type { BlackFridayTexts } from '../../../services/membership/useBlackFridayTexts';
import {
  bmPlusDescriptionsSubscriptionSelector,
  bmPlusIsInTheCart,
  isBmPlusSubscribedSelector,
} from '../../../state/bmPlusSelectors';
import { setShowPlusDiscountsBanner } from '../../../state/globalTemporary';
import { useDispatch, useSelector } from '../../../state/hooks';

/**
 * The colour comes last in the style array, as later entries win over earlier ones.
 */
const Banner = ({ children, color }: { children: ReactNode; color: string }) => (
  <View style={[styles.banner, { backgroundColor: color }]}>{children}</View>
);

export const CashBackBanner = ({ onLearnMore }: { onLearnMore: () => void }) => (
  <Banner color={colors.bmPlus10}>
    <BMText fontStyle="bodyMedium" fontWeight="bold" center>
      {tr('cash_back_banner_text')}
    </BMText>
    <BMText
      fontStyle="bodyMedium"
      fontWeight="regular"
      center
      underline
      {...linkTo(() => {
        // The event is sent before the callback, so the tap is recorded whatever the owner then
        // shows.
        trackAnalyticsEvent(AnalyticsEvent.LEARN_MORE_CASH_BACK);
        onLearnMore();
      })}
    >
      {tr('learn_more')}
    </BMText>
  </Banner>
);

export function BlackFridayBanner({ texts }: { texts: BlackFridayTexts }) {
  const isMember = useSelector(isBmPlusSubscribedSelector);
  const isInCart = useSelector(bmPlusIsInTheCart);
  // Each step of this path may be missing, and then the price is undefined. The button's title
  // replaces its placeholder with an empty text in that case, so the reader doesn't see '{price}'
  // or 'undefined'.
  const price = useSelector(bmPlusDescriptionsSubscriptionSelector)?.bmPlusPrice?.priceFormatted;
  // Membership is asked first: someone who is a member and also has one in the cart reads the
  // members' text. Only those with neither read the invitation to sign up, and the same two
  // answers decide below whether the button to add a membership is drawn.
  const label = isMember
    ? texts.trBMPlusBasketBanner
    : isInCart
      ? texts.trNonBMPlusInBasketBanner
      : texts.trNonBMPlusSignupBasketBanner;
  return (
    <Banner color="#F2DDA4">
      <BMPlusLogo imageStyle={styles.logo} />
      <BMText fontStyle="bodyMedium" fontWeight="bold" center>
        {texts.trMemberExclusive}
      </BMText>
      <View style={styles.label}>
        <BMText fontStyle="bodyMedium" fontWeight="regular" center>
          {label}
        </BMText>
      </View>
      {isMember || isInCart ? null : (
        <AddBmPlusButton title={texts.trSignUpButton.replace('{price}', decodeHTML(price ?? ''))} />
      )}
    </Banner>
  );
}

/**
 * Closing it clears a flag in the store and not a local state, because the basket screen reads
 * that flag to decide whether to draw the banner at all. The same screen sets it again once the
 * basket is empty.
 */
export function HigherDiscountsBanner() {
  const navigation = useNavigation();
  const dispatch = useDispatch();
  // The button names the tab and the screen within it, so it arrives at Home even if the tab was
  // last left on another screen.
  return (
    <Banner color={colors.bmPlus10}>
      <View style={styles.row}>
        <BMText fontStyle="bodyMedium" fontWeight="bold" style={styles.text}>
          {tr('bm_plus_dicounts_banner_title')}
        </BMText>
        <CloseButton onPress={() => dispatch(setShowPlusDiscountsBanner(false))} />
      </View>
      <Button
        type="text"
        size="medium"
        title={tr('bm_plus_dicounts_access')}
        rightIcon="arrow-right"
        onPress={() => navigation.navigate('HomeTab', { screen: 'Home' })}
      />
    </Banner>
  );
}

const styles = StyleSheet.create({
  banner: { marginHorizontal: 12, marginBottom: 12, padding: 14, gap: 8, borderRadius: 12 },
  logo: { alignSelf: 'center', marginBottom: 0 },
  label: { padding: 10, borderRadius: 8, backgroundColor: 'white' },
  row: { flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1 },
});
