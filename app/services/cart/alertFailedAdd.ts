import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import { describeFailure } from '../api/describeFailure';

/**
 * Says that something is not in the basket, though the customer wanted it there. With `isDraft` it
 * waits among the drafts, which nobody would guess at an empty basket.
 */
export function alertFailedAdd(failure: unknown, { isDraft = false } = {}) {
  const reason = describeFailure(failure);
  const message = isDraft ? `${reason}\n\n${tr('save_exit_alert_description')}` : reason;
  BMAlert(tr('editor.error.add_to_basket'), message);
}
