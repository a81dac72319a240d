import { getToken } from '../login/tokens';
import { listRecurringDetails } from './creditCardRequests';

/** Typing a card takes a while. Any question renews a login that ended meanwhile. */
export async function renewToken() {
  await listRecurringDetails().catch(() => {});
  return getToken('accessToken');
}
