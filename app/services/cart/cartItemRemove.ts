/*
 * Removes an item from the state at once, sends the removal, then fetches the basket, whose
 * content decides what a failed answer meant. Callers get a value either way: one with `error`
 * only if the item could not be shown to be gone.
 */
import { type CartOrder, findCartItemByOrderItemId } from '../../state/cart';
import type { AppThunk } from '../../state/types';
import { type CartAnalyticsData, trackRemoveFromCart } from '../analytics/ecommerce';
import { trackEvent } from '../marketing/marketing';
import { cartGet } from './cartGet';
import { type CartAnswer, cartRequest } from './cartRequest';
import { changeCart } from './changeCart';

type RemovalAnswer = CartAnswer<{ analyticsData?: string }>;

function reportRemoval(text: string | undefined) {
  if (!text) return;
  // Covers unreadable JSON and whatever the tracking calls throw, so that neither makes a finished
  // removal reject.
  try {
    const data = JSON.parse(text) as CartAnalyticsData;
    const [first] = data.ecommerce.remove?.products ?? [];
    if (!first) return;
    trackRemoveFromCart(data);
    trackEvent('remove_from_cart', { productId: first.designIdEncLocale }, false);
  } catch {
    // A removal is one without a report, too.
  }
}

function withoutItem(carts: CartOrder[], orderItemId: number): CartOrder[] {
  // Children may also stand as rows of their own: removing 7 with child 8 drops both rows. An
  // unknown id has no children and leaves the rows as they were.
  const children = findCartItemByOrderItemId(carts, orderItemId)?.childItems ?? [];
  const gone = new Set([orderItemId, ...children.map((child) => child.orderItemId)]);
  return carts.map((order) => ({
    ...order,
    items: order.items.filter((each) => !gone.has(each.orderItemId)),
  }));
}

/** Takes an item out of the basket, with what belongs to it: at once, before the shop answers. */
export const cartItemRemove =
  (orderItemId: number, skipOptimistic = false): AppThunk<Promise<RemovalAnswer>> =>
  async (dispatch) => {
    const answer: RemovalAnswer = await dispatch(
      changeCart(
        () => cartRequest({ orderItemId }, 'cartItemRemove', { includeAnalytics: true }),
        ({ carts }) => (skipOptimistic ? {} : { carts: withoutItem(carts, orderItemId) }),
      ),
    );
    reportRemoval(answer?.analyticsData);
    // Fetched after success and failure alike, but awaited only after a failure, so a normal
    // removal returns without this delay.
    const fetched = dispatch(cartGet());
    if (!answer?.error) return answer;
    // Where only the answer got lost, the item is gone all the same.
    const { carts, error } = await fetched;
    // A failed fetch proves nothing, so the error stands. Children are searched too, since the id
    // may belong to an item nested in another.
    const isGone =
      !error &&
      !carts?.some(({ items }) =>
        items.some((item) =>
          [item, ...(item.childItems ?? [])].some((each) => each.orderItemId === orderItemId),
        ),
      );
    return isGone ? {} : answer;
  };
