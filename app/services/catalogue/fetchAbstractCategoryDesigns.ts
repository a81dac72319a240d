/*
 * Loads a filterable list of designs into the store page by page. Each call reads the list's state
 * to decide whether to reset it, stop, or ask for a page, and callers repeat the call to get more.
 * Before the request the list is marked with a load number, and the answer is stored only if a
 * list still carries that number. So a page can reach its list after another has come to the
 * front, and a page that nobody waits for is dropped.
 */
import { withoutNulls } from '../../helpers/withoutNulls';
import { getLocale } from '../../localisation/locale';
import type {
  AbstractFilterGroup,
  AbstractFilters,
  SelectedFilter,
} from '../../products/AbstractDesign';
import type { CategorySortBy } from '../../products/CategorySortBy';
import * as abstractCategory from '../../state/abstractCategory';
import type { AppThunk } from '../../state/types';
import { apiRequest } from '../api/apiRequest';
import { endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';

const PAGE_SIZE = 20;

/** Empties the list instead of asking for one. */
export const NO_CATEGORY = -1;

export type SelectedFilters = { [List in keyof AbstractFilters]?: SelectedFilter[] };

export interface AbstractListOptions {
  filters?: SelectedFilters;
  sortBy?: CategorySortBy;
}

/** `{ a: [{ b: 'c d' }] }` becomes "a[0][b]=c%20d". Names are the shop's own and stay as they are. */
export const toNestedQueryString = (record: object, prefix?: string): string =>
  Object.entries(record)
    .map(([name, value]) => {
      // `Object.entries` gives the indexes of an array as names too, so lists come out as [0], [1]
      // without a case of their own.
      const key = prefix ? `${prefix}[${name}]` : name;
      return typeof value === 'object'
        ? toNestedQueryString(value, key)
        : `${key}=${encodeURIComponent(value)}`;
    })
    .join('&');

export const selectedFilterValues = (groups: readonly AbstractFilterGroup[] = []) =>
  groups.flatMap(({ typeName, options }): SelectedFilter[] => {
    const values = options.filter(({ isSelected }) => isSelected).map(({ value }) => value);
    // A group with nothing ticked is left out, so the shop is not sent a filter without values.
    return values.length > 0 ? [{ typeName, values }] : [];
  });

interface DesignListQuery {
  categoryId: number;
  isMobile: boolean;
  locale: string;
  sortBy: CategorySortBy;
  limit: number;
  offset: number;
}

async function fetchDesignListV3(query: DesignListQuery, extraQuery: string) {
  const page = withoutNulls(
    await apiRequest<Omit<abstractCategory.AbstractCategoryPage, 'offset' | 'load'>>(
      getFullUrl(endpoints.designListV3),
      { ...query },
      { resultKey: 'data', extraQuery },
    ),
  );
  const { tagFilters = [], attributeFilters = [] } = page?.filters ?? {};
  // Changes the groups inside `page` itself, so the returned page has the lists.
  // `selectedFilterValues` filters `options` on the next load and would fail on a missing one.
  for (const group of [...tagFilters, ...attributeFilters]) group.options ??= [];
  return page;
}

/**
 * Shared by all lists, so two loads in one run of the app never have the same number.
 */
let loads = 0;

/**
 * Loads the next page of the list in front, or the first one of another category. The options count
 * for this one page; without them the list's own order and filters do.
 */
export const fetchAbstractCategoryDesigns =
  (categoryId: number, options: AbstractListOptions = {}): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (categoryId === NO_CATEGORY || categoryId !== getState().abstractCategory.categoryId) {
      dispatch(abstractCategory.reset());
    }
    if (categoryId === NO_CATEGORY) return;

    // Read after the possible reset: a changed category then has no items and starts at offset 0.
    const list = getState().abstractCategory;
    if (list.isFetching) return;
    // The stored offset is that of the last page, so pages follow at 0, 20, 40. An empty list
    // starts at 0 whatever its offset says.
    const offset = list.items.length > 0 ? list.offset + PAGE_SIZE : 0;
    const { totalFamiliesCount: total } = list;
    // An unknown total does not stop the load, as the first answer brings it. With 35 families
    // offset 20 is asked for and 40 is not.
    if (total === 0 || (total !== undefined && offset > total)) return;

    loads += 1;
    const load = loads;
    // Set before anything is awaited, so that a second call in the meantime stops at the
    // `isFetching` check.
    dispatch(abstractCategory.setIsFetching(load));
    dispatch(abstractCategory.setCategoryId({ categoryId }));

    // Each kind is decided by itself. An empty list in the options still counts as given and means
    // no filter of that kind for this page; only a missing one falls back to what is ticked.
    const filters = {
      tagFilters: options.filters?.tagFilters ?? selectedFilterValues(list.filters?.tagFilters),
      attributeFilters:
        options.filters?.attributeFilters ?? selectedFilterValues(list.filters?.attributeFilters),
    };
    try {
      const page = await fetchDesignListV3(
        {
          categoryId,
          isMobile: true,
          locale: getLocale(),
          sortBy: options.sortBy ?? list.sortBy,
          limit: PAGE_SIZE,
          offset,
        },
        toNestedQueryString({ filters }),
      );
      // While the request ran the list may have been put aside, filtered anew or closed. The load
      // number tells whether a list still waits for this page; the category could not, since a
      // changed filter keeps it.
      if (!abstractCategory.listOfLoad(getState().abstractCategory, load)) return;
      dispatch(abstractCategory.setData({ ...page, offset, load }));
      dispatch(abstractCategory.setIsNotFetching(load));
    } catch {
      // No offset is stored for the failed page, so the next call works out the same one again.
      dispatch(abstractCategory.setHasFailed(load));
    }
  };
