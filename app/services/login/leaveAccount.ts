import { delay } from '../../helpers/delay';
import { SECOND } from '../../helpers/timeUnits';
import { apiRequest } from '../api/apiRequest';
import { endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';
import { currentUser } from './currentUser';
import { logout } from './logout';
import { lostDeletion } from './lostDeletion';
import { registerGuest } from './registerGuest';
import { registerGuestLater } from './registerGuestLater';

/** The customer logs out, and the app goes on as a new guest's. */
export async function leaveAccount(isAccountGone = false) {
  await logout(true, isAccountGone).catch(() => {});
  await registerGuest().catch(() => {
    registerGuestLater();
  });
}

export const accountDeleteRequest = () =>
  apiRequest(
    getFullUrl(endpoints.accountDelete),
    {},
    { resultKey: 'data', checkStatus: true, maxAttempts: 1 },
  );

/** Deletes the customer's account with all that is in it, here as well. Fails when it is still there. */
export async function deleteAccount() {
  const { customerId } = currentUser();
  const hasLeft = () => currentUser().customerId !== customerId;
  try {
    await accountDeleteRequest().catch(async (failure) => {
      if (hasLeft()) throw failure;
      lostDeletion.customerId = customerId;
      await delay(SECOND);
      await accountDeleteRequest();
    });
  } catch (failure) {
    // The shop no longer takes their login, and that has ended it.
    if (hasLeft()) return;
    throw failure;
  } finally {
    lostDeletion.customerId = undefined;
  }
  await leaveAccount(true);
}
