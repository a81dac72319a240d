import { setBackgroundColorAsync } from 'expo-system-ui';
import { shellModule } from '../shellModule';

export const appWindow = {
  /** Replaces the splash picture behind the app's own views. */
  setWhiteBackground() {
    const shell = shellModule<{ setWhiteBackground(): void }>('WindowUtilModule');
    if (shell) shell.setWhiteBackground();
    else setBackgroundColorAsync('white').catch(() => {});
  },
};
