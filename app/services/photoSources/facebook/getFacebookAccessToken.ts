import { social } from '../../../platform/social';

/** The current login's token; rejects when it doesn't let the app see the customer's photos. */
export async function getFacebookAccessToken(): Promise<string> {
  const current = await social.getCurrentToken();
  if (!current) throw new Error("Facebook - Couldn't fetch access token data");
  if (!current.permissions.includes('user_photos')) {
    throw new Error('Facebook - no enough permissions granted to the fetched access token');
  }
  return current.accessToken;
}
