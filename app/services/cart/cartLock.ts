import { type CartAnswer, cartRequest } from './cartRequest';

/** Who starts a payment. */
export enum PaymentInitiator {
  UNDEFINED = 0,
  CUSTOMER = 1,
  APP = 2,
  SERVER = 3,
}

/** Holds the basket as it is while it is paid. Any `error`, also a lost answer, means: not held. */
export const cartLock = (encMerchantReference: string, byApp = false): Promise<CartAnswer> =>
  cartRequest(
    {
      encMerchantReference,
      paymentInitiator: byApp ? PaymentInitiator.APP : PaymentInitiator.CUSTOMER,
    },
    'cartLock',
  );

export const cartUnlock = (encMerchantReference: string): Promise<CartAnswer> =>
  cartRequest({ encMerchantReference }, 'cartUnlock');
