/*
 * Collects photos page by page together with the address of the page that follows. A load begins
 * with `fetchPhotosStart`, which raises `loading`, and ends with either the success or the error
 * action, which lowers it. The reducer is written without Immer, so it must return new objects and
 * never change `state`.
 */
import { createAction, type UnknownAction } from '@reduxjs/toolkit';
import { withFields } from '../design/structure/record/records';
import type { SourcePhoto } from '../design/structure/record/SourcePhoto';
import type { RootState } from './types';

export interface InstagramPhotosState {
  photos: SourcePhoto[];
  /** Address of the next page; null after the last. */
  nextUrl: string | null;
  loading: boolean;
}

export const defaultState: InstagramPhotosState = { photos: [], nextUrl: null, loading: false };

export const fetchPhotosStart = createAction('instagramPhotos/FETCH_PHOTOS_START');
export const fetchPhotosSuccess = createAction<{
  photos: SourcePhoto[];
  nextUrl: string | null;
  /** Whether they replace those loaded before. */
  reset: boolean;
}>('instagramPhotos/FETCH_PHOTOS_SUCCESS');
/**
 * The reducer doesn't store the payload; it is there for whoever else looks at the action.
 */
export const fetchPhotosError = createAction<unknown>('instagramPhotos/FETCH_PHOTOS_ERROR');

export function instagramPhotosReducer(state = defaultState, action: UnknownAction) {
  if (fetchPhotosStart.match(action)) return withFields(state, { loading: true });
  if (fetchPhotosSuccess.match(action)) {
    const { photos, nextUrl, reset } = action.payload;
    // With 25 photos loaded and 25 arriving, `reset: false` gives 50 in order of arrival and
    // `reset: true` gives the new 25. Photos are not checked for duplicates.
    return {
      ...state,
      photos: reset ? photos : [...state.photos, ...photos],
      nextUrl,
      loading: false,
    };
  }
  // Photos and `nextUrl` stay after an error, so the same page can be asked for again.
  return fetchPhotosError.match(action) ? withFields(state, { loading: false }) : state;
}

export const selectPhotos = (state: RootState) => state.instagramPhotos.photos;
export const instagramPhotosLoadingSelector = (state: RootState) => state.instagramPhotos.loading;
