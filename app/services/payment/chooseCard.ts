import { cartSetData } from '../../state/cart';
import type { AppThunk } from '../../state/types';
import { refreshCardsList } from './refreshCardsList';

/**
 * The card that the customer chose for this order, else the usual one, else the first. With
 * `mayBeNone`, whoever turned down all of them goes on to pay otherwise.
 */
export const chooseCard =
  (mayBeNone = false): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { cart: before, creditCard: known } = getState();
    await dispatch(refreshCardsList());
    if (mayBeNone && !before.cardReference && known.list.length > 0) return;
    const { cart, creditCard } = getState();
    const references = creditCard.list.map(({ cardReference }) => cardReference);
    const wanted = [cart.cardReference, creditCard.defaultReference];
    const cardReference = wanted.find((each) => each && references.includes(each)) ?? references[0];
    dispatch(cartSetData({ cardReference: cardReference ?? '' }));
  };
