const PREFIX = 'unwritten:';
const TEXT = 't';
const REMOVED = 'r';

/**
 * Copies in localStorage, written at once, of changes that IndexedDB may never get: when a page is left,
 * Chromium drops each write that still waits for another one.
 */
export const unwritten = {
  keep(key: string, value: string | null) {
    try {
      localStorage.setItem(PREFIX + key, value === null ? REMOVED : TEXT + value);
    } catch {
      // No room. An older copy must not come back in its place.
      localStorage.removeItem(PREFIX + key);
    }
  },
  forget(key: string) {
    localStorage.removeItem(PREFIX + key);
  },
  list(): [key: string, value: string | null][] {
    return Object.keys(localStorage)
      .filter((name) => name.startsWith(PREFIX))
      .map((name) => {
        const copy = localStorage.getItem(name) ?? REMOVED;
        return [name.slice(PREFIX.length), copy.startsWith(TEXT) ? copy.slice(1) : null];
      });
  },
};
