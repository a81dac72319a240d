import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { colors } from '../../common/theme/colors';
import { VoucherBox } from '../../components/cart/VoucherBox';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { showTabBar } from '../../navigation/tabBar';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { cartGet } from '../../services/cart/cartGet';
import { prefetchCartPriceLists } from '../../services/cart/prefetchCartPriceLists';
import { proceedToCheckout } from '../../services/cart/proceedToCheckout';
import { currentUser } from '../../services/login/currentUser';
import { bmPlusIsInTheCart } from '../../state/bmPlusSelectors';
import { flattenCartItems } from '../../state/cart';
import { useDispatch, useSelector, useStore } from '../../state/hooks';
import { BasketOrderBar } from './components/BasketOrderBar';
import { BasketTitleBar } from './components/BasketTitleBar';
import { CartList } from './components/CartList';
import { EmptyBasket } from './components/EmptyBasket';

/** What lies in the basket, what it costs, and the way to the order. */
export default function Basket({ navigation }: ScreenProps<'Basket'>) {
  const dispatch = useDispatch();
  const { getState } = useStore();
  const isFocused = useIsFocused();
  const hasItems = useSelector(({ cart }) => flattenCartItems(cart).length > 0);
  const hasMembership = useSelector(bmPlusIsInTheCart);
  const isUnknown = useSelector(({ cart }) => !cart.currency && cart.isFetching);
  const isAdding = useSelector(({ cart }) => Boolean(cart.adding?.length));
  const isRefreshing = useSelector(({ cart }) => cart.isRefreshing);

  useEffect(() => {
    if (navigation.isFocused()) prefetchCartPriceLists(getState().cart);
  }, [navigation, getState]);
  useFocusEffect(
    useCallback(() => {
      showTabBar(navigation);
      dispatch(cartGet());
    }, [navigation, dispatch]),
  );

  function order() {
    const hasAddress = getState().shipmentAddresses.list.length > 0;
    const action = !currentUser().customerId ? 'login' : hasAddress ? 'checkout' : 'address';
    trackAnalyticsEvent(AnalyticsEvent.CHECKOUT_PRESSED, { action }, [AnalyticsProvider.FIREBASE]);
    dispatch(proceedToCheckout());
  }

  if (!isFocused) return <View style={styles.page} />;
  const isBusy = isRefreshing || (!hasItems && (isAdding || isUnknown));
  const isEmpty = !hasItems && !hasMembership;
  return (
    <View style={styles.page}>
      <BasketTitleBar />
      <OfflineBannerContainer isBelowHeader onConnect={() => dispatch(cartGet())}>
        {isBusy ? (
          <LoadingScreen />
        ) : isEmpty ? (
          <EmptyBasket />
        ) : (
          <>
            <CartList footer={<VoucherBox />} />
            <BasketOrderBar onPress={order} />
          </>
        )}
      </OfflineBannerContainer>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.homeBackground } });
