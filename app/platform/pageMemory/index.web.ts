import type { PageMemory } from './types';

export type * from './types';

const KEY = 'pageMemory';

/** By the customer, or by a phone that had no room for the tab while it was out of sight. */
function isLoadedAgain() {
  const [loading] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  return (
    loading?.type === 'reload' || ('wasDiscarded' in document && document.wasDiscarded === true)
  );
}

export const pageMemory = {
  keep(text) {
    try {
      sessionStorage.setItem(KEY, text);
    } catch {
      // The customer allows no storage.
    }
  },
  recall() {
    try {
      return isLoadedAgain() ? sessionStorage.getItem(KEY) : null;
    } catch {
      return null;
    }
  },
} satisfies PageMemory;
