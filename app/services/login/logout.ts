import { sharedWhileRunning } from '../../helpers/sharedWhileRunning';
import { crashReports } from '../../platform/crashReports';
import { googleSignIn } from '../../platform/googleSignIn';
import { social } from '../../platform/social';
import { dispatch } from '../../runtime';
import { clearGuestUser } from '../../state/guest';
import { logoutUser } from '../../state/user';
import { apiRequest } from '../api/apiRequest';
import { endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';
import { resetOnLogout } from './hooks';
import { loginNews } from './loginNews';
import { removeToken } from './tokens';

/**
 * Forgets the customer here and tells the shop. Whoever calls while it runs shares its outcome. With
 * `withSocial`, the logins of Facebook and Google go too: the next customer must not see the photos
 * there.
 */
export const logout = sharedWhileRunning(run);

/** Settles, without a failure, when no logout is running any more. */
export const runningLogout = () => logout.running()?.catch(() => {});

async function removeTokens() {
  await removeToken('accessToken');
  await removeToken('refreshToken');
}

/** Empties the state of all that belongs to the customer or guest. */
export function forgetCustomer() {
  dispatch(logoutUser());
  dispatch(clearGuestUser());
  for (const reset of resetOnLogout) dispatch(reset());
}

async function run(withSocial = false) {
  if (withSocial) {
    social.logOut().catch(crashReports.captureError);
    googleSignIn.signOut().catch(crashReports.captureError);
  }
  forgetCustomer();
  // Before the shop is asked: an app that is closed meanwhile must not start with the old login.
  await removeTokens();
  loginNews.tell('logout');
  try {
    return await apiRequest(
      getFullUrl(endpoints.logout),
      {},
      { method: 'POST', resultKey: 'data', checkAuth: false, maxAttempts: 1 },
    );
  } finally {
    await removeTokens(); // those of a renewal that was under way
  }
}
