import { isNetworkFailure } from '../../platform/http/isNetworkFailure';

/** Whether the shop gave no real answer: it can't be reached, or has troubles of its own. */
export const isShopAway = (failure: unknown) =>
  isNetworkFailure(failure) ||
  !!(failure as { code?: string } | undefined)?.code?.startsWith('HTTP_5');
