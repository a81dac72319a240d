import { createAction, createReducer } from '@reduxjs/toolkit';
import type { ClipArt, ClipArtCategory } from '../services/design/requests/clipArtRequests';
import type { RootState } from './types';

export const CLIP_ARTS_PAGE = 20;

/** A category with all that was loaded of it so far. */
interface LoadedCategory extends Omit<ClipArtCategory, 'subCategories'> {
  subCategories?: LoadedCategory[];
  isComplete?: boolean;
}

export interface ClipArtsState {
  isLoading: boolean;
  /** The root of all categories. */
  category?: LoadedCategory;
  /** The shop and the category of products that the prices belong to. */
  pricedFor?: string;
}

export const defaultState: ClipArtsState = { isLoading: false };

/** A category is added to those that are there; see the reducer. */
export const setData = createAction<{ isLoading?: boolean; category?: ClipArtCategory }>(
  'clipArts/SET_DATA',
);
/** Forgets everything, and names what the next prices will belong to. */
export const reset = createAction<string | undefined>('clipArts/RESET_DATA');

function findCategory(root: LoadedCategory | undefined, id: number): LoadedCategory | undefined {
  if (!root || root.clipArtCategoryId === id) return root;
  for (const category of root.subCategories ?? []) {
    const found = findCategory(category, id);
    if (found) return found;
  }
  return undefined;
}

export const clipArtsReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(setData, (state, { payload: { isLoading, category } }) => {
      if (isLoading !== undefined) state.isLoading = isLoading;
      if (!category) return;
      if (!state.category) {
        state.category = category;
        return;
      }
      const known = findCategory(state.category, category.clipArtCategoryId);
      if (!known || known === state.category) return;
      const more = category.clipArts ?? [];
      known.clipArts = [...(known.clipArts ?? []), ...more];
      known.isComplete = more.length < CLIP_ARTS_PAGE;
    })
    .addCase(reset, (_state, { payload }) =>
      payload ? { ...defaultState, pricedFor: payload } : defaultState,
    ),
);

const noClipArts: ClipArt[] = [];

/** Without an id, the root. */
export const categorySelector = (id?: number) => (state: RootState) =>
  id === undefined ? state.clipArts.category : findCategory(state.clipArts.category, id);

export const clipArtsSelector = (id: number) => (state: RootState) =>
  categorySelector(id)(state)?.clipArts ?? noClipArts;

export const categoryTitleSelector = (id: number) => (state: RootState) =>
  categorySelector(id)(state)?.title;

export const isLoadingClipArtsSelector = (state: RootState) => state.clipArts.isLoading;

/** Where the next page of a category begins. */
export const getOffsetForCategory = (id: number) => (state: RootState) =>
  clipArtsSelector(id)(state).length;
