/*
 * Obtains an access token through the service's OAuth page, keeps it in `secureStore` and sends
 * Graph requests. A session goes in under one key when `logIn` succeeds, and `getCurrentToken`
 * reads it back, giving nothing once its time is over. `requestGraph` takes its token from the
 * caller instead of the store, and touches the stored session just when the network rejects that
 * same token.
 */
import { settings } from '../../settings';
import { http } from '../http';
import { secureStore } from '../secureStore';
import { askToSignIn } from '../signInPage/askToSignIn';
import { GraphError, graphErrorType } from './GraphError';
import type { GraphRequest, SocialToken } from './types';

interface Session extends SocialToken {
  expiresAt: number;
}

const KEY = 'facebookLogin';

async function read(): Promise<Session | undefined> {
  const stored = await secureStore.get(KEY);
  return stored ? JSON.parse(stored) : undefined;
}

export const login = {
  /** The login as it stands; nothing when nobody is logged in or it has run out. */
  async getCurrentToken(): Promise<SocialToken | undefined> {
    const session = await read();
    return session && session.expiresAt > Date.now() ? session : undefined;
  },

  /** Opens Facebook's login page. */
  async logIn(permissions: readonly string[]) {
    if (!settings.facebookAppId) throw new Error('No Facebook login is set up');
    const answer = await askToSignIn(settings.facebookLoginUrl, {
      client_id: settings.facebookAppId,
      response_type: 'token,granted_scopes',
      scope: permissions.join(','),
    });
    // A closed page gives no answer at all and a refusal gives an error code; callers see both as
    // a cancelled login, not as a failure.
    if (!answer || answer.error === 'access_denied') return { isCancelled: true };
    const { access_token: accessToken, expires_in: seconds, granted_scopes: granted } = answer;
    if (!accessToken) throw new Error(`Facebook refused the login: ${answer.error}`);
    const session: Session = {
      accessToken,
      permissions: granted?.split(',') ?? [],
      expiresAt: Date.now() + 1000 * Number(seconds ?? 0),
    };
    await secureStore.set(KEY, JSON.stringify(session));
    return { isCancelled: false };
  },

  logOut: () => secureStore.remove(KEY),

  /** Rejects with a `GraphError` when the network refuses. */
  async requestGraph<T>(
    path: string,
    { version, accessToken, parameters }: GraphRequest,
  ): Promise<T> {
    // The token is spread in last, so a parameter of the same name can't replace it.
    const query = new URLSearchParams({ ...parameters, access_token: accessToken });
    const url = `${settings.facebookGraphUrl}/${version}${path}?${query}`;
    const response = await http.request(url, { credentials: 'same-origin' });
    const answer = await response.json();
    if (!answer.error) return answer;
    // The body decides, not the HTTP status. By now a newer login may have been stored, so the
    // tokens are compared before anything is removed.
    const failure = new GraphError(answer.error);
    // Handed out again, a login that the network refuses would be refused for ever.
    if (
      graphErrorType(failure) === 'OAuthException' &&
      (await read())?.accessToken === accessToken
    ) {
      await login.logOut();
    }
    throw failure;
  },
};
