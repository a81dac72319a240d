import { dispatch } from '../../runtime';
import { clearGuestUser, loginGuestUser } from '../../state/guest';
import { flushState } from '../../state/persistence/persistState';
import { loginUser } from '../../state/user';
import { identifyMarketingCustomer, trackEvent } from '../marketing/marketing';
import { configureCookie } from '../upload/configureCookie';
import { afterLogin } from './hooks';
import type { LoginResult } from './LoginResult';
import { loginNews } from './loginNews';
import { runningLogout } from './logout';
import { storeToken } from './tokens';

/** Lets the state know who shops here from now on, and all that follows from it. */
export async function becomeCustomer(
  result: LoginResult,
  asGuest: boolean,
  withDesignLists = false,
  isOtherTab = false,
) {
  if (asGuest) {
    dispatch(loginGuestUser({ ...result.customer }));
  } else {
    dispatch(loginUser({ ...result.customer }));
    dispatch(clearGuestUser());
  }
  // Tokens without their customer would count for nothing at the next start.
  await flushState().catch(() => {});
  for (const hook of afterLogin) await hook({ result, withDesignLists, isOtherTab });
}

/**
 * What every login, registration and guest registration does with the shop's answer. `resolve` is
 * called once the customer's basket is there and, `withDesignLists`, their designs too.
 */
export const createSuccessCallback =
  (
    resolve: (result: LoginResult) => void,
    withDesignLists: boolean,
    asGuest = false,
    isSignUp = false,
  ) =>
  async (result: LoginResult) => {
    await runningLogout(); // it ends by removing the tokens
    // At once: a photo that arrives as the guest's from now on is missing in the customer's gallery.
    configureCookie(result);
    await storeToken('accessToken', result.accessToken.token);
    await storeToken('refreshToken', result.refreshToken.token);
    loginNews.tell(result);

    identifyMarketingCustomer(result.customer);
    trackEvent('login', {}, false);
    if (isSignUp) trackEvent('sign-up', {}, false);

    await becomeCustomer(result, asGuest, withDesignLists);
    resolve(result);
  };
