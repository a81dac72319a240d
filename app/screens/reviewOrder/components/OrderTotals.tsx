/*
 * Lists the sums of the cart from products to VAT, reading them from the store with nothing passed
 * in. Discounts are kept as positive amounts and turned negative for display. When delivery is
 * free through the membership, words are handed to the delivery row and the delivery discount row
 * is left out.
 */
import { StyleSheet, View } from 'react-native';
import { TotalRow } from '../../../components/basket/TotalRow';
import { VatRow } from '../../../components/basket/VatRow';
import { tr } from '../../../localisation/tr';
import { isFreeDeliveryWithPlusSelector } from '../../../state/bmPlusSelectors';
import { useSelector } from '../../../state/hooks';

export function OrderTotals() {
  const totals = useSelector(({ cart }) => cart.totals);
  const currency = useSelector(({ cart }) => cart.currency);
  // Both must hold: a membership alone doesn't count while the initial shipping is 4.99, and
  // neither does a sum that is still undefined.
  const isFree = useSelector(isFreeDeliveryWithPlusSelector) && totals.shippingInitial === 0;
  // A missing or zero discount gives plain 0, since negating zero would yield -0. A discount of 5
  // becomes -5.
  const minus = (sum = 0) => (sum ? -sum : 0);
  return (
    <View style={styles.block} testID="review_order.totals">
      <TotalRow
        currency={currency}
        label={tr('review_order.products')}
        sum={totals.productInitial}
      />
      <TotalRow
        currency={currency}
        label={tr('review_order.delivery')}
        sum={totals.shippingInitial}
        text={isFree ? tr('free_with_plus') : undefined}
      />
      <TotalRow
        currency={currency}
        label={tr('review_order.product_discount')}
        sum={minus(totals.productDiscount)}
      />
      {isFree ? null : (
        <TotalRow
          currency={currency}
          label={tr('review_order.delivery_discount')}
          sum={minus(totals.shippingDiscount)}
        />
      )}
      <VatRow currency={currency} sum={totals.totalVat} testID="review_order.vat" />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { paddingHorizontal: 20, paddingVertical: 14, gap: 8 },
});
