import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import { type CartItem, type CartState, flattenCartItems } from '../../state/cart';
import { draftOfCustomerDesign } from '../../state/draftsByCustomerDesign';
import type { AppThunk, RootState } from '../../state/types';
import type { TextKey } from '../../translations/en-XX';
import { backToBasket } from '../cart/backToBasket';
import { keepCrossed } from '../design/saving/saveDraftToBackend';
import { showConnectionIssueAlert } from './showConnectionIssueAlert';

/** What is known of the designs in the basket: the shop's versions, and this device's own. */
type Designs = Pick<RootState, 'cart' | 'draft'>;

/** In seconds: where the network sends a save twice, the shop counts two. */
export const SAME_SAVE = 2;

/** Drafts that were in the basket, until another device made something else of them: the orderer has heard of it. */
const told = new Set<string>();

const draftsThatLeft = (drafts: RootState['draft'], designId: number | null | undefined) =>
  Object.keys(drafts).filter((draftId) => designId && drafts[draftId]?.leftDesignId === designId);

/** The items whose design another device has changed since. */
function findChanged(cart: Partial<CartState>, drafts: RootState['draft'], seen: Designs) {
  const before = flattenCartItems(seen.cart);
  return flattenCartItems(cart).filter((item) => {
    const { customerDesignId, orderItemId, designUpdatedAt = 0 } = item;
    const known = before.find((each) => each.orderItemId === orderItemId);
    if (!customerDesignId || !known) return false;
    const own = draftOfCustomerDesign(drafts, customerDesignId);
    // What was changed here has become a design of its own, beside the one in the basket.
    const left = draftsThatLeft(drafts, customerDesignId);
    if (!own && left.some((draftId) => !told.has(draftId))) return true;
    const isNewer = designUpdatedAt > (known.designUpdatedAt ?? 0);
    const savedAt = Number(own?.designStructure.lastSavedToBackendAt ?? 0);
    return isNewer && designUpdatedAt > savedAt + SAME_SAVE;
  });
}

/** Whether the orderer goes on all the same, or has a look at these items in the basket first. */
export const askOrderer =
  (
    items: readonly CartItem[],
    reason: 'changed_elsewhere' | 'photos_elsewhere' | 'size_corrected',
    goOn: TextKey = 'common.place_order',
  ): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    if (items.length === 0) return true;
    const names = items.map(({ name }) => name).join(', ');
    return new Promise((resolve) => {
      BMAlert(
        tr(`${reason}.title`),
        tr(`${reason}.message`, { names }),
        [
          {
            text: tr('basket.title'),
            style: 'cancel',
            onPress() {
              resolve(false);
              dispatch(backToBasket());
            },
          },
          { text: tr(goOn), onPress: () => resolve(true) },
        ],
        { cancelable: false },
      );
    });
  };

/** What another device's save has replaced in the shop unseen becomes a design of its own. */
const keepReplaced =
  (cart: Partial<CartState>): AppThunk<Promise<unknown>> =>
  (dispatch, getState) =>
    Promise.all(
      flattenCartItems(cart).map(({ customerDesignId, designUpdatedAt = 0 }) => {
        const own = draftOfCustomerDesign(getState().draft, customerDesignId)?.designStructure;
        const isNewer = designUpdatedAt > Number(own?.lastSavedToBackendAt ?? 0);
        return own?.draftId && isNewer && dispatch(keepCrossed(own.draftId, true));
      }),
    );

/** Nobody pays for something else than they saw without having been asked. */
export const confirmDesigns =
  (seen: Designs, cart: Partial<CartState>): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    try {
      await dispatch(keepReplaced(cart));
    } catch {
      showConnectionIssueAlert();
      return false;
    }
    const { draft: drafts } = getState();
    const changed = findChanged(cart, drafts, seen);
    const isAgreed = await dispatch(askOrderer(changed, 'changed_elsewhere'));
    for (const { customerDesignId } of changed) {
      for (const draftId of draftsThatLeft(drafts, customerDesignId)) told.add(draftId);
    }
    return isAgreed;
  };
