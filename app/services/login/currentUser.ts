import { getState } from '../../runtime';

/** The logged-in customer, for code outside screens; an empty record for guests. */
export const currentUser = () => getState().user.user;
