import * as creditCard from '../../state/creditCard';
import type { AppThunk } from '../../state/types';
import { isApplePayEnabled } from '../configuration/abTests';
import { currentCustomerId } from '../login/currentUser';
import { isApplePayCard } from './cardTypes';
import { listRecurringDetails } from './creditCardRequests';

/** The shop keeps these, but nobody can pay with them here. */
const NOT_OFFERED = ['elv', 'directEbanking', 'klarna'];

/** Never fails: without an answer the list stays as it was. */
export const refreshCardsList =
  (): AppThunk<Promise<ReturnType<typeof creditCard.setData>>> => async (dispatch, getState) => {
    const owner = currentCustomerId(getState());
    try {
      const cards = (await listRecurringDetails()) ?? [];
      const hasWallet = await isApplePayEnabled();
      const list = cards
        .map((card) => ({ ...card, cardType: card.cardType ?? '' }))
        .filter(
          ({ cardReference, cardType }) =>
            cardReference &&
            !NOT_OFFERED.includes(cardType) &&
            (hasWallet || !isApplePayCard(cardType)),
        );
      // Another customer may have come meanwhile.
      if (owner === currentCustomerId(getState())) {
        return dispatch(creditCard.setData({ isLoading: false, list }));
      }
    } catch {}
    return dispatch(creditCard.setData({ isLoading: false }));
  };
