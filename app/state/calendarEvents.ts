/*
 * Keeps the shop's and the customer's events in separate lists, so that either can be sent alone
 * through `setData`; the selectors join them for display. `resetData` goes back to `defaultState`,
 * with both lists empty and the loading flag off.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { CalendarEvent } from '../design/calendarEvents/CalendarEvent';
import { mergeKnownFields } from './mergeKnownFields';

export interface CalendarEventsState {
  isLoading: boolean;
  /** The shop's: holidays and the like. */
  defaultEvents: CalendarEvent[];
  /** The customer's own. */
  customEvents: CalendarEvent[];
}

export const defaultState: CalendarEventsState = {
  isLoading: false,
  defaultEvents: [],
  customEvents: [],
};

export const setData = createAction<Partial<CalendarEventsState>>('calendarEvents/SET_DATA');
export const resetData = createAction('calendarEvents/RESET_DATA');

export const calendarEventsReducer = createReducer(defaultState, (builder) =>
  builder.addCase(setData, mergeKnownFields).addCase(resetData, () => defaultState),
);
