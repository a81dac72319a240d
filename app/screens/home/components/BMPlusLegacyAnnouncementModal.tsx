/*
 * Shows a sheet about the end of a membership, with ways to sign up, read more or close. Its
 * texts, the customer's name and the end date come from the membership info in the store, and the
 * days left decide whether there is anything to tell. Each way out runs through leave, which
 * clears the flag in the store and reports the button, before any navigation follows.
 */
import { useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { colors } from '../../../common/designSystem/colors';
import { BottomSheet } from '../../../common/modals/BottomSheet';
import { useTurn } from '../../../common/modals/turns';
import { AddBmPlusButton } from '../../../components/membership/AddBmPlusButton';
import { BMPlusLogo } from '../../../components/membership/BMPlusLogo';
import { BMPlusTermsLink } from '../../../components/membership/BMPlusTermsLink';
import { fillDays } from '../../../components/membership/fillDays';
import { goToBasket } from '../../../components/membership/goToBasket';
import { SheetCloseButton } from '../../../components/membership/SheetCloseButton';
import { tr } from '../../../localisation/tr';
import { decodeHTML } from '../../../platform/decodeHTML';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { AnalyticsProperty } from '../../../services/analytics/AnalyticsProperty';
import { AnalyticsPropertyValues } from '../../../services/analytics/AnalyticsPropertyValues';
import { AnalyticsProvider } from '../../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { bmLegacyExpireDaysSelector, bmPlusInfoSelector } from '../../../state/bmPlusSelectors';
import { setLegacyAnnouncementShowModal } from '../../../state/global';
import { isLegacyAnnouncementModalDisabledSelector } from '../../../state/globalSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';

/**
 * Sent to Firebase alone, with the way out as the button property.
 */
const report = (button: string) =>
  trackAnalyticsEvent(
    AnalyticsEvent.RENEW_PLUS_MEMBERSHIP_ANNOUNCEMENT,
    { [AnalyticsProperty.BUTTON]: button },
    [AnalyticsProvider.FIREBASE],
  );

/** Tells members of the earlier scheme once that it ends, and what they can do. */
export function BMPlusLegacyAnnouncementModal({ isAllowed }: { isAllowed: boolean }) {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const isWanted = useSelector(isLegacyAnnouncementModalDisabledSelector);
  // A missing count becomes 0, which the check for more than 0 below turns into no sheet at all.
  const days = useSelector(bmLegacyExpireDaysSelector) ?? 0;
  // The empty objects stand in at both levels, so that missing info ends in blank texts and not in
  // an error while rendering.
  const { legacyMemberNotification, subscriptionInfo } = useSelector(bmPlusInfoSelector) ?? {};
  const { info, announcement } = legacyMemberNotification ?? {};
  // The parent's permission, the stored flag and the days must all agree before a turn is asked
  // for; otherwise this would take the place of another sheet.
  const isVisible = useTurn(isAllowed && isWanted && days > 0);

  // The false written here is what closes the sheet, as isWanted follows the store.
  function leave(button: string) {
    dispatch(setLegacyAnnouncementShowModal(false));
    report(button);
  }
  // Shared by the close button and the sheet's own onClose, so both count as the same choice.
  const close = () => leave(AnalyticsPropertyValues.CLOSE);
  // Goes into the sign-up button's title, which is decoded as a whole afterwards.
  const price = tr('bm_plus_price_per', { bmplus_price: subscriptionInfo?.plusPrice ?? '' });

  // The placeholder for the end date is removed from line1, because the date follows in a bold
  // text of its own. That only reads well when the placeholder ends the line.
  return (
    <BottomSheet
      isVisible={isVisible}
      onClose={close}
      dimming={0.6}
      right={<SheetCloseButton testID="bmplus_legacy_announcement.close" onPress={close} />}
      style={styles.sheet}
    >
      {isVisible && (
        <ScrollView style={styles.scroll} contentContainerStyle={styles.body} bounces={false}>
          <BMPlusLogo />
          <BMText fontStyle="bodyLarge" fontWeight="regular" center role="heading">
            {tr('bm_plus_hello_txt')}
            <BMText fontStyle="headlineSmall" fontWeight="bold">
              {' '}
              {info?.customerFullName ?? ''}!
            </BMText>
          </BMText>
          <BMText fontStyle="bodyLarge" fontWeight="regular" center>
            {fillDays(announcement?.line1, days).replace('{bmplus_enddate}', '')}
            <BMText fontStyle="bodyLarge" fontWeight="bold">
              {info?.bmPlusEndDateFormatted ?? ''}.
            </BMText>
          </BMText>
          <BMText fontStyle="bodyLarge" fontWeight="bold" center>
            {announcement?.line2 ?? ''}
          </BMText>
          <AddBmPlusButton
            primary
            title={decodeHTML(`${tr('bm_plus_legacy_sign_up_for_button')} ${price}`)}
            onAfterAdd={(isAdded) => {
              // The sheet goes away even when nothing was added; the basket opens only after a
              // success.
              leave(AnalyticsPropertyValues.PLUS_SIGN_UP);
              if (isAdded) goToBasket();
            }}
          />
          <AddBmPlusButton
            skipAdding
            title={announcement?.learnMore}
            onTap={() => {
              // This button is told to skip adding, so the tap only closes the sheet and then
              // opens the membership's details.
              leave(AnalyticsPropertyValues.LEARN_MORE);
              navigation.navigate('AccountPlusInfoModal');
            }}
          />
          <BMPlusTermsLink />
        </ScrollView>
      )}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  sheet: { backgroundColor: colors.bmPlus10 },
  scroll: { flexGrow: 0, flexShrink: 1 },
  body: { alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingBottom: 8 },
});
