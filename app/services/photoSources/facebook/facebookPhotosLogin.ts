import { social } from '../../../platform/social';
import { getFacebookAccessToken } from './getFacebookAccessToken';

const PERMISSIONS = ['public_profile', 'email', 'user_photos'];

/** Asks the customer to log in and to show their photos. Gives the access token. */
export async function facebookPhotosLogin(): Promise<string> {
  try {
    const { isCancelled } = await social.logIn(PERMISSIONS);
    if (isCancelled) throw new Error('Facebook sign in cancelled!');
    return await getFacebookAccessToken();
  } catch (failure) {
    // With a login that lacks something, the next attempt would fail in the same way.
    if (/token/i.test(String(failure))) await social.logOut().catch(() => {});
    throw failure;
  }
}

/** The token of the login as it stands; the customer is asked only when there is none of use. */
export const getOrRequestToken = () => getFacebookAccessToken().catch(facebookPhotosLogin);
