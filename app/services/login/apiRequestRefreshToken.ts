/*
 * Trades the stored refresh token for a new login and sorts failures into two kinds. A refusal
 * throws the shop's own error or a plain `Error`; an answer that says nothing about the login
 * throws a `TypeError`. Both kinds are tried again while attempts are left, and the last failure
 * reaches the caller.
 */
import { delay } from '../../helpers/delay';
import { http } from '../../platform/http';
import type { ApiAnswer } from '../api/ApiAnswer';
import { clientInfo } from '../api/clientInfo';
import { reportApiError } from '../api/reportApiError';
import { currentUser } from './currentUser';
import type { LoginResult } from './LoginResult';
import { getToken } from './tokens';

const RETRY_AFTER = 1000;

/** Buys new tokens with the refresh token. */
export async function apiRequestRefreshToken(url: string, maxAttempts = 1): Promise<LoginResult> {
  const options = {
    method: 'POST',
    credentials: 'include',
    redirect: 'error',
    headers: {
      Accept: 'application/json',
      'Content-Type': 'application/json',
      Authorization: `Bearer ${(await getToken('refreshToken', currentUser().customerId)) ?? ''}`,
    },
    body: JSON.stringify({ keepLogin: true, clientInfo: await clientInfo() }),
  } as const;

  for (let attempt = 1; ; attempt++) {
    const startedAt = Date.now();
    try {
      // Without `await` here, a rejection would skip the `catch` and end the retries.
      return await readLogin(await http.request(url, options), url, startedAt);
    } catch (failure) {
      if (attempt >= maxAttempts) throw failure;
      // The pause grows: with `maxAttempts` 3 it is 1000 ms, then 2000 ms, and the third failure
      // is thrown.
      await delay(RETRY_AFTER * attempt);
    }
  }
}

/** Busy or overtaxed, not refusing: the same request may succeed later. */
const TEMPORARY_STATUS = [408, 429];

async function readLogin(response: Response, url: string, startedAt: number) {
  const { status } = response;
  // A body that is no JSON, or is `null`, becomes an empty record, so the reads below cannot
  // throw.
  const answer: ApiAnswer = (await response.json().catch(() => null)) ?? {};
  const result = answer.data as LoginResult | undefined;
  if (status === 200 && result?.accessToken?.token && result.refreshToken?.token) return result;

  const { requestId } = answer;
  const isErrorRecord = typeof answer.error === 'object' && answer.error !== null;
  const error = typeof answer.error === 'string' ? { message: answer.error } : answer.error;
  if (error) reportApiError({ url, error, requestId, startedAt });
  const isClientError = status >= 400 && status < 500 && !TEMPORARY_STATUS.includes(status);
  // An error record counts as a refusal under any status, even 200 or 503. An error text counts
  // only with a client status: with 401 it is thrown, with 500 or 429 it ends as the `TypeError`.
  if (isClientError || isErrorRecord) {
    throw error ?? new Error(`The login was not renewed, response status: ${status}`);
  }
  // A gateway or a hotspot answered in the shop's place, which says nothing about the login.
  throw new TypeError(`Network request failed, response status: ${status}`);
}
