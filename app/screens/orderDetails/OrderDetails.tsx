import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PullToRefresh } from '../../common/lists/PullToRefresh';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { namesOf } from '../../common/namesOf';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { LoadFailed } from '../../components/LoadFailed';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { ProductionStatusBadge } from '../../components/orders/ProductionStatusBadge';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { BMAlert } from '../../platform/alert';
import { cancelOrder, isCancelled, isGivenUp } from '../../services/orders/cancelOrder';
import { getDeliveryDate } from '../../services/orders/getDeliveryDate';
import { hasReceipt } from '../../services/orders/hasReceipt';
import type { OrderItemRecord } from '../../services/orders/orderRecords';
import { reorder } from '../../services/orders/reorder';
import { isNothingSent } from '../../state/cart';
import { useDispatch } from '../../state/hooks';
import { DownloadReceiptButton } from './components/DownloadReceiptButton';
import { OrderActionsMenu } from './components/OrderActionsMenu';
import { OrderAddressBlock } from './components/OrderAddressBlock';
import { OrderItemRow } from './components/OrderItemRow';
import { OrderSection } from './components/OrderSection';
import { PriceBreakdown } from './components/PriceBreakdown';
import { showFailure } from './components/showFailure';
import { TrackingCodeRow } from './components/TrackingCodeRow';
import { useOrder } from './useOrder';
import { useScrollToItem } from './useScrollToItem';

const testID = 'order-details';

export default function OrderDetails({ navigation, route }: ScreenProps<'OrderDetails'>) {
  const dispatch = useDispatch();
  const { bottom } = useInsets();
  const { order, status, hasFailed, isRefreshing, load, refresh, show } = useOrder(route.params);
  const scroll = useScrollToItem(order?.items, route.params.orderItemId);
  const [isBusy, setIsBusy] = useState(false);

  async function run(work: () => Promise<void>) {
    if (isBusy) return;
    setIsBusy(true);
    await work().catch(showFailure);
    setIsBusy(false);
  }
  const onReorder = (item: OrderItemRecord) =>
    run(() => dispatch(reorder(item, () => navigation.isFocused())));
  const onCancel = (reason: string) =>
    run(async () => {
      if (!order) return;
      const now = await cancelOrder(order, reason);
      show(now);
      if (!isCancelled(now)) return showFailure();
      BMAlert(
        tr('order_details.order_cancelled.title'),
        order.totalPrice ? tr('order_details.order_cancelled.description') : '',
        [{ text: tr('common.ok') }],
      );
    });

  useScreenFrame({
    title: tr('home.order_details'),
    right: order && (
      <OrderActionsMenu order={order} run={run} onReorder={onReorder} onCancel={onCancel} />
    ),
    tabBar: 'hidden',
  });

  if (!order) {
    return (
      <OfflineBannerContainer isBelowHeader onConnect={load}>
        {hasFailed ? <LoadFailed onRetry={load} testID={testID} /> : <LoadingScreen />}
      </OfflineBannerContainer>
    );
  }

  const { shipmentMethod, orderDate, currencyId, receiptLink } = order;
  const { trackingUrls, shipmentAddress, billingAddress } = order;
  const { minDeliveryDay, maxDeliveryDay } = shipmentMethod;
  return (
    <OfflineBannerContainer isBelowHeader onConnect={load}>
      <ScrollView
        ref={scroll.page}
        onScroll={scroll.onScroll}
        scrollEventThrottle={100}
        refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={refresh} />}
        contentContainerStyle={{ paddingBottom: Math.max(20, bottom) }}
      >
        <View style={styles.head}>
          <ThemeText h5 bold role="heading" aria-level={1} {...namesOf(`${testID}.id`)}>
            {`${tr('order_details.order')} #${order.orderId}`}
          </ThemeText>
          <ProductionStatusBadge
            status={status}
            style={styles.status}
            testID={`${testID}.status`}
          />
        </View>
        {isNothingSent(order) || isGivenUp(order) ? null : (
          <OrderSection
            title={tr('order_details.estimated_delivery')}
            testID={`${testID}.delivery.title`}
          >
            <ThemeText small {...namesOf(`${testID}.delivery.time`)}>
              {[minDeliveryDay, maxDeliveryDay]
                .map((days) => getDeliveryDate(orderDate, days))
                .join(' - ')}
            </ThemeText>
            <ThemeText small color={colors.fontPrimaryLight3}>
              {shipmentMethod.name}
            </ThemeText>
          </OrderSection>
        )}
        {trackingUrls?.length ? (
          <OrderSection
            title={tr('order_details.tracking_code')}
            testID={`${testID}.tracking.title`}
          >
            {trackingUrls.map((tracking, index) => (
              <TrackingCodeRow key={index} {...tracking} testID={`${testID}.tracking.${index}`} />
            ))}
          </OrderSection>
        ) : null}
        <OrderSection
          title={tr('order_details.products')}
          testID={`${testID}.products.title`}
          onLayout={scroll.onSectionLayout}
        >
          <View style={styles.products} onLayout={scroll.onListLayout}>
            {order.items.map((item, index) => (
              <OrderItemRow
                key={item.orderItemId}
                item={item}
                currency={currencyId}
                onLayout={(event) => scroll.onItemLayout(index, event)}
                onImageLoaded={() => scroll.onImageLoaded(index)}
                onReorderButtonPress={onReorder}
                testID={`${testID}.element.${index}`}
              />
            ))}
          </View>
        </OrderSection>
        {shipmentAddress ? (
          <OrderSection title={tr('order_details.delivery_address')}>
            <OrderAddressBlock address={shipmentAddress} testID={`${testID}.delivery.address`} />
          </OrderSection>
        ) : null}
        {billingAddress ? (
          <OrderSection
            title={tr('order_details.billing_address')}
            testID={`${testID}.billing.title`}
          >
            <OrderAddressBlock address={billingAddress} testID={`${testID}.billing.address`} />
          </OrderSection>
        ) : null}
        {order.paymentMethodName ? (
          <OrderSection
            title={tr('order_details.payment_method')}
            testID={`${testID}.payment-method.title`}
          >
            <ThemeText
              small
              color={colors.fontPrimaryLight3}
              {...namesOf(`${testID}.payment-method.method`)}
            >
              {order.paymentMethodName}
            </ThemeText>
          </OrderSection>
        ) : null}
        <PriceBreakdown order={order} />
        {receiptLink && hasReceipt(order) ? (
          <View style={styles.receipt}>
            <DownloadReceiptButton receiptLink={receiptLink} />
          </View>
        ) : null}
      </ScrollView>
      {isBusy ? <LoadingScreen veil="rgba(255, 255, 255, 0.7)" /> : null}
    </OfflineBannerContainer>
  );
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 10,
    padding: 20,
  },
  status: { alignSelf: 'center' },
  products: { gap: 20, marginTop: 6 },
  receipt: { padding: 20 },
});
