import { withoutPhotos } from '../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import * as storagePhotoSelection from '../../state/storagePhotoSelection';
import type { AppThunk } from '../../state/types';
import { completePhotoMetadata } from '../photoSources/device/completePhotoMetadata';
import { checkLocationData } from '../photoSources/location/checkLocationData';
import { showFullSelectionAlert } from './finishingQuestions';
import { maxPhotosCountSelector } from './maxPhotosCountSelector';
import { sortPhotosByTimestamp, sortPhotosChronologically } from './sortPhotos';

/** Tells which photos the open picker shows: "select all" means them. */
export const setPhotosOnSelectScreen =
  (photos: SourcePhoto[]): AppThunk =>
  (dispatch, getState) => {
    dispatch(
      storagePhotoSelection.setData({
        photosOnSelectScreen: photos.slice(0, maxPhotosCountSelector(getState())),
        photosOnSelectScreenToDeselect: photos,
      }),
    );
  };

/**
 * Chooses the newest of them, as many as there is room for. They come before those that are chosen already, or
 * `isAppended`, in the order in which they were taken, after them.
 */
const choosePhotos =
  (photos: readonly SourcePhoto[], isAppended = false): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const getNewPhotos = (candidates: readonly SourcePhoto[]) => {
      const state = getState();
      const { photos } = state.storagePhotoSelection;
      const room = maxPhotosCountSelector(state) - photos.length;
      return withoutPhotos(candidates, photos).slice(0, Math.max(0, room));
    };
    const found = getNewPhotos(sortPhotosByTimestamp([...photos]));
    const complete = await Promise.all(found.map(completePhotoMetadata));
    // The customer may have gone on choosing meanwhile.
    const added = getNewPhotos(complete);
    for (const photo of added) checkLocationData(photo);
    if (added.length === 0) return;
    const { photos: chosen } = getState().storagePhotoSelection;
    dispatch(
      storagePhotoSelection.setPhotos(
        isAppended ? [...chosen, ...sortPhotosChronologically(added)] : [...added, ...chosen],
      ),
    );
  };

/** Those that the customer has just added: who adds photos means these. */
export const chooseAddedPhotos =
  (photos: readonly SourcePhoto[]): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(choosePhotos(photos, true));
    const { photos: chosen } = getState().storagePhotoSelection;
    if (withoutPhotos(photos, chosen).length > 0) showFullSelectionAlert(chosen.length);
  };

/** Those of the open picker. */
export const selectAllPhotosOnSelectScreen = (): AppThunk<Promise<void>> => (dispatch, getState) =>
  dispatch(choosePhotos(getState().storagePhotoSelection.photosOnSelectScreen));

/** Takes the open picker's photos out. A selection that is full without any of them is emptied. */
export const deselectPhotosOnSelectScreen = (): AppThunk => (dispatch, getState) => {
  const { photos, photosOnSelectScreenToDeselect } = getState().storagePhotoSelection;
  const rest = withoutPhotos(photos, photosOnSelectScreenToDeselect);
  const isNothingHere = rest.length === photos.length;
  dispatch(storagePhotoSelection.setPhotos(isNothingHere ? [] : sortPhotosByTimestamp(rest)));
};
