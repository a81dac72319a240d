import {
  AppleAuthenticationButton,
  AppleAuthenticationButtonStyle,
  AppleAuthenticationButtonType,
  AppleAuthenticationScope,
  isAvailableAsync,
  signInAsync,
} from 'expo-apple-authentication';
import { SignInCancelled } from '../googleSignIn/SignInCancelled';
import type { AppleSignIn } from './types';

export type * from './types';

export const appleSignIn = {
  isSupported: isAvailableAsync,
  async signIn() {
    try {
      const { authorizationCode, fullName } = await signInAsync({
        requestedScopes: [AppleAuthenticationScope.EMAIL, AppleAuthenticationScope.FULL_NAME],
      });
      return {
        authorizationCode,
        firstName: fullName?.givenName,
        lastName: fullName?.familyName,
      };
    } catch (failure) {
      if ((failure as { code?: string }).code !== 'ERR_REQUEST_CANCELED') throw failure;
      throw new SignInCancelled('Apple sign in cancelled!');
    }
  },
  Button: ({ onPress }) => (
    <AppleAuthenticationButton
      buttonType={AppleAuthenticationButtonType.SIGN_IN}
      buttonStyle={AppleAuthenticationButtonStyle.BLACK}
      cornerRadius={5}
      onPress={onPress}
      style={{ height: 50 }}
    />
  ),
} satisfies AppleSignIn;
