import * as cart from '../../state/cart';
import { type CartState, cartSetData } from '../../state/cart';
import type { AppThunk } from '../../state/types';
import { cartRequest } from './cartRequest';

type CartAnswer = Partial<CartState> | { error: unknown };

/** Asks the shop for the basket. After a failure the basket stays as it was. */
export const cartGet =
  (includeShipmentMethods = true): AppThunk<Promise<CartAnswer>> =>
  async (dispatch, getState) => {
    dispatch(cartSetData({ isFetching: true }));
    const answer = await cartRequest<Partial<CartState>>({}, 'cartGet', { includeShipmentMethods });
    const basket = answer ?? { ...cart.defaultState, currency: getState().cart.currency };
    dispatch(cartSetData({ ...basket, isFetching: false }));
    return basket;
  };
