/*
 * Decides which notice about Christmas orders a product gets. While the feature is enabled it asks
 * for the shipment prices of this product and reduces their statuses to the best one. If that is
 * the negative one, a single line says so; otherwise the table of order dates appears.
 */
import { StyleSheet, View } from 'react-native';
import { LastOrderDateStatus } from '../../services/lastOrderDates/LastOrderDateStatus';
import { useLastOrderDateEnabled } from '../../services/lastOrderDates/useLastOrderDateEnabled';
import { getShipmentPriceList } from '../../services/prices/shipmentPrices';
import { useShopAnswer } from '../useShopAnswer';
import { LastOrderDateInfo } from './LastOrderDateInfo';
import { LastOrderDatesBox, LastOrderDatesTable } from './LastOrderDatesTable';

export interface LastOrderDateBlockProps {
  productId: number;
  categoryId: number;
  /** No room at the sides. */
  isMarginDisabled?: boolean;
  /** In grey and black. */
  fromStudioSelection?: boolean;
}

/**
 * The order matters: the search below stops at the first status that some shipment product has.
 */
const BEST_FIRST = [
  LastOrderDateStatus.DELIVER_BEFORE_DATE,
  LastOrderDateStatus.MAYBE_DELIVER_BEFORE_DATE,
  LastOrderDateStatus.NOT_DELIVER_BEFORE_DATE,
];

/** Until when to order for Christmas; only while the shop speaks of it. */
export function LastOrderDateBlock({
  productId,
  categoryId,
  isMarginDisabled = false,
  fromStudioSelection = false,
}: LastOrderDateBlockProps) {
  const isEnabled = useLastOrderDateEnabled();
  // The key is null while the feature is off, and the hook still runs then, because hooks must be
  // called on each render, before the early return.
  const { result } = useShopAnswer(isEnabled ? `${productId}-${categoryId}` : null, () =>
    getShipmentPriceList({ productIds: [productId], categoryId }),
  );
  if (!isEnabled) return null;
  // With one product at NOT_DELIVER and another at MAYBE_DELIVER, MAYBE wins and the table is
  // shown. Without an answer the status is undefined, which leads to the table too.
  const status = BEST_FIRST.find((each) =>
    result?.products?.some(({ lastOrderDateStatus }) => lastOrderDateStatus === each),
  );
  return (
    <View style={!isMarginDisabled && styles.margin}>
      {status === LastOrderDateStatus.NOT_DELIVER_BEFORE_DATE ? (
        <LastOrderDatesBox fromStudioSelection={fromStudioSelection}>
          <LastOrderDateInfo lastOrderDateStatus={status} isColorful isIconHidden />
        </LastOrderDatesBox>
      ) : (
        <LastOrderDatesTable productId={productId} fromStudioSelection={fromStudioSelection} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  margin: { marginHorizontal: 20 },
});
