import type { CartState } from '../../state/cart';
import { cartSetData } from '../../state/cart';
import type { AppThunk, RootState } from '../../state/types';
import { currentCustomerId, untilCustomerLeaves } from '../login/currentUser';
import { cartNews } from './cartNews';
import type { CartAnswer, CartFailure } from './cartRequest';

type Contents = Pick<CartState, 'carts' | 'vouchers' | 'shipmentMethods'>;
/** What a change does to the basket, as far as the app can tell before the shop does. */
type Change = (cart: Contents) => Partial<Contents>;

interface CartWork {
  /** Under way, in the order in which the customer made them. */
  changes: Change[];
  begun: number;
  /** Settles when the last of them has. */
  last: Promise<unknown>;
  /** The basket with all that the shop took, and nothing else. */
  confirmed: Contents;
}

const works = new WeakMap<() => RootState, CartWork>();

export function cartWorkOf(getState: () => RootState): CartWork {
  const known = works.get(getState);
  if (known) return known;
  const work = { changes: [], begun: 0, last: Promise.resolve(), confirmed: getState().cart };
  works.set(getState, work);
  return work;
}

/** The next basket does not wait for changes to one whose customer has left. */
export const forgetCartWork = (getState: () => RootState) => works.delete(getState);

/**
 * Changes the basket on the screen at once, and then in the shop. The shop hears of one change after
 * another, so that an early one can't overtake a late one; what it refuses is taken back. Fetch the
 * basket afterwards: only the shop knows the sums. Never rejects.
 */
export const changeCart =
  <Answer extends CartAnswer>(
    send: () => Promise<Answer>,
    change: Change = () => ({}),
  ): AppThunk<Promise<Answer>> =>
  async (dispatch, getState) => {
    const work = cartWorkOf(getState);
    const owner = currentCustomerId(getState());
    if (work.changes.length === 0) work.confirmed = getState().cart;
    work.changes.push(change);
    work.begun += 1;
    dispatch(cartSetData({ ...change(getState().cart), isFetching: true, isOutdated: true }));

    const checkCustomer = untilCustomerLeaves();
    const turn = work.last
      .then(() => {
        checkCustomer();
        return send();
      })
      .catch((error) => ({ error }) as CartFailure as Answer);
    work.last = turn;
    const answer = await turn;
    work.changes = work.changes.filter((each) => each !== change);
    if (!answer?.error) {
      cartNews.tell({});
      work.confirmed = { ...work.confirmed, ...change(work.confirmed) };
    } else if (owner === currentCustomerId(getState())) {
      const { carts, vouchers, shipmentMethods } = work.confirmed;
      dispatch(cartSetData({ carts, vouchers, shipmentMethods }));
      for (const each of work.changes) dispatch(cartSetData(each(getState().cart)));
    }
    return answer;
  };
