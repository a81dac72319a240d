import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import { FOIL_PRODUCT_TYPE_ID, TRIM_PRODUCT_TYPE_ID } from '../../products/productTypeIds';
import { isMembershipTypeId } from '../../products/productTypePredicates';
import { type CartItem, type CartState, flattenCartItems } from '../../state/cart';
import { draftOfCustomerDesign } from '../../state/draftsByCustomerDesign';
import { setErrorText } from '../../state/global';
import type { AppThunk, RootState } from '../../state/types';
import { backToBasket } from '../cart/backToBasket';
import { SAME_SAVE } from '../design/saving/lastSave';
import { keepCrossed } from '../design/saving/saveDraftToBackend';
import { showConnectionIssueAlert } from './showConnectionIssueAlert';

/** Drafts that were in the basket, until another device made something else of them: the orderer has heard of it. */
const told = new Set<string>();

/** What the orderer saw in the basket, or was told of since: the order itself shows small pictures only. */
const looks = new WeakMap<() => RootState, readonly CartItem[]>();

export const lookAtBasket =
  (cart: Partial<CartState>): AppThunk =>
  (_dispatch, getState) => {
    looks.set(getState, flattenCartItems(cart));
  };

/**
 * Asks the customer to check the order, which the screen now shows as it is. The next press agrees to its
 * price, and so to its quantities, but not to designs that have changed.
 */
export const tellNewOrder = (): AppThunk => (dispatch, getState) => {
  const before = looks.get(getState) ?? [];
  const items = flattenCartItems(getState().cart).map((item) => {
    const { designUpdatedAt } =
      before.find(({ orderItemId }) => orderItemId === item.orderItemId) ?? item;
    return { ...item, designUpdatedAt };
  });
  looks.set(getState, items);
  dispatch(setErrorText(tr('review_order.error.price_changed')));
};

/** They are saved with it. */
const PARTS_OF_DESIGN = [FOIL_PRODUCT_TYPE_ID, TRIM_PRODUCT_TYPE_ID];

/** How many there are, and what was chosen for them. */
const choicesOf = ({ quantity, childItems = [] }: CartItem) =>
  [
    quantity,
    ...childItems
      .filter(({ productTypeId }) => !PARTS_OF_DESIGN.includes(productTypeId))
      .map(({ productId, optionValue }) => `${productId} ${optionValue ?? ''}`)
      .sort(),
  ].join();

const draftsThatLeft = (drafts: RootState['draft'], designId: number | null | undefined) =>
  Object.keys(drafts).filter((draftId) => designId && drafts[draftId]?.leftDesignId === designId);

/** The items that another device has changed since, or taken away. */
function findChanged(
  cart: Partial<CartState>,
  drafts: RootState['draft'],
  seen: readonly CartItem[],
) {
  const before = new Map(seen.map((item) => [item.orderItemId, item]));
  const items = flattenCartItems(cart);
  const gone = [...before.values()].filter(
    ({ orderItemId, productTypeId }) =>
      orderItemId &&
      !isMembershipTypeId(productTypeId) &&
      !items.some((item) => item.orderItemId === orderItemId),
  );
  const changed = items.filter((item) => {
    const { customerDesignId, orderItemId, designUpdatedAt = 0 } = item;
    const known = before.get(orderItemId);
    if (!known) return false;
    if (choicesOf(item) !== choicesOf(known)) return true;
    if (!customerDesignId) return false;
    const own = draftOfCustomerDesign(drafts, customerDesignId);
    // What was changed here has become a design of its own, beside the one in the basket.
    const left = draftsThatLeft(drafts, customerDesignId);
    if (!own && left.some((draftId) => !told.has(draftId))) return true;
    const isNewer = designUpdatedAt > (known.designUpdatedAt ?? 0);
    const savedAt = Number(own?.designStructure.lastSavedToBackendAt ?? 0);
    return isNewer && designUpdatedAt > savedAt + SAME_SAVE;
  });
  return [...changed, ...gone];
}

/**
 * Shows the customer which items to look at in the basket. Resolves with whether they place the order all the
 * same, which the shop refuses while photos are missing.
 */
export const askOrderer =
  (
    items: readonly CartItem[],
    reason: 'changed_elsewhere' | 'photos_elsewhere',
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
          ...(reason === 'photos_elsewhere'
            ? []
            : [{ text: tr('common.place_order'), onPress: () => resolve(true) }]),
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
  (seen: CartState, cart: Partial<CartState>): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    try {
      await dispatch(keepReplaced(cart));
    } catch {
      showConnectionIssueAlert();
      return false;
    }
    const { draft: drafts } = getState();
    const looked = looks.get(getState) ?? [];
    const changed = findChanged(cart, drafts, [...flattenCartItems(seen), ...looked]);
    const isAgreed = await dispatch(askOrderer(changed, 'changed_elsewhere'));
    for (const { customerDesignId } of changed) {
      for (const draftId of draftsThatLeft(drafts, customerDesignId)) told.add(draftId);
    }
    if (changed.length > 0) dispatch(lookAtBasket(cart));
    return isAgreed;
  };
