import { cacheGet, cacheRemoveByPrefix } from '../../helpers/expiringCache';
import { HOUR } from '../../helpers/timeUnits';
import { DesignListType } from '../../products/DesignListType';
import * as library from '../../state/library';
import {
  addPage,
  type DesignListFilter,
  type DesignListState,
  type DesignSummary,
  getSmallPreview,
  renewFirstPage,
  startSync,
  stopSync,
} from '../../state/library';
import type { AppThunk } from '../../state/types';
import { keyOfShop } from '../api/cachedAnswer';
import { postShopData } from '../api/shopData';
import { prefetchImageUrl } from './prefetchImageUrl';

const PAGE_SIZE = 20;

interface DesignListPage {
  items: DesignSummary[];
  pagination: { hasNext: boolean };
}

/** Begins the cache keys of all pages. They don't name the customer: a login has to remove them. */
export const DESIGN_LIST_CACHE_PREFIX = 'design_list-';

const forgetPages = () => cacheRemoveByPrefix(DESIGN_LIST_CACHE_PREFIX).catch(() => {});

export const getDesignList = (body: { offset: number; type: DesignListType; limit: number }) =>
  postShopData<DesignListPage>('customerDesignList', body);

function prefetchPreviews([first, ...others]: (DesignSummary | null)[]) {
  if (!first) return;
  const next = () => prefetchPreviews(others);
  const url = getSmallPreview(first);
  if (url) prefetchImageUrl(url, next);
  else next();
}

/** What has left the lists in this run. A page that was asked for before would bring it back. */
const removed: unknown[] = [];

interface PageToFetch {
  kind: DesignListType;
  force: boolean;
  withPreviews: boolean;
  /** The first page, for a list that stays as it is until then; its later pages stay, too, or go. */
  renews?: 'first page' | 'list';
}

const fetchPage =
  ({ kind, force, withPreviews, renews }: PageToFetch): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    dispatch(startSync(kind));
    const start = removed.length;
    const { pagination, lastUpdate } = getState().library[kind];
    const offset = renews ? 0 : pagination.offset;
    const key = keyOfShop(`${DESIGN_LIST_CACHE_PREFIX}${offset}-${kind}`);
    // A logout empties the lists: what was asked for before belongs to another customer.
    const isStillWanted = () => {
      const list: DesignListState = getState().library[kind];
      return list.syncing && list.lastUpdate === lastUpdate;
    };
    try {
      // The pages that were kept would follow on another first one, with gaps and with what is gone.
      if (force) await forgetPages();
      const page = await cacheGet(
        key,
        HOUR,
        () => getDesignList({ offset, type: kind, limit: PAGE_SIZE }),
        force,
      );
      if (!isStillWanted()) {
        await cacheRemoveByPrefix(key);
        return false;
      }
      if (withPreviews) prefetchPreviews(page.items.filter(Boolean));
      const gone = removed.slice(start);
      const items = page.items.filter((item) => !gone.includes(item?.customerDesignId));
      const { hasNext } = page.pagination;
      dispatch(
        renews
          ? renewFirstPage({ kind, items, hasNext, keepsOlder: renews === 'first page' })
          : addPage({
              filter: { status: kind },
              items,
              pagination: { hasNext, offset: offset + PAGE_SIZE - gone.length },
            }),
      );
      dispatch(stopSync(kind));
      return true;
    } catch {
      if (isStillWanted()) dispatch(stopSync(kind));
      return false;
    }
  };

/**
 * Loads the next page of a list of saved designs or, with `clear`, the list afresh. Resolves at
 * once, with true when a fetch began; `callback` hears whether it brought a page. While the list is
 * being fetched already, nothing begins and the callback hears false.
 */
export const fetchDesignList =
  (
    clear = false,
    withPreviews = false,
    filter: DesignListFilter = { status: DesignListType.ALL },
    callback: (hasLoaded: boolean) => void = () => {},
  ): AppThunk<Promise<true | undefined>> =>
  async (dispatch, getState) => {
    const kind = filter.status;
    if (getState().library[kind].syncing) {
      callback(false);
      return undefined;
    }
    if (clear) dispatch(library.clear(kind));
    dispatch(fetchPage({ kind, force: clear, withPreviews })).then(callback);
    return true;
  };

/**
 * Brings the list of drafts up to date. What it shows stays until then, and the customer's place in it;
 * with `isWhole` only the first page comes after it.
 */
export const refreshDrafts =
  (isWhole = false): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const kind = DesignListType.DRAFTS;
    if (getState().library[kind].syncing) return false;
    const renews = isWhole ? 'list' : 'first page';
    return dispatch(fetchPage({ kind, force: true, withPreviews: true, renews }));
  };

/** Drops designs from all lists. */
export const removeDrafts =
  (customerDesignIds: readonly (number | null | undefined)[]): AppThunk =>
  (dispatch, getState) => {
    const ids = new Set(customerDesignIds.filter(Boolean));
    if (ids.size === 0) return;
    removed.push(...ids);
    const { ALL, ALL_INCL_INCOMPLETE, ORDERED, DRAFTS } = DesignListType;
    for (const filter of [ALL, ALL_INCL_INCOMPLETE, ORDERED, DRAFTS]) {
      const items = getState().library[filter].items.filter(
        ({ customerDesignId }) => !ids.has(customerDesignId),
      );
      dispatch(library.setItems({ items, filter }));
    }
  };

export const removeDraft = (customerDesignId: number) => removeDrafts([customerDesignId]);
