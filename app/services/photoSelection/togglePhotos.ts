/*
 * Takes photos in and out of the selection, one at a time or a day at once. Both thunks read the
 * chosen photos from the store, build a new list from them and write it back as a whole; photos
 * that are added go to the end.
 */
import { findUploadKeysOfPhoto } from '../../design/structure/record/findUploadTask';
import { isPhotoInList, withoutPhotos } from '../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import * as storagePhotoSelection from '../../state/storagePhotoSelection';
import type { AppThunk } from '../../state/types';
import { completePhotoMetadata } from '../photoSources/device/completePhotoMetadata';
import { checkLocationData } from '../photoSources/location/checkLocationData';
import { cancelMultiUploads } from '../upload/uploadTasks';
import { showManyPhotosAlert } from './finishingQuestions';
import { maxPhotosCountSelector } from './maxPhotosCountSelector';
import { sortPhotosChronologically } from './sortPhotos';

/** Takes a photo in or out. False when there is no room for it. */
export const togglePhoto =
  (photo: SourcePhoto): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    // Awaited before the state is read. The selection can change during the wait, and a list built
    // from an older state would undo that change when it is written back.
    const complete = await completePhotoMetadata(photo);
    const state = getState();
    const { photos } = state.storagePhotoSelection;
    // Asked before the limit is, so that a photo can be taken out of a full selection.
    if (isPhotoInList(photo, photos)) {
      dispatch(storagePhotoSelection.setPhotos(withoutPhotos(photos, [photo])));
      cancelMultiUploads(findUploadKeysOfPhoto(state.backgroundUpload.tasks, photo));
      return true;
    }
    const max = maxPhotosCountSelector(state);
    if (photos.length >= max) {
      showManyPhotosAlert(max);
      return false;
    }
    checkLocationData(complete);
    dispatch(storagePhotoSelection.setPhotos([...photos, complete]));
    return true;
  };

/** Takes the photos of a whole day in or out. */
export const togglePhotos =
  (day: readonly SourcePhoto[], isSelected: boolean): AppThunk =>
  (dispatch, getState) => {
    const { photos } = getState().storagePhotoSelection;
    // `isSelected` is the caller's word for the whole day. With 2 chosen, adding 1, 2 and 3 gives
    // 2, 1, 3: the 2 is not added again, and the new ones follow in order of time.
    const next = isSelected
      ? withoutPhotos(photos, day)
      : [...photos, ...sortPhotosChronologically(withoutPhotos(day, photos))];
    dispatch(storagePhotoSelection.setPhotos(next));
  };
