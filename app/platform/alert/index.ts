import { Alert, NativeModules, Platform } from 'react-native';
import { alertStack } from './alertStack';
import { pressedButton } from './pressedButton';
import type { NativeAlertManager, ShowAlert } from './types';

export type * from './types';

const shell: NativeAlertManager | undefined = NativeModules.NativeAlertManager;

const showByShell = (alertManager: NativeAlertManager): ShowAlert =>
  async function showByShell(title, message = null, buttons = [], options) {
    const answer = await alertManager.showAlert(
      title,
      message,
      buttons.map(({ text }) => text),
      buttons.map(({ style }) => style ?? 'default'),
      options?.numOfTextInputs !== undefined,
      options?.placeholder ?? '',
      options?.defaultValue ?? '',
    );
    const pressed = pressedButton(buttons, answer);
    pressed?.button.onPress?.(pressed.typed);
  };

/** The one way to ask or tell something in an alert. Without `onPress`, a button only closes it. */
export const BMAlert: ShowAlert =
  Platform.OS === 'ios' && shell
    ? showByShell(shell)
    : (title, message = null, buttons, options) => {
        if (options?.numOfTextInputs && Platform.OS === 'ios') {
          // Shows above whatever modal is open, which a dialog of the app's own would not.
          Alert.prompt(title, message ?? undefined, buttons, 'plain-text', options.defaultValue);
        } else if (options?.numOfTextInputs) {
          alertStack.push({ title, message, buttons: buttons ?? [], options });
        } else {
          Alert.alert(title, message ?? undefined, buttons, options);
        }
      };
