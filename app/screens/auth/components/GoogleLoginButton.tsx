/*
 * Gets an access token from Google and asks the shop to log in with it. Either step may fail, and
 * both failures end in tell, which separates a cancel from an error. The indicator is on from the
 * press, before Google is asked.
 */
import { Platform } from 'react-native';
import { tr } from '../../../localisation/tr';
import { SignInCancelled } from '../../../platform/googleSignIn';
import { externalLogin } from '../../../services/login/authRequests';
import { signInGooglePhotos } from '../../../services/photoSources/google/signInGooglePhotos';
import type { SocialButtonProps } from '../SocialButtonProps';
import { SocialButton } from './SocialButton';

/** How Google's kits say that the customer closed the page. */
const CANCEL_CODES = [12501, -1];

/**
 * The code may be a number or a string, so tell converts it before comparing.
 */
interface Failure {
  code?: number | string;
  userInfo?: { NSLocalizedDescription?: string };
}

export function GoogleLoginButton(props: SocialButtonProps) {
  const { activityIndicatorCallback, onSuccess, onError, onCancel } = props;

  async function logIn() {
    const account = await signInGooglePhotos(false, false, true);
    return externalLogin(account!.accessToken, 'google');
  }

  function tell(failure: unknown) {
    const { code, userInfo } = (failure ?? {}) as Failure;
    // "12501" becomes 12501 and counts as a cancel; a missing code becomes NaN, which matches
    // nothing.
    if (failure instanceof SignInCancelled || CANCEL_CODES.includes(Number(code))) {
      return onCancel();
    }
    // False on other systems, so the general text is used there.
    const description = Platform.OS === 'ios' && userInfo?.NSLocalizedDescription;
    onError(description || tr('errorBoundary.main_text'));
  }

  return (
    <SocialButton
      title={tr('login.google')}
      icon="google"
      color="#4285F4"
      testID="login.sign_in_with_google"
      onPress={() => {
        activityIndicatorCallback(true);
        logIn().then(onSuccess, tell);
      }}
    />
  );
}
