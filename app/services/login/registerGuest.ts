import { sharedWhileRunning } from '../../helpers/sharedWhileRunning';
import { HOUR } from '../../helpers/timeUnits';
import { apiRequest } from '../api/apiRequest';
import { endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';
import { createSuccessCallback } from './createSuccessCallback';
import { currentCustomerId } from './currentUser';
import { hasLogin } from './hasLogin';
import type { LoginResult } from './LoginResult';
import { inLoginTurn } from './loginTurn';
import { forgetCustomer, runningLogout } from './logout';

/** Basket and designs wait for it. */
const LONGEST_WAIT = 15_000;

let newest: { customerId?: number; at: number } | undefined;

/** Whether the guest was registered here within the last hour. */
export const isNewGuest = (customerId: number) =>
  newest?.customerId === customerId && Date.now() - newest.at < HOUR;

/**
 * Registers the anonymous account with which the app shops until somebody logs in; does nothing for
 * whoever has a login. One whose tokens are gone makes room for the guest. Whoever calls while one registration runs shares it.
 */
export const registerGuest = sharedWhileRunning(() =>
  inLoginTurn(async (endTurn) => {
    await runningLogout();
    if (await hasLogin()) return undefined;
    const result = await apiRequest<LoginResult>(
      getFullUrl(endpoints.registerGuest),
      JSON.stringify({ keepLogin: true }),
      { method: 'POST', resultKey: 'data', checkAuth: false, timeout: LONGEST_WAIT },
    );
    // Whoever logged in meanwhile, in another tab, keeps that login.
    if (await hasLogin()) return undefined;
    // Only now: while no guest can be had, everything stays as it is.
    if (currentCustomerId()) await forgetCustomer();
    newest = { customerId: result.customer.customerId, at: Date.now() };
    await createSuccessCallback(() => {}, false, true)(result, endTurn);
    return result;
  }),
);

export const isRegisteringGuest = () => registerGuest.running() !== undefined;
