/*
 * Loads the shop's categories for the current locale and looks up single ones or the children of
 * one. Both lookups go through the same list, handed to the cache with a lifetime of a day.
 */
import { sharedWhileRunning } from '../../helpers/sharedWhileRunning';
import { DAY } from '../../helpers/timeUnits';
import { getLocale } from '../../localisation/locale';
import { cachedAnswer } from '../api/cachedAnswer';
import { getShopData } from '../api/shopData';

export interface Category {
  categoryId: number;
  parentCategoryId?: number | null;
  /** Its name in reports. */
  dbName?: string;
  /** Filters that are selected when the category opens. */
  defaultFilters?: { tag: number }[];
  [field: string]: unknown;
}

type CategoryId = number | string | null | undefined;

export const getCategoryList = sharedWhileRunning(
  () =>
    cachedAnswer('getCategoryList', DAY, async () => {
      const answer = await getShopData<{ categories?: Category[] }>('categoryList', {
        locale: getLocale(),
      });
      return answer?.categories;
    }),
  getLocale,
);

export async function getCategory(categoryId: CategoryId) {
  // Null, 0, empty text and text that is no number all stop here, before the list is loaded.
  if (!Number(categoryId)) return null;
  const categories = await getCategoryList();
  // Ids in the list are numbers, so '603' is converted before it is compared.
  return categories?.find((category) => category.categoryId === Number(categoryId)) ?? null;
}

export async function getSubcategories(categoryId: CategoryId) {
  if (!Number(categoryId)) return null;
  const categories = await getCategoryList();
  // Without a list the result is empty; null is kept for a missing id.
  return (categories ?? []).filter(({ parentCategoryId }) => parentCategoryId === categoryId);
}
