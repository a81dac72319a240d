/*
 * Logs in with Facebook in two steps: Facebook's own page gives an access token, then the shop is
 * asked with it. Each step has its own failure handler, because only the shop's failures are
 * described in detail.
 */
import { colors } from '../../../common/theme/colors';
import { tr } from '../../../localisation/tr';
import { SignInCancelled } from '../../../platform/googleSignIn';
import { social } from '../../../platform/social';
import { describeFailure } from '../../../services/api/describeFailure';
import { externalLogin } from '../../../services/login/authRequests';
import type { SocialButtonProps } from '../SocialButtonProps';
import { SocialButton } from './SocialButton';

const PERMISSIONS = ['public_profile', 'email'];

export function FacebookLoginButton(props: SocialButtonProps) {
  const { activityIndicatorCallback, onSuccess, onError, onCancel } = props;

  async function askFacebook() {
    const { isCancelled } = await social.logIn(PERMISSIONS);
    // Facebook reports a cancel as a result; thrown, it takes the same path as a failure and is
    // told apart by its class.
    if (isCancelled) throw new SignInCancelled('Facebook sign in cancelled!');
    return social.getCurrentToken();
  }

  async function logIn() {
    const account = await askFacebook().catch((failure) => {
      if (failure instanceof SignInCancelled) onCancel();
      // The network's own words are for developers.
      else onError(tr('errorBoundary.main_text'));
    });
    // The handler above has told the caller already.
    if (!account) return;
    // The indicator starts only now, after Facebook's page is done.
    activityIndicatorCallback(true);
    onSuccess(await externalLogin(account.accessToken, 'facebook'));
  }

  return (
    <SocialButton
      title={tr('login.facebook')}
      icon="facebook"
      color={colors.facebookBlue}
      testID="login.sign_in_with_fb"
      onPress={() => logIn().catch((failure) => onError(describeFailure(failure)))}
    />
  );
}
