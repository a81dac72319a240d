import { sharedWhileRunning } from '../../helpers/sharedWhileRunning';
import { apiRequest } from '../api/apiRequest';
import { endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';
import { createSuccessCallback } from './createSuccessCallback';
import { currentUser } from './currentUser';
import type { LoginResult } from './LoginResult';
import { runningLogout } from './logout';

/**
 * Registers the anonymous account with which the app shops until somebody logs in; does nothing for
 * a logged-in customer. Whoever calls while one registration runs shares it.
 */
export const registerGuest = sharedWhileRunning(run);

export const isRegisteringGuest = () => registerGuest.running() !== undefined;

async function run() {
  await runningLogout(); // or it would end the session that starts here
  if (currentUser().customerId) return undefined;
  const result = await apiRequest<LoginResult>(
    getFullUrl(endpoints.registerGuest),
    JSON.stringify({ keepLogin: true }),
    { method: 'POST', resultKey: 'data', checkAuth: false },
  );
  // Whoever logged in meanwhile keeps that login.
  if (currentUser().customerId) return undefined;
  await createSuccessCallback(() => {}, false, true)(result);
  return result;
}
