/*
 * Shows an option's price in the currency of the cart, which it reads from the store, so callers
 * pass amounts only.
 */
import type { StyleProp, TextStyle } from 'react-native';
import { Price } from '../../common/price/Price';
import { ThemeText } from '../../common/theme/ThemeText';
import type { PriceRow } from '../../products/PriceList';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { useSelector } from '../../state/hooks';

export interface FormatOptionPriceProps {
  /**
   * Here pi is the regular price and p the discounted one.
   */
  qtyPrice?: Pick<PriceRow, 'pi' | 'p'> | null;
  isPriceDisplayedInColumn?: boolean;
  isNoWrap?: boolean;
  isPriceBySquare?: boolean;
  textStyle?: StyleProp<TextStyle>;
}

/** What an option costs; an empty line while that isn't known. */
export function FormatOptionPrice({
  qtyPrice,
  isPriceDisplayedInColumn = true,
  isNoWrap,
  isPriceBySquare,
  textStyle,
}: FormatOptionPriceProps) {
  const currency = useSelector(cartCurrencySelector);
  // A price of 0 is treated like a missing one. The single space keeps the line's height, so
  // neighbouring options stay aligned when prices arrive.
  if (!qtyPrice?.pi) return <ThemeText tiny> </ThemeText>;
  return (
    <Price
      price={qtyPrice.pi}
      discountPrice={qtyPrice.p}
      currency={currency}
      hidePrefix
      isPriceDisplayedInColumn={isPriceDisplayedInColumn}
      isPriceBySquare={isPriceBySquare}
      isWrapDisabled={isNoWrap}
      textStyle={textStyle}
      testID="format.tray.price"
    />
  );
}
