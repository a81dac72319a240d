import { type CartOrder, isNothingSent, type ShippingMethod } from '../../state/cart';
import { setErrorText } from '../../state/global';
import type { AppThunk, RootState } from '../../state/types';
import { sameId } from '../catalogue/sameId';
import { cartGet } from './cartGet';
import { type CartAnswer, cartRequest } from './cartRequest';
import { changeCart } from './changeCart';
import { getCartErrorText } from './getCartErrorText';

export type OrderAddresses = Pick<CartOrder, 'orderId' | 'shippingAddressId' | 'billingAddressId'>;
export type OrderShippingMethod = Pick<CartOrder, 'orderId' | 'shippingMethodId'>;

/** The address that "Review order" shows: all parcels go there. */
export const findOrderAddress = ({ cart, shipmentAddresses }: RootState) =>
  shipmentAddresses.list.find(({ shipmentAddressId }) =>
    sameId(shipmentAddressId, cart.carts[0]?.shippingAddressId),
  );

/** Changes the addresses of an order that is placed already. */
export const orderAddressUpdate = (carts: OrderAddresses[]): Promise<CartAnswer> =>
  cartRequest({ carts }, 'cartAddressUpdate');

/**
 * Sends all that is in the basket to one address. The bill goes to the customer's own: the parcel may be a
 * present. Delivery methods depend on the address, and are fetched again.
 */
export const cartAddressUpdate =
  (shippingAddressId: number | undefined): AppThunk<Promise<CartAnswer>> =>
  async (dispatch, getState) => {
    const { cart, shipmentAddresses } = getState();
    const own = shipmentAddresses.list.find(({ isDefault }) => isDefault);
    const choice = {
      shippingAddressId,
      billingAddressId: own?.shipmentAddressId ?? shippingAddressId,
    };
    const answer = await dispatch(
      changeCart(
        () => orderAddressUpdate(cart.carts.map(({ orderId }) => ({ orderId, ...choice }))),
        ({ carts }) => ({
          carts: carts.map((order) => ({ ...order, ...choice })),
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

/** As `cartAddressUpdate`, and says what went wrong. */
export const sendCartTo =
  (id: number): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(tellOrder(await dispatch(cartAddressUpdate(id))));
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
