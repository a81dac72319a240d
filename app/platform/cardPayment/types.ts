/** A card as the customer types it. It leaves the device encrypted, or not at all. */
export interface CardFields {
  holderName: string;
  /** Digits only. */
  number: string;
  /** "01" to "12". */
  expiryMonth: string;
  /** Four digits. */
  expiryYear: string;
  cvc: string;
}

export interface PaymentParams {
  amount: number;
  currencyId?: string;
  encMerchantReference?: string;
  locale: string;
  recurringOnly?: boolean;
}

export interface PaymentResult {
  /** "authorised", "received", "cancelled" …; see `app/services/payment/payBySdk.ts`. */
  status: string;
  response?: { error?: { code?: string } };
  exceptionMessage?: string;
  exceptionStacktrace?: string;
}

export interface CardPayment {
  /**
   * What the shop alone can read. The key is the payment service's: its exponent and its modulus in
   * hexadecimal, with a bar between them. Rejects without one.
   */
  createEncryption(card: CardFields & { publicKey: string }): Promise<string>;
  /** Whose payment the next one is, and where the shop begins it. */
  configure(session: { accessToken: string; url: string }): Promise<void>;
  pay(params: PaymentParams, options: object): Promise<PaymentResult>;
}
