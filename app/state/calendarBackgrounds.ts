/*
 * Holds the backgrounds on offer for a calendar, a loading flag, and the two ids that tell which
 * format and product the list belongs to. `setData` takes any part of this state, and `reset`
 * returns the shared `defaultState` object, so an already default state keeps its reference.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { GalleryImage } from '../design/formats/shortKey/createBackgroundFromGalleryImage';
import { mergeKnownFields } from './mergeKnownFields';

export type CalendarBackground = GalleryImage;

export interface CalendarBackgroundsState {
  isLoading: boolean;
  list: CalendarBackground[];
  /** What the list is for. */
  paperFormatId: number | undefined;
  productTypeId: number | undefined;
}

export const defaultState: CalendarBackgroundsState = {
  isLoading: false,
  list: [],
  paperFormatId: undefined,
  productTypeId: undefined,
};

export const setData = createAction<Partial<CalendarBackgroundsState>>(
  'calendarBackgrounds/SET_DATA',
);
export const reset = createAction('calendarBackgrounds/RESET_DATA');

export const calendarBackgroundsReducer = createReducer(defaultState, (builder) =>
  builder.addCase(setData, mergeKnownFields).addCase(reset, () => defaultState),
);
