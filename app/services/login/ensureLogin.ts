import type { AppStore } from '../../state/createStore';
import { currentCustomerId } from './currentUser';
import { registerGuest } from './registerGuest';
import { registerGuestLater } from './registerGuestLater';
import { readToken, removeTokens } from './tokens';

type Store = Pick<AppStore, 'getState'>;

/**
 * Removes tokens that were stored without their customer: the app's data may be gone and its secrets
 * not. With them, the shop would show a stranger's basket.
 */
export async function removeOrphanedTokens({ getState }: Store) {
  if (!currentCustomerId(getState())) await removeTokens();
}

/** Makes sure that the app has an account, the stored one or a new guest's. */
export async function ensureLogin({ getState }: Store) {
  if (await readToken('accessToken', currentCustomerId(getState()))) return;
  await registerGuest().catch(() => {
    registerGuestLater();
  });
}
