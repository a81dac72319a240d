import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';

/**
 * Nothing is wrong with the order, but it can't be paid just now; or perhaps it was, and nobody can say
 * so yet.
 */
export const showConnectionIssueAlert = ({ isPerhapsPaid = false } = {}) =>
  BMAlert(
    tr('review_order.temporary_connection_issue_title'),
    tr(
      isPerhapsPaid
        ? 'review_order.payment_unknown'
        : 'review_order.temporary_connection_issue_message',
    ),
    [{ text: tr('common.ok') }],
    { cancelable: false },
  );
