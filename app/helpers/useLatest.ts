import { type RefObject, useInsertionEffect, useRef } from 'react';

/**
 * The newest value behind an object that stays the same. What takes its host's callbacks from one isn't
 * drawn anew with each new callback.
 */
export function useLatest<T>(value: T): RefObject<T> {
  const latest = useRef(value);
  useInsertionEffect(() => {
    latest.current = value;
  });
  return latest;
}
