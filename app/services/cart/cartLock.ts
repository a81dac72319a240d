import { delay } from '../../helpers/delay';
import { SECOND } from '../../helpers/timeUnits';
import { type CartAnswer, cartRequest } from './cartRequest';

export enum PaymentInitiator {
  UNDEFINED = 0,
  CUSTOMER = 1,
  APP = 2,
  SERVER = 3,
}

/** Holds the basket as it is while it is paid. Any `error`, also a lost answer, means: not held. */
export const cartLock = (encMerchantReference: string): Promise<CartAnswer> =>
  cartRequest({ encMerchantReference, paymentInitiator: PaymentInitiator.CUSTOMER }, 'cartLock');

/** Sends it once, and waits 2 seconds at most: the customer may want to pay with another card. */
export const cartUnlock = (encMerchantReference: string) =>
  Promise.race([
    cartRequest({ encMerchantReference }, 'cartUnlock', { attempts: 1 }),
    delay(2 * SECOND),
  ]);
