/** Something to be printed under a day of a calendar. Further fields are the shop's own. */
export interface CalendarEvent {
  /** Negative until the shop has given it one. */
  id: number;
  title: string;
  /** "YYYY-MM-DD" */
  date: string;
  /** To be printed. */
  checked: boolean;
  /** Listed, and printed if checked. */
  isVisible: boolean;
  /** The customer's own. */
  isCustom: boolean;
  /** Its title is being typed. */
  isFocused?: boolean;
}

export const MAX_EVENT_NAME_LENGTH = 27;
export const MAX_EVENTS_PER_DAY_COUNT = 3;
/** Part of the name of every frame that shows events. */
export const EVENT_ELEMENT_PREFIX = 'cal_holiday';
