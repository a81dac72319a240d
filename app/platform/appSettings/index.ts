import { Linking } from 'react-native';
import { shellModule } from '../shellModule';
import type { AppSettings } from './types';

export type * from './types';

export const appSettings = {
  async open() {
    const shell = shellModule<{ open(): void }>('OpenAppSettings');
    if (shell) shell.open();
    else await Linking.openSettings();
    return true;
  },
} satisfies AppSettings;
