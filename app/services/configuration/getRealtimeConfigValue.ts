import { delay } from '../../helpers/delay';
import { SECOND } from '../../helpers/timeUnits';
import { realtimeDatabase } from '../../platform/realtimeDatabase';
import { EVERYWHERE, untilThere } from '../api/untilThere';

const TIME_OUT = 2.5 * SECOND;

/**
 * One value of the shop's live switches. Never fails: when there is none, or none in time, the
 * answer is the default. "int" reads a number from the text.
 */
export const getRealtimeConfigValue = <T>(key: string, defaultValue: T, type?: 'int') =>
  readRealtimeValue(`/config/${key}`, defaultValue, type);

const read = (path: string) => realtimeDatabase.read(path).then((value) => ({ value }));

export async function readRealtimeValue<T>(path: string, defaultValue: T, type?: 'int') {
  const reading = read(path);
  const inTime = await Promise.race([reading.catch(() => undefined), delay(TIME_OUT)]);
  const answer = inTime ?? lateAnswers.get(path);
  if (!answer) lateSwitches.await(path, reading);
  const result = answer?.value ?? defaultValue;
  return (type === 'int' ? Number.parseInt(String(result), 10) : result) as T;
}

/** Values that arrived too late. The next request that takes too long returns them instead of the default. */
const lateAnswers = new Map<string, { value: unknown }>();
const awaited = new Set<string>();
const listeners = new Set<() => void>();
let arrived = 0;

/** Switches whose defaults had to do. `useLiveAnswer` hears when the shop can tell them. */
export const lateSwitches = {
  count: () => arrived,
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  async await(path: string, reading: ReturnType<typeof read>) {
    if (awaited.has(path)) return;
    awaited.add(path);
    await untilThere(async (isAgain) => {
      lateAnswers.set(path, await (isAgain ? read(path) : reading));
      return true;
    }, EVERYWHERE);
    awaited.delete(path);
    // Texts come by the dozen.
    if (awaited.size > 0) return;
    arrived++;
    for (const listener of listeners) listener();
  },
};
