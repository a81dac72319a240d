/*
 * Wraps `fetch` with a time limit and uniform failures. The caller's signal and the timer both
 * abort one inner controller, the only signal `fetch` sees; the catch then sorts out who ended it.
 */
import type { HttpInit, HttpRequest } from './types';

const networkFailure = (cause?: unknown) => new TypeError('Network request failed', { cause });

const methodOf = (input: Parameters<HttpRequest>[0], init: HttpInit) =>
  init.method ?? (typeof input === 'object' && 'method' in input ? input.method : 'GET');

export const fetchWithResponseUrl: HttpRequest = async (input, init = {}) => {
  const { timeout, signal, ...rest } = init;
  const controller = new AbortController();
  const abort = () => controller.abort(signal?.reason);
  // An aborted signal sends no event, so its reason is passed on by hand.
  if (signal?.aborted) abort();
  signal?.addEventListener('abort', abort);
  // A timeout of 0 sets no timer.
  const timer = timeout && setTimeout(() => controller.abort(networkFailure()), timeout);
  try {
    const response = await fetch(input, { ...rest, signal: controller.signal });
    // The time also counts for a body that is still on its way; once it is read, it ends nothing.
    if (timer && methodOf(input, init).toUpperCase() === 'HEAD') clearTimeout(timer);
    return response;
  } catch (error) {
    clearTimeout(timer);
    signal?.removeEventListener('abort', abort);
    // Asks the caller's signal, since a timeout aborts the inner one too.
    if (signal?.aborted) throw signal.reason ?? error;
    throw networkFailure(error);
  }
};
