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

export async function readRealtimeValue<T>(path: string, defaultValue: T, type?: 'int') {
  const read = realtimeDatabase.read(path).then((value) => ({ value }));
  const answer = await Promise.race([read.catch(() => undefined), delay(TIME_OUT)]);
  if (!answer) lateSwitches.await(path);
  const result = answer?.value ?? defaultValue;
  return (type === 'int' ? Number.parseInt(String(result), 10) : result) as T;
}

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
  async await(path: string) {
    if (awaited.has(path)) return;
    awaited.add(path);
    await untilThere(() => realtimeDatabase.read(path).then(() => true), EVERYWHERE);
    awaited.delete(path);
    // Texts come by the dozen.
    if (awaited.size > 0) return;
    arrived++;
    for (const listener of listeners) listener();
  },
};
