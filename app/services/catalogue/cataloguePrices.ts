import type { CatalogueDesign } from '../../products/CatalogueDesign';
import type { PriceList, PriceRow, ProductPrices } from '../../products/PriceList';
import { isArtisticPosterTypeId } from '../../products/productTypePredicates';
import { getPriceLists } from '../prices/priceLists';
import {
  type Addon,
  getDesignPublicUpsellList,
  getProductUpsellList,
  type ProductUpsell,
} from '../prices/upsellLists';
import { sameId } from './sameId';

/** Prices of products, and what foils, trims, bindings and frames add to them. */
export interface PricesBundle {
  product: PriceList;
  upsell: ProductUpsell[];
}

interface GroupedProduct {
  categoryId: number | string;
  productId: number;
}

type Id = number | string | null | undefined;

/** Prices of products from several categories. */
export async function fetchPricesGrouped(products: readonly GroupedProduct[]): Promise<PriceList> {
  const prices: PriceList = [];
  for (const categoryId of new Set(products.map((product) => product.categoryId))) {
    const group = products.filter((product) => product.categoryId === categoryId);
    const ids = group.map(({ productId }) => productId);
    prices.push(...((await getPriceLists(categoryId, ids)) ?? []));
  }
  return prices;
}

/** Also one of the lists that the shop filters. */
type PricedDesign = Pick<
  CatalogueDesign,
  'designId' | 'designIdEncrypted' | 'productId' | 'productTypeId'
>;

interface PricedAlong {
  isPublicDesignUpsell?: boolean;
  productIds?: readonly number[];
  groupedProducts?: readonly GroupedProduct[];
}

/** What the designs of a category cost now, and other products along with them. */
export async function getPrices(
  families: readonly PricedDesign[][],
  categoryId: number | string | undefined,
  { isPublicDesignUpsell = false, productIds = [], groupedProducts = [] }: PricedAlong = {},
): Promise<PricesBundle> {
  const designs = families.flat();
  const ids = [...productIds, ...designs.map(({ productId }) => productId)];
  const encryptedDesignId = ids.length === 1 ? designs.at(-1)?.designIdEncrypted : undefined;
  const posterIds = designs
    .filter(({ productTypeId }) => isArtisticPosterTypeId(productTypeId))
    .map(({ designId }) => designId);
  const [product = [], upsell, grouped] = await Promise.all([
    getPriceLists(categoryId, ids, encryptedDesignId, false),
    isPublicDesignUpsell && posterIds.length > 0
      ? getDesignPublicUpsellList(categoryId, ids, posterIds)
      : getProductUpsellList(categoryId, ids),
    fetchPricesGrouped(groupedProducts),
  ]);
  return { product: [...product, ...grouped], upsell };
}

/** Each card of a long list asks for the prices of all its designs, each time that it is drawn. */
const records = new WeakMap<object, Map<string, { productId: Id }>>();

function find<T extends { productId: Id }>(list: readonly T[] | undefined, productId: Id) {
  if (!list) return undefined;
  let byId = records.get(list) as Map<string, T> | undefined;
  if (!byId) {
    byId = new Map([...list].reverse().map((record) => [String(record.productId), record]));
    records.set(list, byId);
  }
  return byId.get(String(productId));
}

const findProduct = (prices: PricesBundle | null | undefined, productId: Id) =>
  find(prices?.product, productId);

const AMOUNTS = ['pi', 'p', 'ipi', 'ip', 'app', 'appi'] as const;

/** A copy of the row with the prices that others have for the same quantity. */
function addUp(row: PriceRow, addons: readonly (readonly PriceRow[])[]) {
  const sum = { ...row };
  for (const rows of addons) {
    const addon = rows.find(({ q }) => sameId(q, row.q));
    for (const amount of AMOUNTS) {
      if (addon?.[amount]) sum[amount] = (sum[amount] ?? 0) + addon[amount];
    }
  }
  return sum;
}

interface Finishes {
  spotFinishId?: Id;
  trimId?: Id;
  bindingProductId?: Id;
}

function chosenAddons(
  prices: PricesBundle,
  productId: Id,
  { spotFinishId, trimId, bindingProductId }: Finishes,
  extraProducts: readonly ProductPrices[] = [],
) {
  const upsell = find(prices.upsell, productId);
  const chosen = (addons: readonly Addon[] | undefined, id: Id) =>
    id ? (addons?.find((addon) => sameId(addon.id, id)) ?? []) : [];
  return [
    chosen(upsell?.spotFinishes, spotFinishId),
    chosen(upsell?.trims, trimId),
    extraProducts,
    chosen(upsell?.posterBindings, Number(bindingProductId) > 0 ? bindingProductId : null),
  ]
    .flat()
    .map((addon) => addon.prices);
}

/** A product's first price together with the chosen finishes and frame; null without a price. */
export function getEndPrice(
  prices: PricesBundle | null | undefined,
  productId: Id,
  finishes: Finishes = {},
): PriceRow | null {
  const row = findProduct(prices, productId)?.defaultPrice;
  if (!prices || !row) return null;
  return addUp(row, chosenAddons(prices, productId, finishes));
}

/** The same for every quantity, with further products that are ordered along. */
export function getEndPrices(
  prices: PricesBundle | null | undefined,
  productId: Id,
  { extraProductIds = [], ...finishes }: Finishes & { extraProductIds?: readonly Id[] } = {},
): PriceRow[] {
  const product = findProduct(prices, productId);
  if (!prices || !product) return [];
  const extraProducts = prices.product.filter((each) =>
    extraProductIds.some((id) => sameId(id, each.productId)),
  );
  const addons = chosenAddons(prices, productId, finishes, extraProducts);
  return (product.prices ?? []).map((row) => addUp(row, addons));
}
