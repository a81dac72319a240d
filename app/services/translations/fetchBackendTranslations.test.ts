/*
 * Checks how loading the shop's texts behaves with a real store, a key store kept in a Map and a
 * mocked request. The steps build on each other: texts and cache entries of one step are still
 * there in the next.
 */
import { configureStore } from '@reduxjs/toolkit';
import { setLocaleLanguage } from '../../localisation/locale';
import { keyStore } from '../../platform/keyStore';
import { rootReducer } from '../../state/rootReducer';
import { isTranslationsLoading, translationSelector } from '../../state/translations';
import { apiRequest } from '../api/apiRequest';
import { fetchBackendTranslations } from './fetchBackendTranslations';

jest.mock('../api/apiRequest', () => ({ apiRequest: jest.fn() }));

const request = apiRequest as jest.Mock;
const notice = translationSelector('covid_arrive_message');

test('one request an hour and language; a failure leaves the texts as they are', async () => {
  const entries = new Map<string, string>();
  jest.spyOn(keyStore, 'get').mockImplementation(async (key) => entries.get(key) ?? null);
  jest.spyOn(keyStore, 'set').mockImplementation(async (key, value) => {
    entries.set(key, value);
  });
  const store = configureStore({ reducer: rootReducer });
  const answers = (value: string) => ({
    translations: [{ key: 'covid_arrive_message', value }],
  });

  setLocaleLanguage('fr-BE');
  request.mockResolvedValue(answers('Retards possibles'));
  // The first call sets the loading flag before it waits, so the second returns at once. The
  // third, after both, finds the answer in the cache, which leaves one request in all.
  await Promise.all([
    store.dispatch(fetchBackendTranslations()),
    store.dispatch(fetchBackendTranslations()),
  ]);
  await store.dispatch(fetchBackendTranslations());
  expect(request).toHaveBeenCalledTimes(1);
  expect(notice(store.getState())).toBe('Retards possibles');

  // Another locale means another cache key, so the shop is asked again.
  setLocaleLanguage('nl-BE');
  request.mockRejectedValueOnce(new Error('offline'));
  await store.dispatch(fetchBackendTranslations());
  expect(notice(store.getState())).toBe('Retards possibles');
  // A flag left on after the failure would make each later call return early.
  expect(isTranslationsLoading(store.getState())).toBe(false);

  // The failure was not cached: the same locale asks again and gets its texts.
  request.mockResolvedValue(answers('Vertraging mogelijk'));
  await store.dispatch(fetchBackendTranslations());
  expect(notice(store.getState())).toBe('Vertraging mogelijk');
});
