import type { CalendarEvent } from '../../../design/calendarEvents/CalendarEvent';
import { endOfMonth, parseDay, startOfMonth } from '../../../design/calendarEvents/calendarDates';
import { limitCheckedEvensPerDay } from '../../../design/calendarEvents/eventLists';
import { layEventFrames } from '../../../design/calendarEvents/layEventFrames';
import type { PageRecord } from '../../../design/structure/record/DesignStructure';
import { type CalendarFormat, getEventsPosition } from './calendarEventRequests';

/** The shop also places events of the month in which the calendar ends. */
const LAST_MONTH = 12;

/** Writes the checked events onto a calendar. Rejects when the shop can't say where they go. */
export async function placeCalendarEvents(
  pages: PageRecord[],
  events: CalendarEvent[] = [],
  format: CalendarFormat = {},
  calendarStartDate: string | null = null,
): Promise<PageRecord[]> {
  const visible = events.filter(({ isVisible }) => isVisible);
  if (visible.length === 0) return pages;
  const start = parseDay(calendarStartDate);
  const printed = limitCheckedEvensPerDay(visible).filter(({ checked, date }) => {
    const day = parseDay(date);
    return (
      checked && start && day && day >= startOfMonth(start) && day <= endOfMonth(start, LAST_MONTH)
    );
  });
  const positions = await getEventsPosition(printed, format, calendarStartDate);
  return layEventFrames(pages, positions, format.productTypeId, calendarStartDate);
}

/** The same; on a failure the pages stay as they are. */
export const applyCalendarEvents: typeof placeCalendarEvents = (pages, ...rest) =>
  placeCalendarEvents(pages, ...rest).catch(() => pages);
