import { getState } from '../../../runtime';
import { signInGooglePhotos } from './signInGooglePhotos';

/** The library's access token, which may have expired; nothing when there is none to be had. */
export async function getGooglePhotosToken(): Promise<string | undefined> {
  const { token } = getState().googlePhotosSubscription;
  return token || (await signInGooglePhotos(true))?.accessToken;
}
