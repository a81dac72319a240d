import type { ComponentType } from 'react';

export interface AppleAccount {
  /** With it the shop asks Apple who this is. */
  authorizationCode: string | null;
  /** Apple tells the name at the first login only. */
  firstName?: string | null;
  lastName?: string | null;
}

export interface AppleSignIn {
  isSupported(): Promise<boolean>;
  /** Asks the customer; rejects with `SignInCancelled` when the answer is no. */
  signIn(): Promise<AppleAccount>;
  /** Apple's own, which its rules ask for. */
  Button: ComponentType<{ onPress: () => void }>;
}
