import { type CartItem, cartSetData, flattenCartItems } from '../../state/cart';
import type { AppThunk } from '../../state/types';
import { type CartAnalyticsData, trackRemoveFromCart } from '../analytics/ecommerce';
import { trackEvent } from '../marketing/marketing';
import { cartGet } from './cartGet';
import { cartRequest } from './cartRequest';

type RemovalAnswer = { analyticsData?: string; error?: unknown } | undefined;

function reportRemoval(text: string | undefined) {
  if (!text) return;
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

/** Takes an item out of the basket, with what belongs to it: at once, before the shop answers. */
export const cartItemRemove =
  (orderItemId: number, skipOptimistic = false): AppThunk<Promise<RemovalAnswer>> =>
  async (dispatch, getState) => {
    if (!skipOptimistic) {
      const { carts } = getState().cart;
      const item = flattenCartItems({ carts }).find((each) => each.orderItemId === orderItemId);
      const children = (item?.childItems as CartItem[] | undefined) ?? [];
      const gone = new Set([orderItemId, ...children.map((child) => child.orderItemId)]);
      const left = carts.map((order) => ({
        ...order,
        items: order.items.filter((each) => !gone.has(each.orderItemId)),
      }));
      dispatch(cartSetData({ carts: left }));
    }
    const answer = (await cartRequest<RemovalAnswer>({ orderItemId }, 'cartItemRemove', {
      includeAnalytics: true,
    })) as RemovalAnswer;
    reportRemoval(answer?.analyticsData);
    dispatch(cartGet());
    return answer;
  };
