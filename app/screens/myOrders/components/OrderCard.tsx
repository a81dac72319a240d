/*
 * Draws one order as a pressable card: number and status on top, then the address if there is one,
 * then a ruled-off row for each item. The card tells the list its real height after layout, and
 * guessHeight gives the list a figure to work with until then. Both the guess and the preview
 * boxes build on PREVIEW_WIDTH, so card and guess have to change together.
 */
import { Fragment, memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { keepSizes } from '../../../common/keepSizes';
import { namesOf } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { AddressView } from '../../../components/delivery/AddressView';
import { OrderItemPreview, PREVIEW_WIDTH } from '../../../components/orders/OrderItemPreview';
import { ProductionStatusBadge } from '../../../components/orders/ProductionStatusBadge';
import { useItemRatio } from '../../../components/orders/useItemRatio';
import { tr } from '../../../localisation/tr';
import { describeOrderItem } from '../../../services/orders/extractOrderInfo';
import type { OrderItemRecord, OrderSummaryRecord } from '../../../services/orders/orderRecords';

interface OrderListItemProps {
  item: OrderItemRecord;
  /**
   * The stem of the names within the row, such as ".preview", ".title" and ".info-line1".
   */
  testID: string;
}

function OrderListItem({ item, testID }: OrderListItemProps) {
  // Width divided by height: a ratio of 2 makes the picture box half as high as PREVIEW_WIDTH, 0.5
  // twice as high. As a hook it has to run for items without a picture too.
  const ratio = useItemRatio(item);
  // Undefined when the previews are missing or the list of them is empty; the row then has texts
  // alone.
  const picture = item.previewEditorMedium?.[0];
  // Either detail line may be empty and is then left out. The other keeps its number, so a lone
  // second line is still named "info-line2".
  const { productName, productDetailsLine1, productDetailsLine2 } = describeOrderItem(item);
  return (
    <View style={styles.row} {...namesOf(testID)}>
      {/* As high as the picture will be, so that nothing moves when it comes. Fees have none. */}
      {picture ? (
        <View style={[styles.preview, { height: PREVIEW_WIDTH / ratio }]}>
          <OrderItemPreview
            url={picture}
            productTypeId={item.productTypeId}
            width={PREVIEW_WIDTH}
            aspectRatio={ratio}
            trimId={item.trimId}
            mode="orderDetailsList"
            testID={`${testID}.preview`}
          />
        </View>
      ) : null}
      <View style={styles.texts}>
        <ThemeText base bold {...namesOf(`${testID}.title`)}>
          {productName}
        </ThemeText>
        {[productDetailsLine1, productDetailsLine2].map((line, index) =>
          line ? (
            <ThemeText
              key={line}
              small
              bold
              color={colors.fontPrimaryLight3}
              {...namesOf(`${testID}.info-line${index + 1}`)}
            >
              {keepSizes(line)}
            </ThemeText>
          ) : null,
        )}
      </View>
    </View>
  );
}

interface OrderCardProps {
  order: OrderSummaryRecord;
  index: number;
  /**
   * Gets the id as a number, for navigation, whereas onMeasure gets it as a string, the key of the
   * row.
   */
  onPress: (orderId: number) => void;
  onMeasure: (key: string, height: number) => void;
}

/** Of a card with square products. */
export const guessHeight = ({ items, shipmentAddress }: OrderSummaryRecord) =>
  (shipmentAddress ? 130 : 70) + items.length * (PREVIEW_WIDTH + 33);

/**
 * Memoised, so a card is drawn again when its order record, its index or a callback is another
 * one; callers have to keep these stable. The height is taken from the outer view, whose top
 * padding of 16 is the gap between cards. Measured on the Pressable, each row would come out 16
 * too low.
 */
export const OrderCard = memo(({ order, index, onPress, onMeasure }: OrderCardProps) => {
  const { orderId, productionStatus, shipmentAddress, items } = order;
  // Built from the place in the list and not from the order id: the first card is
  // "my-orders.element.0", its second item "my-orders.element.0.item.1".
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
        {...namesOf(testID)}
      >
        <View style={styles.header}>
          <ThemeText base {...namesOf(`${testID}.id`)}>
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

/**
 * These paddings and guessHeight go together. A row has 16 above and 16 below its picture, which
 * with the hairline comes to about the 33 that guessHeight adds per item. An order with an address
 * and two items is guessed at 130 + 2 × (PREVIEW_WIDTH + 33).
 */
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
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 16 },
  preview: { width: PREVIEW_WIDTH, justifyContent: 'center' },
  texts: { flex: 1, gap: 4 },
});
