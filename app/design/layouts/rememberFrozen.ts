import { freeze } from '@reduxjs/toolkit';

const MOST_KEPT = 500;

/**
 * Makes a thing once for each key and hands out the same one from then on, frozen. Pages of a book
 * share their layouts that way, and nobody can change the page of another.
 */
export function rememberFrozen<T extends object>() {
  const kept = new Map<string, T>();
  return (key: string, make: () => T): T => {
    const known = kept.get(key);
    if (known) return known;
    // Prints made to measure and photos cut by hand bring new sizes without end.
    if (kept.size >= MOST_KEPT) kept.clear();
    const made = freeze(make(), true);
    kept.set(key, made);
    return made;
  };
}
