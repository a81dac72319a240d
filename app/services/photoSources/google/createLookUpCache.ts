import { MINUTE } from '../../../helpers/timeUnits';

/** The library's picture addresses are good for an hour. */
const LIFETIME = 59 * MINUTE;
const MOST = 1000;

/** Keeps what was looked up until the app ends or its addresses do. */
export function createLookUpCache<T extends { createdAt: number }>() {
  const entries = new Map<string, T>();
  return async (key: string, lookUp: () => Promise<T | undefined>) => {
    const kept = entries.get(key);
    if (kept && Date.now() - kept.createdAt < LIFETIME) return kept;
    const [oldest] = entries.keys();
    if (entries.size > MOST && oldest !== undefined) entries.delete(oldest);
    const found = await lookUp();
    if (found) entries.set(key, found);
    return found;
  };
}
