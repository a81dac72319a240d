import { removeEmojis } from '../structure/pages/removeEmojis';
import { replaceAt } from '../structure/record/records';
import {
  type CalendarEvent,
  MAX_EVENT_NAME_LENGTH,
  MAX_EVENTS_PER_DAY_COUNT,
} from './CalendarEvent';
import { getSameDateEvents } from './eventLists';

/** Why an event was not changed, or changed otherwise: the ending of its text's key. */
export type EventProblem = 'empty_title' | 'duplicate' | 'too_many' | 'auto_uncheck';

export interface EditedEvents {
  /** The very list that was given when nothing changed. */
  events: CalendarEvent[];
  problem?: EventProblem;
}

export const cleanEventTitle = (title: string) =>
  removeEmojis(title).trim().slice(0, MAX_EVENT_NAME_LENGTH).trim();

const isFull = (events: CalendarEvent[], day: Pick<CalendarEvent, 'date'>) =>
  getSameDateEvents(events, day).length >= MAX_EVENTS_PER_DAY_COUNT;

const isListed = (events: CalendarEvent[], wanted: Pick<CalendarEvent, 'id' | 'title' | 'date'>) =>
  events.some(
    ({ id, title, date }) => id !== wanted.id && title === wanted.title && date === wanted.date,
  );

const change = (events: CalendarEvent[], event: CalendarEvent, changes: Partial<CalendarEvent>) =>
  replaceAt(events, events.indexOf(event), { ...event, ...changes });

/** A new event of the customer's. On a day that is full already it is not printed. */
export function addEvent(events: CalendarEvent[], typed: string, date: string): EditedEvents {
  const title = cleanEventTitle(typed);
  if (!title) return { events, problem: 'empty_title' };
  const id = Math.min(0, ...events.map((event) => event.id)) - 1;
  if (isListed(events, { id, title, date })) return { events, problem: 'duplicate' };
  const checked = !isFull(events, { date });
  const added = { id, title, date, checked, isCustom: true, isVisible: true };
  return {
    events: [...events, added].sort((a, b) => a.date.localeCompare(b.date)),
    problem: checked ? undefined : 'auto_uncheck',
  };
}

export function toggleEvent(events: CalendarEvent[], event: CalendarEvent): EditedEvents {
  if (!event.checked && isFull(events, event)) return { events, problem: 'too_many' };
  return { events: change(events, event, { checked: !event.checked }) };
}

export function renameEvent(
  events: CalendarEvent[],
  event: CalendarEvent,
  typed: string,
): EditedEvents {
  const title = cleanEventTitle(typed);
  if (title === event.title) return { events };
  if (!title) return { events, problem: 'empty_title' };
  if (isListed(events, { ...event, title })) return { events, problem: 'duplicate' };
  return { events: change(events, event, { title }) };
}

/** It keeps its place in the list, under the finger that moved it. */
export function moveEvent(
  events: CalendarEvent[],
  event: CalendarEvent,
  date: string,
): EditedEvents {
  if (date === event.date) return { events };
  if (isListed(events, { ...event, date })) return { events, problem: 'duplicate' };
  const isCrowded = event.checked && isFull(events, { date });
  return {
    events: change(events, event, { date, checked: event.checked && !isCrowded }),
    problem: isCrowded ? 'auto_uncheck' : undefined,
  };
}

/**
 * The customer's events as the shop has saved them: with its ids, and otherwise as they are listed.
 */
export const mergeSavedEvents = (
  listed: CalendarEvent[],
  saved: CalendarEvent[],
): CalendarEvent[] =>
  saved.map((event) => {
    const match =
      listed.find(({ id }) => id === Number(event.id)) ??
      listed.find(({ id, title, date }) => id <= 0 && title === event.title && date === event.date);
    return { ...event, isCustom: true, isVisible: true, checked: true, ...match, id: event.id };
  });
