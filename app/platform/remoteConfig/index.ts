import { settings } from '../../settings';
import { http } from '../http';
import { keyStore } from '../keyStore';

const STORED = 'remoteConfig';
const TIMEOUT = 10_000;

let defaults: Record<string, string> = {};
let activated: Record<string, string> = {};

async function fetchValues(): Promise<Record<string, string>> {
  const response = await http.request(settings.remoteConfigUrl, {
    credentials: 'same-origin',
    timeout: TIMEOUT,
  });
  if (!response.ok) throw new Error(`Remote configuration answered ${response.status}`);
  const { values } = await response.json();
  if (!values) throw new Error('Remote configuration answered without values');
  return values;
}

export const remoteConfig = {
  setDefaults(values: Record<string, string>) {
    defaults = values;
  },
  /** False when nothing could be fetched: the values in use stay. */
  async fetchAndActivate() {
    if (!settings.remoteConfigUrl) return false;
    try {
      // What an earlier run fetched holds until this one has an answer.
      activated = JSON.parse((await keyStore.get(STORED)) ?? '{}');
      activated = { ...(await fetchValues()) };
      await keyStore.set(STORED, JSON.stringify(activated));
      return true;
    } catch {
      return false;
    }
  },
  /** The activated value, else the default, else the empty text. */
  getValue: (key: string) => activated[key] ?? defaults[key] ?? '',
};
