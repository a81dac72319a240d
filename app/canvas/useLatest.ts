import { type RefObject, useInsertionEffect, useRef } from 'react';

/**
 * The newest value behind an object that stays the same. Frames take their host's callbacks from one:
 * a new callback then redraws no frame.
 */
export function useLatest<T>(value: T): RefObject<T> {
  const latest = useRef(value);
  useInsertionEffect(() => {
    latest.current = value;
  });
  return latest;
}
