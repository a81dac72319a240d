/*
 * Fetches clip-arts with prices and reshapes them into the addon catalogue the designer reads.
 * Categories are converted recursively with their elements, and prices are formatted in the cart's
 * currency. One clip-art without a price, or an answer without a category, makes the whole fetch
 * fail.
 */
import { formatCurrency } from '../../../common/price/formatCurrency';
import {
  type ClipArt,
  type ClipArtCategory,
  fetchClipArtsWithPrices,
} from '../../../services/design/requests/clipArtRequests';
import { productItemSelector } from '../../../state/appLandingSelectors';
import { cartCurrencySelector } from '../../../state/cartCurrencySelector';
import type { AppThunk } from '../../../state/types';
import { type AddonCatalogue, type AddonCategory, type AddonElement, AddonType } from './payloads';

function toAddonElement(clipArt: ClipArt, currency: string): AddonElement {
  // The check below is for a missing price object; an amount of 0 inside it would pass.
  const { clipArtId, title, imageUrl, price, tags, allowColorChange } = clipArt;
  // Nobody is to learn in the basket what a sticker costs.
  if (!price) throw new Error(`The clip-art ${clipArtId} has no price`);
  // Ids turn into text, and a preview address starting with `http:` is changed to `https:`.
  return {
    id: String(clipArtId),
    type: AddonType.ADDON_VECTOR,
    name: title,
    preview: imageUrl.replace(/^http:/, 'https:'),
    price: formatCurrency(price.p, currency),
    tags: tags ?? [],
    allowColorChange,
  };
}

function toAddonCategory(
  category: ClipArtCategory,
  parentId: number,
  currency: string,
): AddonCategory {
  const { clipArtCategoryId, title, subCategories, clipArts = [] } = category;
  // A parent of 0 is left out, while a subcategory of category 12 gets '12'. `count` covers the
  // category's own clip-arts, not those of its subcategories.
  return {
    id: String(clipArtCategoryId),
    ...(parentId > 0 && { parentId: String(parentId) }),
    name: title,
    ...(subCategories && {
      subcategories: subCategories.map((each) =>
        toAddonCategory(each, clipArtCategoryId, currency),
      ),
    }),
    elements: clipArts.map((clipArt) => toAddonElement(clipArt, currency)),
    count: clipArts.length,
  };
}

/** The stickers of a category, or what a search finds; 0 stands for the whole catalogue. */
export const fetchAddonCatalogue =
  (query: string, categoryId: number): AppThunk<Promise<AddonCatalogue>> =>
  async (_dispatch, getState) => {
    const productCategoryId = productItemSelector(getState())?.categoryId as number | undefined;
    // At most 100 clip-arts are asked for, and an empty query is left out of the request
    // altogether.
    const answer = await fetchClipArtsWithPrices(
      { clipArtCategoryId: categoryId, limit: 100, ...(query && { query }) },
      productCategoryId,
    );
    if (!answer?.category) throw new Error(`There are no clip-arts of category ${categoryId}`);
    const currency = cartCurrencySelector(getState());
    return {
      search: { value: query, recent: [] },
      categoryId,
      resultsVersion: 0,
      results: { category: toAddonCategory(answer.category, categoryId, currency) },
    };
  };
