import { delay } from '../../helpers/delay';
import { SECOND } from '../../helpers/timeUnits';
import { setEnabledCountries } from '../../localisation/locale';
import { keyStore } from '../../platform/keyStore';
import { realtimeDatabase } from '../../platform/realtimeDatabase';
import { EVERYWHERE, untilThere } from '../api/untilThere';

const LAST_KNOWN = 'enabledCountries';
const TIME_OUT = 2.5 * SECOND;

async function ask() {
  const list = await realtimeDatabase.read('/config/enabled_countries');
  return typeof list === 'string' ? list : '';
}

let firstAnswer: Promise<string> | undefined;

/** The entry does it at once, while the stored state comes back: a first start waits for the answer. */
export function askEnabledCountries() {
  firstAnswer ??= ask();
  firstAnswer.catch(() => {});
  return firstAnswer;
}

/** The list to start with: the last one known, so that only a first start waits for the shop. */
export async function readEnabledCountries() {
  const known = await keyStore.get(LAST_KNOWN).catch(() => null);
  return (
    known ?? (await Promise.race([askEnabledCountries().catch(() => ''), delay(TIME_OUT)])) ?? ''
  );
}

/** Puts the shop's list in place of the last known one, however late it comes. */
export function renewEnabledCountries() {
  let answer: Promise<string> | undefined = askEnabledCountries();
  return untilThere(async () => {
    const asked = answer ?? ask();
    answer = undefined;
    const list = await asked;
    setEnabledCountries(list);
    await keyStore.set(LAST_KNOWN, list).catch(() => {});
    return true;
  }, EVERYWHERE);
}
