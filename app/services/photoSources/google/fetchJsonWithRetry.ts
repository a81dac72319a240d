import { delay } from '../../../helpers/delay';
import { SECOND } from '../../../helpers/timeUnits';
import { http } from '../../../platform/http';

/** Told apart by identity: the service answered, but with nothing. */
export const EMPTY_RESPONSE_ERROR = new Error('Empty response!');

const isEmpty = (answer: unknown) =>
  typeof answer === 'string' ? !answer : !answer || Object.keys(answer).length === 0;

async function fetchJson(url: string, init: RequestInit) {
  const response = await http.request(url, { credentials: 'same-origin', ...init });
  const text = await response.text();
  let answer: unknown;
  try {
    answer = text ? JSON.parse(text) : undefined;
  } catch {
    throw text;
  }
  if (isEmpty(answer)) throw EMPTY_RESPONSE_ERROR;
  return answer;
}

/**
 * The JSON with which an outside service answers, whatever the answer's status: a refusal comes as a
 * record with an `error`. Without an answer of use it asks again, a little later each time.
 */
export async function fetchJsonWithRetry<T>(
  url: string,
  method = 'GET',
  body: object = {},
  headers: Record<string, string> = {},
  maxAttempts = 3,
): Promise<T> {
  const init: RequestInit = { method };
  if (Object.keys(body).length > 0) init.body = JSON.stringify(body);
  if (Object.keys(headers).length > 0) {
    init.headers = { 'Content-Type': 'application/json', ...headers };
  }
  for (let attempt = 1; ; attempt++) {
    try {
      return (await fetchJson(url, init)) as T;
    } catch (failure) {
      if (attempt >= maxAttempts) throw failure;
      await delay(attempt * SECOND);
    }
  }
}
