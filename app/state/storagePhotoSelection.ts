import { createAction, createReducer } from '@reduxjs/toolkit';
import type { SourcePhoto } from '../design/structure/record/SourcePhoto';

/** Where the customer last chose photos, so that the next choice begins there. */
export interface LastUsedPhotoSelection {
  storageType: string;
  album: Record<string, unknown>;
}

/** The photos being chosen for a design. */
export interface StoragePhotoSelectionState {
  /** In the order in which they were chosen. */
  photos: SourcePhoto[];
  /** What "select all" on the open picker adds, and what "deselect all" removes. */
  photosOnSelectScreen: SourcePhoto[];
  photosOnSelectScreenToDeselect: SourcePhoto[];
  lastUsedPhotoSelection?: LastUsedPhotoSelection;
  /** A picker keeps here what it needs to go on where it was. */
  [field: string]: unknown;
}

export const defaultState: StoragePhotoSelectionState = {
  photos: [],
  photosOnSelectScreen: [],
  photosOnSelectScreenToDeselect: [],
  lastUsedPhotoSelection: undefined,
};

export const actionTypes = {
  setData: 'storagePhotoSelection/SET_DATA',
  setPhotos: 'storagePhotoSelection/SET_PHOTOS',
  setLastUsedPhotoSelection: 'storagePhotoSelection/SET_LAST_USED_PHOTO_SELECTION',
  resetLastUsedPhotoSelection: 'storagePhotoSelection/RESET_LAST_USED_PHOTO_SELECTION',
  reset: 'storagePhotoSelection/RESET',
} as const;

export const setData = createAction<Partial<StoragePhotoSelectionState>>(actionTypes.setData);
export const setPhotos = createAction<SourcePhoto[]>(actionTypes.setPhotos);
export const setLastUsedPhotoSelection = createAction<LastUsedPhotoSelection>(
  actionTypes.setLastUsedPhotoSelection,
);
export const resetLastUsedPhotoSelection = createAction(actionTypes.resetLastUsedPhotoSelection);
export const actionPhotoReset = createAction(actionTypes.reset);
export { actionPhotoReset as reset };

export const storagePhotoSelectionReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(setData, (state, { payload }) => {
      Object.assign(state, payload);
    })
    .addCase(setPhotos, (state, { payload }) => {
      state.photos = payload;
    })
    .addCase(setLastUsedPhotoSelection, (state, { payload }) => {
      state.lastUsedPhotoSelection = payload;
    })
    .addCase(resetLastUsedPhotoSelection, (state) => {
      state.lastUsedPhotoSelection = undefined;
    })
    .addCase(actionPhotoReset, () => defaultState),
);
