/*
 * Shows how the customer stands with the membership: members get their dates, figures and possible
 * actions, others an offer to join. Each part reads what it needs from the store, so little is
 * handed down. Signing up and renewing share one button that leads on to the basket, while
 * cancelling only raises the flag that opens the cancellation popup.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { Button } from '../../../common/designSystem/Button';
import { colors } from '../../../common/designSystem/colors';
import { typeScale } from '../../../common/designSystem/FontStyle';
import { useHalf } from '../../../common/inputs/useHalf';
import { linkTo } from '../../../common/linkTo';
import { useLetterScale } from '../../../common/useLetterScale';
import { AddBmPlusButton } from '../../../components/membership/AddBmPlusButton';
import { BMPlusLogo } from '../../../components/membership/BMPlusLogo';
import { goToBasket } from '../../../components/membership/goToBasket';
import { formatShortDate } from '../../../localisation/formatShortDate';
import { tr } from '../../../localisation/tr';
import { trCount } from '../../../localisation/trCount';
import { decodeHTML } from '../../../platform/decodeHTML';
import { AnalyticsPropertyValues } from '../../../services/analytics/AnalyticsPropertyValues';
import { useFreeBmPlusEnabled } from '../../../services/membership/useFreeBmPlusEnabled';
import {
  bmPlusDescriptionsSubscriptionSelector,
  bmPlusFromSelector,
  bmPlusInfoSelector,
  bmPlusUntilSelector,
  isBmPlusBlockedSelector,
  isBmPlusLegacySelector,
  isBmPlusMemberSelector,
  isBmPlusStatusFailedPaymentPausedSelector,
  renewalSelector,
} from '../../../state/bmPlusSelectors';
import { setCancelMembershipShowPopup } from '../../../state/global';
import { useDispatch, useSelector } from '../../../state/hooks';
import { reportCancelPlus } from './reportCancelPlus';

/**
 * Membership is checked first, so a blocked member still sees the card. Being blocked takes away
 * only the offer, for customers who are not members.
 */
export function MembershipStatusCard() {
  const isMember = useSelector(isBmPlusMemberSelector);
  const isBlocked = useSelector(isBmPlusBlockedSelector);
  if (isMember) return <Membership />;
  return isBlocked ? null : <Offer />;
}

/**
 * Shared by signing up and renewing. The title may contain a price text and is decoded before
 * display; without a title the caption is left to `AddBmPlusButton`.
 */
const AddButton = ({ title }: { title?: string }) => (
  <AddBmPlusButton
    primary
    title={title && decodeHTML(title)}
    textStyle={styles.caption}
    style={styles.button}
    onAfterAdd={(isAdded) => {
      // If adding did not work, the customer stays on this screen.
      if (isAdded) goToBasket();
    }}
  />
);

/**
 * The price appears in the caption only if there is one and joining is not free. The `&&` chain
 * can also yield false or an empty string, and `|| undefined` turns both into "no title".
 */
function SignUpButton({ price }: { price?: string }) {
  const isFree = useFreeBmPlusEnabled();
  const title = price && !isFree && `${tr('bm_plus_legacy_sign_up_for_button')} ${price}`;
  return <AddButton title={title || undefined} />;
}

/**
 * The link lies on the outer text, so the whole sentence opens the information and not just the
 * coloured words. Until the account information is there, the price is undefined and the button
 * goes without it.
 */
function Offer() {
  const { navigate } = useNavigation();
  const price = useSelector(bmPlusInfoSelector)?.subscriptionInfo?.plusPrice;
  return (
    <View style={[styles.card, styles.offer]}>
      <BMPlusLogo isSmallLogo />
      <BMText
        fontStyle="bodyMedium"
        fontWeight="regular"
        center
        {...linkTo(() => navigate('AccountPlusInfoModal'))}
      >
        {tr('bm_plus_no_plus_free_delivery_txt')}{' '}
        <BMText fontStyle="titleMedium" fontWeight="bold" fontSize={18} color={colors.bmPlus70}>
          {tr('bm_plus_learn_more_txt')}
        </BMText>
      </BMText>
      <SignUpButton price={price} />
    </View>
  );
}

/**
 * `info` may still be missing when this renders. Its fields are therefore read with fallbacks: the
 * figures show 0, and the parts that depend on it, such as the button to cancel, stay away.
 */
function Membership() {
  const dispatch = useDispatch();
  const info = useSelector(bmPlusInfoSelector);
  const isLegacy = useSelector(isBmPlusLegacySelector);
  const isPaused = useSelector(isBmPlusStatusFailedPaymentPausedSelector);
  const until = useSelector(bmPlusUntilSelector);
  // Judged anew at each render against the clock of the device. A missing date counts as not
  // ended, and so does an unreadable one, because a comparison with NaN is false.
  const hasEnded = Boolean(until && Date.parse(until) < Date.now());
  const { paymentMethod, plusPrice = '' } = info?.subscriptionInfo ?? {};
  const { totalOrders, last12MonthSavings } = info?.subscriptionStatistics ?? {};
  // 0 days is a valid value and still gets its message, which is why the check below is for
  // undefined.
  const days = info?.legacyMemberNotification?.info?.expirationDays;

  // A membership counts as ending if it is a legacy one or if the loaded information has no
  // renewal date. The `!!info` matters: without it, a member would read of an end date while the
  // information is still loading. Legacy members get no payment method but a button to sign up at
  // the current price, and a paused membership gets one to renew.
  return (
    <View style={styles.card}>
      <View style={styles.heading}>
        <BMPlusLogo isSmallLogo />
        <BMText fontStyle="bodyMedium" fontWeight="regular">
          {tr('membership')}
        </BMText>
      </View>
      {/* A cancelled one has no day of renewal any more. */}
      <Dates
        isEnding={isLegacy || (!!info && !info.subscriptionInfo?.renewalDateFormatted)}
        hasEnded={hasEnded}
      />
      {!isLegacy && paymentMethod ? (
        <View>
          <BMText {...line} fontWeight="bold">
            {tr('bm_plus_payment_method_txt')}
          </BMText>
          <BMText {...line}>{`**** **** ****${paymentMethod}`}</BMText>
        </View>
      ) : null}
      {isLegacy && days !== undefined && !hasEnded && (
        <BMText {...line}>
          {`${trCount('bm_plus_legacy_msg_line_1', days, { expiration_days: days })}\n${tr('bm_plus_legacy_msg_line_2')}`}
        </BMText>
      )}
      <View style={styles.numbers}>
        <NumberBox title={tr('bm_plus_total_orders_txt')} value={totalOrders || 0} />
        <NumberBox title={tr('bm_plus_saved_amount_txt')} value={last12MonthSavings || 0} />
      </View>
      <BMText fontStyle="bodySmall" center color={colors.neutral80}>
        {tr('bm_plus_remark_txt')}
      </BMText>
      {isLegacy && <SignUpButton price={tr('bm_plus_price_per', { bmplus_price: plusPrice })} />}
      {isPaused && <RenewButton />}
      {info?.showCancellationButton && (
        <Button
          type="text"
          size="medium"
          title={tr('bm_plus_cancel_membership')}
          tintColor={colors.bmPlus90}
          testID="bm_plus_cancel_membership"
          onPress={() => {
            // The press is reported with 1, the first number of the way out, and ends nothing by
            // itself.
            reportCancelPlus(1, AnalyticsPropertyValues.CANCEL_MEMBERSHIP);
            dispatch(setCancelMembershipShowPopup(true));
          }}
        />
      )}
    </View>
  );
}

/**
 * Has three outcomes: nothing without an end date, a single line once the membership is over, and
 * otherwise the start date next to the end or renewal date. The hooks stand before the early
 * returns so that each render calls them all.
 */
function Dates({ isEnding, hasEnded }: { isEnding: boolean; hasEnded: boolean }) {
  const from = useSelector(bmPlusFromSelector);
  const until = useSelector(bmPlusUntilSelector);
  // The height that one line should have at the reader's letter size. Lines of 20 at scale 1 put
  // the limit below at 30: a text 20 high fits on one line, one 40 high has wrapped.
  const oneLine = typeScale.bodyMedium.lineHeight! * useLetterScale();
  // Set after layout, and replaces the bar between the dates with a line break. The broken text
  // has at least two lines and so measures above the limit again, which keeps the two forms from
  // alternating.
  const [isLong, setIsLong] = useState(false);
  if (!until) return null;
  const end = formatShortDate(until);
  if (hasEnded) return <BMText {...line}>{`${tr('bm_plus_ended_on')} ${end}`}</BMText>;
  // Without a start date both the date and the separator are dropped, and the line begins with the
  // end or renewal date.
  return (
    <BMText
      {...line}
      onLayout={({ nativeEvent }) => setIsLong(nativeEvent.layout.height > 1.5 * oneLine)}
    >
      {from && `${tr('bm_plus_subscription_start_date_txt')} ${formatShortDate(from)}`}
      {from && (isLong ? '\n' : ' | ')}
      {isEnding ? (
        <>
          {tr('bm_plus_membership_end_date')}{' '}
          <BMText fontStyle="bodyMedium" fontWeight="bold" color={colors.destructive70}>
            {end}
          </BMText>
        </>
      ) : (
        `${tr('bm_plus_subscription_renewal_date_txt')} ${end}`
      )}
    </BMText>
  );
}

/** For a renewal that could not be charged; at first a gift comes with it. */
function RenewButton() {
  // The caption with a gift needs both the 'gift' state and a formatted amount. If the amount is
  // missing, the plain caption is used, as the other would have a gap; the press does the same in
  // either case.
  const isGift = useSelector(renewalSelector) === 'gift';
  const credits = useSelector(bmPlusDescriptionsSubscriptionSelector)?.bmPlusPrice
    ?.storeCreditRenewalAmountFormatted;
  return (
    <AddButton
      title={
        isGift && credits
          ? tr('bm_plus_renew_now_button', { credits })
          : tr('bm_plus_repurchase_button')
      }
    />
  );
}

/**
 * `as const` keeps the literal types; as ordinary strings the values would not fit the props of
 * `BMText`. Props written after the spread win, as the bold payment title shows.
 */
const line = { fontStyle: 'bodyMedium', fontWeight: 'regular', center: true } as const;

/**
 * Takes a number or a finished text, and `String` makes a 0 visible as "0".
 */
const NumberBox = ({ title, value }: { title: string; value: string | number }) => (
  <View style={[styles.number, useHalf()]}>
    <BMText fontStyle="bodySmall" fontWeight="regular" center>
      {title}
    </BMText>
    <BMText fontStyle="titleMedium" fontWeight="bold" center>
      {String(value)}
    </BMText>
  </View>
);

/**
 * Boxes in the same row are equally high, and `space-between` puts their values at the bottom, so
 * the figures line up even if one title needs two lines.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 12, paddingHorizontal: 20, paddingBottom: 16 },
  offer: {
    marginHorizontal: 20,
    marginBottom: 16,
    paddingTop: 16,
    borderRadius: 8,
    backgroundColor: colors.bmPlus10,
  },
  caption: { fontSize: 16 },
  button: { paddingVertical: 6 },
  heading: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
  },
  numbers: { flexDirection: 'row', flexWrap: 'wrap', alignSelf: 'stretch', gap: 12 },
  number: {
    justifyContent: 'space-between',
    gap: 4,
    padding: 12,
    borderRadius: 8,
    backgroundColor: colors.white,
  },
});
