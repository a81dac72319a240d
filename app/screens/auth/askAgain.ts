import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';

/** Says why the shop did not do it, and offers to ask once more. */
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
