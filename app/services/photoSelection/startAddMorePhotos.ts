/*
 * Opens the photo pickers for a purpose with a selection of its own. Starting clears the picker's
 * state, puts back the photos that the purpose counts as chosen and then pushes the list of
 * sources, with the picker used last on top of it if there is one. Both screens get the same
 * params, so they share the purpose and the route to return to.
 */
import { StackActions } from '@react-navigation/native';
import type { UnknownAction } from '@reduxjs/toolkit';
import {
  STORAGE_TYPE_FACEBOOK,
  STORAGE_TYPE_GOOGLE_PHOTOS,
  STORAGE_TYPE_INSTAGRAM,
  STORAGE_TYPE_LOCAL,
} from '../../design/structure/record/storageTypes';
import { NavigationService } from '../../navigation/NavigationService';
import * as facebookPhotos from '../../state/facebookPhotos';
import * as googlePhotos from '../../state/googlePhotos';
import { getInstagramToken } from '../../state/instagramSubscription';
import type { PhotoAlbum } from '../../state/PhotoAlbum';
import { actionChoosePhotoAlbum } from '../../state/photoAlbums';
import * as storagePhotoSelection from '../../state/storagePhotoSelection';
import {
  actionPhotoReset,
  type LastUsedPhotoSelection,
  lastUsedPhotoSelectionSelector,
} from '../../state/storagePhotoSelection';
import type { AppThunk } from '../../state/types';
import type { PhotoEditor, PickerName, PickerParams } from './PickerParams';
import { PHOTO_PURPOSES } from './photoPurposes';

interface Source {
  route: PickerName;
  /**
   * Left out for Instagram, whose picker is opened without an album being set.
   */
  chooseAlbum?: (album: PhotoAlbum) => UnknownAction;
}

const SOURCES: Record<string, Source | undefined> = {
  [STORAGE_TYPE_GOOGLE_PHOTOS]: {
    route: 'SelectGooglePhotosItems',
    chooseAlbum: googlePhotos.setCurrentAlbum,
  },
  [STORAGE_TYPE_FACEBOOK]: {
    route: 'SelectFacebookPhotosItems',
    chooseAlbum: facebookPhotos.setCurrentAlbum,
  },
  [STORAGE_TYPE_INSTAGRAM]: { route: 'SelectInstagramPhotosItems' },
  [STORAGE_TYPE_LOCAL]: { route: 'SelectPhotos', chooseAlbum: actionChoosePhotoAlbum },
};

/** The sources of photos, and above them the album from which the customer last took some. */
export const openPhotoSourcePicker =
  (params: PickerParams, lastUsed?: LastUsedPhotoSelection): AppThunk =>
  (dispatch, getState) => {
    // Pushed first in every case, so that going back from an album leads to the sources.
    NavigationService.dispatch(StackActions.push('SelectPhotoAlbum', params));
    const source = SOURCES[lastUsed?.storageType ?? ''];
    // Among the sources, Instagram asks for the login.
    const isGone =
      lastUsed?.storageType === STORAGE_TYPE_INSTAGRAM && !getInstagramToken(getState());
    // A storage type without an entry in `SOURCES` ends here, too, with just the list of sources
    // open.
    if (!source || isGone) return;
    // The album is made the current one before its picker is pushed, so that the picker finds it
    // in the store.
    if (lastUsed?.album && source.chooseAlbum) dispatch(source.chooseAlbum(lastUsed.album));
    NavigationService.dispatch(StackActions.push(source.route, params));
  };

export const startAddMorePhotos =
  (params: PickerParams): AppThunk =>
  (dispatch, getState) => {
    // Read before the reset below, which is free to clear what was used last.
    const lastUsed = lastUsedPhotoSelectionSelector(getState());
    // A purpose without `getChosenPhotos` starts with nothing chosen. The photos are read before
    // the reset and written after it, or the reset could wipe them out.
    const chosen = PHOTO_PURPOSES[params.purpose].getChosenPhotos?.(getState()) ?? [];
    dispatch(actionPhotoReset());
    dispatch(storagePhotoSelection.setPhotos(chosen));
    dispatch(openPhotoSourcePicker(params, lastUsed));
  };

export const openFramePhotoSelection = (
  pageIndex: number,
  photoFrameIndex: number,
  returnRoute: PhotoEditor,
) => startAddMorePhotos({ purpose: 'framePhoto', returnRoute, pageIndex, photoFrameIndex });
