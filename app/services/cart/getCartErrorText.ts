import { tr } from '../../localisation/tr';
import type { TextKey } from '../../translations/en-XX';
import { describeFailure } from '../api/describeFailure';
import type { CartFailure } from './cartRequest';

/** What can happen to any part of a basket. */
const COMMON = ['INTERNAL_SERVER_ERROR', 'BAD_REQUEST', 'EMPTY_CART'];

/** Why the shop refused something, in the customer's words; in the shop's own for what has none. */
export function getCartErrorText(section: string, error: CartFailure['error']): string {
  const { code } = error;
  const key = `${COMMON.includes(code ?? '') ? 'cart' : section}.error.${code}`;
  return (code && tr(key as TextKey)) || describeFailure(error);
}
