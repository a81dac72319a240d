import type { AppThunk } from '../../state/types';
import { cartGet } from '../cart/cartGet';
import { cartUnlock } from '../cart/cartLock';
import { completeOrder } from './completeOrder';
import { awaitPayment, completePurchase } from './completePurchase';
import type { Payment, Press } from './payOnce';
import { tellFailedPayment } from './tellFailedPayment';

/** Tells the customer how a payment ended. Where nothing was charged, the basket is theirs again. */
export const concludePayment =
  (payment: Payment, encMerchantReference: string, press: Press): AppThunk<Promise<void>> =>
  async (dispatch) => {
    switch (payment.outcome) {
      case 'paid':
        return dispatch(completePurchase());
      case 'unknown':
        return dispatch(awaitPayment());
      case 'refused':
        dispatch(tellFailedPayment(payment.failure));
        await cartUnlock(encMerchantReference);
        if (!payment.failure) return;
        // The order may have changed elsewhere: the customer sees it as it is before the next press.
        await dispatch(cartGet());
        await dispatch(completeOrder(press));
        return;
      case 'cancelled':
        await cartUnlock(encMerchantReference);
    }
  };
