import { type CartFailure, cartRequest } from './cartRequest';

/** Who starts a payment. */
export enum PaymentInitiator {
  UNDEFINED = 0,
  CUSTOMER = 1,
  APP = 2,
  SERVER = 3,
}

type Answer = Partial<CartFailure> | undefined;

/** Holds the basket as it is while it is paid. Any `error`, also a lost answer, means: not held. */
export const cartLock = (encMerchantReference: string, byApp = false): Promise<Answer> =>
  cartRequest(
    {
      encMerchantReference,
      paymentInitiator: byApp ? PaymentInitiator.APP : PaymentInitiator.CUSTOMER,
    },
    'cartLock',
  );

export const cartUnlock = (encMerchantReference: string): Promise<Answer> =>
  cartRequest({ encMerchantReference }, 'cartUnlock');
