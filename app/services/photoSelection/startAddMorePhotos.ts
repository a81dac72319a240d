import { StackActions } from '@react-navigation/native';
import type { UnknownAction } from '@reduxjs/toolkit';
import { getIncludedPhotos } from '../../design/structure/record/getIncludedPhotos';
import {
  STORAGE_TYPE_FACEBOOK,
  STORAGE_TYPE_GOOGLE_PHOTOS,
  STORAGE_TYPE_INSTAGRAM,
  STORAGE_TYPE_LOCAL,
} from '../../design/structure/record/storageTypes';
import { NavigationService } from '../../navigation/NavigationService';
import type { RouteName } from '../../navigation/RouteParams';
import * as facebookPhotos from '../../state/facebookPhotos';
import * as googlePhotos from '../../state/googlePhotos';
import type { PhotoAlbum } from '../../state/PhotoAlbum';
import { actionChoosePhotoAlbum } from '../../state/photoAlbums';
import * as storagePhotoSelection from '../../state/storagePhotoSelection';
import {
  actionPhotoReset,
  type LastUsedPhotoSelection,
  lastUsedPhotoSelectionSelector,
} from '../../state/storagePhotoSelection';
import type { AppThunk, RootState } from '../../state/types';
import { isBookReturnRoute, type PickerParams } from './PickerParams';

interface Source {
  route: RouteName;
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
  (dispatch) => {
    NavigationService.dispatch(StackActions.push('SelectPhotoAlbum', params));
    const source = SOURCES[lastUsed?.storageType ?? ''];
    if (!source) return;
    if (lastUsed?.album && source.chooseAlbum) dispatch(source.chooseAlbum(lastUsed.album));
    NavigationService.dispatch(StackActions.push(source.route, params));
  };

/** What the pickers show as chosen already. */
function getChosenPhotos(state: RootState, returnRoute: RouteName) {
  if (isBookReturnRoute({ returnRoute })) return getIncludedPhotos(state.bookPhotoSelection.photos);
  const isEditor = returnRoute === 'Editor' || returnRoute === 'PhotobookEditor';
  return isEditor ? state.designStructure.photos : [];
}

/** Lets the customer choose more photos for the design that is open. */
export const startAddMorePhotos =
  (returnRoute: RouteName, applyPhotoSelection = false): AppThunk =>
  (dispatch, getState) => {
    const lastUsed = lastUsedPhotoSelectionSelector(getState());
    dispatch(actionPhotoReset());
    dispatch(storagePhotoSelection.setPhotos(getChosenPhotos(getState(), returnRoute)));
    dispatch(
      openPhotoSourcePicker(
        { returnRoute, applyPhotoSelection, singlePhotoSelection: false, addMorePhotosMode: true },
        lastUsed,
      ),
    );
  };

/** Lets the customer choose the photo of one frame. */
export const openFramePhotoSelection =
  (pageIndex: number, photoFrameIndex: number, returnRoute: RouteName): AppThunk =>
  (dispatch, getState) => {
    const lastUsed = lastUsedPhotoSelectionSelector(getState());
    dispatch(actionPhotoReset());
    dispatch(
      openPhotoSourcePicker(
        {
          returnRoute,
          pageIndex,
          photoFrameIndex,
          addMorePhotosMode: true,
          singlePhotoSelection: true,
        },
        lastUsed,
      ),
    );
  };
