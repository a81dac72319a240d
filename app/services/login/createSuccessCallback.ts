import { dispatch } from '../../runtime';
import { clearGuestUser, loginGuestUser } from '../../state/guest';
import { flushState } from '../../state/persistence/persistState';
import { loginUser } from '../../state/user';
import { identifyMarketingCustomer, trackEvent } from '../marketing/marketing';
import { configureCookie } from '../upload/configureCookie';
import { afterLogin, type Login } from './hooks';
import type { LoginResult } from './LoginResult';
import { loginNews } from './loginNews';
import { inLoginTurn } from './loginTurn';
import { runningLogout } from './logout';
import { logoutNote } from './logoutNote';
import { refusedLogin } from './refusedLogin';
import { storeToken } from './tokens';

/** Lets the state know who shops here from now on. */
export async function becomeCustomer({ customer }: LoginResult, asGuest: boolean) {
  if (asGuest) {
    dispatch(loginGuestUser({ ...customer }));
  } else {
    dispatch(loginUser({ ...customer }));
    dispatch(clearGuestUser());
  }
  // Tokens without their customer would count for nothing at the next start.
  await flushState().catch(() => {});
}

export async function runLoginHooks(login: Login) {
  for (const hook of afterLogin) await hook(login);
}

/**
 * What every login, registration and guest registration does with the shop's answer. `resolve` is
 * called once the customer's basket is there and, `withDesignLists`, their designs too. Whoever has the
 * turn of `inLoginTurn` hands over its end: the next one may come once all is asked in the customer's name.
 */
export const createSuccessCallback = (
  resolve: (result: LoginResult) => void,
  withDesignLists: boolean,
  asGuest = false,
  isSignUp = false,
) => {
  async function enter(result: LoginResult, endTurn: () => void) {
    await runningLogout(); // it ends by removing the tokens
    // At once: a photo that arrives as the guest's from now on is missing in the customer's gallery.
    configureCookie(result);
    await storeToken('accessToken', result.accessToken.token);
    await storeToken('refreshToken', result.refreshToken.token);
    loginNews.tell(result);

    identifyMarketingCustomer(result.customer);
    trackEvent('login', {}, false);
    if (isSignUp) trackEvent('sign-up', {}, false);

    await becomeCustomer(result, asGuest);
    refusedLogin.forget();
    await logoutNote.remove();
    endTurn();
    await runLoginHooks({ result, withDesignLists });
    resolve(result);
  }
  return (result: LoginResult, endTurn?: () => void) =>
    endTurn ? enter(result, endTurn) : inLoginTurn((end) => enter(result, end));
};
