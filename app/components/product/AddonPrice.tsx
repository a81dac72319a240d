/*
 * Renders a small row with a plus sign, an amount and a per-item label, in the currency that the
 * store gives for the cart. `ipi` goes to `Price` as the price and `ip` as the discounted one.
 * Without an `ip` amount or a currency the row is left out.
 */
import { StyleSheet, View } from 'react-native';
import { namesOf } from '../../common/namesOf';
import { Price } from '../../common/price/Price';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import type { PriceRow } from '../../products/PriceList';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { useSelector } from '../../state/hooks';

interface AddonPriceProps {
  price?: Pick<PriceRow, 'ip' | 'ipi'> | null;
  testID: string;
}

/** What a frame or a finish adds to the price of each item; nothing when it is free. */
export function AddonPrice({ price, testID }: AddonPriceProps) {
  const currency = useSelector(cartCurrencySelector);
  // Null, a missing row and an `ip` of 0 all end here, so a free addon doesn't show "+ 0". The
  // selector hook stands above this return and must stay there, so that it runs on every render.
  if (!price?.ip || !currency) return null;
  return (
    <View style={styles.price} {...namesOf(testID)}>
      <ThemeText small>+ </ThemeText>
      <Price
        size="small"
        hidePrefix
        price={price.ipi}
        discountPrice={price.ip}
        currency={currency}
      />
      <ThemeText small> {tr('card_editor.item_price')}</ThemeText>
    </View>
  );
}

const styles = StyleSheet.create({
  price: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'center' },
});
