/*
 * Puts photos of the phone into the stored selection or takes them out, writing back a new photo
 * list each time. The toggle for one photo loads its metadata first, then decides by the state it
 * finds and answers whether the tap took effect. The toggle for a day runs without waiting and
 * goes by the flag its caller passes.
 */
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import * as storagePhotoSelection from '../../state/storagePhotoSelection';
import type { AppThunk } from '../../state/types';
import { completePhotoMetadata } from '../photoSources/device/completePhotoMetadata';
import { checkLocationData } from '../photoSources/location/checkLocationData';
import { showManyPhotosAlert } from './finishingQuestions';
import { maxPhotosCountSelector } from './maxPhotosCountSelector';
import { isDevicePhotoSelected, withoutDevicePhotos } from './selectedPhotos';

/** Takes a photo of the phone's in or out. False when there is no room for it. */
export const toggleDevicePhoto =
  (photo: SourcePhoto): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const complete = await completePhotoMetadata(photo);
    // Read after the wait: a list taken before it would undo what other taps changed meanwhile.
    const state = getState();
    const { photos } = state.storagePhotoSelection;
    if (isDevicePhotoSelected(state, photo)) {
      dispatch(storagePhotoSelection.setData({ photos: withoutDevicePhotos(photos, [photo]) }));
      return true;
    }
    const max = maxPhotosCountSelector(state);
    // Taking out is handled above, so a full selection can still shrink.
    if (photos.length >= max) {
      showManyPhotosAlert(max);
      return false;
    }
    checkLocationData(complete);
    dispatch(storagePhotoSelection.setData({ photos: [...photos, complete] }));
    return true;
  };

/** Takes the photos of a whole day in or out. */
export const toggleDevicePhotos =
  (day: readonly SourcePhoto[], isSelected: boolean): AppThunk =>
  (dispatch, getState) => {
    const state = getState();
    const { photos } = state.storagePhotoSelection;
    // With two of a day's five photos chosen already, three are appended.
    dispatch(
      storagePhotoSelection.setData({
        photos: isSelected
          ? withoutDevicePhotos(photos, day)
          : [...photos, ...day.filter((photo) => !isDevicePhotoSelected(state, photo))],
      }),
    );
  };
