/*
 * Fetches the designs suggested beside an opened one and joins each with its price. The exported
 * hook builds a key from category, design and currency, and suggest runs for that key: first the
 * products, then the prices for exactly those products.
 */
import { formatCurrency } from '../../common/price/formatCurrency';
import { usePriceAnswer } from '../../components/usePriceAnswer';
import type { AbstractDesign } from '../../products/AbstractDesign';
import { fetchPricesGrouped } from '../../services/catalogue/cataloguePrices';
import { productDesigns } from '../../services/relatedProducts/relatedProductRequests';

/**
 * Keeps the bare number beside the formatted text.
 */
const priceFor = (value: number, currency: string) => ({
  value,
  currency,
  formatted: formatCurrency(value, currency),
});

async function suggest(
  categoryId: number,
  designId: string | number,
  currency: string,
): Promise<AbstractDesign[]> {
  const slotName = 'livecontentStudioSelection';
  // No answer, or one without items, becomes an empty list.
  const items = (await productDesigns({ categoryId, designId, slotName }))?.items ?? [];
  // Prices are optional: if they fail, the designs still come, without them. A failure of the
  // products request is not caught here.
  const prices = await fetchPricesGrouped(items).catch(() => []);
  return items.map((item) => {
    const { productId, categoryId, designId, designIdEncrypted, thumbnail, productTypeId } = item;
    // Matched by productId, not by position; without a match both prices stay undefined.
    const row = prices.find((each) => each.productId === productId)?.defaultPrice;
    return {
      productId,
      categoryId,
      designId,
      designIdEncrypted,
      designName: item.name,
      thumbnail,
      productTypeId,
      initialPrice: row && priceFor(row.pi, currency),
      finalPrice: row && priceFor(row.p, currency),
    };
  });
}

/** What the shop suggests beside a design. Once a page, and only when it has nothing more urgent. */
export const useSuggestedDesigns = (
  isWanted: boolean,
  categoryId: number,
  designId: string | number,
  currency: string,
) =>
  usePriceAnswer(isWanted && categoryId ? `${categoryId}/${designId}/${currency}` : null, () =>
    suggest(categoryId, designId, currency),
  ).result;
