/*
 * Turns the stored events into twelve months, starting with the month of the calendar's start
 * date. Both event lists are joined and filtered by visibility first; the memoized result is then
 * sorted by day and divided among the months. The same visible events help decide whether the
 * current format can have events.
 */
import { createSelector } from '@reduxjs/toolkit';
import type { CalendarEvent } from '../design/calendarEvents/CalendarEvent';
import { endOfMonth, parseDay, startOfMonth } from '../design/calendarEvents/calendarDates';
import { isFamilyPlannerTypeId } from '../products/productTypePredicates';
import type { RootState } from './types';

/** A month of the calendar with the events that are listed under it. */
export interface EventsOfMonth {
  year: number;
  /** 0 to 11. */
  month: number;
  events: CalendarEvent[];
  startMoment: Date;
  endMoment: Date;
}

const MONTHS = 12;
/** This format's pages have no room for events. */
const FORMAT_WITHOUT_EVENTS = 'A4HWCH';

export const calendarStartDateSelector = (state: RootState) =>
  state.designStructure.calendarStartDate;

const visibleEventsSelector = createSelector(
  [
    (state: RootState) => state.calendarEvents.defaultEvents,
    (state: RootState) => state.calendarEvents.customEvents,
  ],
  (defaultEvents, customEvents) =>
    [...defaultEvents, ...customEvents].filter(({ isVisible }) => isVisible),
);

export const calendarEventsGroupedByMonthSelector = createSelector(
  [calendarStartDateSelector, visibleEventsSelector],
  (calendarStartDate, events): EventsOfMonth[] => {
    const start = parseDay(calendarStartDate);
    // Without a readable start date there are no months at all, not twelve empty ones.
    if (!start) return [];
    // Events without a readable date get NaN as time and are dropped, since NaN would upset the
    // sort. Events of the same day keep their order, the shop's before the customer's.
    const dated = events
      .map((event) => ({ event, time: parseDay(event.date)?.getTime() ?? Number.NaN }))
      .filter(({ time }) => !Number.isNaN(time))
      .sort((a, b) => a.time - b.time);
    return Array.from({ length: MONTHS }, (_, index) => {
      // The year matters: for a start in November 2025, index 2 is January 2026, and an event
      // dated January 2025 is in none of the months.
      const startMoment = startOfMonth(start, index);
      const endMoment = endOfMonth(start, index);
      return {
        year: startMoment.getFullYear(),
        month: startMoment.getMonth(),
        events: dated
          .filter(({ time }) => time >= startMoment.getTime() && time <= endMoment.getTime())
          .map(({ event }) => event),
        startMoment,
        endMoment,
      };
    });
  },
);

export function isEventsAvailableSelector(state: RootState) {
  const { format } = state.designStructure;
  return (
    visibleEventsSelector(state).length > 0 &&
    !isFamilyPlannerTypeId(format?.formatObject?.product_type_id) &&
    format?.formatName !== FORMAT_WITHOUT_EVENTS
  );
}
