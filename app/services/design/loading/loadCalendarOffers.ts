/*
 * Fills the calendar events and backgrounds in the state for a design that is already open,
 * without writing to its pages. Events are offered twice: at once from what the state holds, then
 * again when the shop has answered.
 */
import type { CalendarEvent } from '../../../design/calendarEvents/CalendarEvent';
import {
  getEventGroups,
  getIdsOnPage,
  setCheckToEventsByIds,
} from '../../../design/calendarEvents/eventLists';
import { getDesignProductTypeId } from '../../../design/structure/record/getDesignProductTypeId';
import { isWallCalendarTypeId } from '../../../products/productTypePredicates';
import * as calendarEvents from '../../../state/calendarEvents';
import type { AppThunk } from '../../../state/types';
import { getCustomEvents, getDefaultEvents } from '../calendarEvents/calendarEventRequests';
import { getCalendarBackgrounds } from '../requests/getCalendarBackgrounds';
import { rememberLoad } from './latestLoad';

/** The events that the open calendar shows are the ones that its customer has checked. */
const offerEvents =
  (events: CalendarEvent[]): AppThunk =>
  (dispatch, getState) => {
    // Read anew at each dispatch, so the second offer respects what the customer changed on the
    // pages while the request ran.
    const ids = getIdsOnPage(getState().designStructure.pages);
    dispatch(calendarEvents.setData(getEventGroups(setCheckToEventsByIds(events, ids))));
  };

/** What the trays offer for a wall calendar that was opened as it was left. Nobody waits for it. */
export const loadCalendarOffers = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { designStructure: design, calendarBackgrounds: known } = getState();
  const productTypeId = getDesignProductTypeId(design);
  if (!productTypeId || !isWallCalendarTypeId(productTypeId)) return;
  // Taken before the first wait; it begins no load of its own, so it makes no other one stale.
  const isWanted = rememberLoad();
  const paperFormatId = design.pages[0]?.format.paper_format_id;
  // Both must match, and an empty list counts as not loaded and is asked for again.
  const isKnown = known.paperFormatId === paperFormatId && known.productTypeId === productTypeId;
  if (paperFormatId && !(isKnown && known.list.length > 0)) {
    dispatch(getCalendarBackgrounds(productTypeId, paperFormatId)).catch(() => {});
  }

  const { defaultEvents, customEvents } = getState().calendarEvents;
  dispatch(offerEvents([...defaultEvents, ...customEvents]));
  const start = design.calendarStartDate ?? null;
  // If either request fails, the result is an empty array. Success gives two lists, even if both
  // are empty, so the length tells the two cases apart and a failure leaves the first offer in
  // place.
  const lists = await Promise.all([getDefaultEvents(start), getCustomEvents(start)]).catch(
    () => [],
  );
  if (lists.length > 0 && isWanted()) dispatch(offerEvents(lists.flat()));
};
