/*
 * Brings calendars into the form that the editor works with. Reading converts the shop's pages and
 * then passes them through the completing step, which also serves pages that were converted
 * elsewhere. That step waits for the events but not for the backgrounds. Moving a calendar to
 * another start date works on a finished design instead: it compares the template for the old date
 * with that for the new one and replaces only texts that the customer left as they were.
 */
import { findEventsAgain, showSameEvents } from '../../../design/calendarEvents/eventLists';
import type {
  CalendarFormatBase,
  StaticPage,
} from '../../../design/formats/shortKey/convertCalendarDesign';
import { convertCalendarDesign } from '../../../design/formats/shortKey/convertCalendarDesign';
import type { ShortKeyPages } from '../../../design/formats/shortKey/ShortKeyPage';
import type { DesignStructure, PageRecord } from '../../../design/structure/record/DesignStructure';
import { mapChanged, withFields } from '../../../design/structure/record/records';
import { getLocale } from '../../../localisation/locale';
import { isWallCalendarTypeId } from '../../../products/productTypePredicates';
import type { AppThunk } from '../../../state/types';
import { getDefaultEvents } from '../calendarEvents/calendarEventRequests';
import { readCalendarTemplate } from '../readCalendarTemplate';
import { getCalendarBackgrounds } from '../requests/getCalendarBackgrounds';
import { loadCalendarEventsIntoPages } from './loadCalendarEventsIntoPages';

interface Calendar {
  productTypeId: number;
  orientationId?: number;
  calendarStartDate?: string | null;
  /** Filled before, by the customer. */
  isStored: boolean;
}

/** Writes the events onto a wall calendar and asks for its backgrounds; a planner has neither. */
export const completeCalendar =
  (pages: PageRecord[], calendar: Calendar): AppThunk<Promise<PageRecord[]>> =>
  async (dispatch) => {
    const { productTypeId, orientationId, calendarStartDate, isStored } = calendar;
    if (!isWallCalendarTypeId(productTypeId)) return pages;
    // Without pages this is undefined, and the events are then asked for without a paper format.
    const paperFormatId = pages[0]?.format.paper_format_id;
    const format = { productTypeId, orientationId, paperFormatId };
    const written = await dispatch(
      loadCalendarEventsIntoPages(pages, format, isStored, calendarStartDate),
    );
    // The editor shows the backgrounds when they are there.
    dispatch(getCalendarBackgrounds(productTypeId, paperFormatId!)).catch(() => {});
    // What was saved is printed as it stands there.
    return isStored && showSameEvents(pages, written) ? pages : written;
  };

/** Reads a calendar, or a family planner, as the shop keeps it. */
export const readCalendar =
  (
    structure: ShortKeyPages,
    staticElements: StaticPage[] | null | undefined,
    formatBase: CalendarFormatBase,
    calendar: Calendar,
  ): AppThunk<Promise<ReturnType<typeof convertCalendarDesign> & { daysLocale: string }>> =>
  async (dispatch) => {
    const { productTypeId } = calendar;
    const read = convertCalendarDesign(structure, productTypeId, staticElements, formatBase);
    // `pages` has to follow the spread, or the converted pages without their events would win.
    return {
      ...read,
      pages: await dispatch(completeCalendar(read.pages, calendar)),
      daysLocale: getLocale(),
    };
  };

/** Gives a calendar other months: its days, and what the template says of the year, if it still says so. */
export async function beginCalendarIn<
  D extends Partial<DesignStructure> & Pick<DesignStructure, 'pages'>,
>(design: D, calendarStartDate: string): Promise<D> {
  const { encPublicDesignId } = design;
  // Without a template there is nothing to compare with, and with the same date nothing to change;
  // the caller gets its own object back.
  if (!encPublicDesignId || design.calendarStartDate === calendarStartDate) return design;
  // The old template tells which texts are still untouched, the new one what they become.
  const [before, after] = await Promise.all([
    readCalendarTemplate(encPublicDesignId, design.calendarStartDate),
    readCalendarTemplate(encPublicDesignId, calendarStartDate),
  ]);
  const pages = mapChanged(design.pages, (page, index) => {
    const known = before.pages[index]?.frameTextMap ?? [];
    const frameTextMap = mapChanged(page.frameTextMap, (text) => {
      // Texts are matched by content, not by position. If a page's text equals the old template's
      // third one, `at` is 2 and it takes the new template's third text. One that the customer
      // rewrote gives -1, finds nothing there and falls back to itself. Empty texts are never
      // matched, and of two equal ones the first counts.
      const at = known.findIndex(({ content }) => content && content === text.content);
      const { content, defaultContent } = after.pages[index]?.frameTextMap[at] ?? text;
      return withFields(text, { content, defaultContent });
    });
    return withFields(page, { frameTextMap });
  });
  // The events still on the pages belong to the old date, so they are looked up among the default
  // events of the new one.
  return {
    ...design,
    pages: findEventsAgain(pages, await getDefaultEvents(calendarStartDate)),
    staticElements: after.staticElements,
    calendarStartDate,
  };
}
