/*
 * Remembers the chosen photos by product type. Two listeners follow the actions that write the
 * selection and pass the photos of the payload to a thunk, which stores them under the product
 * type of the current design.
 */
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { designStructureStateSelector } from '../../state/designStructure';
import type { StartAppListening } from '../../state/listeners';
import * as productPhotos from '../../state/productPhotos';
import * as storagePhotoSelection from '../../state/storagePhotoSelection';
import type { AppThunk } from '../../state/types';

export const copySelectionToProductPhotos =
  (photos?: SourcePhoto[]): AppThunk =>
  (dispatch, getState) => {
    const { productTypeId } = designStructureStateSelector(getState());
    // An empty or absent list is not stored, so clearing the selection leaves the photos
    // remembered before in place.
    if (photos?.length) dispatch(productPhotos.setPhotos({ productTypeId, photos }));
  };

/** What is chosen for a design is offered again for the next one of its kind. */
export function watchPhotoSelection(startListening: StartAppListening) {
  startListening({
    actionCreator: storagePhotoSelection.setPhotos,
    effect: ({ payload }, { dispatch }) => dispatch(copySelectionToProductPhotos(payload)),
  });
  // This action may carry other fields alone, as when a picker tells which photos it shows.
  // `photos` is then undefined, and nothing is copied.
  startListening({
    actionCreator: storagePhotoSelection.setData,
    effect: ({ payload }, { dispatch }) => dispatch(copySelectionToProductPhotos(payload.photos)),
  });
}
