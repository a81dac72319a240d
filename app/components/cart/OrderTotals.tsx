/*
 * Lists what makes up the price of the cart: products, delivery, the two discounts and, for a
 * country on one of the two VAT lists, the tax. The amounts are read from the cart state and shown
 * as they stand there; nothing is added up here, only the discounts get a minus sign.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '../../common/theme/colors';
import { getCountry } from '../../localisation/locale';
import { tr } from '../../localisation/tr';
import { EXCLUDE_VAT_COUNTRIES, INCLUDE_VAT_COUNTRIES } from '../../localisation/vat';
import { isFreeDeliveryWithPlusSelector } from '../../state/bmPlusSelectors';
import { useSelector } from '../../state/hooks';
import { TotalRow } from './TotalRow';

/**
 * Both rates only fill the text of the label. The sum in that row is totals.totalVat, so a new
 * rate here changes no amount.
 */
const DEFAULT_VAT = 19;
const DE_VAT = 16;

/** What the row of the country's taxes is called, where it has one. */
function getVatLabel(country: string) {
  // Asked first, so a country on both lists gets the label with the rate.
  if (INCLUDE_VAT_COUNTRIES.includes(country)) {
    return tr('review_order.vat', { vat: country === 'DE' ? DE_VAT : DEFAULT_VAT });
  }
  return EXCLUDE_VAT_COUNTRIES.includes(country) ? tr('order_details.incl_vat') : null;
}

/** What an order costs, part by part; the total stands in the bar below. */
export function OrderTotals() {
  const totals = useSelector(({ cart }) => cart.totals);
  const currency = useSelector(({ cart }) => cart.currency);
  // With Plus alone it is not enough: the delivery price must be exactly 0 too. Then the free text
  // goes to the delivery row and the discount row below is left out.
  const isFree = useSelector(isFreeDeliveryWithPlusSelector) && totals.shippingInitial === 0;
  const vatLabel = getVatLabel(getCountry());
  // A discount of 5 becomes -5. Zero is returned as it is, since negating it would give -0, and a
  // missing discount counts as 0.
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
      {vatLabel ? (
        <View style={styles.vat}>
          <TotalRow currency={currency} label={vatLabel} sum={totals.totalVat} />
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { paddingHorizontal: 20, paddingVertical: 14, gap: 8 },
  vat: { marginTop: 4, paddingTop: 12, borderTopWidth: 1, borderColor: colors.border },
});
