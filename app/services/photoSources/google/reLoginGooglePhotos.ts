import { googleSignIn } from '../../../platform/googleSignIn';
import { getGooglePhotosToken } from './getGooglePhotosToken';
import { signInGooglePhotos } from './signInGooglePhotos';

/** Renews the library's access token. With `retryInteractive` the customer is asked if need be. */
export async function reLoginGooglePhotos(silent = true, retryInteractive = false): Promise<void> {
  try {
    if (!(await getGooglePhotosToken())) await googleSignIn.signOut();
    await signInGooglePhotos(silent, false);
  } catch {
    if (silent && retryInteractive) await reLoginGooglePhotos(false);
  }
}
