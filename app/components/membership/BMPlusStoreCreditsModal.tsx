/*
 * Shows a sheet that offers a gift for renewing a failed membership, or confirms the gift once the
 * membership is in the cart. The outer component draws the frame, and Offer reads the store and
 * picks between the two faces: banner and selling points, or gift, price and renewal date.
 * TimeLeft counts down from the failed payment and is handed the same onClose as the close button.
 * The button in the footer ends in leave, which closes the sheet and may go on to the basket.
 */
import { useMemo } from 'react';
import { Image, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { colors } from '../../common/designSystem/colors';
import { MaterialCommunityIcon } from '../../common/icons/MaterialCommunityIcon';
import { BottomSheet } from '../../common/modals/BottomSheet';
import { tr } from '../../localisation/tr';
import { decodeHTML } from '../../platform/decodeHTML';
import type { BmPlusPrice } from '../../state/bmPlusRecords';
import {
  bmPlusDescriptionsSubscriptionSelector,
  bmPlusInfoSelector,
  bmPlusIsInTheCart,
  GIFT_TIME,
} from '../../state/bmPlusSelectors';
import { useSelector } from '../../state/hooks';
import { AddBmPlusButton } from './AddBmPlusButton';
import { BMPlusLogo } from './BMPlusLogo';
import { goToBasket } from './goToBasket';
import { SheetCloseButton } from './SheetCloseButton';
import { formatCountdown, useCountdown } from './useCountdown';

export interface BMPlusStoreCreditsModalProps {
  isVisible: boolean;
  onClose: () => void;
  /** After the renewal people stay where they are. */
  dontNavigate?: boolean;
}

/**
 * Two days in seconds, 172,800. TimeLeft compares the remaining count with it, so 172,799 is drawn
 * in the destructive colour and 172,800 still in the membership's own.
 */
const URGENT = 2 * 24 * 60 * 60;

/** Renewing within a week of a failed payment brings a gift: names it, and the time that is left. */
export function BMPlusStoreCreditsModal({
  isVisible,
  onClose,
  dontNavigate = false,
}: BMPlusStoreCreditsModalProps) {
  // Offer is mounted while the sheet is visible and not otherwise, so a closed sheet runs no
  // countdown and holds none of Offer's store subscriptions. Opening it again mounts Offer anew.
  return (
    <BottomSheet
      isVisible={isVisible}
      onClose={onClose}
      dimming={0.6}
      left={<BMPlusLogo imageStyle={styles.logo} />}
      right={<SheetCloseButton testID="bmplus_store_credits_modal.close" onPress={onClose} />}
      style={styles.sheet}
      testID="BMPlusStoreCreditsModal"
    >
      {isVisible && <Offer onClose={onClose} dontNavigate={dontNavigate} />}
    </BottomSheet>
  );
}

/**
 * Whether the membership is in the cart decides the picture, the heading, the body and the
 * button's title together. They all read the same isInCart, so the two faces cannot mix within one
 * render.
 */
function Offer({ onClose, dontNavigate }: Omit<BMPlusStoreCreditsModalProps, 'isVisible'>) {
  const info = useSelector(bmPlusInfoSelector)?.subscriptionInfo;
  const price = useSelector(bmPlusDescriptionsSubscriptionSelector)?.bmPlusPrice;
  const isInCart = Boolean(useSelector(bmPlusIsInTheCart));
  // The fallback hands decodeHTML a string even while the price is not loaded; the texts then show
  // no amount.
  const credits = decodeHTML(price?.storeCreditRenewalAmountFormatted ?? '');

  // Runs after the button's attempt to add, and closes the sheet whatever came of it.
  function leave(isAdded: boolean) {
    onClose();
    // The basket opens if the add succeeded, the membership was not in the cart in the render this
    // function belongs to, and the caller did not set dontNavigate. The row below the order sets
    // it, since people are already ordering there.
    if (isAdded && !isInCart && !dontNavigate) goToBasket();
  }

  // The scrolling part may shrink but does not grow, and the footer stands outside it. On a low
  // screen the text scrolls while the renewal button stays in view.
  return (
    <>
      <ScrollView style={styles.content} bounces={false}>
        {isInCart ? <Gift credits={credits} /> : <Banner />}
        <View style={styles.body}>
          <TimeLeft failedDate={info?.renewalFailedDate} onOver={onClose} />
          <BMText fontStyle="titleLarge" fontWeight="bold" role="heading">
            {isInCart
              ? tr('bm_plus_store_credits_modal_added_title')
              : tr('bm_plus_store_credits_modal_title', { credits })}
          </BMText>
          {isInCart ? (
            <Added price={price} renewalDate={info?.renewalDateFormatted} />
          ) : (
            <>
              <Bullet text={tr('bm_plus_store_credits_modal_point_1')} />
              <Bullet text={tr('bm_plus_store_credits_modal_point_2')} />
              <Bullet text={tr('bm_plus_store_credits_modal_point_3')} />
            </>
          )}
        </View>
      </ScrollView>
      <View style={styles.footer}>
        <AddBmPlusButton
          primary
          textStyle={styles.caption}
          title={
            isInCart
              ? tr('bm_plus_store_credits_modal_added_button')
              : tr('bm_plus_renew_now_button', { credits })
          }
          onAfterAdd={leave}
        />
      </View>
    </>
  );
}

/**
 * Height of the banner as a share of its width, about 0.47. A window 375 wide gets a banner 177
 * high, one 750 wide gets 354.
 */
const BANNER = 177 / 375;

/**
 * An image given by require has its own pixel size, so width and height are both set here from the
 * window, and follow it when the device is turned.
 */
function Banner() {
  const { width } = useWindowDimensions();
  return (
    <Image
      source={require('../../../image/plus/bm_plus_modal_banner.png')}
      style={{ width, height: BANNER * width }}
    />
  );
}

/**
 * Takes the banner's place once the membership is in the cart. The banner's height is a minimum
 * here, so longer translations make the block taller instead of being cut. The picture scales with
 * the window too: 110 by 120 at a width of 375, 220 by 240 at 750.
 */
function Gift({ credits }: { credits: string }) {
  const { width } = useWindowDimensions();
  return (
    <View style={[styles.gift, { minHeight: BANNER * width }]}>
      <Image
        source={require('../../../image/plus/bm_plus_gift.png')}
        resizeMode="contain"
        style={{ width: (110 / 375) * width, height: (120 / 375) * width }}
      />
      <View style={styles.giftText}>
        <View style={styles.chip}>
          <BMText fontStyle="bodyMedium" fontWeight="bold" color={colors.bmPlus90}>
            {tr('bm_plus_store_credits_modal_added_banner_title').toUpperCase()}
          </BMText>
        </View>
        <BMText fontStyle="titleMedium" color={colors.white}>
          {tr('bm_plus_store_credits_modal_added_banner_subtitle')}{' '}
          <BMText fontStyle="titleMedium" fontWeight="bold" color={colors.white}>
            {credits}
          </BMText>
        </BMText>
        <Bullet isWhite text={tr('bm_plus_store_credits_modal_point_1')} />
        <Bullet isWhite text={tr('bm_plus_store_credits_modal_point_2')} />
      </View>
    </View>
  );
}

interface TimeLeftProps {
  failedDate?: string | null;
  onOver: () => void;
}

/** Alone, so that a second that passes draws nothing else anew. */
function TimeLeft({ failedDate, onOver }: TimeLeftProps) {
  // The deadline is in milliseconds: the failed payment plus GIFT_TIME. Without a date the time
  // runs from now, and the memo is what keeps that moment fixed; worked out anew in each render,
  // the deadline would move along with the clock and the count would not fall.
  const deadline = useMemo(
    () => (failedDate ? Date.parse(failedDate) : Date.now()) + GIFT_TIME,
    [failedDate],
  );
  const count = useCountdown(deadline, onOver);
  const color = count < URGENT ? colors.destructive70 : colors.bmPlus70;
  return (
    <View role="timer" style={[styles.time, { borderColor: color }]}>
      <MaterialCommunityIcon name="timer-outline" size={24} color={color} />
      <BMText fontStyle="bodyLarge" fontWeight="bold" color={color} style={styles.grow}>
        {tr('bm_plus_store_credits_modal_timer_prefix')} {formatCountdown(count)}
      </BMText>
    </View>
  );
}

/**
 * A ticked line, used on the light sheet and, with isWhite, on the dark gift block, where the text
 * is also one size smaller. The text takes the remaining width and so wraps beside the tick, not
 * under it.
 */
const Bullet = ({ text, isWhite = false }: { text: string; isWhite?: boolean }) => (
  <View style={styles.bullet}>
    <MaterialCommunityIcon
      name="check"
      size={24}
      color={isWhite ? colors.white : colors.neutral90}
    />
    <BMText
      fontStyle={isWhite ? 'bodyMedium' : 'bodyLarge'}
      fontWeight="regular"
      color={isWhite ? colors.white : undefined}
      style={styles.grow}
    >
      {text}
    </BMText>
  </View>
);

/**
 * What is shown below the heading once the membership is in the cart. A missing price or renewal
 * date leaves its place empty, while the label before it stays.
 */
function Added({ price, renewalDate = '' }: { price?: BmPlusPrice; renewalDate?: string }) {
  return (
    <>
      <BMText fontStyle="bodyLarge" fontWeight="regular">
        {tr('bm_plus_store_credits_modal_added_description')}
      </BMText>
      <BMText fontStyle="bodyLarge" fontWeight="regular">
        {tr('bm_plus_store_credits_modal_added_price')}{' '}
        <BMText fontStyle="titleMedium" fontWeight="bold">
          {decodeHTML(price?.discountedPriceFormatted ?? '')}
        </BMText>
      </BMText>
      <BMText fontStyle="bodyLarge" fontWeight="regular">
        {tr('bm_plus_store_credits_modal_added_renewal_date')}{' '}
        <BMText fontStyle="bodyLarge" fontWeight="bold">
          {renewalDate}
        </BMText>
      </BMText>
      <View style={styles.bullet}>
        <MaterialCommunityIcon name="information-outline" size={20} color={colors.neutral90} />
        <BMText fontStyle="bodyMedium" fontWeight="regular" style={styles.grow}>
          {tr('bm_plus_store_credits_modal_added_info')}
        </BMText>
      </View>
    </>
  );
}

/**
 * The logo's marginBottom of 0 undoes the 16 that BMPlusLogo gives its big form, which would push
 * it out of line with the close button.
 */
const styles = StyleSheet.create({
  sheet: { backgroundColor: colors.bmPlus10 },
  logo: { width: 170, height: 25, marginLeft: 16, marginBottom: 0 },
  content: { flexGrow: 0, flexShrink: 1 },
  body: { gap: 12, padding: 16 },
  footer: { paddingHorizontal: 16, paddingTop: 8 },
  time: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 10,
    borderWidth: 2,
    borderRadius: 8,
  },
  grow: { flex: 1 },
  bullet: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  gift: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    backgroundColor: colors.bmPlus90,
  },
  giftText: { flex: 1, gap: 4 },
  chip: {
    alignSelf: 'flex-start',
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 8,
    backgroundColor: colors.bmPlus10,
  },
  caption: { fontSize: 16 },
});
