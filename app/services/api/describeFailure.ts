import { tr } from '../../localisation/tr';
import { isNetworkFailure } from '../../platform/http/isNetworkFailure';

/** What a customer reads of a failure whose message is the shop's, or a text of `tr`. */
export function describeFailure(failure: unknown): string {
  if (isNetworkFailure(failure)) return tr('offline.no_internet_connection');
  const { name, code, message } = (failure ?? {}) as Partial<Record<string, string>>;
  // Neither a program's fault nor a server's "Internal Server Error" is in the customer's words.
  const isForCustomers = name !== 'TypeError' && !code?.startsWith('HTTP_5');
  return (isForCustomers && message) || tr('crosssell.error_alert.description');
}
