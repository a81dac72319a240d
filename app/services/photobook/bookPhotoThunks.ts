import { withFields } from '../../design/structure/record/records';
import { ProductType } from '../../products/ProductType';
import * as bookPhotoSelection from '../../state/bookPhotoSelection';
import {
  excludedPhotosSelector as designExcludedPhotosSelector,
  includedPhotosSelector as designIncludedPhotosSelector,
} from '../../state/designStructureSelectors';
import { editedProductTypeSelector } from '../../state/editorSelectors';
import type { AppThunk } from '../../state/types';
import { applyPhotosToPrints } from '../design/photoPrints';
import { includedPhotosCountSelector, photosSelector } from './bookPhotoSelectors';
import { updatePages } from './updatePages';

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

/** Brings the book's pages, or the prints, in line with the photos. A book is never left without any. */
export const applyPhotos = (): AppThunk => (dispatch, getState) => {
  if (includedPhotosCountSelector(getState()) === 0) return;
  const photos = photosSelector(getState()).map(({ pageNumber: _, ...photo }) => photo);
  const arePrints = editedProductTypeSelector(getState()) === ProductType.PhotoPrint;
  dispatch(arePrints ? applyPhotosToPrints(photos) : updatePages(photos));
  dispatch(bookPhotoSelection.setPhotos([]));
};
