/*
 * Works out how many lines, from one to three, a list needs for its prices; the product that needs
 * the most decides.
 */
import { formatCurrency } from '../../common/price/formatCurrency';
import { widthOf } from '../../common/text/widthOf';
import { FONT_SIZES } from '../../common/theme/FONT_SIZES';
import { tr } from '../../localisation/tr';
import type { PricesBundle } from '../../services/catalogue/cataloguePrices';

const GAP = 6;
/** Longer amounts stand one above the other. */
export const LONGEST_PRICES = 20;

const measure = (text: string) => widthOf(text) * FONT_SIZES.tiny;

/** How many lines the cards of a list leave for their prices, `width` points wide. */
export function countPriceLines(
  prices: PricesBundle | null,
  currency: string,
  width: number,
  star = '',
) {
  const prefix = measure(tr('price.from')) + GAP;
  const lines = prices?.product.map(({ defaultPrice: row }) => {
    // A missing row or two equal amounts leave one amount at most, which is given one line
    // unmeasured.
    if (!row || row.ip === row.ipi) return 1;
    const amounts = [formatCurrency(row.ipi, currency), formatCurrency(row.ip, currency) + star];
    const [full, reduced] = amounts.map(measure) as [number, number];
    const isSplit = amounts.join('').length > LONGEST_PRICES;
    const both = isSplit ? Math.max(full, reduced) : full + GAP + reduced;
    // At width 100, amounts of 50 and 40 take 96 with the gap: one line. A prefix of 30 makes 126
    // and adds a second.
    return (isSplit || both > width ? 2 : 1) + (prefix + both > width ? 1 : 0);
  });
  // The 1 covers null prices and an empty list, where Math.max would give -Infinity.
  return Math.max(1, ...(lines ?? []));
}
