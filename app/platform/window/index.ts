import { setBackgroundColorAsync } from 'expo-system-ui';
import { shellModule } from '../shellModule';
import type { AppWindow } from './types';

export type * from './types';

export const appWindow = {
  setWhiteBackground() {
    const shell = shellModule<{ setWhiteBackground(): void }>('WindowUtilModule');
    if (shell) shell.setWhiteBackground();
    else setBackgroundColorAsync('white').catch(() => {});
  },
} satisfies AppWindow;
