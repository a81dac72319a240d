import { delay } from '../../helpers/delay';
import { secureStore } from '../../platform/secureStore';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';

export type TokenKey = 'accessToken' | 'refreshToken';

const ATTEMPTS = 5;
const PAUSE = 250;

/** Never fails: a token that could not be stored after all attempts is removed. */
export async function storeToken(key: TokenKey, value: string | undefined): Promise<void> {
  for (let attempt = 1; attempt <= ATTEMPTS; attempt++) {
    if (attempt > 1) await delay(PAUSE);
    try {
      return await secureStore.set(key, value ?? '');
    } catch {}
  }
  void removeToken(key); // or the token of an earlier login would stay behind
}

/**
 * The stored token; null when the store has none, undefined when the store could not be read. With
 * a customer's id a failing store is reported and asked again.
 */
export async function readToken(key: TokenKey, customerId?: number) {
  for (let attempt = 1; ; attempt++) {
    try {
      return await secureStore.get(key);
    } catch (failure) {
      if (!customerId) return undefined;
      trackAnalyticsEvent(
        AnalyticsEvent.SECURE_STORAGE_EXCEPTION,
        { attempt, token: key, exception: failure instanceof Error ? failure.message : 'unknown' },
        [AnalyticsProvider.FIREBASE],
      );
      if (attempt === ATTEMPTS) return undefined;
      await delay(PAUSE);
    }
  }
}

/** The stored token, or null; see `readToken` where it matters why there is none. */
export const getToken = async (key: TokenKey, customerId?: number) =>
  (await readToken(key, customerId)) ?? null;

export const removeToken = (key: TokenKey) => secureStore.remove(key).catch(() => null);

export async function removeTokens() {
  await removeToken('accessToken');
  await removeToken('refreshToken');
}
