/*
 * Edits a calendar: the names on it, the layouts and backgrounds of its pages, and the events
 * printed on its months. Edits that need no answer are dispatched at once, while those that wait
 * for the shop go through changeDesign, which runs them again when pages or photos changed
 * meanwhile. The lists of events live in the calendarEvents state and their printed frames in the
 * pages of the design, so saving a calendar or moving it to another country updates the lists
 * first and then has updateCalendar write the pages.
 */
import type { CalendarEvent } from '../../design/calendarEvents/CalendarEvent';
import { mergeSavedEvents } from '../../design/calendarEvents/editEvents';
import {
  getEventGroups,
  getIdsOnPage,
  setCheckToEventsByIds,
} from '../../design/calendarEvents/eventLists';
import type { GalleryImage } from '../../design/formats/shortKey/createBackgroundFromGalleryImage';
import { applyFamilyMemberNamesToPages } from '../../design/structure/pages/applyFamilyMemberNamesToPages';
import { applyLayoutWithPageCache } from '../../design/structure/pages/layoutPageCache';
import type { PageLayout } from '../../design/structure/record/DesignStructure';
import { getDesignProductTypeId } from '../../design/structure/record/getDesignProductTypeId';
import { replaceAt } from '../../design/structure/record/records';
import { getLocale } from '../../localisation/locale';
import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import { isWallCalendarTypeId } from '../../products/productTypePredicates';
import * as calendarEvents from '../../state/calendarEvents';
import * as designStructure from '../../state/designStructure';
import { setPage, setPages } from '../../state/designStructure';
import { formatInfoSelector, pagesSelector } from '../../state/designStructureSelectors';
import type { AppThunk } from '../../state/types';
import { placeCalendarEvents } from './calendarEvents/applyCalendarEvents';
import { readDaysOfCountry } from './calendarEvents/calendarDays';
import {
  getCustomEvents,
  getDefaultEvents,
  updateList,
} from './calendarEvents/calendarEventRequests';
import { changeDesign, type StoreDesign } from './changeDesign';
import { rememberPage } from './findAgain';
import { getPublicDesign } from './getPublicDesign';
import { rememberLoad } from './loading/latestLoad';
import { reloadOriginalCalendarPage } from './reloadOriginalCalendarPage';

export const applyFamilyMemberNames =
  (names: string[]): AppThunk =>
  (dispatch, getState) => {
    dispatch(setPages(applyFamilyMemberNamesToPages(pagesSelector(getState()), names)));
  };

export const setCalendarPageLayout =
  (pageIndex: number, layout: PageLayout): AppThunk =>
  (dispatch, getState) => {
    const page = pagesSelector(getState())[pageIndex];
    // An index that has no page changes nothing.
    if (page) dispatch(setPage(pageIndex, applyLayoutWithPageCache(page, layout)));
  };

const restoreOriginalBackground =
  (pageIndex: number): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const { designStructure } = getState();
    // Both are taken before anything is awaited. The background is later compared by identity, so
    // even an equal picture that was chosen anew counts as another one.
    const findPage = rememberPage(designStructure, pageIndex);
    const background = designStructure.pages[pageIndex]?.backgroundImages;
    return dispatch(
      changeDesign(async (design) => {
        // This may run more than once, each time with the design of that moment, so the page is
        // looked up anew and pageIndex is not used again.
        const { pages, encPublicDesignId, calendarStartDate } = design;
        const index = findPage(design);
        const page = pages[index];
        // Another background may have been chosen while this one was on its way.
        if (!page || !encPublicDesignId || page.backgroundImages !== background) return undefined;
        const original = await reloadOriginalCalendarPage(
          encPublicDesignId,
          index,
          page,
          calendarStartDate,
        );
        // Answering with the very design that was given tells changeDesign that nothing changed:
        // it dispatches nothing and resolves with false.
        return original === page ? design : { ...design, pages: replaceAt(pages, index, original) };
      }),
    );
  };

/** Puts a picture behind a month, or with `isOriginal` the template's own page again. */
export const setCalendarPageBackground =
  (
    pageIndex: number | null | undefined,
    background: GalleryImage | { isOriginal: true },
  ): AppThunk =>
  (dispatch, getState) => {
    if (pageIndex == null) return;
    if (!('isOriginal' in background && background.isOriginal)) {
      dispatch({
        type: designStructure.actionTypes.setCalendarPageBackground,
        payload: { pageNumber: pageIndex, backgroundData: background },
      });
      return;
    }
    const { pages, encPublicDesignId, calendarStartDate } = getState().designStructure;
    const restore = () => void dispatch(restoreOriginalBackground(pageIndex));
    // Only a page whose layout has a name gets the question; the others are restored straight
    // away.
    if (!pages[pageIndex]?.layout?.name) {
      restore();
      return;
    }
    // While the customer reads the question, the template arrives in the cache.
    if (encPublicDesignId) getPublicDesign(encPublicDesignId, calendarStartDate).catch(() => {});
    // The question can't be dismissed except by its buttons. Cancelling has no handler, so the
    // page then stays as it is.
    BMAlert(
      '',
      tr('calendar_editor.original_background.prompt_message'),
      [
        { text: tr('calendar_editor.original_background.prompt_apply'), onPress: restore },
        { text: tr('calendar_editor.original_background.prompt_cancel') },
      ],
      { cancelable: false },
    );
  };

/**
 * Shared by all calls of updateCalendar. Each call raises it, so a run whose own number differs
 * knows that a newer one has begun.
 */
let latestUpdate = 0;

/** Writes the events onto the calendar. Events chosen later win, however long the shop takes. */
export const updateCalendar =
  (events: CalendarEvent[], store?: StoreDesign): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const update = ++latestUpdate;
    return dispatch(
      changeDesign(async (design) => {
        // changeDesign may repeat this after an edit; an update that was overtaken stops here,
        // before it asks the shop again.
        if (update !== latestUpdate) return undefined;
        const { pages, calendarStartDate } = design;
        const format = formatInfoSelector(getState());
        // Awaited before the events are placed: when the pictures of the days can't be had this
        // rejects, and neither days nor events are stored.
        const days = await readDaysOfCountry(design);
        const written = await placeCalendarEvents(pages, events, format, calendarStartDate);
        // Compared a second time, since a newer update may have begun during the wait. When no
        // event is visible, placeCalendarEvents answers the same pages array, and without new days
        // there is nothing to store.
        return update === latestUpdate && (written !== pages || days)
          ? { ...design, ...days, pages: written }
          : undefined;
      }, store),
    );
  };

/** A calendar that was begun in another country gets the days of this one, its events with them. */
export const moveCalendarToCountry = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const design = getState().designStructure;
  const { daysLocale, staticElements, pages, calendarStartDate = null } = design;
  // Without static elements, or with the days of the current locale, there is nothing to move.
  if (!staticElements || daysLocale === getLocale()) return;
  let events: CalendarEvent[] = [];
  // Other calendars go on with an empty list, for which placeCalendarEvents leaves the pages
  // alone, so that only the days are exchanged.
  if (isWallCalendarTypeId(getDesignProductTypeId(design))) {
    // Taken before the wait. If it no longer holds once the lists have arrived, neither the lists
    // nor the pages are touched.
    const isWanted = rememberLoad();
    const lists = [getDefaultEvents(calendarStartDate), getCustomEvents(calendarStartDate)];
    // The ids of the events printed on the pages set the checks, so the calendar keeps its choice
    // of events when they are written again.
    events = setCheckToEventsByIds((await Promise.all(lists)).flat(), getIdsOnPage(pages));
    if (!isWanted()) return;
    dispatch(calendarEvents.setData(getEventGroups(events)));
  }
  // Awaited and not caught, so a failure of the shop reaches the caller; by then the lists in the
  // state are already the new ones.
  await dispatch(updateCalendar(events, designStructure.adjustDesign));
};

/** Saves the customer's own events, and writes all that are checked onto the calendar. */
export const saveCalendarEvents =
  (events: CalendarEvent[]): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const { defaultEvents, customEvents: own } = getEventGroups(events);
    // Only a positive id is sent: 12 stays 12, while 0 or -3 goes as null, and the shop gives the
    // event an id.
    const saved = await updateList(
      own.map((event) => ({ ...event, id: event.id > 0 ? event.id : null })),
    );
    // When saving fails the thunk has rejected before this point, and both the lists and the
    // calendar stay as they were.
    const customEvents = mergeSavedEvents(own, saved);
    dispatch(calendarEvents.setData({ defaultEvents, customEvents }));
    // Nobody waits for it. Until it has succeeded the calendar shows the events as they were.
    dispatch(updateCalendar([...defaultEvents, ...customEvents])).catch(() =>
      BMAlert(tr('events.errors.general')),
    );
  };
