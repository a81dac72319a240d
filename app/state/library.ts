/*
 * Keeps one paged list of saved designs for each `DesignListType`. A load is framed by `startSync`
 * and `stopSync`, and `addPage` appends what arrived in between. `renewFirstPage` lays a fresh
 * first page over a list that may already be longer, and `setItems` replaces the items after a
 * local change. All of them keep `pagination.offset` in step with the items, since loading further
 * depends on it.
 */
import { createAction, createReducer, original } from '@reduxjs/toolkit';
import isEqual from 'fast-deep-equal';
import { DesignListType } from '../products/DesignListType';
import type { RootState } from './types';

/** A saved design in a list; its other fields are the shop's. */
export interface DesignSummary {
  customerDesignId: number;
  previewUrl?: string;
  thumbnailUrl?: string;
  [field: string]: unknown;
}

/**
 * `??` falls back only on null or undefined; an empty thumbnail address would be returned as it
 * is.
 */
export const getSmallPreview = ({ thumbnailUrl, previewUrl }: DesignSummary) =>
  thumbnailUrl ?? previewUrl;

export interface DesignListState {
  items: DesignSummary[];
  pagination: { offset: number; hasNext: boolean };
  lastUpdate: number;
  syncing: boolean;
}

export interface DesignListFilter {
  status: DesignListType;
}

export type LibraryState = Record<DesignListType, DesignListState> & {
  /** Of the page that came last. */
  filter: DesignListFilter;
};

/**
 * All four lists share this one object. That works because Immer copies a list on its first
 * change. `hasNext` starts as true, since nothing has been asked for yet.
 */
const emptyList: DesignListState = {
  items: [],
  pagination: { offset: 0, hasNext: true },
  lastUpdate: 0,
  syncing: false,
};

export const defaultState: LibraryState = {
  [DesignListType.ALL]: emptyList,
  [DesignListType.ORDERED]: emptyList,
  [DesignListType.DRAFTS]: emptyList,
  [DesignListType.ALL_INCL_INCOMPLETE]: emptyList,
  filter: { status: DesignListType.ALL },
};

/**
 * Reads the clock while the action is being made, so that the reducer stays pure and the same
 * action gives the same state again.
 */
const withTime = <P>(payload: P) => ({ payload, meta: { now: Date.now() } });

export const startSync = createAction('library/START_SYNC', withTime<DesignListType>);
export const stopSync = createAction('library/STOP_SYNC', withTime<DesignListType>);
export const addPage = createAction(
  'library/ADD_PAGE',
  withTime<{
    filter: DesignListFilter;
    items: DesignSummary[];
    pagination: DesignListState['pagination'];
  }>,
);
/** The first page once more, for a list that is on display. */
export const renewFirstPage = createAction(
  'library/RENEW_FIRST_PAGE',
  withTime<{
    kind: DesignListType;
    items: DesignSummary[];
    hasNext: boolean;
    /** The pages that were loaded after it stay. */
    keepsOlder: boolean;
  }>,
);
export const setItems = createAction<{ items: DesignSummary[]; filter: DesignListType }>(
  'library/SET_ITEMS',
);
export const clear = createAction<DesignListType>('library/CLEAR');

/**
 * The designs that follow on a fresh first page. The shop sorts by time: from a design on that is the
 * same on both sides, the list is still whole.
 */
function findOlder(known: readonly DesignSummary[], fresh: readonly DesignSummary[]) {
  // With known designs 5, 4, 3, 2 at times 50, 40, 30, 20 and a fresh page of 6, 5, 4 at 60, 50,
  // 40, design 5 joins the two, the oldest fresh time is 40, and 3 and 2 are kept. If nothing
  // matched, there could be a gap between the two parts, so nothing older is kept.
  const timeOf = new Map(fresh.map((item) => [item.customerDesignId, item.updatedAt]));
  // `has` is needed as well: for an unknown id `get` gives undefined, which would equal a missing
  // `updatedAt`.
  const isJoined = known.some(
    ({ customerDesignId, updatedAt }) =>
      timeOf.has(customerDesignId) && timeOf.get(customerDesignId) === updatedAt,
  );
  // Times must convert to numbers. Otherwise this is NaN, every comparison with it is false and no
  // older design is kept. A known design that is newer than this but absent from the fresh page
  // has left the list, so it is dropped.
  const oldest = Number(fresh.at(-1)?.updatedAt);
  return isJoined
    ? known.filter(
        ({ customerDesignId, updatedAt }) =>
          !timeOf.has(customerDesignId) && Number(updatedAt) <= oldest,
      )
    : [];
}

export const libraryReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(startSync, (state, { payload, meta }) => {
      Object.assign(state[payload], { syncing: true, lastUpdate: meta.now });
    })
    .addCase(stopSync, (state, { payload, meta }) => {
      Object.assign(state[payload], { syncing: false, lastUpdate: meta.now });
    })
    .addCase(addPage, (state, { payload: { filter, items, pagination }, meta }) => {
      const list = state[filter.status];
      // Appends without looking for duplicates, so each page must be added once and in order.
      list.items.push(...items);
      Object.assign(list, { pagination, lastUpdate: meta.now });
      state.filter = filter;
    })
    .addCase(renewFirstPage, (state, { payload, meta }) => {
      const { kind, items, hasNext, keepsOlder } = payload;
      // The plain state before this action instead of drafts, so that the comparison below runs on
      // ordinary objects and the ones reused keep their identity.
      const list = original(state)![kind];
      const known = new Map(list.items.map((item) => [item.customerDesignId, item]));
      // Without a next page, the fresh items are the entire list and nothing older can follow.
      const older = hasNext && keepsOlder ? findOlder(list.items, items) : [];
      const renewed = items.map((item) => {
        const before = known.get(item.customerDesignId);
        // An unchanged design keeps its old object, so that anything memoized on it needn't render
        // again.
        return before && isEqual(before, item) ? before : item;
      });
      // Three renewed and two older designs give an offset of 5. With older ones kept, the end of
      // the list is where it was, so the earlier `hasNext` holds; otherwise the fresh page
      // decides.
      Object.assign(state[kind], {
        items: [...renewed, ...older],
        pagination: {
          offset: renewed.length + older.length,
          hasNext: older.length > 0 ? list.pagination.hasNext : hasNext,
        },
        lastUpdate: meta.now,
      });
    })
    .addCase(setItems, (state, { payload }) => {
      // With 40 items at offset 40 and a new list of 39, the offset becomes 40 - (40 - 39) = 39.
      // Left at 40, the next page would skip one design.
      const list = state[payload.filter];
      // What follows at the shop has moved up, too.
      list.pagination.offset -= list.items.length - payload.items.length;
      // Has to come after the offset is worked out, which needs the old length.
      list.items = payload.items;
    })
    .addCase(clear, (state, { payload }) => {
      // Also resets `syncing` and `lastUpdate`; the other lists and `filter` stay.
      state[payload] = emptyList;
    }),
);

export const libraryStateSelector = (state: RootState) => state.library;
/**
 * Each call makes a new selector, which does no harm here because the result is a plain boolean.
 */
export const isLibrarySyncingSelector = (kind: DesignListType) => (state: RootState) =>
  state.library[kind].syncing;
export const libraryHasNextSelector = (kind: DesignListType) => (state: RootState) =>
  state.library[kind].pagination.hasNext;
