import { http } from '../../../platform/http';
import { settings } from '../../../settings';
import type { InstagramTokenRecord } from '../../../state/instagramSubscription';
import * as instagramSubscription from '../../../state/instagramSubscription';
import type { AppThunk } from '../../../state/types';

interface TokenAnswer {
  access_token: string;
  /** Seconds. */
  expires_in?: number;
}

const { instagramClientId: clientId, instagramClientSecret: clientSecret } = settings;

/** Without a token the answer is a refusal, whatever its status. */
async function requestToken(url: string, init: RequestInit = {}): Promise<TokenAnswer> {
  const response = await http.request(url, init);
  const answer = await response.json();
  if (!answer?.access_token) throw new Error('Instagram gave no access');
  return answer;
}

/** For an account that is connected for two months at a time. */
async function requestLongLivedToken(
  path: string,
  query: Record<string, string>,
  init?: RequestInit,
) {
  const url = `${settings.instagramGraphUrl}${path}?${new URLSearchParams(query)}`;
  const { access_token, expires_in } = await requestToken(url, init);
  const expiresTimestamp = Date.now() + 1000 * Number(expires_in);
  if (!Number.isFinite(expiresTimestamp))
    throw new Error('Instagram gave an access without an end');
  return { accessToken: access_token, expiresTimestamp } satisfies InstagramTokenRecord;
}

/** Gives a short-lived token for the code with which Instagram sends a customer back. */
export async function exchangeInstagramCode(code: string): Promise<string> {
  const body = new FormData();
  body.append('code', code);
  body.append('client_id', clientId);
  body.append('client_secret', clientSecret);
  body.append('grant_type', 'authorization_code');
  body.append('redirect_uri', settings.instagramRedirectUrl);
  // The cookies of the login page would say who the customer is in another way.
  const url = `${settings.instagramApiUrl}/oauth/access_token`;
  const answer = await requestToken(url, { method: 'POST', body, credentials: 'omit' });
  return answer.access_token;
}

export const exchangeInstagramLongLivedToken = (accessToken: string) =>
  requestLongLivedToken(
    '/access_token',
    {
      grant_type: 'ig_exchange_token',
      client_secret: clientSecret,
      access_token: accessToken,
    },
    { credentials: 'omit' },
  );

/** Renews the stored token. When that fails, it stays as it is. */
export const refreshInstagramToken =
  (accessToken: string): AppThunk<Promise<InstagramTokenRecord>> =>
  async (dispatch) => {
    const record = await requestLongLivedToken('/refresh_access_token', {
      grant_type: 'ig_refresh_token',
      access_token: accessToken,
    });
    dispatch(instagramSubscription.setToken(record));
    return record;
  };
