import { createAction, type Reducer, type UnknownAction } from '@reduxjs/toolkit';

/** Slices by their state key, as an earlier run left them. */
export type StoredState = Record<string, unknown>;

/** Brings back the stored slices, once, at the start. */
export const restoreState = createAction<StoredState>('persist/RESTORE');

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Fields that a later version added keep their defaults. */
function overlay(current: unknown, stored: unknown) {
  if (isRecord(current)) return isRecord(stored) ? { ...current, ...stored } : current;
  return Array.isArray(current) && !Array.isArray(stored) ? current : stored;
}

/** A slice that changes on `restoreState` itself keeps what its own reducer made of it. */
export const withRestore =
  <S extends object, A extends UnknownAction, P>(reducer: Reducer<S, A, P>): Reducer<S, A, P> =>
  (state, action) => {
    const next = reducer(state, action);
    if (!restoreState.match(action) || !state) return next;
    const before = state as StoredState;
    const restored = Object.entries(next).map(([key, slice]) =>
      key in action.payload && slice === before[key]
        ? [key, overlay(slice, action.payload[key])]
        : [key, slice],
    );
    return Object.fromEntries(restored);
  };
