import { type CartOrder, isNothingSent, type ShippingMethod } from '../../state/cart';
import { setErrorText } from '../../state/global';
import type { AppThunk } from '../../state/types';
import { cartGet } from './cartGet';
import { type CartAnswer, cartRequest } from './cartRequest';
import { changeCart } from './changeCart';
import { getCartErrorText } from './getCartErrorText';

export type OrderAddresses = Pick<CartOrder, 'orderId' | 'shippingAddressId' | 'billingAddressId'>;
export type OrderShippingMethod = Pick<CartOrder, 'orderId' | 'shippingMethodId'>;

/** Changes the addresses of an order that is placed already. */
export const orderAddressUpdate = (carts: OrderAddresses[]): Promise<CartAnswer> =>
  cartRequest({ carts }, 'cartAddressUpdate');

/** Where the basket goes. What it can be sent with depends on it, and is fetched anew. */
export const cartAddressUpdate =
  (addresses: OrderAddresses[]): AppThunk<Promise<CartAnswer>> =>
  async (dispatch) => {
    const { shippingAddressId, billingAddressId } = addresses[0] ?? {};
    const answer = await dispatch(
      changeCart(
        () => orderAddressUpdate(addresses),
        ({ carts }) => ({
          carts: carts.map((order) => ({ ...order, shippingAddressId, billingAddressId })),
          shipmentMethods: [],
        }),
      ),
    );
    await dispatch(cartGet());
    return answer;
  };

export const cartShipmentMethodUpdate =
  (methods: OrderShippingMethod[]): AppThunk<Promise<CartAnswer>> =>
  async (dispatch) => {
    const chosen = new Map(methods.map((method) => [method.orderId, method.shippingMethodId]));
    const answer = await dispatch(
      changeCart(
        () => cartRequest({ carts: methods }, 'cartShipmentMethodUpdate'),
        ({ carts }) => ({
          carts: carts.map((order) =>
            chosen.has(order.orderId)
              ? { ...order, shippingMethodId: chosen.get(order.orderId) }
              : order,
          ),
        }),
      ),
    );
    dispatch(cartGet());
    return answer;
  };

/** The screens on the way to an order say what went wrong. */
const tellOrder =
  (answer: CartAnswer): AppThunk =>
  (dispatch) => {
    if (answer?.error) {
      dispatch(setErrorText(getCartErrorText('shipment_address', answer.error)));
    }
  };

/** All that is in the basket goes to one address, and its bill, too. */
export const sendCartTo =
  (id: number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const addresses = getState().cart.carts.map(({ orderId }) => ({
      orderId,
      shippingAddressId: id,
      billingAddressId: id,
    }));
    dispatch(tellOrder(await dispatch(cartAddressUpdate(addresses))));
  };

const amountOf = ({ price }: ShippingMethod) => price?.price ?? 0;

/** Among equal prices, the one that the shop names first. */
export const findCheapestMethod = (methods: readonly ShippingMethod[] = []) =>
  [...methods].sort((a, b) => amountOf(a) - amountOf(b))[0];

/**
 * Orders whose shipping method is no longer offered get the cheapest one, and so does what is not sent
 * at all.
 */
export const cartSetShippingMethods = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const methods = getState().cart.carts.flatMap((order) => {
    const { orderId, shippingMethodId, shippingMethods = [] } = order;
    const cheapest = findCheapestMethod(shippingMethods);
    const fitting = isNothingSent(order) && cheapest ? [cheapest] : shippingMethods;
    const isKept = fitting.some(({ id }) => id === shippingMethodId);
    return cheapest && !isKept ? [{ orderId, shippingMethodId: cheapest.id }] : [];
  });
  if (methods.length === 0) return;
  dispatch(tellOrder(await dispatch(cartShipmentMethodUpdate(methods))));
};
