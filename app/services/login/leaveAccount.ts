import { awayDrafts } from '../../state/persistence/awayDrafts';
import { apiRequest } from '../api/apiRequest';
import { endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';
import { currentUser } from './currentUser';
import { logout } from './logout';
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
  apiRequest(getFullUrl(endpoints.accountDelete), {}, { resultKey: 'data', checkStatus: true });

/** Deletes the customer's account with all that is in it, here as well. Fails when it is still there. */
export async function deleteAccount() {
  const { customerId } = currentUser();
  try {
    await accountDeleteRequest();
  } catch (failure) {
    if (!customerId || currentUser().customerId === customerId) throw failure;
    // Only the answer was lost: the second question found no account, and that has ended the login.
    return awayDrafts.remove(customerId);
  }
  await leaveAccount(true);
}
