import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import { describeFailure } from '../api/describeFailure';
import type { CartAnswer } from './cartRequest';

/**
 * Says why the basket is as it was, where a change of it failed. Answers whether it did. Whoever has
 * logged out meanwhile is not told any more.
 */
export function alertFailedChange(answer: CartAnswer, title = '', advice = '') {
  const error = answer?.error;
  if (error && error.code !== 'CUSTOMER_HAS_LEFT') {
    const message = [describeFailure(error), advice].filter(Boolean).join('\n\n');
    BMAlert(title, message, [{ text: tr('common.ok') }]);
  }
  return Boolean(error);
}
