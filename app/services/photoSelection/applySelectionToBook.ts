import { getRemovedPhotos } from '../../design/structure/record/photoIdentity';
import type { BookPhoto } from '../../state/bookPhotoSelection';
import * as bookPhotoSelection from '../../state/bookPhotoSelection';
import type { AppThunk, RootState } from '../../state/types';
import { AddMode } from '../photobook/AddMode';
import { applyPhotos, initPhotos, isPhotoPrintSelector } from '../photobook/bookPhotoThunks';
import { mergePhotosIntoBookPages } from '../photobook/mergePhotosIntoBookPages';
import { getAddedPhotos, getKeptPhotos } from './photoLists';

/** The book's photos with those that are chosen, the others left out. */
function getChangedPool(
  { storagePhotoSelection, bookPhotoSelection }: RootState,
  addMode: AddMode,
): BookPhoto[] {
  const { photos: selection } = storagePhotoSelection;
  const { photos: pool } = bookPhotoSelection;
  const included = [
    ...getKeptPhotos(selection, pool),
    ...getAddedPhotos(selection, pool, addMode),
  ].map((photo) => ({ ...photo, addedFromCoverPageEditor: false, excluded: false }));
  return [...included, ...getRemovedPhotos(selection, pool)];
}

/** The chosen photos join the others of the book being changed; those not chosen stay out of it. */
export const applySelectionToBookPool =
  (addMode = AddMode.CHRONOLOGICALLY): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const list = getChangedPool(getState(), addMode);
    dispatch(bookPhotoSelection.setPhotos(list));
    if (isPhotoPrintSelector(getState())) return;
    // Tells when there is no room for all of them, and leaves those out.
    const merged = await mergePhotosIntoBookPages(getState().designStructure, list);
    if (getState().bookPhotoSelection.photos !== list) return;
    dispatch(bookPhotoSelection.setPhotos(merged.photos));
  };

/** The chosen photos come on new pages of the book, and those not chosen leave it. */
export const applySelectionToBookPages =
  (addMode = AddMode.CHRONOLOGICALLY): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    dispatch(initPhotos());
    dispatch(bookPhotoSelection.setPhotos(getChangedPool(getState(), addMode)));
    return dispatch(applyPhotos());
  };
