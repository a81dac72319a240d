/*
 * Keeps two short histories of the stock image search, typed texts and opened images, each with
 * the newest entry first. Adding an entry takes out its earlier copy, puts the new one in front
 * and cuts the list to its limit, so a repeat moves up instead of appearing twice. The reducers
 * write to Immer drafts, and the selectors hand out the stored arrays themselves.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { RootState } from './types';

export interface StockImage {
  id: string | number;
  title?: string;
  orientation?: string;
  displaySizes?: { name: string; uri: string }[];
  [field: string]: unknown;
}

/** What the customer looked for among the stock images; the newest first. */
export interface StudioSelectionState {
  recentSearches: string[];
  recentlyViewed: StockImage[];
}

const SHORTEST_SEARCH = 3;
const MOST_SEARCHES = 10;
const MOST_IMAGES = 12;

export const defaultState: StudioSelectionState = { recentSearches: [], recentlyViewed: [] };

export const addLastSearch = createAction<string>('studioSelection/ADD_LAST_SEARCH');
export const deleteSearch = createAction<string>('studioSelection/DELETE_SEARCH');
export const clearAllLastSearches = createAction('studioSelection/CLEAR_ALL_LAST_SEARCHES');
export const addRecentlyViewed = createAction<StockImage>('studioSelection/ADD_RECENTLY_VIEWED');
export const clearRecentlyViewed = createAction('studioSelection/CLEAR_RECENTLY_VIEWED');
export const reset = createAction('studioSelection/RESET');

export const studioSelectionReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(addLastSearch, (state, { payload }) => {
      // Returning without a write keeps the state object the same, so nothing that depends on it
      // updates. Spaces count towards the length: "ab" is dropped, "abc" is kept.
      if ((payload?.length ?? 0) < SHORTEST_SEARCH || state.recentSearches[0] === payload) return;
      const others = state.recentSearches.filter((search) => search !== payload);
      state.recentSearches = [payload, ...others].slice(0, MOST_SEARCHES);
    })
    .addCase(deleteSearch, (state, { payload }) => {
      // `filter` makes a new array even when nothing matches, which would count as a change.
      if (!state.recentSearches.includes(payload)) return;
      state.recentSearches = state.recentSearches.filter((search) => search !== payload);
    })
    .addCase(clearAllLastSearches, (state) => {
      state.recentSearches = defaultState.recentSearches;
    })
    .addCase(addRecentlyViewed, (state, { payload }) => {
      // Ids are compared strictly, so 7 and "7" are two images. For an equal id the newer record
      // replaces the stored one.
      const others = state.recentlyViewed.filter(({ id }) => id !== payload.id);
      state.recentlyViewed = [payload, ...others].slice(0, MOST_IMAGES);
    })
    .addCase(clearRecentlyViewed, (state) => {
      state.recentlyViewed = defaultState.recentlyViewed;
    })
    .addCase(reset, () => defaultState),
);

export const recentSearchesSelector = (state: RootState) => state.studioSelection.recentSearches;
export const recentlyViewedSelector = (state: RootState) => state.studioSelection.recentlyViewed;
