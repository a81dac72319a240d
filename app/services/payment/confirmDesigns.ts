import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import { type CartState, flattenCartItems } from '../../state/cart';
import type { AppThunk, RootState } from '../../state/types';
import { backToBasket } from '../cart/backToBasket';

/** What the customer had seen of the designs in the basket: the shop's versions, and this device's own. */
export interface SeenDesigns {
  cart: CartState;
  draft: RootState['draft'];
}

/** In seconds: where the network sends a save twice, the shop counts two. */
const SAME_SAVE = 2;

const isOf =
  (customerDesignId: unknown) =>
  (draft: RootState['draft'][string]): boolean =>
    !!customerDesignId && draft?.designStructure.customerDesignId === customerDesignId;

/** The items whose design another device has changed since. */
function findChanged({ cart, draft: drafts }: RootState, seen: SeenDesigns) {
  const before = flattenCartItems(seen.cart);
  return flattenCartItems(cart).filter((item) => {
    const { customerDesignId, orderItemId, designUpdatedAt = 0 } = item;
    const known = before.find((each) => each.orderItemId === orderItemId);
    if (!customerDesignId || !known) return false;
    const own = Object.values(drafts).find(isOf(customerDesignId));
    // What was changed here has become a design of its own, beside the one in the basket.
    if (!own && Object.values(seen.draft).some(isOf(customerDesignId))) return true;
    const isNewer = designUpdatedAt > (known.designUpdatedAt ?? 0);
    const savedAt = Number(own?.designStructure.lastSavedToBackendAt ?? 0);
    return isNewer && designUpdatedAt > savedAt + SAME_SAVE;
  });
}

/** Nobody pays for something else than they saw without having been asked. */
export const confirmDesigns =
  (seen: SeenDesigns): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const changed = findChanged(getState(), seen);
    if (changed.length === 0) return true;
    const names = changed.map(({ name }) => name).join(', ');
    return new Promise((resolve) => {
      BMAlert(
        tr('changed_elsewhere.title'),
        tr('changed_elsewhere.message', { names }),
        [
          {
            text: tr('basket.title'),
            style: 'cancel',
            onPress() {
              resolve(false);
              dispatch(backToBasket());
            },
          },
          { text: tr('common.place_order'), onPress: () => resolve(true) },
        ],
        { cancelable: false },
      );
    });
  };
