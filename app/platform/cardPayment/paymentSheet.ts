import { http } from '../http';
import type { PaymentParams, PaymentResult } from './types';

interface Session {
  accessToken: string;
  url: string;
}

export interface OpenSheet {
  params: PaymentParams;
  /**
   * Whether the shop took the card. Without an answer the sheet ends, and this never settles. The
   * login with which the sheet was opened may have ended meanwhile.
   */
  pay(
    encryptedCreditCardData: string,
    keepReference: boolean,
    accessToken: string | null,
  ): Promise<boolean>;
  cancel(): void;
}

let open: OpenSheet | null = null;
const listeners = new Set<() => void>();

function set(next: OpenSheet | null) {
  open = next;
  for (const listener of listeners) listener();
}

/** The payment sheet that is asked for just now; `PaymentSheetHost`, at the app's root, shows it. */
export const paymentSheet = {
  get: () => open,
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
};

/** The shop may take its time with a card. */
const LONGEST_CHARGE = 60_000;

async function ask<T>(url: string, accessToken: string, body: object): Promise<T> {
  const response = await http.request(url, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', Authorization: `Bearer ${accessToken}` },
    body: JSON.stringify(body),
    timeout: LONGEST_CHARGE,
  });
  const { data, error } = await response.json();
  if (error || !data) throw new Error(error?.code ?? `HTTP ${response.status}`);
  return data;
}

const failed = (failure: unknown): PaymentResult => ({
  status: 'error',
  exceptionMessage: failure instanceof Error ? failure.message : '',
});

/**
 * A payment sheet of the app's own, in place of the payment service's. It says "authorised" only
 * when the shop has charged the card. After a refused one the customer may try another.
 */
export async function openPaymentSheet(
  params: PaymentParams,
  { accessToken, url }: Session,
): Promise<PaymentResult> {
  let payUrl: string;
  try {
    const { payAt } = await ask<{ payAt: string }>(url, accessToken, params);
    payUrl = url.replace(/[^/]*$/, payAt);
  } catch (failure) {
    return failed(failure);
  }
  return new Promise((resolve) => {
    const end = (result: PaymentResult) => {
      set(null);
      resolve(result);
    };
    set({
      params,
      cancel: () => end({ status: 'cancelled' }),
      async pay(encryptedCreditCardData, keepReference, latestToken) {
        const charge = { ...params, encryptedCreditCardData, keepReference };
        try {
          const answer = await ask<{ isSuccessful?: boolean }>(
            payUrl,
            latestToken ?? accessToken,
            charge,
          );
          if (answer.isSuccessful) end({ status: 'authorised' });
          return answer.isSuccessful === true;
        } catch (failure) {
          end(failed(failure));
          return new Promise(() => {});
        }
      },
    });
  });
}
