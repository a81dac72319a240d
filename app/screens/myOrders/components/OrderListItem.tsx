/*
 * Draws one ordered item as a row, with the picture on the left if there is one and the product
 * name and up to two detail lines beside it. The texts come from describeOrderItem, the shape of
 * the picture from useItemRatio, and both are worked out from the same record. The row keeps no
 * state of its own.
 */
import { StyleSheet, View } from 'react-native';
import { keepSizes } from '../../../common/keepSizes';
import { testNames } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { OrderItemPreview, PREVIEW_WIDTH } from '../../../components/orders/OrderItemPreview';
import { useItemRatio } from '../../../components/orders/useItemRatio';
import { describeOrderItem } from '../../../services/orders/extractOrderInfo';
import type { OrderItemRecord } from '../../../services/orders/orderRecords';

interface OrderListItemProps {
  item: OrderItemRecord;
  /**
   * Every part of the row derives its name from this one, so it has to differ between the rows of
   * a screen.
   */
  testID: string;
}

/** An ordered product: its picture, and what it is. */
export function OrderListItem({ item, testID }: OrderListItemProps) {
  // Called before it is known whether there is a picture, since hooks must run in the same order
  // on each render. The box height is PREVIEW_WIDTH divided by this, so a square item gets a
  // square box.
  const ratio = useItemRatio(item);
  // The first preview is enough here; with none, the box is left out and takes up no width.
  const picture = item.previewEditorMedium?.[0];
  const { productName, productDetailsLine1, productDetailsLine2 } = describeOrderItem(item);
  return (
    <View style={styles.row} {...testNames(testID)}>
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
        <ThemeText base bold {...testNames(`${testID}.title`)}>
          {productName}
        </ThemeText>
        {[productDetailsLine1, productDetailsLine2].map((line, index) =>
          line ? (
            <ThemeText
              key={line}
              small
              bold
              color={colors.fontPrimaryLight3}
              {...testNames(`${testID}.info-line${index + 1}`)}
            >
              {keepSizes(line)}
            </ThemeText>
          ) : null,
        )}
      </View>
    </View>
  );
}

/**
 * With flex: 1 the texts take the width that the picture leaves, so a long name wraps instead of
 * running out of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 16 },
  preview: { width: PREVIEW_WIDTH, justifyContent: 'center' },
  texts: { flex: 1, gap: 4 },
});
