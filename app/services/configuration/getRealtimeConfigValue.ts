import { delay } from '../../helpers/delay';
import { SECOND } from '../../helpers/timeUnits';
import { realtimeDatabase } from '../../platform/realtimeDatabase';

const TIME_OUT = 2.5 * SECOND;

/**
 * One value of the shop's live switches. Never fails: when there is none, or none in time, the
 * answer is the default. "int" reads a number from the text.
 */
export const getRealtimeConfigValue = <T>(key: string, defaultValue: T, type?: 'int') =>
  readRealtimeValue(`/config/${key}`, defaultValue, type);

export async function readRealtimeValue<T>(path: string, defaultValue: T, type?: 'int') {
  const read = realtimeDatabase.read(path).catch(() => null);
  const value = await Promise.race([read, delay(TIME_OUT)]);
  const result = value ?? defaultValue;
  return (type === 'int' ? Number.parseInt(String(result), 10) : result) as T;
}
