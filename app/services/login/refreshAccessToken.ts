import { delay } from '../../helpers/delay';
import { HOUR } from '../../helpers/timeUnits';
import { tr } from '../../localisation/tr';
import { getTabRouteName, NavigationService } from '../../navigation/NavigationService';
import { BMAlert } from '../../platform/alert';
import { http } from '../../platform/http';
import { dispatch } from '../../runtime';
import { clearGuestUser, loginGuestUser } from '../../state/guest';
import { loginUser } from '../../state/user';
import type { ApiAnswer } from '../api/ApiAnswer';
import { belongsToEndpoint, LOGIN_FORM_ENDPOINT_KEYS } from '../api/belongsToEndpoint';
import { saysLoginIsGone } from '../api/checkResponse';
import { clientInfo } from '../api/clientInfo';
import { endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';
import { isRefusal } from '../api/isRefusal';
import { reportApiError } from '../api/reportApiError';
import { checkStateAsync } from '../connectivity/networkDetector';
import { configureCookie } from '../upload/configureCookie';
import { currentCustomerId, currentUser, GUEST_ROLE } from './currentUser';
import type { LoginResult } from './LoginResult';
import { loginNews } from './loginNews';
import { inLoginTurn } from './loginTurn';
import { endLogin } from './logout';
import { lostDeletion } from './lostDeletion';
import { refusedLogin } from './refusedLogin';
import { isNewGuest, isRegisteringGuest, registerGuest } from './registerGuest';
import { registerGuestLater } from './registerGuestLater';
import { getToken, removeTokens, storeToken } from './tokens';

/** All that asks for the customer's own waits for it. */
const TIME_OUT = 15_000;

async function apiRequestRefreshToken(url: string): Promise<LoginResult> {
  const options = {
    method: 'POST',
    credentials: 'include',
    redirect: 'error',
    timeout: TIME_OUT,
    headers: {
      Accept: 'application/json',
      'Content-Type': 'application/json',
      Authorization: `Bearer ${(await getToken('refreshToken', currentUser().customerId)) ?? ''}`,
    },
    body: JSON.stringify({ keepLogin: true, clientInfo: await clientInfo() }),
  } as const;
  const startedAt = Date.now();
  return readLogin(await http.request(url, options), url, startedAt);
}

/** What refusals with status 200 speak of. A busy shop, which may answer with that status, too, does not. */
const ABOUT_LOGIN = /token|session|expired|log(ged)?[ _]?in/i;

async function readLogin(response: Response, url: string, startedAt: number) {
  const { status } = response;
  const answer: ApiAnswer = (await response.json().catch(() => null)) ?? {};
  const result = answer.data as LoginResult | undefined;
  if (status === 200 && result?.accessToken?.token && result.refreshToken?.token) return result;

  const { requestId } = answer;
  const error = typeof answer.error === 'string' ? { message: answer.error } : answer.error;
  if (error) reportApiError({ url, error, requestId, startedAt });
  const isAboutLogin = status < 300 && ABOUT_LOGIN.test(`${error?.code} ${error?.message}`);
  if (isRefusal(status) || saysLoginIsGone(answer) || isAboutLogin) {
    throw error ?? new Error(`The login was not renewed, response status: ${status}`);
  }
  // A shop in trouble, a gateway or a hotspot, whose answers say nothing about the login.
  throw new TypeError(`Network request failed, response status: ${status}`);
}

const GUEST_PAUSE = 50;

/** The renewal of a login, until its tokens are stored: whoever asks before then shares them. */
let renewal: { customerId: number; done: Promise<LoginResult | Error | undefined> } | undefined;

/** The registration of a guest in place of a lost login, shared by all whose login it was. */
let replacement: { lostId: number; done: Promise<unknown> } | undefined;
let replacedAt = 0;

/**
 * Renews the login after the shop has said that it is gone. What it resolves with tells nothing
 * about success: the request that asked for it is sent again in any case.
 */
export async function refreshAccessToken(
  requestUrl = '',
): Promise<LoginResult | Error | undefined> {
  const customerId = currentCustomerId();
  if (!customerId) {
    // A link may ask for something while the app's first start registers a guest. What follows on that
    // isn't waited for: it may itself wait for this request.
    while (isRegisteringGuest() && !currentCustomerId()) {
      await delay(GUEST_PAUSE);
    }
    if (currentCustomerId()) return undefined;
    return new Error('Trying to request refresh token request with empty customer id');
  }
  try {
    return await renewLogin(customerId);
  } catch (failure) {
    if (String((failure as Error)?.message).includes('Network request failed')) return undefined;
    if (!(await checkStateAsync())) throw failure;
    const isReplaced = await replaceLogin(customerId, failure);
    if (isReplaced && !belongsToEndpoint(requestUrl, STAYING)) {
      NavigationService.navigate('HomeTab');
    }
    return undefined;
  }
}

function renewLogin(customerId: number) {
  if (renewal?.customerId !== customerId) {
    const done = inLoginTurn(() => buyTokens(customerId)).finally(() => {
      renewal = undefined;
    });
    renewal = { customerId, done };
  }
  return renewal.done;
}

async function buyTokens(customerId: number) {
  // Somebody has logged in or out before it was this one's turn.
  if (currentCustomerId() !== customerId) return undefined;
  if (!(await getToken('refreshToken', customerId))) {
    return new Error('Trying to request refresh token request with empty refresh token');
  }
  const result = await apiRequestRefreshToken(getFullUrl(endpoints.refreshToken));

  // Somebody logged out while the request ran: its answer must not bring the old login back.
  if (currentCustomerId() !== customerId) return undefined;
  await storeToken('accessToken', result.accessToken.token);
  await storeToken('refreshToken', result.refreshToken.token);
  if (currentCustomerId() !== customerId) {
    await removeTokens();
    return undefined;
  }
  // The uploaders would go on with the token that has ended.
  configureCookie(result);
  loginNews.tell(result);

  if (result.customer.roleId === GUEST_ROLE) {
    dispatch(loginGuestUser({ ...result.customer }));
  } else {
    dispatch(loginUser({ ...result.customer }));
    dispatch(clearGuestUser());
  }
  return result;
}

/** Who asked for one of these stays in the tab where they did. */
const STAYING = [...LOGIN_FORM_ENDPOINT_KEYS, 'accountDelete'] as const;

/** Or basket and designs would seem to have vanished. */
const askToLogIn = (isOrdering: boolean) =>
  BMAlert(tr('error_user_guest.title'), tr('error_user_guest.description'), [
    { text: tr('common.cancel'), style: 'cancel' },
    {
      text: tr('login.log_in'),
      onPress: () =>
        NavigationService.navigate(
          'Login',
          isOrdering ? { redirect: { routeName: 'Basket' } } : undefined,
        ),
    },
  ]);

/** False when somebody else had logged in or out before it could start. */
async function replaceLogin(lostId: number, failure: unknown) {
  if (replacement?.lostId !== lostId) {
    if (currentCustomerId() !== lostId) return false;
    // The shop refuses its own logins, so another guest would not help. And during a registration, this would
    // wait for itself.
    if (isNewGuest(lostId) && (isRegisteringGuest() || Date.now() - replacedAt < HOUR)) {
      refusedLogin.note(failure, true);
      throw failure;
    }
    replacedAt = Date.now();
    const isCustomer = Boolean(currentUser().customerId);
    const isOrdering = getTabRouteName() === 'BasketTab';
    const isAccountGone = lostDeletion.customerId === lostId;
    // In turn: another tab may just be logging somebody in, whose login this is not.
    const done = inLoginTurn(async () => {
      if (currentCustomerId() === lostId) await endLogin(isAccountGone);
    })
      .catch(() => {})
      .then(registerGuest)
      .catch((refusal) => {
        registerGuestLater();
        throw refusal;
      })
      .then(() => {
        if (isCustomer && !isAccountGone && !currentUser().customerId) askToLogIn(isOrdering);
      })
      .finally(() => {
        replacement = undefined;
      });
    replacement = { lostId, done };
  }
  await replacement.done;
  return true;
}
