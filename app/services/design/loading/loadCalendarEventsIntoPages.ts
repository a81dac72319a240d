import { getIdsOnPage, setCheckToEventsByIds } from '../../../design/calendarEvents/eventLists';
import type { PageRecord } from '../../../design/structure/record/DesignStructure';
import * as calendarEvents from '../../../state/calendarEvents';
import type { AppThunk } from '../../../state/types';
import { applyCalendarEvents } from '../calendarEvents/applyCalendarEvents';
import {
  type CalendarFormat,
  getCustomEvents,
  getDefaultEvents,
} from '../calendarEvents/calendarEventRequests';
import { rememberLoad } from './latestLoad';

/**
 * Writes the holidays and the customer's own events onto a calendar. With `isStored` the calendar
 * was filled before: the events on it are those that the customer has checked.
 */
export const loadCalendarEventsIntoPages =
  (
    pages: PageRecord[],
    format: CalendarFormat,
    isStored = false,
    calendarStartDate: string | null = null,
  ): AppThunk<Promise<PageRecord[]>> =>
  async (dispatch) => {
    const isWanted = rememberLoad();
    let defaultEvents = await getDefaultEvents(calendarStartDate);
    let customEvents = await getCustomEvents(calendarStartDate);
    if (isStored) {
      const ids = getIdsOnPage(pages);
      defaultEvents = setCheckToEventsByIds(defaultEvents, ids);
      customEvents = setCheckToEventsByIds(customEvents, ids);
    }
    const events = [...defaultEvents, ...customEvents];
    const written = await applyCalendarEvents(pages, events, format, calendarStartDate);
    if (isWanted()) dispatch(calendarEvents.setData({ defaultEvents, customEvents }));
    return written;
  };
