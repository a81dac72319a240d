import { currentUser } from '../login/currentUser';
import { getToken } from '../login/tokens';
import { AUTH_ENDPOINT_KEYS, belongsToEndpoint } from './belongsToEndpoint';
import { getSystemName } from './getSystemName';

export interface RequestOptions {
  method: string;
  credentials: 'include';
  redirect: 'error';
  headers: Record<string, string>;
  body?: string;
  signal?: AbortSignal;
  timeout?: number;
}

export const requestOptions = (method: string): RequestOptions => ({
  method,
  credentials: 'include',
  redirect: 'error',
  headers: {
    Accept: 'application/json',
    'Content-Type': 'application/json',
    'X-Client-Platform': getSystemName(),
  },
});

/** Puts the login that is stored at this moment on a request. */
export async function setRequestHeaders(options: RequestOptions, url: string) {
  const token = await getToken('accessToken', currentUser().customerId);
  if (belongsToEndpoint(url, AUTH_ENDPOINT_KEYS)) delete options.headers.Authorization;
  else options.headers.Authorization = `Bearer ${token ?? ''}`;
}
