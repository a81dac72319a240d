import { openAuthSessionAsync } from 'expo-web-browser';
import { settings } from '../../settings';
import type { SignInPage } from './types';

export type * from './types';

export const signInPage = {
  async show(address) {
    const result = await openAuthSessionAsync(address, settings.signInReturnUrl);
    return result.type === 'success' ? result.url : null;
  },
} satisfies SignInPage;
