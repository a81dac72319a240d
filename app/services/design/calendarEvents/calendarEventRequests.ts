import type { CalendarEvent } from '../../../design/calendarEvents/CalendarEvent';
import type { ShortKeyElement } from '../../../design/formats/shortKey/ShortKeyPage';
import { removeEmojis } from '../../../design/structure/pages/removeEmojis';
import { DAY } from '../../../helpers/timeUnits';
import { cachedAnswer } from '../../api/cachedAnswer';
import type { EndpointKey } from '../../api/endpoints';
import { getShopData, postShopData } from '../../api/shopData';

type StartDate = string | null;

interface EventsAnswer {
  events?: CalendarEvent[];
}

/** Where events are printed depends on these. */
export interface CalendarFormat {
  productTypeId?: number;
  paperFormatId?: number;
  orientationId?: number;
}

/** Holidays and the like, as the shop chooses them for the country. At most a day old. */
export const getDefaultEvents = (calendarStartDate: StartDate = null): Promise<CalendarEvent[]> =>
  cachedAnswer(`getDefaultCalendarEvents(${calendarStartDate})`, DAY, async () => {
    const answer = await getShopData<EventsAnswer>('calendarEventsDefault', { calendarStartDate });
    return (answer?.events ?? []).map((event) => ({ ...event, isCustom: false }));
  });

export async function getCustomEvents(
  calendarStartDate: StartDate = null,
): Promise<CalendarEvent[]> {
  const answer = await postShopData<EventsAnswer>('calendarEventsCustom', { calendarStartDate });
  return (answer?.events ?? []).map((event) => ({
    ...event,
    title: removeEmojis(event.title),
    isCustom: true,
    isVisible: event.isVisible ?? true,
    checked: !!event.checked,
  }));
}

/** Events that a broken shop leaves out would be taken off the calendar. */
const askForAll = <T>(endpoint: EndpointKey, body: object) =>
  postShopData<T>(endpoint, body, undefined, undefined, true);

/** Saves the customer's events; answers them with the ids that the shop gave them. */
export async function updateList(
  events?: (Pick<CalendarEvent, 'title' | 'date'> & { id: number | null })[] | null,
): Promise<CalendarEvent[]> {
  if (!events?.length) return [];
  const answer = await askForAll<EventsAnswer>('calendarEventsUpdateList', {
    events: events.map(({ id, title, date }) => ({ eventId: id, title, date })),
  });
  return answer?.events ?? [];
}

/** The text frames that show the events, by their names. */
export async function getEventsPosition(
  events: CalendarEvent[],
  { productTypeId, paperFormatId, orientationId }: CalendarFormat,
  calendarStartDate?: StartDate,
): Promise<Record<string, ShortKeyElement>> {
  const answer = await askForAll<{ positions?: ShortKeyElement[] }>('calendarEventsPosition', {
    productTypeId,
    paperFormatId,
    orientationId,
    calendarStartDate,
    eventList: { events },
  });
  return Object.fromEntries((answer?.positions ?? []).map((position) => [position.n, position]));
}
