import type { PriceRow } from '../../products/PriceList';
import { FOIL_PRODUCT_TYPE_ID, TRIM_PRODUCT_TYPE_ID } from '../../products/productTypeIds';
import { isFrameTypeId, isWallpaperTypeId } from '../../products/productTypePredicates';
import type { CartItem } from '../../state/cart';
import { getEndPrices } from '../catalogue/cataloguePrices';
import { getPriceList, getPriceLists } from '../prices/priceLists';
import { getProductUpsellList } from '../prices/upsellLists';

const cents = (amount: number) => Math.round(amount * 100) / 100;

type Change = (amount: number, count: number) => number;

/** Changes what is to pay and what is usual, of all pieces and of one. */
const withAmounts = (row: PriceRow, price: Change, usual: Change): PriceRow => ({
  ...row,
  p: cents(price(row.p, row.q)),
  pi: cents(usual(row.pi, row.q)),
  ip: cents(price(row.ip, 1)),
  ipi: cents(usual(row.ipi, 1)),
});

const ratio = (amount: number | undefined, listed: number | undefined) =>
  amount !== undefined && listed ? amount / listed : 1;

/** In which quantities an item is sold, and what each costs with all that was bought for the item. */
export async function fetchItemQuantities(item: CartItem): Promise<PriceRow[]> {
  const { categoryId, productId, productTypeId, designTotalpages, childItems = [] } = item;
  if (!productId) return [];
  const partOf = (type: number) => childItems.find((child) => child.productTypeId === type);
  const foil = partOf(FOIL_PRODUCT_TYPE_ID);
  const trim = partOf(TRIM_PRODUCT_TYPE_ID);
  const frame = childItems.find((child) => isFrameTypeId(child.productTypeId) && child.productId);
  const [list, upsell, frames = []] = await Promise.all([
    getPriceList({
      categoryId,
      productId,
      productTypeId,
      pageCount: designTotalpages,
      // The list says what a square metre costs.
      encryptedDesignId: isWallpaperTypeId(productTypeId) ? item.encryptedDesignId : undefined,
    }),
    foil || trim ? getProductUpsellList(categoryId, [productId]) : [],
    frame && getPriceLists(frame.categoryId, [frame.productId!]),
  ]);
  if (!list) return [];

  // What is printed on more than one side costs more than the list says.
  const listed = list.prices.find(({ q }) => q === item.quantity);
  const more = ratio(item.price?.price, listed?.p);
  const usuallyMore = ratio(item.price?.priceInitial, listed?.pi);
  const own = list.prices.map((row) =>
    withAmounts(
      row,
      (amount) => amount * more,
      (amount) => amount * usuallyMore,
    ),
  );
  const rows = getEndPrices({ product: [{ ...list, prices: own }, ...frames], upsell }, productId, {
    spotFinishId: foil?.optionValue,
    trimId: trim?.optionValue,
    extraProductIds: frame ? [frame.productId] : [],
  });

  // Papers and envelopes cost the same in every quantity.
  const others = childItems.filter((child) => ![foil, trim, frame].includes(child));
  const each = (name: 'price' | 'priceInitial') =>
    others.reduce((sum, { price, quantity }) => sum + (price?.[name] ?? 0) / quantity, 0);
  return rows
    .filter(({ q }) => !frame || frames[0]?.prices.some((row) => row.q === q))
    .map((row) =>
      withAmounts(
        row,
        (amount, count) => amount + each('price') * count,
        (amount, count) => amount + each('priceInitial') * count,
      ),
    );
}
