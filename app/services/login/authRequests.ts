import { SECOND } from '../../helpers/timeUnits';
import { getAvailableCountry } from '../../localisation/locale';
import { device } from '../../platform/device';
import { apiRequest } from '../api/apiRequest';
import type { LOGIN_FORM_ENDPOINT_KEYS } from '../api/belongsToEndpoint';
import { endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';
import { isShopAway } from '../api/isShopAway';
import { createSuccessCallback } from './createSuccessCallback';
import { currentUser } from './currentUser';
import type { LoginResult } from './LoginResult';
import { inLoginTurn } from './loginTurn';
import { forgetCustomer, runningLogout } from './logout';
import { lostLogin } from './lostLogin';

export interface AuthAnswer extends LoginResult {
  /** The shop wants a new password, and gives the code for it. */
  passwordResetInfo?: { code: number | string };
}

type Endpoint = (typeof LOGIN_FORM_ENDPOINT_KEYS)[number];

/** All logins, also in other tabs, wait for the one in progress. */
const LONGEST_WAIT = 15 * SECOND;

const ask = <T>(endpoint: Endpoint, body: object, maxAttempts = 1) =>
  apiRequest<T>(getFullUrl(endpoints[endpoint]), JSON.stringify(body), {
    method: 'POST',
    resultKey: 'data',
    checkAuth: false,
    checkStatus: true,
    timeout: LONGEST_WAIT,
    maxAttempts,
  });

/** Asks once: the customer waits for a refusal, and a code or a try must not be used up twice. */
const becomeKnown = (
  endpoint: Endpoint,
  body: object,
  { withDesignLists = false, isSignUp = false } = {},
) =>
  inLoginTurn(async (endTurn) => {
    await runningLogout();
    const answer = await ask<AuthAnswer>(endpoint, body).catch(async (failure) => {
      if (isShopAway(failure)) await lostLogin.note();
      throw failure;
    });
    if (!answer.customer.customerId) throw new TypeError('The login has no customer');
    const { customerId } = currentUser();
    // Logged in by another tab meanwhile: the next customer must not inherit anything.
    if (customerId && customerId !== answer.customer.customerId) await forgetCustomer();
    await createSuccessCallback(() => {}, withDesignLists, false, isSignUp)(answer, endTurn);
    return answer;
  });

/** Resolves once the customer's basket and designs are there, as all of these do with the basket. */
export const login = (email: string, password: string) =>
  becomeKnown('login', { email, password, keepLogin: true }, { withDesignLists: true });

/** `token` is what the network gave for the customer. Names go along only in full. */
export const externalLogin = (
  token: string,
  type: 'facebook' | 'google' | 'apple',
  firstName?: string | null,
  lastName?: string | null,
) =>
  becomeKnown(
    'externalLogin',
    { token, type, keepLogin: true, ...(firstName && lastName && { firstName, lastName }) },
    { withDesignLists: true },
  );

export interface Registration {
  firstName: string;
  lastName: string;
  email: string;
  password: string;
  /** Brazil's tax number. */
  cpf: string;
  optInEmail: boolean;
  /** The bot check's. */
  token?: string;
}

export async function register(registration: Registration) {
  const { model, systemName, systemVersion } = device;
  return becomeKnown(
    'register',
    {
      ...registration,
      optInSms: false,
      mobileDevice: 'mobile',
      operatingSystemInfo: `${model} (${systemName} ${systemVersion})`,
      countryId: getAvailableCountry(),
      keepLogin: true,
    },
    { isSignUp: true },
  );
}

export const forgotPassword = (email: string) => ask('recoveryRequest', { email }, 3);

export const changePassword = (email: string, code: number, newPassword: string) =>
  becomeKnown('recoveryChangePassword', { email, code, newPassword });
