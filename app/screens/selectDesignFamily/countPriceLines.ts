import { formatCurrency } from '../../common/price/formatCurrency';
import { tr } from '../../localisation/tr';
import type { PricesBundle } from '../../services/catalogue/cataloguePrices';

/** Of the small letters on a card, on average. */
const LETTER_WIDTH = 7;
const SPACES = 12;
/** Longer amounts stand one above the other. */
export const LONGEST_PRICES = 20;

/** How many lines the cards of a list leave for their prices, `width` points wide. */
export function countPriceLines(prices: PricesBundle | null, currency: string, width: number) {
  const isLong = prices?.product.some(({ defaultPrice: row }) => {
    if (!row || row.ip === row.ipi) return false;
    const { length } = formatCurrency(row.ipi, currency) + formatCurrency(row.ip, currency);
    const words = tr('price.from').length + length;
    return length > LONGEST_PRICES || words * LETTER_WIDTH + SPACES > width;
  });
  return isLong ? 2 : 1;
}
