import { sharedWhileRunning } from '../../helpers/sharedWhileRunning';
import { apiRequest } from '../api/apiRequest';
import { endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';
import { createSuccessCallback } from './createSuccessCallback';
import { currentCustomerId } from './currentUser';
import { hasLogin } from './hasLogin';
import type { LoginResult } from './LoginResult';
import { forgetCustomer, runningLogout } from './logout';

/** Basket and designs wait for it. */
const LONGEST_WAIT = 15_000;

/**
 * Registers the anonymous account with which the app shops until somebody logs in; does nothing for
 * whoever has a login. One whose tokens are gone makes room for the guest. Whoever calls while one registration runs shares it.
 */
export const registerGuest = sharedWhileRunning(run);

export const isRegisteringGuest = () => registerGuest.running() !== undefined;

async function run() {
  await runningLogout(); // or it would end the session that starts here
  if (await hasLogin()) return undefined;
  const result = await apiRequest<LoginResult>(
    getFullUrl(endpoints.registerGuest),
    JSON.stringify({ keepLogin: true }),
    { method: 'POST', resultKey: 'data', checkAuth: false, timeout: LONGEST_WAIT },
  );
  // Whoever logged in meanwhile keeps that login.
  if (await hasLogin()) return undefined;
  // Only now: while no guest can be had, everything stays as it is.
  if (currentCustomerId()) await forgetCustomer();
  await createSuccessCallback(() => {}, false, true)(result);
  return result;
}
