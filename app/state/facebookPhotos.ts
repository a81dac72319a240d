/*
 * Keeps the list of albums, the album that is open and the photos loaded from it. Opening another
 * album empties the photos, so the album has to be set before its photos are.
 */
import { createAction, type UnknownAction } from '@reduxjs/toolkit';
import { withFields } from '../design/structure/record/records';
import type { SourcePhoto } from '../design/structure/record/SourcePhoto';
import type { PhotoAlbum } from './PhotoAlbum';

/** Where the customer is in the albums of the social network. */
export interface FacebookPhotosState {
  /**
   * Null while no album is open.
   */
  currentAlbum: PhotoAlbum | null;
  albums: PhotoAlbum[];
  currentAlbumItems: SourcePhoto[];
}

export const defaultState: FacebookPhotosState = {
  currentAlbum: null,
  albums: [],
  currentAlbumItems: [],
};

export const setAlbums = createAction<PhotoAlbum[]>('facebookPhotos/SET_ALBUMS');
export const setCurrentAlbum = createAction<PhotoAlbum | null>('facebookPhotos/SET_CURRENT_ALBUM');
export const setCurrentAlbumItems = createAction<SourcePhoto[]>(
  'facebookPhotos/SET_CURRENT_ALBUM_ITEMS',
);
export const reset = createAction('facebookPhotos/RESET');

export function facebookPhotosReducer(state = defaultState, action: UnknownAction) {
  if (setAlbums.match(action)) return withFields(state, { albums: action.payload });
  if (setCurrentAlbum.match(action)) {
    // Choosing the open album again keeps its loaded photos and the same state object.
    if (action.payload === state.currentAlbum) return state;
    // The photos belong to the previous album and must not appear under the new one.
    return { ...state, currentAlbum: action.payload, currentAlbumItems: [] };
  }
  if (setCurrentAlbumItems.match(action)) {
    return withFields(state, { currentAlbumItems: action.payload });
  }
  // Unknown actions return the same state, so subscribers see no change.
  return reset.match(action) ? defaultState : state;
}
