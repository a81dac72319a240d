import type { AppThunk } from '../../state/types';
import { cartGet } from '../cart/cartGet';
import { cartUnlock } from '../cart/cartLock';
import { awaitPayment, completePurchase } from './completePurchase';
import type { Payment } from './payOnce';
import { tellFailedPayment } from './tellFailedPayment';

/** Tells the customer how a payment ended. Where nothing was charged, the basket is theirs again. */
export const concludePayment =
  (payment: Payment, encMerchantReference: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    switch (payment.outcome) {
      case 'paid':
        return dispatch(completePurchase());
      case 'unknown':
        return dispatch(awaitPayment());
      case 'refused':
        dispatch(tellFailedPayment(payment.failure));
        await cartUnlock(encMerchantReference);
        // The order may cost something else by now, or the card be gone: both could change elsewhere.
        if (payment.failure) dispatch(cartGet());
        return;
      case 'cancelled':
        await cartUnlock(encMerchantReference);
    }
  };
