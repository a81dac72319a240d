import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import { alertStack } from '../../platform/alert/alertStack';

/** Nothing is wrong with the order, but it can't be paid just now. */
export const showConnectionIssueAlert = () =>
  BMAlert(
    tr('review_order.temporary_connection_issue_title'),
    tr('review_order.temporary_connection_issue_message'),
    [{ text: tr('common.ok') }],
    { cancelable: false },
  );

/** Perhaps the order is paid, and nobody can say so yet. */
export const showPaymentUnknown = () =>
  // Drawn by the app, on phones too: the phone's own alert stays until somebody presses its button.
  alertStack.push({
    title: tr('review_order.temporary_connection_issue_title'),
    message: tr('review_order.payment_unknown'),
    buttons: [{ text: tr('common.ok') }],
    options: { cancelable: false },
  });

/** Now the shop can say it. */
export function correctPaymentUnknown(isPaid: boolean) {
  const untrue = alertStack
    .get()
    .find(({ message }) => message === tr('review_order.payment_unknown'));
  if (!untrue) return;
  alertStack.remove(untrue.id);
  if (!isPaid) showConnectionIssueAlert();
}
