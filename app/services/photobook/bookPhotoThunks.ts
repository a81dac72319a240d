import { withFields } from '../../design/structure/record/records';
import { ProductType } from '../../products/ProductType';
import * as bookPhotoSelection from '../../state/bookPhotoSelection';
import {
  excludedPhotosSelector as designExcludedPhotosSelector,
  includedPhotosSelector as designIncludedPhotosSelector,
} from '../../state/designStructureSelectors';
import { editedProductTypeSelector } from '../../state/editorSelectors';
import type { AppThunk, RootState } from '../../state/types';
import { applyPhotosToPrints } from '../design/photoPrints';
import { includedPhotosCountSelector, photosSelector } from './bookPhotoSelectors';
import { updatePages } from './updatePages';

/** Prints are chosen in the same way as a book's photos. */
export const isPhotoPrintSelector = (state: RootState) =>
  editedProductTypeSelector(state) === ProductType.PhotoPrint;

/** Takes over the photos of the design. */
export const initPhotos = (): AppThunk => (dispatch, getState) => {
  const state = getState();
  dispatch(
    bookPhotoSelection.setPhotos([
      ...designIncludedPhotosSelector(state),
      ...designExcludedPhotosSelector(state),
    ]),
  );
};

const moveSelectedPhotos =
  (excluded: boolean): AppThunk =>
  (dispatch, getState) => {
    const photos = photosSelector(getState()).map((photo) =>
      withFields(photo, { selected: false, ...(photo.selected && { excluded }) }),
    );
    dispatch(bookPhotoSelection.setPhotos(photos));
  };

export const excludeSelectedPhotos = () => moveSelectedPhotos(true);
export const includeSelectedPhotos = () => moveSelectedPhotos(false);

/**
 * Brings the book's pages, or the prints, in line with the photos. A book is never left without any.
 * Resolves with whether that is done; otherwise the choice stays, to be applied again.
 */
export const applyPhotos = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  if (includedPhotosCountSelector(getState()) === 0) return false;
  const chosen = photosSelector(getState());
  const photos = chosen.map(({ pageNumber: _, ...photo }) => photo);
  if (isPhotoPrintSelector(getState())) {
    dispatch(applyPhotosToPrints(photos));
  } else if (!(await dispatch(updatePages(photos)))) return false;
  // Another book's may have taken their place.
  if (photosSelector(getState()) === chosen) dispatch(bookPhotoSelection.setPhotos([]));
  return true;
};
