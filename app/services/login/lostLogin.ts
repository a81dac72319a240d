import { keyStore } from '../../platform/keyStore';
import { toShopTime } from '../api/shopClock';

const KEY = 'lost-login';

/**
 * When a login got no answer for the last time, by the shop's clock: what the guest had by then may be the
 * customer's already. All tabs know of it.
 */
export const lostLogin = {
  note: () => keyStore.set(KEY, String(toShopTime(Date.now()))).catch(() => {}),
  read: () => keyStore.get(KEY).then(Number, () => 0),
};
