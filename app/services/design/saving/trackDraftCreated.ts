/*
 * Gathers price, category and content id for a design that was just begun and sends them to
 * AppsFlyer as one event. The lookups run one after another, and the event goes out only when none
 * of them has thrown.
 */
import { SORT_BY_RELEVANCE } from '../../../products/CategorySortBy';
import { isPhotobookTypeId } from '../../../products/productTypePredicates';
import { cartCurrencySelector } from '../../../state/cartCurrencySelector';
import type { AppThunk } from '../../../state/types';
import { appsFlyerEvents, appsFlyerTrackEvent } from '../../attribution/appsFlyerTrackEvent';
import { getCategory } from '../../catalogue/categories';
import { getCategoryData } from '../../catalogue/categoryData';
import { getPriceList } from '../../prices/priceLists';

/** Advertisements know a design by the id that its category lists. */
async function findContentId(categoryId: number, encPublicDesignId: string | undefined) {
  const { families } = await getCategoryData(categoryId, SORT_BY_RELEVANCE);
  // Both sides are compared as strings, because the listed id may be a number. Without a match the
  // result is undefined and the caller falls back to the public id.
  const design = families.flat().find(({ designId }) => String(designId) === encPublicDesignId);
  return design && (design.designIdEncrypted || String(design.id));
}

/** Tells the install attribution that a design was begun; what it can't find out costs the event. */
export const trackDraftCreated =
  (
    categoryId: number | undefined,
    productId: number | string | undefined,
    productTypeId: number,
    encPublicDesignId: string | undefined,
  ): AppThunk<Promise<void>> =>
  async (_dispatch, getState) => {
    // One try around everything keeps a failed lookup from rejecting the promise, so starting a
    // design doesn't depend on it.
    try {
      const category = await getCategory(categoryId);
      const prices = await getPriceList({
        categoryId,
        productId: Number(productId),
        productTypeId,
      });
      // Photobooks, and designs without a category, skip the search and are reported by their
      // public id.
      const contentId =
        categoryId && !isPhotobookTypeId(productTypeId)
          ? await findContentId(categoryId, encPublicDesignId)
          : undefined;
      appsFlyerTrackEvent(appsFlyerEvents.CREATED_DRAFT, {
        af_price: prices?.defaultPrice?.p,
        af_content_id: contentId ?? encPublicDesignId,
        af_content_type: category?.dbName ?? '',
        af_currency: cartCurrencySelector(getState()),
      });
    } catch {}
  };
