/*
 * Draws Apple's button where the device supports it and trades the authorization code from Apple
 * for the shop's answer. It turns the activity indicator on but not off, so that is left to the
 * caller's callbacks.
 */
import { useEffect, useState } from 'react';
import { tr } from '../../../localisation/tr';
import { appleSignIn } from '../../../platform/appleSignIn';
import { SignInCancelled } from '../../../platform/googleSignIn';
import { describeFailure } from '../../../services/api/describeFailure';
import { externalLogin } from '../../../services/login/authRequests';
import type { SocialButtonProps } from '../SocialButtonProps';

/** Nothing where the device has no such login. */
export function AppleLoginButton(props: SocialButtonProps) {
  const { activityIndicatorCallback, onSuccess, onError, onCancel } = props;
  const [isSupported, setIsSupported] = useState(false);
  useEffect(() => {
    // A failed check counts as no support: the state stays false and nothing is drawn.
    appleSignIn.isSupported().then(setIsSupported, () => {});
  }, []);

  async function logIn() {
    activityIndicatorCallback(true);
    const account = await appleSignIn.signIn().catch((failure) => {
      if (failure instanceof SignInCancelled) return onCancel();
      // Apple's own words are for developers.
      return onError(tr('errorBoundary.main_text'));
    });
    // Both branches above have told the caller already and give no account, so a cancelled login
    // stops here.
    if (!account) return;
    const { authorizationCode, firstName, lastName } = account;
    if (!authorizationCode) return onError(tr('errorBoundary.main_text'));
    onSuccess(await externalLogin(authorizationCode, 'apple', firstName, lastName));
  }

  if (!isSupported) return null;
  const { Button } = appleSignIn;
  // Only what fails after Apple's part, such as the shop's request, gets here.
  return <Button onPress={() => logIn().catch((failure) => onError(describeFailure(failure)))} />;
}
