import { isNetworkFailure } from '../../platform/http/isNetworkFailure';

/** Whether the shop gave no real answer: it can't be reached, or has troubles of its own. */
export function isShopAway(failure: unknown) {
  const code = String((failure as { code?: unknown } | undefined)?.code);
  return isNetworkFailure(failure) || code.startsWith('HTTP_5') || code === 'INTERNAL_SERVER_ERROR';
}
