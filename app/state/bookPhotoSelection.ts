import { createAction, type UnknownAction } from '@reduxjs/toolkit';
import { mapChanged, withFields } from '../design/structure/record/records';
import type { SourcePhoto } from '../design/structure/record/SourcePhoto';

/** A photo of a photo book, on one of its pages or kept with it on none (`excluded`). */
export interface BookPhoto extends SourcePhoto {
  /** Ticked, to be moved into the book or out of it. */
  selected?: boolean;
  /** The inner page that shows it; -1 for none. */
  pageNumber?: number;
}

/** The photos of the book being changed, until the change is applied to its pages. */
export interface BookPhotoSelectionState {
  photos: BookPhoto[];
}

export const defaultState: BookPhotoSelectionState = { photos: [] };

export const setPhotos = createAction<BookPhoto[]>('bookPhotoSelection/SET_PHOTOS');
export const selectPhoto = createAction<string>('bookPhotoSelection/SELECT_PHOTO');
export const setExcludedFlag = createAction(
  'bookPhotoSelection/SET_EXCLUDED_FLAG',
  (uri: string, value: boolean) => ({ payload: { uri, value } }),
);
const setSelectedFlag = createAction<{ uri: string; value: boolean }>(
  'bookPhotoSelection/SET_SELECTED_FLAG',
);
export const actionBookPhotoSelectionReset = createAction('bookPhotoSelection/RESET');

export function bookPhotoSelectionReducer(
  state: BookPhotoSelectionState = defaultState,
  action: UnknownAction,
): BookPhotoSelectionState {
  const change = (uri: string, fieldsOf: (photo: BookPhoto) => Partial<BookPhoto>) =>
    withFields(state, {
      photos: mapChanged(state.photos, (photo) =>
        photo.image?.uri === uri ? withFields(photo, fieldsOf(photo)) : photo,
      ),
    });

  if (setPhotos.match(action)) return withFields(state, { photos: action.payload });
  if (selectPhoto.match(action)) {
    return change(action.payload, ({ selected }) => ({ selected: !selected }));
  }
  if (setExcludedFlag.match(action)) {
    const { uri, value } = action.payload;
    return change(uri, () => ({ excluded: value, selected: false }));
  }
  if (setSelectedFlag.match(action)) {
    const { uri, value } = action.payload;
    return change(uri, () => ({ selected: value }));
  }
  return actionBookPhotoSelectionReset.match(action) ? defaultState : state;
}
