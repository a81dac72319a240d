import { dispatch } from '../../runtime';
import { clearGuestUser, loginGuestUser } from '../../state/guest';
import { loginUser } from '../../state/user';
import { identifyMarketingCustomer, trackEvent } from '../marketing/marketing';
import { configureCookie } from '../upload/configureCookie';
import { afterLogin } from './hooks';
import type { LoginResult } from './LoginResult';
import { runningLogout } from './logout';
import { storeToken } from './tokens';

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
    const { accessToken, refreshToken, customer } = result;
    await storeToken('accessToken', accessToken.token);
    await storeToken('refreshToken', refreshToken.token);
    configureCookie(refreshToken.token);

    identifyMarketingCustomer(customer);
    trackEvent('login', {}, false);
    if (isSignUp) trackEvent('sign-up', {}, false);

    if (asGuest) {
      dispatch(loginGuestUser({ ...customer }));
    } else {
      dispatch(loginUser({ ...customer }));
      dispatch(clearGuestUser());
    }

    for (const hook of afterLogin) await hook({ result, withDesignLists });
    resolve(result);
  };
