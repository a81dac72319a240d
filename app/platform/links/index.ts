import { openBrowserAsync } from 'expo-web-browser';
import { Linking, Platform } from 'react-native';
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
    // Android would hand one of the shop's pages back to the app, where an iPhone opens its browser.
    if (Platform.OS === 'android') await openBrowserAsync(address);
    else await Linking.openURL(address);
  },
  handleDeeplinks() {
    shellModule<{ handleDeeplinks(): void }>('DeeplinkHandler')?.handleDeeplinks();
  },
} satisfies Links;
