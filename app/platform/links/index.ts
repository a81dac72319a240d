import { Linking } from 'react-native';
import { settings } from '../../settings';
import { shellModule } from '../shellModule';
import type { Links } from './types';

export type * from './types';

export const links = {
  getLaunchLink: async () => (await Linking.getInitialURL()) ?? null,
  onLink(callback) {
    const subscription = Linking.addEventListener('url', ({ url }) => {
      // It ends a sign-in and carries its secrets.
      if (!url.startsWith(settings.signInReturnUrl)) callback(url);
    });
    return () => subscription.remove();
  },
  canOpen: (link) => Linking.canOpenURL(link),
  async open(link) {
    await Linking.openURL(link);
  },
  async openPage(address) {
    await Linking.openURL(address);
  },
  handleDeeplinks() {
    shellModule<{ handleDeeplinks(): void }>('DeeplinkHandler')?.handleDeeplinks();
  },
} satisfies Links;
