import { createAction, type UnknownAction } from '@reduxjs/toolkit';
import { withFields } from '../design/structure/record/records';
import type { SourcePhoto } from '../design/structure/record/SourcePhoto';
import type { PhotoAlbum } from './PhotoAlbum';

/** Where the customer is in the albums of the cloud photo library. */
export interface GooglePhotosState {
  currentAlbum: PhotoAlbum | null;
  albums: PhotoAlbum[];
  currentAlbumItems: SourcePhoto[];
  /** Names the next page; `EMPTY_NEXT_TOKEN` after the last. */
  nextPageToken: string | null;
  /** The options of the last load from an album's start. */
  previousOptions?: { forceRefresh?: boolean };
}

export const EMPTY_NEXT_TOKEN = 'EMPTY_NEXT_TOKEN';

export const defaultState: GooglePhotosState = {
  currentAlbum: null,
  albums: [],
  currentAlbumItems: [],
  nextPageToken: null,
  previousOptions: undefined,
};

export const setData = createAction<Partial<GooglePhotosState>>('googlePhotos/SET_DATA');
export const setAlbums = createAction<PhotoAlbum[]>('googlePhotos/SET_ALBUMS');
export const setCurrentAlbum = createAction<PhotoAlbum | null>('googlePhotos/SET_CURRENT_ALBUM');
export const reset = createAction('googlePhotos/RESET');

const knownFields = (payload: Partial<GooglePhotosState>) =>
  Object.fromEntries(Object.entries(payload).filter(([field]) => field in defaultState));

/** A plain reducer: an album of thousands of photos is not walked through at every page. */
export function googlePhotosReducer(state = defaultState, action: UnknownAction) {
  if (setData.match(action)) return withFields(state, knownFields(action.payload));
  if (setAlbums.match(action)) return withFields(state, { albums: action.payload });
  if (setCurrentAlbum.match(action)) {
    if (action.payload === state.currentAlbum) return state;
    // The token names a page of the album before.
    return { ...state, currentAlbum: action.payload, currentAlbumItems: [], nextPageToken: null };
  }
  return reset.match(action) ? defaultState : state;
}
