import {
  BM_PLUS_SUBSCRIPTION_TYPE_ID,
  SHIPPING_METHOD_TYPE_EXPRESS,
  SHIPPING_METHOD_TYPE_STANDARD,
} from '../../products/productTypeIds';
import type { CartOrder, ShippingMethod } from '../../state/cart';
import type { AppThunk } from '../../state/types';
import { addBmPlusToCart } from '../membership/addBmPlusToCart';
import { fetchBmPlusDetails } from '../membership/fetchBmPlusDetails';
import { cartShipmentMethodUpdate } from './cartDeliveryThunks';
import { cartItemRemove } from './cartItemRemove';
import type { CartAnswer } from './cartRequest';

/** The membership that lies in an order. */
export const findSubscription = ({ items }: CartOrder) =>
  items.findLast(({ productTypeId }) => productTypeId === BM_PLUS_SUBSCRIPTION_TYPE_ID);

/**
 * Sends an order another way. A membership pays for standard delivery, not for express: it leaves the
 * basket with the one choice and comes back with the other, unless express is the only way.
 */
export const selectMethod =
  (
    order: CartOrder,
    method: ShippingMethod,
    wasPlusInBasket: boolean,
  ): AppThunk<Promise<CartAnswer>> =>
  async (dispatch) => {
    const { orderId, shippingMethods = [] } = order;
    const isExpress = method.serviceType === SHIPPING_METHOD_TYPE_EXPRESS;
    const answer = await dispatch(
      cartShipmentMethodUpdate([{ orderId, shippingMethodId: method.id }]),
    );
    const isPlusKept = !wasPlusInBasket || (isExpress && shippingMethods.length === 1);
    if (answer?.error || isPlusKept) return answer;
    const subscription = findSubscription(order);
    if (isExpress && subscription?.orderItemId) {
      const removal = await dispatch(cartItemRemove(subscription.orderItemId, true));
      await dispatch(fetchBmPlusDetails());
      return removal;
    }
    if (method.serviceType === SHIPPING_METHOD_TYPE_STANDARD && !subscription) {
      await dispatch(addBmPlusToCart());
    }
    return answer;
  };
