import { currentCustomerId } from './currentUser';
import { readToken } from './tokens';

/** Whether the customer or guest has a login, or may have one: the store can't always be read. */
export async function hasLogin() {
  const customerId = currentCustomerId();
  return !!customerId && (await readToken('accessToken', customerId)) !== null;
}
