import { delay } from '../../helpers/delay';
import { SECOND } from '../../helpers/timeUnits';
import { hasLogin } from './hasLogin';
import { registerGuest } from './registerGuest';

const PAUSE = 10 * SECOND;

/** The shop refuses whoever has no account, so this goes on until there is one. */
export async function registerGuestLater() {
  for (;;) {
    await delay(PAUSE);
    if (await hasLogin()) return;
    try {
      await registerGuest();
      return;
    } catch {}
  }
}
