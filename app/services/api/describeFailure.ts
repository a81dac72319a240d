import { tr } from '../../localisation/tr';
import { isNetworkFailure } from '../../platform/http/isNetworkFailure';

/** What a customer reads of a failure whose message is the shop's, or a text of `tr`. */
export function describeFailure(failure: unknown): string {
  if (isNetworkFailure(failure)) return tr('offline.no_internet_connection');
  const { name, message } = (failure ?? {}) as { name?: string; message?: string };
  // What a program stumbled over, such as an answer without its data, is said in no customer's words.
  return (name !== 'TypeError' && message) || tr('crosssell.error_alert.description');
}
