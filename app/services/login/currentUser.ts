import { getState } from '../../runtime';

/** The `roleId` of an account that the app registered for itself. */
export const GUEST_ROLE = 1;

/** The logged-in customer, for code outside screens; an empty record for guests. */
export const currentUser = () => getState().user.user;

export const currentGuestId = () => getState().guest.user.customerId;

/**
 * For work that goes on later: the check fails once the customer who began it has left, so that it
 * does not end in the next one's account. What a guest began goes on as the customer's who logs in.
 */
export function untilCustomerLeaves() {
  const { customerId } = currentUser();
  return () => {
    if (customerId === undefined || currentUser().customerId === customerId) return;
    throw Object.assign(new Error(''), { code: 'CUSTOMER_HAS_LEFT' });
  };
}

/** Whose account the app uses: the customer's, else the guest's. */
export const currentCustomerId = ({ user, guest } = getState()) =>
  user.user.customerId ?? guest.user.customerId;
