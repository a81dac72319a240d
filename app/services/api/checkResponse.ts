import { tr } from '../../localisation/tr';
import { http } from '../../platform/http';
import { currentUser } from '../login/currentUser';
import { refusedLogin } from '../login/refusedLogin';
import type { ApiAnswer } from './ApiAnswer';
import { belongsToEndpoint, isCustomersOwn, LOGIN_FORM_ENDPOINT_KEYS } from './belongsToEndpoint';
import { type RequestOptions, setRequestHeaders } from './requestOptions';
import { readShopClock } from './shopClock';

const LOGIN_GONE = {
  error: ['Customer is not logged in', 'Customer is not logged in!'],
  errorMessage: [
    'Customer is not logged in',
    'Customer is not logged in!',
    'Guest customer cannot retrieve memories',
  ],
  message: ["Error! Can't load order", 'Error! Customer is not logged in', 'Invalid JWT Token'],
};

export const saysLoginIsGone = ({ error, errorMessage = '' }: ApiAnswer) =>
  LOGIN_GONE.errorMessage.includes(errorMessage) ||
  (typeof error === 'string'
    ? LOGIN_GONE.error.includes(error)
    : LOGIN_GONE.message.includes(error?.message ?? ''));

/** A renewal would wait for itself. */
const ANSWERED_WITHOUT_LOGIN = [...LOGIN_FORM_ENDPOINT_KEYS, 'registerGuest'] as const;

type AuthFailureHandler = (url: string) => Promise<unknown>;
let handleAuthFailure: AuthFailureHandler = async () => {};

/** Sets what renews the login once the shop says that it is gone; the request is then sent again. */
export function onAuthFailure(handler: AuthFailureHandler) {
  handleAuthFailure = handler;
}

async function readJson(response: Response): Promise<ApiAnswer> {
  try {
    const answer: ApiAnswer = (await response.json()) ?? {};
    return response.status >= 400 ? { ...answer, httpStatus: response.status } : answer;
  } catch (failure) {
    // The connection broke in the middle of the answer: what was asked for may be done.
    if ((failure as Error | undefined)?.name !== 'SyntaxError') {
      throw new TypeError('Network request failed', { cause: failure });
    }
    // Screens show what a failed request says; crash reports tell the cause as well.
    const cause = new Error(`Can't parse JSON, response status: ${response.status}`);
    const message = tr('crosssell.error_alert.description');
    // No shop speaks like that: somebody on the way answered in its place.
    throw Object.assign(new Error(message, { cause }), { code: `HTTP_${response.status}` });
  }
}

/** The answer's JSON; where the login was gone, the one of the request sent again with a new login. */
export async function checkResponse(
  response: Response,
  checkAuth: boolean,
  url: string,
  options?: RequestOptions,
  /** Fails when the request must not be sent with the new login. */
  checkCustomer = () => {},
): Promise<ApiAnswer> {
  // Other answers may come from a cache, with the time at which they went there.
  if (options?.method === 'POST') readShopClock(response);
  const answer = await readJson(response);
  const isLoginGone = (given: ApiAnswer) =>
    (checkAuth && currentUser().customerId && saysLoginIsGone(given)) ||
    (given.httpStatus === 401 && !belongsToEndpoint(url, ANSWERED_WITHOUT_LOGIN));
  const isOwn = isCustomersOwn(url);
  if (!isLoginGone(answer)) {
    if (isOwn) refusedLogin.forget();
    return answer;
  }

  const refused = options?.headers.Authorization;
  if (options) await setRequestHeaders(options, url);
  // Another request may have renewed the login while this one was on its way.
  if (!refused || refused === options?.headers.Authorization) {
    await handleAuthFailure(url);
    if (options) await setRequestHeaders(options, url);
  }
  checkCustomer();
  const next = await readJson(await http.request(url, options));
  // Where it could not be renewed, the old one was refused again, which says nothing new.
  const isRenewed = refused !== options?.headers.Authorization;
  if (isOwn && isRenewed && isLoginGone(next)) {
    refusedLogin.note({ message: 'The shop refuses its own login' });
  }
  return next;
}
