import { useRef, useState } from 'react';
import { tr } from '../../../localisation/tr';
import { randomText } from '../../../platform/randomText';
import { SignInView } from '../../../platform/signInView';
import {
  exchangeInstagramCode,
  exchangeInstagramLongLivedToken,
} from '../../../services/photoSources/instagram/instagramTokens';
import { settings } from '../../../settings';
import type { InstagramTokenRecord } from '../../../state/instagramSubscription';

/** The failure after which the login begins anew. */
export const RETRY_LOGIN = 'instagram.retry.login';

interface InstagramLoginWebViewProps {
  clientId?: string;
  redirectUrl?: string;
  scopes?: readonly string[];
  onLoginSuccess: (token: InstagramTokenRecord) => void;
  /** With `RETRY_LOGIN`, with what Instagram said, or with the error of a request. */
  onLoginFailure: (reason: unknown) => void;
  /** The customer closed Instagram's own window. */
  onClose: () => void;
}

const DEFAULT_SCOPES = ['user_profile,user_media'];

const hostOf = (address: string) => (URL.canParse(address) ? new URL(address).host : undefined);

async function logIn(address: string, state: string) {
  const { searchParams } = new URL(address);
  // Without a code, the customer has declined.
  const code = searchParams.get('code');
  if (!code) throw new Error('Instagram sent no code');
  // Any page can send customers here, with the code of somebody else's account.
  if (searchParams.get('state') !== state) throw new Error('The answer is to another question');
  return exchangeInstagramLongLivedToken(await exchangeInstagramCode(code));
}

/** Instagram's own pages, from the question whether the app may see photos to its answer. */
export function InstagramLoginWebView({
  clientId = settings.instagramClientId,
  redirectUrl = settings.instagramRedirectUrl,
  scopes = DEFAULT_SCOPES,
  onLoginSuccess,
  onLoginFailure,
  onClose,
}: InstagramLoginWebViewProps) {
  const [state] = useState(randomText);
  const isChallenged = useRef(false);
  const isInProgress = useRef(false);

  async function handleNavigation(address: string) {
    if (address.includes('challenge')) {
      isChallenged.current = true;
    } else if (isChallenged.current && address === settings.instagramHomeUrl) {
      // After its security question Instagram forgets what the customer came for.
      onLoginFailure(RETRY_LOGIN);
    } else if (
      hostOf(address) === hostOf(redirectUrl) &&
      // The local shop has the pages of both on one host.
      !address.startsWith(`${settings.instagramApiUrl}/`) &&
      !isInProgress.current
    ) {
      isInProgress.current = true;
      try {
        onLoginSuccess(await logIn(address, state));
      } catch (failure) {
        onLoginFailure(failure);
      } finally {
        isInProgress.current = false;
      }
    }
  }

  function handleText(text: string) {
    let answer: { error_type?: string } | null = null;
    try {
      answer = JSON.parse(text);
    } catch {}
    if (answer?.error_type) onLoginFailure(answer);
  }

  const address =
    `${settings.instagramApiUrl}/oauth/authorize/?client_id=${clientId}` +
    `&redirect_uri=${redirectUrl}&response_type=code&scope=${scopes.join('+')}&state=${state}`;
  return (
    <SignInView
      address={address}
      label={tr('instagram_login.auth_screen_header')}
      onNavigate={handleNavigation}
      onText={handleText}
      onClose={onClose}
    />
  );
}
