import { cartSetData } from '../../state/cart';
import * as creditCard from '../../state/creditCard';
import type { AppThunk } from '../../state/types';

/** Pays this order with the card, and later ones unless the customer chooses another. */
export const setDefaultCard =
  (card: Pick<creditCard.PaymentCard, 'cardReference'> | undefined): AppThunk =>
  (dispatch) => {
    if (!card) return;
    const { cardReference } = card;
    dispatch(creditCard.setData({ defaultReference: cardReference }));
    dispatch(cartSetData({ cardReference }));
  };
