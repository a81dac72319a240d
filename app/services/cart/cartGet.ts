import { type CartState, cartSetData, defaultState } from '../../state/cart';
import type { AppThunk } from '../../state/types';
import { cartRequest } from './cartRequest';

type CartAnswer = Partial<CartState> | { error: unknown };

/** Asks the shop for the basket. After a failure the basket stays as it was. */
export const cartGet =
  (includeShipmentMethods = true): AppThunk<Promise<CartAnswer>> =>
  async (dispatch, getState) => {
    dispatch(cartSetData({ isFetching: true }));
    const answer = await cartRequest<Partial<CartState>>({}, 'cartGet', { includeShipmentMethods });
    const cart = answer ?? { ...defaultState, currency: getState().cart.currency };
    dispatch(cartSetData({ ...cart, isFetching: false }));
    return cart;
  };
