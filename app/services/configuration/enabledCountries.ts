import { delay } from '../../helpers/delay';
import { SECOND } from '../../helpers/timeUnits';
import { setEnabledCountries } from '../../localisation/locale';
import { keyStore } from '../../platform/keyStore';
import { realtimeDatabase } from '../../platform/realtimeDatabase';

const LAST_KNOWN = 'enabledCountries';
const TIME_OUT = 2.5 * SECOND;

/** Asked for at once, while the stored state comes back. */
const answer = realtimeDatabase
  .read('/config/enabled_countries')
  .then((list) => (typeof list === 'string' ? list : ''));
answer.catch(() => {});

/** The list to start with: the last one known, so that only a first start waits for the shop. */
export async function readEnabledCountries() {
  const known = await keyStore.get(LAST_KNOWN).catch(() => null);
  return known ?? (await Promise.race([answer.catch(() => ''), delay(TIME_OUT)])) ?? '';
}

/** Puts the shop's list in place of the last known one, however late it comes. */
export async function renewEnabledCountries() {
  try {
    const list = await answer;
    setEnabledCountries(list);
    await keyStore.set(LAST_KNOWN, list);
  } catch {}
}
