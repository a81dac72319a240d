import { SECOND } from '../../cache/timeUnits';
import { delay } from '../../helpers/delay';
import { currentCustomerId } from './currentUser';
import { registerGuest } from './registerGuest';

const PAUSE = 10 * SECOND;

/** The shop refuses whoever has no account, so this goes on until there is one. */
export async function registerGuestLater() {
  for (;;) {
    await delay(PAUSE);
    if (currentCustomerId()) return;
    try {
      await registerGuest();
      return;
    } catch {}
  }
}
