/*
 * Keeps the selection mode, the active route's name and the ticked photos. Each is set on its own:
 * leaving the selection mode doesn't empty the photos.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { SourcePhoto } from '../design/structure/record/SourcePhoto';

/** Photos that are ticked while a design's photos are put in order. */
export interface AddArrangePhotosState {
  selectMode: boolean;
  activeRouteName: string | null;
  photos: SourcePhoto[];
}

export const defaultState: AddArrangePhotosState = {
  selectMode: false,
  activeRouteName: null,
  photos: [],
};

export const setSelectMode = createAction<boolean>('addArrangePhotos/SET_SELECT_MODE');
export const setActiveRouteName = createAction<string | null>(
  'addArrangePhotos/SET_ACTIVE_ROUTE_NAME',
);
export const setPhotos = createAction<SourcePhoto[]>('addArrangePhotos/SET_PHOTOS');
export const togglePhoto = createAction<SourcePhoto>('addArrangePhotos/TOGGLE_PHOTO');

export const addArrangePhotosReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(setSelectMode, (state, { payload }) => {
      state.selectMode = payload;
    })
    .addCase(setActiveRouteName, (state, { payload }) => {
      state.activeRouteName = payload;
    })
    .addCase(setPhotos, (state, { payload }) => {
      state.photos = payload;
    })
    .addCase(togglePhoto, (state, { payload }) => {
      // A photo is known by its image's uri, so another record of the same image unticks it as
      // well.
      const others = state.photos.filter(({ image }) => image?.uri !== payload.image?.uri);
      // A shorter list means that the photo was ticked and is now gone; otherwise it joins at the
      // end. With a and b ticked, toggling b leaves a, and toggling c gives a, b, c.
      state.photos = others.length < state.photos.length ? others : [...state.photos, payload];
    }),
);
