import {
  type GoogleAccount,
  type GoogleTokens,
  googleSignIn,
} from '../../../platform/googleSignIn';
import { dispatch } from '../../../runtime';
import { setUserData } from '../../../state/googlePhotosSubscription';
import { googleSignInClientConfig, scopes } from './googleSignInClientConfig';

export type GoogleSignInResult = GoogleAccount & GoogleTokens;

/** One at a time: whoever asks meanwhile gets the same outcome. */
let pending: Promise<GoogleAccount> | undefined;

export function configureGoogleSignIn(skipScopes = false) {
  googleSignIn.configure({
    ...googleSignInClientConfig,
    offlineAccess: false,
    ...(!skipScopes && { scopes }),
  });
  return googleSignIn.hasPlayServices({ showPlayServicesUpdateDialog: true });
}

const isGranted = (account: GoogleAccount) =>
  scopes.every((scope) => account.scopes.includes(scope));

/** Nothing when `silent` and nobody has signed in. */
async function findAccount(silent: boolean) {
  if (!pending) {
    if (silent && !(await googleSignIn.isSignedIn())) return undefined;
    // Another one may have begun while the kit was asked.
    pending ??= (silent ? googleSignIn.signInSilently() : googleSignIn.signIn()).finally(() => {
      pending = undefined;
    });
  }
  return pending;
}

async function signIn(silent: boolean, skipScopeCheck: boolean) {
  await configureGoogleSignIn(skipScopeCheck);
  let account = await findAccount(silent);
  if (!account) return undefined;
  if (!isGranted(account) && !skipScopeCheck) {
    account = (await googleSignIn.addScopes(scopes)) ?? account;
  }
  const result: GoogleSignInResult = { ...account, ...(await googleSignIn.getTokens()) };
  if (isGranted(account)) {
    dispatch(setUserData({ userId: result.user.id, token: result.accessToken }));
  } else if (!skipScopeCheck) {
    throw new Error('Permission not granted');
  }
  return result;
}

/**
 * Signs in with Google and, unless `skipScopeCheck`, asks for the customer's photos. Silently, it
 * only renews what was allowed before. A failure is an answer of nothing, unless `resolveOnError`
 * is false.
 */
export async function signInGooglePhotos(
  silent = false,
  resolveOnError = true,
  skipScopeCheck = false,
): Promise<GoogleSignInResult | undefined> {
  try {
    return await signIn(silent, skipScopeCheck);
  } catch (failure) {
    // With a login that is no longer good, the next attempt would fail in the same way.
    if (/token/i.test(String(failure))) await googleSignIn.signOut().catch(() => {});
    if (!resolveOnError) throw failure;
    return undefined;
  }
}

export const signInGooglePhotosSilently = () => signInGooglePhotos(true);
