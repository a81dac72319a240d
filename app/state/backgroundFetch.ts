/*
 * Keeps the payloads of logged runs in one capped list, which one action adds to and another
 * empties.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';

/** Log of background fetch runs, newest first. */
const KEPT = 20;

export const actionBackgroundFetchLog =
  createAction<Record<string, unknown>>('backgroundFetch/LOG');
export const actionBackgroundFetchClear = createAction('backgroundFetch/CLEAR');

export const defaultState: Record<string, unknown>[] = [];

export const backgroundFetchReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(actionBackgroundFetchLog, (state, { payload }) => {
      state.unshift(payload);
      // Drops whatever lies from index 20 on: a 21st entry pushes out the oldest.
      state.splice(KEPT);
    })
    .addCase(actionBackgroundFetchClear, () => defaultState),
);
