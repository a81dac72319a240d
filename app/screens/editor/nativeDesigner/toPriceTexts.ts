/*
 * Formats both amounts of a price row in the given currency; without a row neither text is
 * present.
 */
import { formatCurrency } from '../../../common/price/formatCurrency';
import type { PriceRow } from '../../../products/PriceList';
import type { PriceTexts } from './payloads';

export const toPriceTexts = (row: PriceRow | undefined, currency: string): PriceTexts =>
  row
    ? {
        priceFormatted: formatCurrency(row.p, currency),
        priceInitialFormatted: formatCurrency(row.pi, currency),
      }
    : {};
