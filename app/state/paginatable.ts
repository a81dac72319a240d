/*
 * Supplies the parts of a slice for a list that grows page by page: empty state, action types,
 * reducer and selectors. The types made from a name go into the reducer, and the selectors need
 * the key under which that reducer is mounted. An answer adds items and sets the last page, while
 * the current page and the fetching flag change only through their own actions.
 */
import { createSelector, type UnknownAction } from '@reduxjs/toolkit';
import { withFields } from '../design/structure/record/records';

/**
 * As an object key 7 is the same as "7", so `byId` finds an item by either.
 */
type Id = string | number;

/** A list of the shop's that is loaded page by page. */
export interface PaginatableState<T> {
  byId: Record<Id, T>;
  /** In the order in which they were loaded. */
  ids: Id[];
  /** Of the pages, counted from 0, the one loaded last, and the last that the shop has. */
  currentPage: number;
  lastPage: number;
  isFetching: boolean;
}

export interface PageAnswer<T> {
  items: T[];
  /** Items that the shop has. */
  total: number;
  limit: number;
}

export const createPaginatableState = <T>(): PaginatableState<T> => ({
  byId: {},
  ids: [],
  currentPage: 0,
  lastPage: 0,
  isFetching: false,
});

export const paginatableActionTypes = (name: string) => ({
  setData: `${name}/SET_DATA`,
  reset: `${name}/RESET`,
  setCurrentPage: `${name}/SET_CURRENT_PAGE`,
  setIsFetching: `${name}/SET_IS_FETCHING`,
});

function addItems<T extends { id: Id }>(
  state: PaginatableState<T>,
  { items, total, limit }: PageAnswer<T>,
) {
  // Pages count from 0: 41 items at 20 a page give 3 - 1 = 2. An empty list would give -1, hence
  // the lower bound.
  const lastPage = Math.max(0, Math.ceil(total / limit) - 1);
  const added = new Map<Id, T>();
  for (const item of items) {
    // An item that is already known keeps its old record and place, so overlapping pages don't
    // list it twice.
    if (!(item.id in state.byId)) added.set(item.id, item);
  }
  // `byId` and `ids` aren't rebuilt here, which lets `getItems` answer from its cache.
  if (added.size === 0) return withFields(state, { lastPage });
  return {
    ...state,
    byId: { ...state.byId, ...Object.fromEntries(added) },
    ids: [...state.ids, ...added.keys()],
    lastPage,
  };
}

export function paginatableReducer<T extends { id: Id }>(
  types: ReturnType<typeof paginatableActionTypes>,
) {
  // Made once for each reducer, so a reset gives back the very object it started with.
  const defaultState = createPaginatableState<T>();
  return (state = defaultState, { type, payload }: UnknownAction): PaginatableState<T> => {
    switch (type) {
      case types.setData:
        return addItems(state, payload as PageAnswer<T>);
      case types.setCurrentPage:
        return withFields(state, { currentPage: payload as number });
      case types.setIsFetching:
        return withFields(state, { isFetching: payload as boolean });
      case types.reset:
        return defaultState;
      default:
        return state;
    }
  };
}

export function getPaginatedSelectors<T, N extends string>(sliceName: N) {
  type State = Record<N, PaginatableState<T>>;
  const getItemsById = (state: State) => state[sliceName].byId;
  const getItemsIds = (state: State) => state[sliceName].ids;
  const getItem = (state: State, id: Id): T | undefined => getItemsById(state)[id];
  return {
    getItemsById,
    getItemsIds,
    getItems: createSelector([getItemsById, getItemsIds], (byId, ids) =>
      ids.map((id) => byId[id] as T),
    ),
    getItemsCurrentPage: (state: State) => state[sliceName].currentPage,
    getItemsLastPage: (state: State) => state[sliceName].lastPage,
    getIsFetching: (state: State) => state[sliceName].isFetching,
    getItem,
    getItemWithId: (id: Id) => (state: State) => getItem(state, id),
  };
}
