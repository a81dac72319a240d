import CookieManager from '@preeternal/react-native-cookie-manager';
import { Platform } from 'react-native';
import type { Cookies } from './types';

export type * from './types';

export const cookies = {
  async set(origin, cookie) {
    const record = { path: '/', ...cookie };
    await CookieManager.set(origin, record);
    // iOS keeps those of its web views apart; Android has one store for both.
    if (Platform.OS === 'ios') {
      await CookieManager.set(origin, record, { iosCookieStore: 'webKit' });
    }
  },
} satisfies Cookies;
