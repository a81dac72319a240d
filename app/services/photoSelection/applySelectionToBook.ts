import { getCurrentTimestamp } from '../../design/structure/record/getCurrentTimestamp';
import { getRemovedPhotos, isPhotoInList } from '../../design/structure/record/photoIdentity';
import { isLayflatTypeId, isPhotobookTypeId } from '../../products/productTypePredicates';
import type { BookPhoto } from '../../state/bookPhotoSelection';
import * as bookPhotoSelection from '../../state/bookPhotoSelection';
import { productTypeIdSelector } from '../../state/designStructureSelectors';
import type { AppThunk } from '../../state/types';
import { setPhotos as setDesignPhotos } from '../design/photoThunks';
import { AddMode } from '../photobook/AddMode';
import { applyPhotos, isPhotoPrintSelector } from '../photobook/bookPhotoThunks';
import { mergePhotosIntoBookPages } from '../photobook/mergePhotosIntoBookPages';
import { updatePages } from '../photobook/updatePages';
import { getAddedPhotos, getKeptPhotos } from './photoLists';

/** The chosen photos join the others of the book being changed; those not chosen stay out of it. */
export const applySelectionToBookPool =
  (addMode = AddMode.CHRONOLOGICALLY, shouldApply = false): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const state = getState();
    const { photos: selection } = state.storagePhotoSelection;
    const { photos: pool } = state.bookPhotoSelection;
    const included = [
      ...getKeptPhotos(selection, pool),
      ...getAddedPhotos(selection, pool, addMode),
    ].map((photo) => ({ ...photo, addedFromCoverPageEditor: false, excluded: false }));
    const list: BookPhoto[] = [...included, ...getRemovedPhotos(selection, pool)];

    dispatch(bookPhotoSelection.setPhotos(list));
    if (shouldApply) {
      await dispatch(applyPhotos());
    } else if (!isPhotoPrintSelector(state)) {
      // Tells when there is no room for all of them, and leaves those out.
      const merged = await mergePhotosIntoBookPages(state.designStructure, list);
      if (getState().bookPhotoSelection.photos !== list) return;
      dispatch(bookPhotoSelection.setPhotos(merged.photos));
    }
  };

/** The chosen photos come on new pages of the book, and those not chosen leave it. */
export const applySelectionToBookPages =
  (shouldClear: boolean, addMode = AddMode.CHRONOLOGICALLY): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { photos: selection } = getState().storagePhotoSelection;
    const { photos } = getState().designStructure;
    const added = getAddedPhotos(selection, photos, addMode);
    const marks = { addedFromCoverPageEditor: false, addedToSelectionAt: getCurrentTimestamp() };
    const list = [
      ...getKeptPhotos(selection, photos),
      ...added,
      ...getRemovedPhotos(selection, photos),
    ].map((photo) => (isPhotoInList(photo, added) ? { ...photo, ...marks } : photo));

    const productTypeId = productTypeIdSelector(getState());
    // What is new is found by comparing with the design's photos, so its pages come first.
    if (isPhotobookTypeId(productTypeId) || isLayflatTypeId(productTypeId)) {
      if (!(await dispatch(updatePages(list, shouldClear)))) return;
    }
    dispatch(setDesignPhotos(list));
  };
