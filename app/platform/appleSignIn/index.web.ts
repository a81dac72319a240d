import type { AppleSignIn } from './types';

export type * from './types';

/** Apple has a login for web pages, too, which asks for an address that is registered there. */
export const appleSignIn = {
  isSupported: async () => false,
  signIn: () => Promise.reject(new Error('No Apple sign-in in browsers')),
  Button: () => null,
} satisfies AppleSignIn;
