/*
 * Holds one list of photos that is replaced whole at each `setPhotos`, not added to. `setPhotos`
 * and `clearPhotos` are no actions of their own: both dispatch `SET_DATA`, so the reducer handles
 * them in one place.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { SourcePhoto } from '../design/structure/record/SourcePhoto';

/** The photos of the last day's designs; the next template offers them again. */
export interface PublicDesignPhotoSelectionState {
  photos: SourcePhoto[];
}

export const defaultState: PublicDesignPhotoSelectionState = { photos: [] };

export const setData = createAction<Partial<PublicDesignPhotoSelectionState>>(
  'publicDesignPhotoSelection/SET_DATA',
);
export const reset = createAction('publicDesignPhotoSelection/RESET');

export const setPhotos = (photos: SourcePhoto[]) => setData({ photos });
export const clearPhotos = () => setPhotos([]);

export const publicDesignPhotoSelectionReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(setData, (state, { payload }) => {
      // Fields missing from the payload keep their value.
      Object.assign(state, payload);
    })
    .addCase(reset, () => defaultState),
);
