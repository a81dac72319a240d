import { tr } from '../../localisation/tr';
import { alertFailedChange } from './alertFailedChange';

/**
 * Says that something is not in the basket, though the customer wanted it there. With `isDraft` it
 * waits among the drafts, which nobody would guess at an empty basket.
 */
export const alertFailedAdd = (failure: unknown, { isDraft = false } = {}) =>
  alertFailedChange(
    { error: failure ?? {} },
    tr('editor.error.add_to_basket'),
    isDraft ? tr('save_exit_alert_description') : '',
  );
