import { Fragment, memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { testNames } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { AddressView } from '../../../components/delivery/AddressView';
import { PREVIEW_WIDTH } from '../../../components/orders/OrderItemPreview';
import { ProductionStatusBadge } from '../../../components/orders/ProductionStatusBadge';
import { tr } from '../../../localisation/tr';
import type { OrderSummaryRecord } from '../../../services/orders/orderRecords';
import { OrderListItem } from './OrderListItem';

interface OrderCardProps {
  order: OrderSummaryRecord;
  index: number;
  onPress: (orderId: number) => void;
  onMeasure: (key: string, height: number) => void;
}

/** Of a card with square products. */
export const guessHeight = ({ items, shipmentAddress }: OrderSummaryRecord) =>
  (shipmentAddress ? 130 : 70) + items.length * (PREVIEW_WIDTH + 33);

export const OrderCard = memo(({ order, index, onPress, onMeasure }: OrderCardProps) => {
  const { orderId, productionStatus, shipmentAddress, items } = order;
  const testID = `my-orders.element.${index}`;
  return (
    <View
      style={styles.place}
      onLayout={({ nativeEvent }) => onMeasure(String(orderId), nativeEvent.layout.height)}
    >
      <Pressable
        role="button"
        onPress={() => onPress(orderId)}
        style={styles.card}
        {...testNames(testID)}
      >
        <View style={styles.header}>
          <ThemeText base {...testNames(`${testID}.id`)}>
            {tr('order_details.order')}{' '}
            <ThemeText base bold>
              #{orderId}
            </ThemeText>
          </ThemeText>
          <ProductionStatusBadge status={productionStatus} testID={`${testID}.status`} />
        </View>
        {shipmentAddress ? (
          <AddressView {...shipmentAddress} style={styles.address} testID={`${testID}.address`} />
        ) : null}
        {items.map((item, itemIndex) => (
          <Fragment key={item.orderItemId}>
            <View style={styles.rule} />
            <OrderListItem item={item} testID={`${testID}.item.${itemIndex}`} />
          </Fragment>
        ))}
      </Pressable>
    </View>
  );
});

const styles = StyleSheet.create({
  // As high as its content, whatever room the list gave it.
  place: { alignSelf: 'flex-start', width: '100%', paddingHorizontal: 16, paddingTop: 16 },
  card: { paddingHorizontal: 16, borderRadius: 8, backgroundColor: colors.white },
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    paddingVertical: 16,
  },
  address: { paddingBottom: 12 },
  rule: { height: StyleSheet.hairlineWidth, backgroundColor: colors.greyCD },
});
