import { settings } from '../../../settings';

/** Lets the app read the customer's photo library, and change nothing in it. */
export const GOOGLE_PHOTOS_SCOPE = 'https://www.googleapis.com/auth/photoslibrary.readonly';

export const scopes: readonly string[] = [GOOGLE_PHOTOS_SCOPE];

export const googleSignInClientConfig = {
  webClientId: settings.googleWebClientId,
  iosClientId: settings.googleIosClientId,
};
