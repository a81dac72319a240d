/*
 * Keeps the guides in a slice with a single action, whose payload is assigned over the state.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';

/** The guide to making a photo book. */
export interface ContentfulFlipbookGuideState {
  guides: { image?: string; [field: string]: unknown }[];
  updatedAt: number;
  [field: string]: unknown;
}

export const defaultState: ContentfulFlipbookGuideState = { guides: [], updatedAt: 0 };

export const setData = createAction<Partial<ContentfulFlipbookGuideState>>(
  'contentfulFlipbookGuideState/SET_DATA',
);

export const contentfulFlipbookGuideReducer = createReducer(defaultState, (builder) =>
  builder.addCase(setData, (state, { payload }) => {
    // Fields left out of the payload keep their values; `guides` is replaced as a whole, not added
    // to.
    Object.assign(state, payload);
  }),
);
