/*
 * Stores the shop's paper formats by product id, along with the one that was selected. New answers
 * are merged into the stored formats, and a selection is looked up among those, so they must be
 * there first. The selectors are memoized and rely on unchanged formats keeping their identity.
 */
import {
  createAction,
  createReducer,
  createSelector,
  original,
  weakMapMemoize,
} from '@reduxjs/toolkit';
import {
  findPaperFormat,
  type PaperFormatRecord,
  type PaperFormats,
} from '../products/paperFormats';
import { sameRecord } from './sameRecord';
import type { RootState } from './types';

export interface PaperFormatsState {
  formats: PaperFormats;
  /** As it was when it was selected: later answers of the shop don't change it. */
  selectedFormat?: PaperFormatRecord;
}

export const defaultState: PaperFormatsState = { formats: {} };

export const setPaperFormats = createAction<PaperFormats | null | undefined>(
  'paperFormats/SET_PAPER_FORMATS',
);
export const selectPaperFormat = createAction<{ productTypeId: number; paperFormatId: number }>(
  'paperFormats/SELECT_PAPER_FORMAT',
);

export const paperFormatsReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(setPaperFormats, (state, { payload }) => {
      // The plain state behind the draft, so that comparing doesn't go through proxies.
      const { formats } = original(state)!;
      for (const [productId, format] of Object.entries(payload ?? {})) {
        // An equal format keeps its old object. Products that the answer doesn't name stay, and an
        // empty answer changes nothing.
        if (!sameRecord(formats[productId], format)) state.formats[productId] = format;
      }
    })
    .addCase(selectPaperFormat, (state, { payload }) => {
      state.selectedFormat = findPaperFormat(
        payload.productTypeId,
        payload.paperFormatId,
        Object.values(original(state)!.formats),
      );
    }),
);

/** All formats, by ascending product id. */
export const paperFormatsSelector = createSelector(
  [(state: RootState) => state.paperFormats.formats],
  (formats) => Object.values(formats),
);

/**
 * The same pair of ids gets the same selector back, and with it the cached result; a new selector
 * at each call would start with an empty cache.
 */
export const paperFormatSelector = weakMapMemoize(
  (productTypeId: number | undefined, paperFormatId: number | undefined) =>
    createSelector([paperFormatsSelector], (formats) =>
      findPaperFormat(productTypeId, paperFormatId, formats),
    ),
);

export const selectedPaperFormatSelector = (state: RootState) => state.paperFormats.selectedFormat;
