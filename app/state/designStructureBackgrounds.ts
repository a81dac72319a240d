/*
 * A Redux slice that keeps a list of scenes with a loading flag: setData takes any part of the
 * two, and reset goes back to the start.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { EditorScene } from '../design/structure/record/EditorScene';
import { mergeKnownFields } from './mergeKnownFields';

export interface DesignStructureBackgroundsState {
  isLoading: boolean;
  list: (EditorScene & { name?: string })[];
}

export const defaultState: DesignStructureBackgroundsState = { isLoading: false, list: [] };

export const actionTypes = {
  setData: 'designStructureBackgrounds/SET_DATA',
  reset: 'designStructureBackgrounds/RESET_DATA',
} as const;

export const setData = createAction<Partial<DesignStructureBackgroundsState>>(actionTypes.setData);
export const reset = createAction(actionTypes.reset);

/**
 * A reset returns the shared defaultState itself, so the list and the flag go back together.
 */
export const designStructureBackgroundsReducer = createReducer(defaultState, (builder) =>
  builder.addCase(setData, mergeKnownFields).addCase(reset, () => defaultState),
);
