import { formatCurrency } from '../../common/price/formatCurrency';
import { tr } from '../../localisation/tr';
import type { PricesBundle } from '../../services/catalogue/cataloguePrices';

/** Of the small letters on a card, on average. */
const LETTER_WIDTH = 5.8;
const DIGIT_WIDTH = 7;
const SPACES = 12;
/** Longer amounts stand one above the other. */
export const LONGEST_PRICES = 20;

/** How many lines the cards of a list leave for their prices, `width` points wide. */
export function countPriceLines(prices: PricesBundle | null, currency: string, width: number) {
  const lines = prices?.product.map(({ defaultPrice: row }) => {
    if (!row || row.ip === row.ipi) return 1;
    const { length } = formatCurrency(row.ipi, currency) + formatCurrency(row.ip, currency);
    const room = width - SPACES - length * DIGIT_WIDTH;
    if (room < 0) return 3;
    return length > LONGEST_PRICES || room < tr('price.from').length * LETTER_WIDTH ? 2 : 1;
  });
  return Math.max(1, ...(lines ?? []));
}
