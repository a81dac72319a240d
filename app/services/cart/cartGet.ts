import { getAvailableCountryData, getCountry, getLocale } from '../../localisation/locale';
import { cartSetData, voucherCodesSelector } from '../../state/cart';
import type { AppThunk, RootState } from '../../state/types';
import { currentCustomerId } from '../login/currentUser';
import { refreshMembershipLimits } from '../membership/refreshMembershipLimits';
import { forgetPrices } from '../prices/forgetPrices';
import { type Basket, cartGetRequest } from './cartRequest';
import { cartWorkOf, forgetCartWork } from './changeCart';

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

/** Asks until nothing has changed meanwhile: an answer from before a change would undo it. */
const fetchCart =
  (includeShipmentMethods: boolean, fetches: Fetches): AppThunk<Promise<Basket>> =>
  async (dispatch, getState) => {
    const work = cartWorkOf(getState);
    for (;;) {
      while (work.changes.length > 0) await work.last;
      const { begun } = work;
      const owner = currentCustomerId(getState());
      const basket = await cartGetRequest({ includeShipmentMethods });
      if (begun !== work.begun || owner !== currentCustomerId(getState())) continue;

      const isFetching = Boolean(fetches.next);
      if (basket.error) {
        // Something may have been added, or be sold for less by now.
        dispatch(cartSetData({ isFetching, isOutdated: true }));
        return basket;
      }
      // Screens show prices only in a known currency, and the shop may name none for an empty basket.
      const currency =
        basket.currency ||
        getState().cart.currency ||
        getAvailableCountryData(getCountry()).currency;
      // Codes come and go with a membership, too. Whoever shows prices asks anew when they hear of it.
      const codes = voucherCodesSelector({ cart: { vouchers: [], ...basket } });
      if (codes !== voucherCodesSelector(getState())) await forgetPrices();
      dispatch(cartSetData({ ...basket, currency, isFetching }));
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
