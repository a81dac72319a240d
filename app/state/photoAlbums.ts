/*
 * Holds whether photos may be read, the known albums and the chosen one. Each action replaces one
 * field whole and leaves the other two as they are.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { PhotoAlbum } from './PhotoAlbum';

export interface PhotoAlbumsState {
  /** Whether the app may read photos; null until the customer was asked. */
  accessGranted: boolean | null;
  album: PhotoAlbum | null;
  albums: PhotoAlbum[];
}

export const defaultState: PhotoAlbumsState = { accessGranted: null, album: null, albums: [] };

export const actionGrantAccess = createAction<boolean>('PHOTO_ALBUMS/GRANT_ACCESS');
export const actionSetAlbums = createAction<PhotoAlbum[]>('PHOTO_ALBUMS/SETALBUMS');
export const actionChoosePhotoAlbum = createAction<PhotoAlbum>('PHOTO_ALBUMS/CHOOSE_ALBUM');

export const photoAlbumsReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(actionGrantAccess, (state, { payload }) => {
      state.accessGranted = payload;
    })
    .addCase(actionSetAlbums, (state, { payload }) => {
      state.albums = payload;
    })
    .addCase(actionChoosePhotoAlbum, (state, { payload }) => {
      // The record as dispatched, not looked up in `albums`: it stays chosen even when a later
      // `actionSetAlbums` brings a list without it.
      state.album = payload;
    }),
);
