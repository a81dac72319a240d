import { getState } from '../../runtime';

/** The `roleId` of an account that the app registered for itself. */
export const GUEST_ROLE = 1;

/** The logged-in customer, for code outside screens; an empty record for guests. */
export const currentUser = () => getState().user.user;

export const currentGuestId = () => getState().guest.user.customerId;

/** Whose account the app uses: the customer's, else the guest's. */
export const currentCustomerId = ({ user, guest } = getState()) =>
  user.user.customerId ?? guest.user.customerId;
