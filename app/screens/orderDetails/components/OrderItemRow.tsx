/*
 * Draws one product of an order: name, details, quantity and price on the left, its preview on the
 * right. Until the preview reports that it has loaded, the row keeps a minimum height and holds
 * back the low resolution warning. The load is then passed on to the parent, which also gets the
 * row's layout and a press on reorder.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View, type ViewProps } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { colors as designColors } from '../../../common/designSystem/colors';
import { MaterialCommunityIcon } from '../../../common/icons/MaterialCommunityIcon';
import { keepSizes } from '../../../common/keepSizes';
import { namesOf } from '../../../common/namesOf';
import { formatCurrency } from '../../../common/price/formatCurrency';
import { Price } from '../../../common/price/Price';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { OrderItemPreview, PREVIEW_WIDTH } from '../../../components/orders/OrderItemPreview';
import { useItemRatio } from '../../../components/orders/useItemRatio';
import { tr } from '../../../localisation/tr';
import { isSupportedTypeId } from '../../../products/productTypePredicates';
import { describeOrderItem } from '../../../services/orders/extractOrderInfo';
import type { OrderItemRecord } from '../../../services/orders/orderRecords';

/**
 * `onLayout` and `onImageLoaded` tell the parent where the row lies and when its picture is in. A
 * row without a picture never calls `onImageLoaded`, so a parent that counts loaded rows must
 * count only those with one.
 */
interface OrderItemRowProps {
  item: OrderItemRecord;
  currency: string;
  testID: string;
  onLayout: ViewProps['onLayout'];
  /** It has all its height now. */
  onImageLoaded: () => void;
  onReorderButtonPress: (item: OrderItemRecord) => void;
}

/**
 * A missing `isEditable` counts as editable; only an explicit false rules the item out. The result
 * can be '' or undefined instead of a boolean, so use it as a condition and don't render it.
 */
const isReorderable = ({
  canReorder,
  isEditable,
  customerDesignId,
  productTypeId,
}: OrderItemRecord) =>
  canReorder && isEditable !== false && customerDesignId && isSupportedTypeId(productTypeId);

export function OrderItemRow({
  item,
  currency,
  testID,
  onLayout,
  onImageLoaded,
  onReorderButtonPress,
}: OrderItemRowProps) {
  // Undefined when the list is missing or empty. `isLoaded` then starts as true, as no preview
  // would be there to end the waiting.
  const picture = item.previewEditorMedium?.[0];
  // Fees have none.
  const [isLoaded, setIsLoaded] = useState(!picture);
  const aspectRatio = useItemRatio(item);
  const { productName, productDetailsLine1, productDetailsLine2 } = describeOrderItem(item);
  // `totalPrice` is shown only when the item has no `itemPrice`, and a missing one is formatted as
  // 0. With an `itemPrice`, `Price` gets the initial price and the current one as its discount
  // price.
  const { quantity, itemPrice, totalPrice = 0 } = item;
  // A quantity above 1, such as 3, goes into the text for several pieces; 1 takes the fixed text
  // for a single one. The details line skips empty parts, so one missing line leaves no blank line
  // behind.
  return (
    <View
      style={[styles.row, !isLoaded && styles.waiting]}
      onLayout={onLayout}
      {...namesOf(testID)}
    >
      <View style={styles.words}>
        <ThemeText small bold {...namesOf(`${testID}.name`)}>
          {productName}
        </ThemeText>
        <ThemeText small color={colors.fontPrimaryLight3} {...namesOf(`${testID}.details`)}>
          {keepSizes([productDetailsLine1, productDetailsLine2].filter(Boolean).join('\n'))}
        </ThemeText>
        <View style={styles.price} {...namesOf(`${testID}.quantity-price`)}>
          <ThemeText small>
            {quantity > 1
              ? tr('review_order.multiple_quantity', { quantity })
              : tr('review_order.single_quantity')}
            {' — '}
          </ThemeText>
          {itemPrice ? (
            <Price
              hidePrefix
              size="small"
              price={itemPrice.priceInitial}
              discountPrice={itemPrice.price}
              currency={currency}
            />
          ) : (
            <ThemeText small bold>
              {formatCurrency(totalPrice, currency)}
            </ThemeText>
          )}
        </View>
        {isLoaded && item.warnings?.includes('LowDPI') ? (
          <View style={styles.warning}>
            <MaterialCommunityIcon
              name="alert-circle"
              size={16}
              color={designColors.destructive70}
            />
            <BMText fontStyle="bodySpecialSmall" fontSize={10} style={styles.words}>
              {tr('order_details.low_dpi_warning')}
            </BMText>
          </View>
        ) : null}
        {isReorderable(item) ? (
          <Pressable
            role="button"
            onPress={() => onReorderButtonPress(item)}
            style={styles.reorder}
            {...namesOf(`${testID}.reorder`, `${tr('order_details.reorder')}: ${productName}`)}
          >
            <ThemeText strong color={colors.fontSecondary}>
              {tr('order_details.reorder')}
            </ThemeText>
          </Pressable>
        ) : null}
      </View>
      {picture ? (
        <OrderItemPreview
          url={picture}
          productTypeId={item.productTypeId}
          width={PREVIEW_WIDTH}
          aspectRatio={aspectRatio}
          trimId={item.trimId}
          mode="orderDetailsList"
          onImageLoaded={() => {
            // Drops the minimum height and lets the low resolution warning appear, both of which
            // can change the row's height.
            setIsLoaded(true);
            onImageLoaded();
          }}
          testID={`${testID}.preview`}
        />
      ) : null}
    </View>
  );
}

/**
 * `waiting` holds the row at 135 or more while the picture is on its way, which lessens the jump
 * of the rows below. `words` is shared by the text column and the warning text, so a change to it
 * affects both.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16 },
  waiting: { minHeight: 135 },
  words: { flex: 1, gap: 4 },
  price: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' },
  warning: { flexDirection: 'row', gap: 6 },
  reorder: { minHeight: 44, justifyContent: 'center', alignSelf: 'flex-start' },
});
