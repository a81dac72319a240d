import type { PageRecord } from '../structure/record/DesignStructure';
import {
  type CalendarEvent,
  EVENT_ELEMENT_PREFIX,
  MAX_EVENTS_PER_DAY_COUNT,
} from './CalendarEvent';

export const getSameDateEvents = (events: CalendarEvent[], { date }: Pick<CalendarEvent, 'date'>) =>
  events.filter((event) => event.checked && event.date === date);

/** Only the first events of a day stay checked: there is no room for more. */
export function limitCheckedEvensPerDay(events: CalendarEvent[]): CalendarEvent[] {
  const counts = new Map<string, number>();
  return events.map((event) => {
    const count = counts.get(event.date) ?? 0;
    const checked = event.checked && count < MAX_EVENTS_PER_DAY_COUNT;
    if (checked) counts.set(event.date, count + 1);
    return { ...event, checked };
  });
}

export const getEventGroups = (events: CalendarEvent[]) => ({
  customEvents: events.filter(({ isCustom }) => isCustom),
  defaultEvents: events.filter(({ isCustom }) => !isCustom),
});

/** Checks the events with these ids, and no others. */
export const setCheckToEventsByIds = (events: CalendarEvent[], ids: number[]): CalendarEvent[] =>
  events.map((event) => ({ ...event, checked: ids.includes(Number(event.id)) }));

/** The events that the pages show: their frames are named after them. */
export const getIdsOnPage = (pages: PageRecord[]) =>
  pages
    .flatMap(({ layout }) => layout?.frames ?? [])
    .filter(({ name }) => name?.includes(EVENT_ELEMENT_PREFIX))
    .flatMap(({ name }) => /\d{4}-\d\d-\d\d_([\d_]+)/.exec(name!)?.[1]?.split('_') ?? [])
    .map(Number);
