import type { LayoutFrame, PageRecord } from '../structure/record/DesignStructure';
import { getTextFrames } from '../structure/record/frames';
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

const EVENT_IDS = /(\d{4}-\d\d-\d\d_)([\d_]+)/;

/** Another year's holidays have other ids: what the pages show is found among them by its title. */
export const findEventsAgain = (pages: PageRecord[], events: CalendarEvent[]): PageRecord[] =>
  pages.map((page) => {
    const texts = getTextFrames(page);
    const rename = (frame: LayoutFrame) => {
      const titles = page.frameTextMap[texts.indexOf(frame)]?.content?.split('\n');
      if (!titles || !frame.name?.includes(EVENT_ELEMENT_PREFIX)) return frame;
      const idOf = (id: string, at: number) =>
        events.find(({ title }) => title === titles[at])?.id ?? id;
      const name = frame.name.replace(
        EVENT_IDS,
        (_match, day: string, ids: string) => day + ids.split('_').map(idOf).join('_'),
      );
      return { ...frame, name };
    };
    return {
      ...page,
      layout: page.layout && { ...page.layout, frames: page.layout.frames.map(rename) },
    };
  });

/** The events that the pages show: their frames are named after them. */
export const getIdsOnPage = (pages: PageRecord[]) =>
  pages
    .flatMap(({ layout }) => layout?.frames ?? [])
    .filter(({ name }) => name?.includes(EVENT_ELEMENT_PREFIX))
    .flatMap(({ name }) => EVENT_IDS.exec(name!)?.[2]?.split('_') ?? [])
    .map(Number);

/** Which events the pages show, and in which columns: not how the shop writes them. */
const describeEvents = (pages: PageRecord[]) =>
  pages
    .flatMap((page) =>
      getTextFrames(page).flatMap(({ name, left }, index) =>
        name?.includes(EVENT_ELEMENT_PREFIX)
          ? `${name} ${page.frameTextMap[index]?.content} ${Math.round(left)}`
          : [],
      ),
    )
    .sort()
    .join('\n');

export const showSameEvents = (pages: PageRecord[], others: PageRecord[]) =>
  describeEvents(pages) === describeEvents(others);
