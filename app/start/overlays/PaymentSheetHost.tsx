import { useSyncExternalStore } from 'react';
import { lazy } from '../../common/lazy';
import { paymentSheet } from '../../platform/cardPayment/paymentSheet';

export const PaymentSheet = lazy(() => import('./PaymentSheet'));

/** Shows the payment sheet where the shell brings none. Mounted once, above the screens. */
export function PaymentSheetHost() {
  const sheet = useSyncExternalStore(paymentSheet.subscribe, paymentSheet.get, paymentSheet.get);
  return sheet && <PaymentSheet {...sheet} />;
}
