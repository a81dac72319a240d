import { cartSetData } from '../../state/cart';
import type { AppThunk } from '../../state/types';
import { refreshCardsList } from './refreshCardsList';

const choose = (): AppThunk => (dispatch, getState) => {
  const { cart, creditCard } = getState();
  const references = creditCard.list.map(({ cardReference }) => cardReference);
  const wanted = [cart.cardReference, creditCard.defaultReference];
  const cardReference = wanted.find((each) => each && references.includes(each)) ?? references[0];
  dispatch(cartSetData({ cardReference: cardReference ?? '' }));
};

/**
 * The card that the customer chose for this order, else the usual one, else the first: of those that
 * are known, and then of those that the shop has. With `mayBeNone`, whoever turned down all of them
 * goes on to pay otherwise.
 */
export const chooseCard =
  (mayBeNone = false): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { cart, creditCard } = getState();
    const isNoneWanted = mayBeNone && !cart.cardReference && creditCard.list.length > 0;
    if (!isNoneWanted) dispatch(choose());
    await dispatch(refreshCardsList());
    if (!isNoneWanted) dispatch(choose());
  };
