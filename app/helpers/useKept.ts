import { useInsertionEffect, useRef } from 'react';

/** The value, or the one from before where that is not to be replaced by it. */
export function useKept<T>(value: T, isReplaced: (kept: T) => boolean): T {
  const kept = useRef(value);
  const shown = isReplaced(kept.current) ? value : kept.current;
  useInsertionEffect(() => {
    kept.current = shown;
  });
  return shown;
}
