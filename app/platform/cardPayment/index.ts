import { shellModule } from '../shellModule';
import { encryptText } from './encryptCard';
import { openPaymentSheet } from './paymentSheet';
import type { CardPayment } from './types';

export type * from './types';

let session = { accessToken: '', url: '' };

const ownCardPayment: CardPayment = {
  async createEncryption({ publicKey, ...card }) {
    return encryptText(JSON.stringify(card), publicKey);
  },
  async configure(next) {
    session = next;
  },
  pay: (params) => openPaymentSheet(params, session),
};

/** Encrypts cards, and shows the payment service's own sheet where the shell brings it. */
export const cardPayment = (shellModule<CardPayment>('AdyenNativeManager') ??
  ownCardPayment) satisfies CardPayment;
