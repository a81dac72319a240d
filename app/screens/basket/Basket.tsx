/*
 * Draws the basket screen and decides which of four states it shows: loading, failed, empty, or
 * the list with its order bar. The cart lives in the store, and this screen reads it through small
 * selectors. Each time the screen gains focus it asks for the cart anew, and that answer flows
 * back through the same selectors. Banners and membership offers are built here as header and
 * footer and handed to the list. Sheets that speak about the membership or the cash back lie
 * beside the list, outside the offline container.
 */
import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { SoonTaps } from '../../common/modals/SoonTaps';
import { colors } from '../../common/theme/colors';
import { useAnswer } from '../../common/useAnswer';
import { VoucherBox } from '../../components/basket/VoucherBox';
import { LoadFailed } from '../../components/LoadFailed';
import { BasketAccountPlus } from '../../components/membership/BasketAccountPlus';
import { OrderBarMembership } from '../../components/membership/OrderBarMembership';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { showTabBar } from '../../navigation/tabBar';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { cartGet } from '../../services/cart/cartGet';
import { prefetchCartPriceLists } from '../../services/cart/prefetchCartPriceLists';
import { proceedToCheckout } from '../../services/cart/proceedToCheckout';
import { isBmPlusHigherDiscountsEnabled } from '../../services/configuration/backendConfig';
import { loadCustomerProfile } from '../../services/customerProfile/loadCustomerProfile';
import { currentUser } from '../../services/login/currentUser';
import { addLinkedBmPlus } from '../../services/membership/addLinkedBmPlus';
import { useBlackFridayEnabled } from '../../services/membership/useBlackFridayEnabled';
import { useBlackFridayTexts } from '../../services/membership/useBlackFridayTexts';
import { BasketAccountPlusMode } from '../../state/BasketAccountPlusMode';
import { backgroundUploadCheck } from '../../state/backgroundUpload';
import { BmPlusType } from '../../state/bmPlus';
import {
  bmPlusIsInTheCart,
  bmPlusTypeSelector,
  isBmPlusSubscribedSelector,
  isFreeDeliveryWithPlusSelector,
} from '../../state/bmPlusSelectors';
import { flattenCartItems } from '../../state/cart';
import { isBmPlusAddLinkSelector } from '../../state/globalSelectors';
import {
  setShowBMPlusBasketModel,
  setShowPlusDiscountsBanner,
  showBMPlusBasketModelSelector,
  showPlusDiscountsBanner,
} from '../../state/globalTemporary';
import { useDispatch, useSelector, useStore } from '../../state/hooks';
import type { RootState } from '../../state/types';
import {
  BlackFridayBanner,
  CashBackBanner,
  HigherDiscountsBanner,
} from './components/BasketBanners';
import { BasketOrderBar } from './components/BasketOrderBar';
import { BasketTitleBar } from './components/BasketTitleBar';
import {
  BMPlusStoreCreditsInfoModal,
  creditTitleSelector,
} from './components/BMPlusStoreCreditsInfoModal';
import { CartList } from './components/CartList';
import { CashBackInfoModal } from './components/CashBackInfoModal';
import { EmptyBasket } from './components/EmptyBasket';
import { MembershipLimitModal } from './components/MembershipLimits';
import { useCashBack } from './useCashBack';

/**
 * The greeting is due while its flag is set, the customer is a subscribed member and there is a
 * title to show. An empty title, as for a member with saved credit and an empty cart, leaves the
 * flag untouched, so the greeting can still come once something is in the basket.
 */
const isGreetingDueSelector = (state: RootState) =>
  showBMPlusBasketModelSelector(state) &&
  Boolean(isBmPlusSubscribedSelector(state)) &&
  creditTitleSelector(state) !== '';

/** What the membership has to say first: it greets members once a run, then names its limits. */
function MembershipSheets() {
  const dispatch = useDispatch();
  const isDue = useSelector(isGreetingDueSelector);
  const isFocused = useIsFocused();
  // Closing takes two steps. This flag hides the sheet first, and the store's flag is cleared when
  // the sheet reports that it has closed. Clearing it at once would make isDue false and replace
  // the sheet with the limits while it is still on its way out.
  const [isClosing, setIsClosing] = useState(false);
  if (!isDue) return <MembershipLimitModal />;
  return (
    <BMPlusStoreCreditsInfoModal
      isVisible={!isClosing && isFocused}
      onClose={() => setIsClosing(true)}
      // Below another screen it only hides.
      onClosed={() => isClosing && dispatch(setShowBMPlusBasketModel(false))}
    />
  );
}

/** Many people tap twice on what leads here, and something else lies there now. */
const SecondTaps = () => useIsFocused() && <SoonTaps />;

export default function Basket({ navigation }: ScreenProps<'Basket'>) {
  const dispatch = useDispatch();
  const { getState } = useStore();
  // Reduced to a boolean inside the selector, so a changed quantity or price doesn't redraw the
  // whole screen.
  const hasItems = useSelector(({ cart }) => flattenCartItems(cart).length > 0);
  const isInCart = useSelector(bmPlusIsInTheCart);
  // Something may have been put into it when the shop could not be asked.
  const isUnknown = useSelector(
    ({ cart }) => !cart.currency || (cart.isOutdated && !cart.isFetching),
  );
  // A cart without a currency counts as not yet received. This tells the wait for a first answer
  // from the failure to get one, since both have no currency.
  const isAsking = useSelector(({ cart }) => !cart.currency && cart.isFetching);
  const isAdding = useSelector(({ cart }) => Boolean(cart.adding?.length));
  const isRefreshing = useSelector(({ cart }) => cart.isRefreshing);
  const isMember = useSelector(isBmPlusSubscribedSelector);
  const hasPlus = useSelector(isFreeDeliveryWithPlusSelector);
  const isSubscription = useSelector(
    (state) => bmPlusTypeSelector(state) === BmPlusType.SUBSCRIPTION,
  );
  const areDiscountsShown = useSelector(showPlusDiscountsBanner);
  const { result: hasHigherDiscounts } = useAnswer('enabled', isBmPlusHigherDiscountsEnabled);
  const isBlackFriday = Boolean(useBlackFridayEnabled());
  const texts = useBlackFridayTexts(isBlackFriday);
  const { isPromoted, askBeforeOrder } = useCashBack();
  const [isCashBackExplained, setIsCashBackExplained] = useState(false);

  // A membership can be in the cart without being among its items, so both are asked. With a
  // membership alone the list and the order bar are shown, not the empty basket.
  const isEmpty = !hasItems && !isInCart;
  // A dismissed discounts banner stays away until the basket becomes empty. Then the flag is set
  // again, and the next filled basket can show it.
  useEffect(() => {
    if (isEmpty) dispatch(setShowPlusDiscountsBanner(true));
  }, [isEmpty, dispatch]);
  // The cart is read through getState and not through a selector, so that changes to it don't run
  // this effect again. Prices are fetched ahead only if the screen is in front at that moment,
  // while the profile is loaded either way.
  useEffect(() => {
    if (navigation.isFocused()) prefetchCartPriceLists(getState().cart);
    dispatch(loadCustomerProfile());
  }, [navigation, getState, dispatch]);
  // useFocusEffect runs again whenever it gets a new callback. Without useCallback each redraw of
  // the focused screen would ask for the cart, whose answer may cause the next redraw.
  useFocusEffect(
    useCallback(() => {
      showTabBar(navigation);
      dispatch(cartGet());
      // Whoever left an editor by a link reads the price of what they made, too.
      dispatch(backgroundUploadCheck({}));
      // Asked at the moment of focus, because a link that adds a membership may have been opened
      // while another screen was in front.
      if (isBmPlusAddLinkSelector(getState())) dispatch(addLinkedBmPlus());
    }, [navigation, dispatch, getState]),
  );

  // The action is worked out for the analytics event alone: a signed-in customer with no stored
  // address is reported as 'address', one without a customerId as 'login' whatever the addresses.
  // The checkout is passed as a callback, so it starts when askBeforeOrder calls it and not
  // before.
  function order() {
    const hasAddress = getState().shipmentAddresses.list.length > 0;
    const action = !currentUser().customerId ? 'login' : hasAddress ? 'checkout' : 'address';
    trackAnalyticsEvent(AnalyticsEvent.CHECKOUT_PRESSED, { action }, [AnalyticsProvider.FIREBASE]);
    askBeforeOrder(() => dispatch(proceedToCheckout()));
  }

  // Until the sale's texts are known, neither its banner nor its voucher is offered.
  const hasSale = isBlackFriday && texts.isKnown;
  const header = (
    <>
      {isPromoted ? <CashBackBanner onLearnMore={() => setIsCashBackExplained(true)} /> : null}
      {hasSale && hasItems ? <BlackFridayBanner texts={texts} /> : null}
      {isSubscription ? <BasketAccountPlus mode={BasketAccountPlusMode.basket_item} /> : null}
      {hasHigherDiscounts && isMember && areDiscountsShown && hasItems ? (
        <HigherDiscountsBanner />
      ) : null}
    </>
  );
  const {
    trVoucherCode: code,
    trDiscountAddNoPlusTitle: title,
    trDiscountAddNoPlusMessage: message,
    trDiscountAddNoPlusAction: action,
  } = texts;
  // The voucher is offered to those the plus selector doesn't cover, and an empty code turns the
  // offer off.
  const isForMembers = hasSale && !hasPlus && Boolean(code);
  // The screen hears of much that doesn't concern them, also late.
  const footer = useMemo(() => {
    // The code is put into the title here: 'Use {code}' with the code SAVE10 becomes 'Use SAVE10'.
    // The memo depends on the single strings and not on the texts object, so a new object with the
    // same words keeps the same footer.
    const sale = { code, title: title.replace('{code}', code), message, action };
    return (
      <>
        <VoucherBox membersSale={isForMembers ? sale : undefined} />
        <OrderBarMembership isInPage mode={BasketAccountPlusMode.basket} />
      </>
    );
  }, [isForMembers, code, title, message, action]);
  // The order of the cases matters. Loading comes first, so a cart without items that is being
  // refreshed, added to or first asked for is called neither failed nor empty. Failure comes
  // before empty, because a cart nobody could read must not be presented as empty. With items in
  // it even an outdated cart stays on screen, and a refresh only lays a veil over the list.
  return (
    <View style={styles.page}>
      <BasketTitleBar />
      <OfflineBannerContainer isBelowHeader onConnect={() => dispatch(cartGet())}>
        {!hasItems && (isRefreshing || isAdding || isAsking) ? (
          <LoadingScreen />
        ) : isUnknown && isEmpty ? (
          <LoadFailed onRetry={() => dispatch(cartGet())} />
        ) : isEmpty ? (
          <EmptyBasket />
        ) : (
          <>
            <CartList header={header} footer={footer} />
            <BasketOrderBar onPress={order} />
            {isRefreshing ? <LoadingScreen veil="rgba(255, 255, 255, 0.8)" /> : null}
          </>
        )}
      </OfflineBannerContainer>
      <SecondTaps />
      <MembershipSheets />
      {isPromoted ? (
        <CashBackInfoModal
          isVisible={isCashBackExplained}
          onPress={() => setIsCashBackExplained(false)}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.homeBackground },
  // The list below keeps its place.
});
