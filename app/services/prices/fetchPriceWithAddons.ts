import type { PriceList } from '../../products/PriceList';
import { getPriceList, getPriceLists, priceRowOf } from './priceLists';

export interface PriceWithAddons {
  priceDiscounted: number;
  priceInitial: number;
}

interface Priced {
  categoryId: number | undefined;
  productId: number;
  productTypeId: number | undefined;
  /** Each is paid as often as it stands here. */
  addonProductIds?: readonly number[];
  /** Bought with it, such as a frame. */
  extraProductIds?: readonly number[];
  encryptedDesignId?: string | null;
  /** Without one, the price that the shop shows first. */
  quantity?: number;
}

/** What a product costs with all that is bought with it; nothing when one of the prices is unknown. */
export async function fetchPriceWithAddons({
  categoryId,
  productId,
  productTypeId,
  addonProductIds = [],
  extraProductIds = [],
  encryptedDesignId,
  quantity,
}: Priced): Promise<PriceWithAddons | undefined> {
  const rowIn = (list: PriceList | undefined, id: number) =>
    priceRowOf(
      list?.find((each) => each.productId === id),
      quantity,
    );
  const [product, extras, addons] = await Promise.all([
    getPriceList({ categoryId, productId, productTypeId, encryptedDesignId }),
    getPriceLists(categoryId, extraProductIds),
    getPriceLists(categoryId, addonProductIds),
  ]);
  const rows = [
    priceRowOf(product, quantity),
    ...extraProductIds.map((id) => rowIn(extras, id)),
    ...addonProductIds.map((id) => rowIn(addons, id)),
  ];
  const sum = { priceDiscounted: 0, priceInitial: 0 };
  for (const row of rows) {
    if (!row) return undefined;
    sum.priceDiscounted += row.p ?? 0;
    sum.priceInitial += row.pi ?? 0;
  }
  return sum;
}
