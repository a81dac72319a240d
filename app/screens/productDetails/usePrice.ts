/*
 * Finds out what a product costs, with or without a frame, for a component to show. usePrice joins
 * category, product, frame, voucher codes and round into one key, so a new code or round makes a
 * new question, which fetchPrice answers.
 */
import { useAnswer } from '../../common/useAnswer';
import { PATIENCE, within } from '../../helpers/within';
import type { PriceRow } from '../../products/PriceList';
import { ADDITIONAL_PAGES, MIN_PAGES_AMOUNT } from '../../products/pageCounts';
import { fetchPriceWithAddons } from '../../services/prices/fetchPriceWithAddons';
import { getPriceList } from '../../services/prices/priceLists';
import { voucherCodesSelector } from '../../state/cart';
import { useSelector } from '../../state/hooks';
import { hasPagesInPrice } from './components/ProductPriceBlock';

export interface Sold {
  categoryId: number | undefined;
  productId: number;
  productTypeId: number;
}

async function fetchPrice(sold: Sold, frameId: number) {
  if (frameId) {
    const sum = await fetchPriceWithAddons({ ...sold, extraProductIds: [frameId] });
    // Renamed to the fields of a price row, so that both ways of asking give the same shape.
    return sum && { p: sum.priceDiscounted, pi: sum.priceInitial };
  }
  // Without pages in its price, a product is asked for as one page.
  const pageCount = hasPagesInPrice(sold.productTypeId) ? MIN_PAGES_AMOUNT + ADDITIONAL_PAGES : 1;
  const list = await getPriceList({ ...sold, pageCount, useCache: false });
  return list?.defaultPrice;
}

type Price = Pick<PriceRow, 'p' | 'pi' | 'app' | 'appi'>;

/** What a product costs with its frame; `round` asks again. */
export function usePrice(sold: Sold | undefined, frameId: number, round: number) {
  const vouchers = useSelector(voucherCodesSelector);
  const { loading, result, error } = useAnswer<Price | undefined>(
    sold ? [sold.categoryId, sold.productId, frameId, vouchers, round].join() : null,
    () => within(PATIENCE, fetchPrice(sold!, frameId)),
  );
  // A result whose p is 0 counts as no price: { p: 0, pi: 20 } gives undefined.
  return { isLoading: loading, price: result?.p ? result : undefined, error };
}
