/*
 * Shows a message with two choices; the caller's retry runs only when the first one is pressed.
 */
import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';

export const askAgain = (message: string, onTryAgain: () => void) =>
  BMAlert(
    message,
    '',
    [
      { text: tr('common.try_again'), onPress: () => onTryAgain() },
      { text: tr('common.cancel'), style: 'cancel' },
    ],
    { cancelable: false },
  );
