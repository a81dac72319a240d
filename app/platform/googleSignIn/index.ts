import { sha256 } from 'js-sha256';
import { Platform } from 'react-native';
import { settings } from '../../settings';
import { http } from '../http';
import { randomText } from '../randomText';
import { secureStore } from '../secureStore';
import { askToSignIn } from '../signInPage/askToSignIn';
import { SignInCancelled } from './SignInCancelled';
import type { GoogleAccount, GoogleSignInSetup, GoogleTokens } from './types';

export type * from './types';
export { SignInCancelled };

interface Session extends GoogleAccount, GoogleTokens {
  /** Renews the other two; services may give none to a browser. */
  refreshToken?: string;
  expiresAt: number;
}

interface TokenAnswer {
  access_token?: string;
  id_token?: string;
  refresh_token?: string;
  /** Seconds. */
  expires_in?: number;
  scope?: string;
  error?: string;
}

const KEY = 'googleSignIn';
const IDENTITY_SCOPES = ['openid', 'email', 'profile'];

let setup: GoogleSignInSetup = { webClientId: '', iosClientId: '', offlineAccess: false };

const toBase64Url = (text: string) =>
  btoa(text).replaceAll('+', '-').replaceAll('/', '_').replaceAll('=', '');
const challengeOf = (verifier: string) =>
  toBase64Url(String.fromCharCode(...sha256.array(verifier)));

/** The account's id. The token came from the service itself, so its signature says nothing new. */
function userIdOf(idToken: string): string {
  const payload = idToken.split('.')[1] ?? '';
  return JSON.parse(atob(payload.replaceAll('-', '+').replaceAll('_', '/'))).sub;
}

const client = () => ({
  client_id: Platform.OS === 'ios' ? setup.iosClientId : setup.webClientId,
  ...(settings.googleClientSecret && { client_secret: settings.googleClientSecret }),
});

async function post(path: string, fields: Record<string, string>): Promise<TokenAnswer> {
  const response = await http.request(settings.googleOauthUrl + path, {
    method: 'POST',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
    credentials: 'same-origin',
    body: new URLSearchParams(fields).toString(),
  });
  return response.json().catch(() => ({ error: `status ${response.status}` }));
}

async function read(): Promise<Session | undefined> {
  const stored = await secureStore.get(KEY);
  return stored ? JSON.parse(stored) : undefined;
}

async function readOrFail() {
  const session = await read();
  if (!session) throw new Error('Nobody has signed in with Google');
  return session;
}

async function requestSession(fields: Record<string, string>, before?: Session) {
  const answer = await post('/token', { ...client(), ...fields });
  // Who signed out meanwhile must not be back.
  if (before) await readOrFail();
  const idToken = answer.id_token ?? before?.idToken;
  // Callers sign out when a failure speaks of a token, so no other failure does.
  if (answer.error === 'invalid_grant') throw new Error('The Google token is no longer good');
  if (!answer.access_token || !idToken) throw new Error(`Google sign-in: ${answer.error}`);
  const session: Session = {
    user: { id: userIdOf(idToken) },
    scopes: answer.scope?.split(' ') ?? before?.scopes ?? [],
    accessToken: answer.access_token,
    idToken,
    refreshToken: answer.refresh_token ?? before?.refreshToken,
    expiresAt: Date.now() + 1000 * (answer.expires_in ?? 0),
  };
  await secureStore.set(KEY, JSON.stringify(session));
  return session;
}

async function renew() {
  const session = await readOrFail();
  const { refreshToken } = session;
  if (!refreshToken) throw new Error('Google has to ask the customer again');
  return requestSession({ grant_type: 'refresh_token', refresh_token: refreshToken }, session);
}

async function ask(scopes: readonly string[]) {
  const verifier = randomText() + randomText();
  const answer = await askToSignIn(settings.googleAuthorisationUrl, {
    client_id: client().client_id,
    response_type: 'code',
    scope: [...IDENTITY_SCOPES, ...scopes].join(' '),
    include_granted_scopes: 'true',
    code_challenge: challengeOf(verifier),
    code_challenge_method: 'S256',
  });
  if (!answer || answer.error === 'access_denied') {
    throw new SignInCancelled('Google sign in cancelled!');
  }
  if (!answer.code) throw new Error(`Google sign-in: ${answer.error}`);
  return requestSession({
    grant_type: 'authorization_code',
    code: answer.code,
    code_verifier: verifier,
    redirect_uri: settings.signInReturnUrl,
  });
}

const accountOf = ({ user, scopes }: Session): GoogleAccount => ({ user, scopes });

/**
 * Signs in with a Google account through Google's web pages, so that the phone needs no package of
 * Google's. The session lasts until `signOut`.
 */
export const googleSignIn = {
  /** Call this before any other function. */
  configure(given: GoogleSignInSetup) {
    setup = given;
  },
  /** Rejects where an account can't be reached at all. */
  async hasPlayServices(_options: { showPlayServicesUpdateDialog: boolean }) {
    if (!client().client_id) throw new Error('No Google sign-in is set up');
    return true;
  },
  isSignedIn: async () => !!(await read()),
  /** Renews the tokens without asking; rejects when that needs the customer. */
  signInSilently: async () => accountOf(await renew()),
  /** Asks the customer; rejects when the answer is no. */
  signIn: async () => accountOf(await ask(setup.scopes ?? [])),
  /** Requests permissions that were refused before. Does so on iOS alone, else resolves with undefined. */
  addScopes: async (scopes: readonly string[]) =>
    Platform.OS === 'ios' ? accountOf(await ask(scopes)) : undefined,
  async getTokens(): Promise<GoogleTokens> {
    const session = await readOrFail();
    const { accessToken, idToken } = session.expiresAt > Date.now() ? session : await renew();
    return { accessToken, idToken };
  },
  /** The token was refused: the next `getTokens` brings a new one. */
  async clearCachedAccessToken(accessToken: string) {
    const session = await read();
    if (session?.accessToken !== accessToken) return;
    await secureStore.set(KEY, JSON.stringify({ ...session, expiresAt: 0 }));
  },
  /** Revokes the permissions that the customer granted. */
  async revokeAccess() {
    const session = await read();
    await secureStore.remove(KEY);
    if (session) await post('/revoke', { token: session.refreshToken ?? session.accessToken });
  },
  signOut: () => secureStore.remove(KEY),
};
