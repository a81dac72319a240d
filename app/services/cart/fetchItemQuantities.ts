import type { PriceRow } from '../../products/PriceList';
import { FOIL_PRODUCT_TYPE_ID, TRIM_PRODUCT_TYPE_ID } from '../../products/productTypeIds';
import type { CartItem } from '../../state/cart';
import { getEndPrices } from '../catalogue/cataloguePrices';
import { getPriceList } from '../prices/priceLists';
import { getProductUpsellList } from '../prices/upsellLists';

const cents = (amount: number) => Math.round(amount * 100) / 100;
const scale = (row: PriceRow, factor: number): PriceRow => ({
  ...row,
  pi: cents(row.pi * factor),
  p: cents(row.p * factor),
  ipi: cents(row.ipi * factor),
  ip: cents(row.ip * factor),
});

/** In which quantities an item is sold, and what each costs with the item's foil and corners. */
export async function fetchItemQuantities(item: CartItem): Promise<PriceRow[]> {
  const { categoryId, productId, productTypeId, designTotalpages, childItems = [] } = item;
  if (!productId) return [];
  const finishOf = (type: number) => childItems.find((child) => child.productTypeId === type);
  const foil = finishOf(FOIL_PRODUCT_TYPE_ID);
  const trim = finishOf(TRIM_PRODUCT_TYPE_ID);
  const [list, upsell] = await Promise.all([
    getPriceList({ categoryId, productId, productTypeId, pageCount: designTotalpages }),
    foil || trim ? getProductUpsellList(categoryId, [productId]) : [],
  ]);
  if (!list) return [];
  const rows = getEndPrices({ product: [list], upsell }, productId, {
    spotFinishId: foil?.optionValue,
    trimId: trim?.optionValue,
  });

  // What is made to measure, or printed on more than one side, costs more than the list says.
  const listed = list.prices.find(({ q }) => q === item.quantity)?.p;
  const factor = listed && item.price ? item.price.price / listed : 1;
  return Math.abs(factor - 1) < 0.01 ? rows : rows.map((row) => scale(row, factor));
}
