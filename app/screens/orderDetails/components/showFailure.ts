/*
 * Shows the general error alert, with OK as its one button.
 */
import { tr } from '../../../localisation/tr';
import { BMAlert } from '../../../platform/alert';

export const showFailure = () =>
  BMAlert(tr('errorBoundary.title_text'), tr('errorBoundary.main_text'), [
    { text: tr('common.ok') },
  ]);
