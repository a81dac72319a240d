import { googleSignIn } from '../../../platform/googleSignIn';
import { dispatch } from '../../../runtime';
import { setUserData } from '../../../state/googlePhotosSubscription';
import { getGooglePhotosToken } from './getGooglePhotosToken';
import { signInGooglePhotos } from './signInGooglePhotos';

/** Renews the library's access token. With `retryInteractive` the customer is asked if need be. */
export async function reLoginGooglePhotos(silent = true, retryInteractive = false): Promise<void> {
  try {
    if (!(await getGooglePhotosToken())) await googleSignIn.signOut();
    const result = await signInGooglePhotos(silent, false);
    if (result) dispatch(setUserData({ userId: result.user.id, token: result.accessToken }));
  } catch {
    if (silent && retryInteractive) await reLoginGooglePhotos(false);
  }
}
