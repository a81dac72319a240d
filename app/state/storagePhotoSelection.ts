import { createAction, type UnknownAction } from '@reduxjs/toolkit';
import { withFields } from '../design/structure/record/records';
import type { SourcePhoto } from '../design/structure/record/SourcePhoto';
import type { PhotoQuery } from '../platform/photoLibrary/types';
import type { PhotoAlbum } from './PhotoAlbum';
import type { RootState } from './types';

/** Where the customer last chose photos, so that the next choice begins there. */
export interface LastUsedPhotoSelection {
  storageType: string;
  album: PhotoAlbum | null;
}

export interface PhotoDaySection {
  /** "YYYY-MM-DD" */
  title: string;
  data: SourcePhoto[];
}

/** The photos being chosen for a design. */
export interface StoragePhotoSelectionState {
  /** In the order in which they were chosen. */
  photos: SourcePhoto[];
  /** What "select all" on the open picker adds, and what "deselect all" removes. */
  photosOnSelectScreen: SourcePhoto[];
  photosOnSelectScreenToDeselect: SourcePhoto[];
  lastUsedPhotoSelection?: LastUsedPhotoSelection;
  /** The photos that the picker shows, the newest day first. */
  sections?: PhotoDaySection[];
  /** Left out because they are weaker than others of their moment. */
  unusedPhotos?: SourcePhoto[];
  /** What was read last of an album without its weaker photos; unset while all are shown. */
  getImagesForAlbumOptions?: PhotoQuery;
  /** Limits of the days shown; texts and numbers as `Date` reads them. */
  dateFrom?: string | number | null;
  dateTo?: string | number | null;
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

/** A plain reducer: a library of thousands of photos is not walked through at every tap. */
export function storagePhotoSelectionReducer(
  state: StoragePhotoSelectionState = defaultState,
  action: UnknownAction,
): StoragePhotoSelectionState {
  if (setData.match(action)) return withFields(state, action.payload);
  if (setPhotos.match(action)) return withFields(state, { photos: action.payload });
  if (setLastUsedPhotoSelection.match(action)) {
    return withFields(state, { lastUsedPhotoSelection: action.payload });
  }
  if (resetLastUsedPhotoSelection.match(action)) {
    return withFields(state, { lastUsedPhotoSelection: undefined });
  }
  return actionPhotoReset.match(action) ? defaultState : state;
}

export const selectedPhotosSelector = (state: RootState) => state.storagePhotoSelection.photos;
export const lastUsedPhotoSelectionSelector = (state: RootState) =>
  state.storagePhotoSelection.lastUsedPhotoSelection;
