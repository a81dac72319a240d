/*
 * Decides which face of the membership a basket or review shows, and draws it. Mounting asks for
 * the membership details; selectors then supply the type, the cart and the member's state. The
 * checks run in a fixed order: the one-time item of the review, then the reasons to show nothing,
 * then the content. Among the contents a membership in the cart comes first, then the earnings of
 * a member, then the offer. Earnings asks for the details again when the product total changes.
 */
import { useNavigation } from '@react-navigation/native';
import { type ReactNode, useEffect, useRef } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { colors } from '../../common/designSystem/colors';
import { ICONS } from '../../common/images/ICONS';
import { useHalf } from '../../common/inputs/useHalf';
import { useIsSmallPhone } from '../../common/useIsSmallPhone';
import { tr } from '../../localisation/tr';
import { decodeHTML } from '../../platform/decodeHTML';
import { fetchBmPlusDetails } from '../../services/membership/fetchBmPlusDetails';
import { useBmPlusModeEnabled } from '../../services/membership/useBmPlusModeEnabled';
import { BasketAccountPlusMode } from '../../state/BasketAccountPlusMode';
import { BmPlusType } from '../../state/bmPlus';
import {
  bmPlusDescriptionsSubscriptionSelector,
  bmPlusIsInTheCart,
  bmPlusStoreCreditDetailsSelector,
  bmPlusTypeSelector,
  isAddingBmPlusToBasketSelector,
  isBmPlusBlockedSelector,
  isBmPlusComponentHiddenSelector,
  isBmPlusSubscribedSelector,
} from '../../state/bmPlusSelectors';
import type { CartItem } from '../../state/cart';
import { useDispatch, useSelector } from '../../state/hooks';
import { CartItemPreview } from '../basket/CartItemPreview';
import { AccountPlusBasketCard } from './AccountPlusBasketCard';
import { AccountPlusBecomeMemberText } from './AccountPlusBecomeMemberText';
import { AddBmPlusButton } from './AddBmPlusButton';
import { BMPlusLogo } from './BMPlusLogo';
import { MemberFrame } from './MemberFrame';

/** A membership that is paid once, among the products of the review. */
function AccountPlusReviewItem({ item }: { item?: CartItem }) {
  // The caller may have no such line in its basket; the review then shows nothing here.
  if (!item) return null;
  return (
    <View style={styles.reviewItem}>
      <CartItemPreview item={item} width={78} height={110} isZoomIconHidden />
      <View style={styles.texts}>
        <BMText fontStyle="bodyLarge" fontWeight="bold">
          {item.name}
        </BMText>
        <BMText fontStyle="bodyMedium" fontWeight="regular" color={colors.neutral70}>
          {item.description}
        </BMText>
      </View>
    </View>
  );
}

export interface BasketAccountPlusProps {
  mode: BasketAccountPlusMode;
  /** The basket's line of a membership that is paid once; the review shows it. */
  item?: CartItem;
  /** Stands above what is shown, if anything is. */
  headerComponent?: ReactNode;
  /**
   * Passed on to the card of a subscription that is in the cart; the other forms take no notice of
   * it.
   */
  isBmCollapsed?: boolean;
}

/**
 * The membership in basket and review, in whatever form there is a reason for: its offer, what a
 * member earns with the order, or the membership that is in the basket.
 */
export function BasketAccountPlus(props: BasketAccountPlusProps) {
  const { mode, item, headerComponent, isBmCollapsed } = props;
  const dispatch = useDispatch();
  // Asks once per mount, as dispatch keeps its identity. What is drawn follows from the store, so
  // the component may show nothing until the answer is there.
  useEffect(() => {
    dispatch(fetchBmPlusDetails());
  }, [dispatch]);

  const isModeEnabled = useBmPlusModeEnabled(mode);
  const type = useSelector(bmPlusTypeSelector);
  const isHidden = useSelector(isBmPlusComponentHiddenSelector(isModeEnabled, mode));
  const isInCart = useSelector(bmPlusIsInTheCart);
  const isMember = useSelector(isBmPlusSubscribedSelector);
  // Not sold means that both flags are off. While the descriptions are not loaded the empty object
  // leaves both undefined, which also counts as not sold, so no offer flashes up before its data
  // is known.
  const isNotSold = useSelector((state) => {
    const { isPlusSubscriptionVisible, isBmPlusFeatureEnabled } =
      bmPlusDescriptionsSubscriptionSelector(state) ?? {};
    return !isPlusSubscriptionVisible && !isBmPlusFeatureEnabled;
  });

  const isOneTime = type === BmPlusType.ONE_TIME_PAYMENT;
  // Stands before the hidden check on purpose of order: the product line in the review does not
  // depend on whether the membership's own component is hidden. A subscription in this mode falls
  // through to the checks below.
  if (mode === BasketAccountPlusMode.review_item && isOneTime) {
    return <AccountPlusReviewItem item={item} />;
  }
  if (isHidden) return null;
  // Two cases pass in spite of isNotSold: a one-time membership, and the basket_item mode. With
  // both flags off, a subscription in the review gives null, while the same one as a basket item
  // is still drawn.
  if (!isOneTime && mode !== BasketAccountPlusMode.basket_item && isNotSold) return null;

  // The cart is asked before the membership, so a member who has a renewal in the cart sees that
  // renewal and not the earnings.
  const content = isInCart ? (
    <MemberFrame style={styles.inBasket}>
      {isOneTime ? (
        <AccountPlusBecomeMemberText mode={mode} />
      ) : (
        <AccountPlusBasketCard mode={mode} isBmCollapsed={isBmCollapsed} />
      )}
    </MemberFrame>
  ) : isMember ? (
    <Earnings />
  ) : (
    <Offer mode={mode} isOneTime={isOneTime} />
  );
  return (
    <>
      {headerComponent}
      {content}
    </>
  );
}

/** What the order brings a member. */
function Earnings() {
  const dispatch = useDispatch();
  const total = useSelector(({ cart }) => cart.totals.productTotal);
  // Holds the total the earnings were last asked for. It starts with the total at mount, so the
  // first run of the effect asks for nothing; BasketAccountPlus has its own request for that.
  const knownFor = useRef(total);
  useEffect(() => {
    if (knownFor.current === total) return;
    // Set before the request goes out, so a further run with the same total stops at the check
    // above. If the total goes from 100 to 120 and back to 100, that makes two requests.
    knownFor.current = total;
    dispatch(fetchBmPlusDetails(true));
  }, [total, dispatch]);
  const amount = useSelector(bmPlusStoreCreditDetailsSelector)?.onGoingEarnAmount?.formatted;
  const half = useHalf();
  // Without an amount the notice would have a gap in its sentence, so it is left out.
  if (!amount) return null;
  return (
    <View style={[styles.row, styles.earnings]}>
      <BMPlusLogo isSmallLogo />
      <BMText fontStyle="bodyMedium" fontWeight="bold" style={half}>
        {tr('bm_plus_credit_earn_notice', { bm_plus_credit: decodeHTML(amount) })}
      </BMText>
    </View>
  );
}

/**
 * Offers the membership with a checkbox beside its description. For a one-time payment the
 * description is plain text; for a subscription it opens the info modal.
 */
function Offer({ mode, isOneTime }: { mode: BasketAccountPlusMode; isOneTime: boolean }) {
  const navigation = useNavigation();
  const isBlocked = useSelector(isBmPlusBlockedSelector);
  const isAdding = useSelector(isAddingBmPlusToBasketSelector);
  const descriptions = useSelector(bmPlusDescriptionsSubscriptionSelector);
  const credit = useSelector(bmPlusStoreCreditDetailsSelector)?.onGoingStoreCreditAwardPercentage;
  const isSmallPhone = useIsSmallPhone();
  // Nothing is offered to somebody who is blocked, nor while the membership is being added to the
  // basket. The last check also lets the code below read descriptions without asking again.
  if (isBlocked || isAdding || !descriptions) return null;

  // The checkbox stands outside the pressable text, so a tap on the text opens the explanation and
  // does not tick the box. Small phones go without the picture, which leaves its 40 points and the
  // gap to the text.
  return (
    <View style={styles.row}>
      {isSmallPhone ? null : <Image source={ICONS.plus.freeDelivery} style={styles.icon} />}
      <AddBmPlusButton renderAsCheckbox mode={mode} primary={!isOneTime} style={styles.check} />
      {isOneTime ? (
        <View style={styles.text}>
          <AccountPlusBecomeMemberText mode={mode} />
        </View>
      ) : (
        <Pressable
          role="link"
          onPress={() => navigation.navigate('AccountPlusInfoModal')}
          style={styles.text}
        >
          <BMText fontStyle="bodyMedium" fontWeight="regular" checkForBold>
            {tr('bm_plus_add', { bm_plus_credit: credit ?? '' })}
          </BMText>
          <BMText fontStyle="bodyMedium" fontWeight="regular">
            {tr('bm_plus_modal_cancel_notice', {
              bm_plus_price: decodeHTML(descriptions.bmPlusPrice?.priceFormatted ?? ''),
            })}
          </BMText>
          <BMText fontStyle="bodyMedium" fontWeight="bold" color={colors.bmPlus70}>
            {descriptions.learnMoreTxt ?? ''}
          </BMText>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  inBasket: { flexGrow: 0, marginHorizontal: 12, marginBottom: 12, borderRadius: 12 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 8,
  },
  earnings: { flexWrap: 'wrap' },
  icon: { width: 40, height: 40 },
  check: { marginHorizontal: -8 },
  text: { flex: 1 },
  reviewItem: { flexDirection: 'row', gap: 16, padding: 16 },
  texts: { flex: 1, gap: 4 },
});
