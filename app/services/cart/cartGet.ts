import { getLocale } from '../../localisation/locale';
import * as cart from '../../state/cart';
import { type CartState, cartSetData, voucherCodesSelector } from '../../state/cart';
import type { AppThunk, RootState } from '../../state/types';
import { currentCustomerId } from '../login/currentUser';
import { refreshMembershipLimits } from '../membership/refreshMembershipLimits';
import { forgetPrices } from '../prices/forgetPrices';
import { type CartFailure, cartRequest } from './cartRequest';
import { cartWorkOf, forgetCartWork } from './changeCart';

type Basket = Partial<CartState> & Partial<CartFailure>;

interface Fetches {
  /** Nobody waits for the answer of a shop that the customer has left. */
  locale: string;
  running?: Promise<unknown>;
  /** Not asked yet: whoever wants the basket meanwhile gets the same answer. */
  next?: { answer: Promise<Basket>; includeShipmentMethods: boolean };
}

const fetchesOf = new WeakMap<() => RootState, Fetches>();

/**
 * Leaves the basket of a customer whose login ends. What still waits for it may itself be waiting for
 * the next login, which comes with a basket.
 */
export const leaveCart = (): AppThunk<Promise<void>> => async (_dispatch, getState) => {
  fetchesOf.delete(getState);
  forgetCartWork(getState);
};

function emptyCart(currency: string): Partial<CartState> {
  // What the app alone knows goes on: a design may be on its way into the basket.
  const {
    adding: _,
    isRefreshing: _isRefreshing,
    isBeingSetUp: _isBeingSetUp,
    ...empty
  } = cart.defaultState;
  return { ...empty, currency };
}

/** Asks until nothing has changed meanwhile: an answer from before a change would undo it. */
const fetchCart =
  (includeShipmentMethods: boolean, fetches: Fetches): AppThunk<Promise<Basket>> =>
  async (dispatch, getState) => {
    const work = cartWorkOf(getState);
    for (;;) {
      while (work.changes.length > 0) await work.last;
      const { begun } = work;
      const owner = currentCustomerId(getState());
      const options = { includeShipmentMethods, attempts: 2 };
      const answer = await cartRequest<CartState>({}, 'cartGet', options);
      if (begun !== work.begun || owner !== currentCustomerId(getState())) continue;

      const isFetching = Boolean(fetches.next);
      if (answer?.error) {
        // Something may have been added, or be sold for less by now.
        dispatch(cartSetData({ isFetching, isOutdated: true }));
        return answer;
      }
      // The shop says nothing of an empty basket.
      const basket = answer ?? emptyCart(getState().cart.currency);
      // Codes come and go with a membership, too. Whoever shows prices asks anew when they hear of it.
      const codes = voucherCodesSelector({ cart: { vouchers: [], ...basket } });
      if (codes !== voucherCodesSelector(getState())) await forgetPrices();
      dispatch(cartSetData({ ...basket, isFetching, isOutdated: false }));
      dispatch(refreshMembershipLimits());
      return basket;
    }
  };

/**
 * Asks the shop for the basket. After a failure it stays as it was. One question is under way at a
 * time, and at most one waits.
 */
export const cartGet =
  (includeShipmentMethods = true): AppThunk<Promise<Basket>> =>
  (dispatch, getState) => {
    const locale = getLocale();
    const known = fetchesOf.get(getState);
    const fetches = known?.locale === locale ? known : { locale };
    fetchesOf.set(getState, fetches);
    dispatch(cartSetData({ isFetching: true }));
    if (fetches.next) {
      fetches.next.includeShipmentMethods ||= includeShipmentMethods;
      return fetches.next.answer;
    }
    const ask = async () => {
      await fetches.running;
      // The answer takes the place of the basket: a screen may show these ways to send it.
      const areKnown = getState().cart.carts.some(({ shippingMethods }) => shippingMethods?.length);
      const isWithMethods = areKnown || Boolean(fetches.next?.includeShipmentMethods);
      fetches.next = undefined;
      const question = dispatch(fetchCart(isWithMethods, fetches));
      fetches.running = question;
      return question;
    };
    const answer = ask();
    fetches.next = { answer, includeShipmentMethods };
    return answer;
  };
