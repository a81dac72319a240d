import { delay } from '../../helpers/delay';
import { SECOND } from '../../helpers/timeUnits';
import { EVERYWHERE, untilThere } from '../api/untilThere';
import { hasLogin } from './hasLogin';
import { registerGuest } from './registerGuest';

const PAUSE = 10 * SECOND;

async function ensureGuest() {
  if (!(await hasLogin())) await registerGuest();
  return true;
}

/** The shop refuses whoever has no account, so this goes on until there is one. */
export async function registerGuestLater() {
  await delay(PAUSE);
  await untilThere(ensureGuest, EVERYWHERE);
}
