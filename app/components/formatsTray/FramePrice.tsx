import { StyleSheet, View } from 'react-native';
import { testNames } from '../../common/namesOf';
import { Price } from '../../common/price/Price';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import type { PriceRow } from '../../products/PriceList';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { useSelector } from '../../state/hooks';

interface FramePriceProps {
  /** Of the chosen frame. */
  name?: string;
  price?: Pick<PriceRow, 'ip' | 'ipi'> | null;
}

/** The chosen frame, and what it adds to the price. Keeps its height when there is none. */
export function FramePrice({ name, price }: FramePriceProps) {
  const currency = useSelector(cartCurrencySelector);
  return (
    <View style={styles.lines}>
      {name ? (
        <ThemeText tiny color={colors.grey89} {...testNames(`frames_tray.selected_${name}`)}>
          {name}
        </ThemeText>
      ) : null}
      <View style={styles.price} {...testNames('frame.price')}>
        {price?.ip && currency ? (
          <>
            <ThemeText small>+ </ThemeText>
            <Price
              size="small"
              hidePrefix
              price={price.ipi}
              discountPrice={price.ip}
              showDiscount={price.ipi !== price.ip}
              currency={currency}
            />
            <ThemeText small> {tr('card_editor.item_price')}</ThemeText>
          </>
        ) : (
          <ThemeText small> </ThemeText>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  lines: { alignItems: 'center', paddingBottom: 6, backgroundColor: colors.white },
  price: { flexDirection: 'row', alignItems: 'baseline', minHeight: 22 },
});
