/*
 * Toggles a photo of an online source, working on the selection as a map of names and writing it
 * back as a list. Nothing is awaited, so the state that is read at the start still holds at the
 * dispatch, and the caller gets the answer at once instead of a promise.
 */
import { findUploadKey } from '../../design/structure/record/findUploadTask';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { uploader } from '../../platform/uploader';
import * as storagePhotoSelection from '../../state/storagePhotoSelection';
import type { AppThunk } from '../../state/types';
import { checkLocationData } from '../photoSources/location/checkLocationData';
import { showManyPhotosAlert } from './finishingQuestions';
import { maxPhotosCountSelector } from './maxPhotosCountSelector';
import {
  getPhotoKey,
  isPhotoSelected,
  selectionMapToList,
  toPhotoSelectionMap,
} from './photoSelectionMap';

/** Takes a photo of a social network or cloud library in or out. False when there is no room. */
export const toggleRemotePhoto =
  (photo: SourcePhoto): AppThunk<boolean> =>
  (dispatch, getState) => {
    const state = getState();
    const selection = toPhotoSelectionMap(state.storagePhotoSelection.photos);
    const max = maxPhotosCountSelector(state);
    if (isPhotoSelected(photo, selection)) {
      selection.delete(getPhotoKey(photo));
      const uri = photo.image?.uri;
      // Where the tasks know no key for this uri, the uri itself serves as the key. A photo with
      // neither has no upload to cancel.
      const key = findUploadKey(state.backgroundUpload.tasks ?? {}, uri) ?? uri;
      if (key) uploader.cancelUpload(key);
    } else if (selection.size >= max) {
      showManyPhotosAlert(max);
      return false;
    } else selection.set(getPhotoKey(photo), photo);
    checkLocationData(photo);
    // The map may hold one photo under several names; the list has it once, at the place of its
    // first name.
    dispatch(storagePhotoSelection.setPhotos(selectionMapToList(selection)));
    return true;
  };
