import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';

/** Nothing is wrong with the order, but it can't be paid just now. */
export const showConnectionIssueAlert = () =>
  BMAlert(
    tr('review_order.temporary_connection_issue_title'),
    tr('review_order.temporary_connection_issue_message'),
    [{ text: tr('common.ok') }],
    { cancelable: false },
  );
