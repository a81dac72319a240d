import type { PicturePriority } from './types';

const ORDER: PicturePriority[] = ['high', 'medium', 'low'];
const MOST_AT_A_TIME = 4;

/** Loads a few at a time: the higher priorities first, and within one in the order of asking. */
export function preloadQueue(load: (uri: string) => Promise<unknown>) {
  const waiting: Record<PicturePriority, string[]> = { high: [], medium: [], low: [] };
  let running = 0;

  function next() {
    while (running < MOST_AT_A_TIME) {
      const uri = ORDER.map((priority) => waiting[priority])
        .find((list) => list.length)
        ?.shift();
      if (uri === undefined) return;
      running++;
      load(uri)
        .catch(() => {})
        .finally(() => {
          running--;
          next();
        });
    }
  }

  return (uri: string, priority: PicturePriority = 'medium') => {
    waiting[priority].push(uri);
    // After everything asked for together is in the lists.
    queueMicrotask(next);
  };
}
