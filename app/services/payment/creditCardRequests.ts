import { type CardFields, cardPayment } from '../../platform/cardPayment';
import { settings } from '../../settings';
import type { PaymentCard } from '../../state/creditCard';
import { apiRequest } from '../api/apiRequest';
import { type EndpointKey, endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';

/** The payment service's: what is encrypted to it, only that can read. */
export const paymentPublicKey = { key: settings.paymentPublicKey };

/** What is paid: the basket by its reference, and its total. */
export interface Charge {
  amount: number;
  currencyId: string;
  encMerchantReference: string;
}

export interface Charged {
  isSuccessful?: boolean;
}

/** The bank may take its time. */
const LONGEST_WAIT = 60_000;

/** Goes out once. A charge without an answer may have been made: see `payOnce`. */
const postPayment = <T>(endpoint: EndpointKey, body: object) =>
  apiRequest<T>(getFullUrl(endpoints[endpoint]), JSON.stringify(body), {
    method: 'POST',
    resultKey: 'data',
    maxAttempts: 1,
    checkStatus: true,
    timeout: LONGEST_WAIT,
  });

export const encryptCardFields = (card: CardFields) =>
  cardPayment.createEncryption({ ...card, publicKey: paymentPublicKey.key });

export async function addCreditCard(card: CardFields, currencyId: string) {
  const encryptedCreditCardData = await encryptCardFields(card);
  return postPayment<Charged>('paymentCreditCardAdd', { encryptedCreditCardData, currencyId });
}

export const listRecurringDetails = () =>
  postPayment<PaymentCard[]>('paymentCreditCardList', { includeNonCardMethods: true });

/** Charges a card that the shop keeps. */
export const payByReference = (
  { encMerchantReference, amount, currencyId }: Charge,
  reference: string,
) =>
  postPayment<Charged>('paymentCreditCardChargeStoredCard', {
    encMerchantReference,
    amount,
    currencyId,
    reference,
  });

/** Charges a new card; with `keepReference` the shop also keeps it. */
export async function payByCreditCard(
  { encMerchantReference, amount, currencyId }: Charge,
  card: CardFields,
  keepReference: boolean,
) {
  const encryptedCreditCardData = await encryptCardFields(card);
  return postPayment<Charged>('paymentCreditCardCharge', {
    encMerchantReference,
    amount,
    encryptedCreditCardData,
    currencyId,
    keepReference,
  });
}

export const removeCreditCard = (reference: string) =>
  postPayment('paymentCreditCardRemove', { reference });
