/*
 * Keeps a capped log of notifications and searches it by their data. Sending puts the payload at
 * the front and cuts the tail, clearing returns the empty default, and the search reads the same
 * list without changing it.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { sameRecord } from './sameRecord';

/** Log of received push notifications, newest first. */
const KEPT = 50;

export interface LoggedNotification {
  /** The notification's own data. */
  userInfo: Record<string, unknown>;
  date?: string | number;
  [field: string]: unknown;
}

export const notificationsSend = createAction<LoggedNotification>('notifications/SEND');
export const notificationsClear = createAction('notifications/CLEAR');

export const defaultState: LoggedNotification[] = [];

export const notificationsReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(notificationsSend, (state, { payload }) => {
      state.unshift(payload);
      // Index 50 is the 51st entry: everything from there on goes, so the oldest falls out.
      state.splice(KEPT);
    })
    .addCase(notificationsClear, () => defaultState),
);

/** The notifications whose data holds every field of `userInfo`, newest first. */
export function getRecentByUserInfo(
  state: { notifications?: LoggedNotification[] },
  userInfo: Record<string, unknown>,
) {
  const wanted = Object.entries(userInfo);
  // `filter` makes a new array, so the in-place sort leaves the state alone.
  return (state.notifications ?? [])
    .filter((entry) => wanted.every(([name, value]) => sameRecord(entry.userInfo?.[name], value)))
    .sort((a, b) => (a.date && b.date ? +new Date(b.date) - +new Date(a.date) : 0));
}
