import type { PriceRow } from '../../../products/PriceList';
import type { ApiParams } from '../../api/ApiAnswer';
import { getShopData, postShopData } from '../../api/shopData';
import { getPriceLists } from '../../prices/priceLists';

/** A drawing that can be put on a product, as the shop sends it. */
export interface ClipArt {
  clipArtId: number;
  imageUrl: string;
  productId?: number;
  title?: string;
  tags?: string[];
  allowColorChange?: boolean;
  /** What it adds to the price of a product; absent where none is known. */
  price?: PriceRow;
}

export interface ClipArtCategory {
  clipArtCategoryId: number;
  title?: string;
  imageUrl?: string;
  subCategories?: ClipArtCategory[];
  /** A page of them. */
  clipArts?: ClipArt[];
}

/** Each of them once, with the product that it is sold as. */
export const fetchClipArtsData = (clipArtIds: number[]) =>
  postShopData<{ clipArts?: Pick<ClipArt, 'clipArtId' | 'productId'>[] }>('clipArtsData', {
    clipArtIds,
  });

export const fetchClipArtsRequest = (query: ApiParams) =>
  getShopData<{ category?: ClipArtCategory }>('clipArts', query);

/** The clip-arts that a stored design uses. */
export const customerClipArtsRequest = (body: { designId: number | string }) =>
  postShopData<{ clipArts?: ClipArt[] }>('customerClipArts', body);

async function priceClipArts(clipArts: ClipArt[], categoryId?: number) {
  const productIds = clipArts.flatMap(({ productId }) => productId ?? []);
  const list = await getPriceLists(categoryId, productIds);
  return clipArts.map((clipArt) => ({
    ...clipArt,
    price: list?.find(({ productId }) => productId === clipArt.productId)?.defaultPrice,
  }));
}

/**
 * A page of one category, what a search finds, or the whole catalogue; with prices for a product of
 * `productCategoryId`, as far as they can be had.
 */
export async function fetchClipArtsWithPrices(query: ApiParams = {}, productCategoryId?: number) {
  const answer = await fetchClipArtsRequest(query);
  const priced = async (category: ClipArtCategory): Promise<ClipArtCategory> =>
    category.clipArts
      ? {
          ...category,
          clipArts: await priceClipArts(category.clipArts, productCategoryId).catch(
            () => category.clipArts,
          ),
        }
      : category;
  if (!answer?.category) return answer;
  const category = await priced(answer.category);
  const subCategories =
    category.subCategories && (await Promise.all(category.subCategories.map(priced)));
  return { ...answer, category: { ...category, subCategories } };
}
