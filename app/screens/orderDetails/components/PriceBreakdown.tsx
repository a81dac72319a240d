/*
 * Lists what an order costs, from the product subtotal through postage and discount to the total
 * and the VAT. The sums come from the order as they are; only the discount is added up here.
 */
import { StyleSheet, View } from 'react-native';
import { namesOf } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { TotalRow } from '../../../components/basket/TotalRow';
import { VatRow } from '../../../components/basket/VatRow';
import { tr } from '../../../localisation/tr';
import type { OrderDetailsRecord } from '../../../services/orders/orderRecords';

const testID = 'order-details.breakdown';

export function PriceBreakdown({ order }: { order: OrderDetailsRecord }) {
  // The total prefers `itemPrice.price` and takes `totalPrice` only when that is null or
  // undefined, so a price of 0 stands. A shipment price of 0, or none, shows the free shipping
  // text and changes the row's test ID as well.
  const { itemsPrice, shipmentPrice, itemPrice, totalPrice, totalVatPrice } = order;
  const { currencyId: currency, itemsDiscountPrice = 0, shipmentDiscountPrice = 0 } = order;
  // Discounts of 5 on items and 2 on shipment make 7, shown as -7. A missing part counts as 0, and
  // a sum of 0 leaves the row out.
  const discount = itemsDiscountPrice + shipmentDiscountPrice;
  return (
    <View style={styles.panel} {...namesOf(testID)}>
      <TotalRow
        label={tr('order_details.product_subtotal')}
        sum={itemsPrice}
        currency={currency}
        testID={`${testID}.product-subtotal`}
      />
      <TotalRow
        label={tr('order_details.postage_packaging')}
        sum={shipmentPrice}
        text={shipmentPrice ? undefined : tr('common.free_shipping')}
        currency={currency}
        testID={`${testID}.${shipmentPrice ? 'shipping-price' : 'free-shipping'}`}
      />
      {discount > 0 ? (
        <TotalRow
          label={tr('order_details.discount')}
          sum={-discount}
          currency={currency}
          testID={`${testID}.discount`}
        />
      ) : null}
      <TotalRow
        label={tr('order_details.order_total')}
        sum={itemPrice?.price ?? totalPrice}
        currency={currency}
        testID={`${testID}.order-total`}
      />
      <VatRow currency={currency} sum={totalVatPrice} testID={`${testID}.vat`} />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { padding: 20, gap: 10, backgroundColor: colors.lightGrey },
});
