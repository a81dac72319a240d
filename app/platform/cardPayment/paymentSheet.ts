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
   * login with which the sheet was opened may have ended meanwhile: `renewToken` gives one that holds.
   */
  pay(
    encryptedCreditCardData: string,
    keepReference: boolean,
    renewToken: () => Promise<string | null>,
  ): Promise<boolean>;
  cancel(): void;
}

let open: OpenSheet | null = null;
let cancel = () => {};
const listeners = new Set<() => void>();

function set(next: OpenSheet | null) {
  open = next;
  for (const listener of listeners) listener();
}

/** The payment sheet that is asked for just now; `PaymentSheetHost`, at the app's root, shows it. */
export const paymentSheet = {
  get: () => open,
  /** Also while it is still to come. */
  cancel: () => cancel(),
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
};

/** The shop may take its time with a card. */
const LONGEST_CHARGE = 60_000;

interface Refusal {
  code?: string;
}
const NOT_LOGGED_IN = 'NOT_LOGGED_IN';

/** Rejects with the shop's `{ code }`, or with an `Error` where it did not answer as it should. */
async function ask<T>(url: string, accessToken: string, body: object): Promise<T> {
  const response = await http.request(url, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', Authorization: `Bearer ${accessToken}` },
    body: JSON.stringify(body),
    timeout: LONGEST_CHARGE,
  });
  const { data, error } = await response.json();
  if (error) throw error satisfies Refusal;
  if (!data) throw new Error(`HTTP ${response.status}`);
  return data;
}

const failed = (failure: Error | Refusal): PaymentResult =>
  failure instanceof Error
    ? { status: 'error', exceptionMessage: failure.message }
    : { status: 'error', response: { error: failure } };

/**
 * A payment sheet of the app's own, in place of the payment service's. It says "authorised" only
 * when the shop has charged the card. After a refused one the customer may try another.
 */
export const openPaymentSheet = (params: PaymentParams, { accessToken, url }: Session) =>
  new Promise<PaymentResult>((resolve) => {
    let isOver = false;
    function end(result: PaymentResult) {
      if (isOver) return;
      isOver = true;
      set(null);
      resolve(result);
    }
    cancel = () => end({ status: 'cancelled' });

    const show = (payUrl: string) =>
      set({
        params,
        cancel,
        async pay(encryptedCreditCardData, keepReference, renewToken) {
          const charge = { ...params, encryptedCreditCardData, keepReference };
          const send = async () => {
            const token = (await renewToken()) ?? accessToken;
            if (isOver) throw new Error('Cancelled');
            return ask<{ isSuccessful?: boolean }>(payUrl, token, charge);
          };
          try {
            const answer = await send().catch((failure: Refusal) => {
              // It ended on the way. Nobody has looked at the card.
              if (failure.code === NOT_LOGGED_IN) return send();
              throw failure;
            });
            if (answer.isSuccessful) end({ status: 'authorised' });
            return answer.isSuccessful === true;
          } catch (failure) {
            end(failed(failure as Error));
            return new Promise(() => {});
          }
        },
      });
    ask<{ payAt: string }>(url, accessToken, params).then(
      ({ payAt }) => {
        if (!isOver) show(url.replace(/[^/]*$/, payAt));
      },
      (failure) => end(failed(failure)),
    );
  });
