/*
 * Brings a category's designs into the store ten at a time, with each page going through a cache
 * that lasts a day. The next offset follows from what the store holds, so callers repeat the same
 * call to get more. The store has room for one category: a call for another resets it, and pages
 * that arrive for the former one are dropped.
 */
import { DAY } from '../../helpers/timeUnits';
import { withoutNulls } from '../../helpers/withoutNulls';
import { getLocale } from '../../localisation/locale';
import { CategorySortBy } from '../../products/CategorySortBy';
import type { CategoryPage } from '../../state/category';
import * as category from '../../state/category';
import type { AppThunk } from '../../state/types';
import { cachedAnswer } from '../api/cachedAnswer';
import { getShopData } from '../api/shopData';
import { isSpotFinishAllowed, isTrimAllowed } from '../configuration/abTests';

const PAGE = 10;

/**
 * All of these fields make up the cache key, so pages are kept apart by locale, order, offset and
 * allowed finishes. Whatever else comes to influence the answer has to be added here too.
 */
interface CategoryListParams {
  categoryId: number | string;
  isMobile: boolean;
  locale: string;
  sortBy: CategorySortBy;
  limit: number;
  offset: number;
  allowSpotFinish: boolean;
  allowTrim: boolean;
}

/** A page of a category's designs, at most a day old. */
export const categoryListGet = (params: CategoryListParams) =>
  cachedAnswer(`categoryListGet(${JSON.stringify(params)})`, DAY, () =>
    getShopData<Omit<CategoryPage, 'offset'>>('categoryDesignList', { ...params }).then(
      withoutNulls,
    ),
  );

/** Loads the next page of a category; another category's pages make room for it. */
export const fetchCategoryDesigns =
  (categoryId: number | string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const held = getState().category;
    // Only a call for the same category gives way to a running request. Another category starts at
    // once, and the check after the request deals with the older answer.
    if (held.categoryId !== categoryId) dispatch(category.reset());
    else if (held.isFetching) return;
    // Read anew because `held` may date from before the reset. With pages at 0 and 10 held, the
    // next offset is 20.
    const { items, offset: last } = getState().category;
    const offset = items.length > 0 ? last + PAGE : 0;
    // Marked before the first await; otherwise two quick calls would ask for the same page.
    dispatch(category.setIsFetching());
    dispatch(category.setCategoryId({ categoryId }));
    try {
      const page = await categoryListGet({
        categoryId,
        isMobile: true,
        locale: getLocale(),
        sortBy: CategorySortBy.POPULARITY,
        limit: PAGE,
        offset,
        allowSpotFinish: await isSpotFinishAllowed(),
        allowTrim: await isTrimAllowed(),
      });
      // The list and its fetching mark now belong to another category, so neither is touched.
      if (getState().category.categoryId !== categoryId) return;
      dispatch(category.setData({ ...page, offset }));
      dispatch(category.setIsNotFetching());
    } catch {
      // The next call asks for the same page.
      dispatch(category.setIsNotFetching());
    }
  };
