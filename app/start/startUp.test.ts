import { configureStore } from '@reduxjs/toolkit';
import { getCountry, getLocale } from '../localisation/locale';
import { locale } from '../platform/locale';
import { setRuntime } from '../runtime';
import { prefetchRemoteConfigs } from '../services/configuration/prefetchRemoteConfigs';
import { logout } from '../services/login/logout';
import { registerGuest } from '../services/login/registerGuest';
import { readToken } from '../services/login/tokens';
import type { AppStore } from '../state/createStore';
import { actionGlobalSetData } from '../state/global';
import { loginGuestUser } from '../state/guest';
import { listenerMiddleware } from '../state/listeners';
import { networkStatusChanged } from '../state/offline';
import { rootReducer } from '../state/rootReducer';
import { persistCallback } from './startUp';

jest.mock('../platform/locale', () => ({
  locale: {
    getLanguageTags: () => ['en-GB'],
    getCountry: () => 'GB',
    getCarrierCountry: jest.fn(),
  },
}));
jest.mock('../services/configuration/backendConfig', () => ({ getConfig: () => [] }));
jest.mock('../services/configuration/getRealtimeConfigValue', () => ({
  getRealtimeConfigValue: async (_key: string, fallback: unknown) => fallback,
}));
jest.mock('../services/configuration/prefetchRemoteConfigs', () => ({
  prefetchRemoteConfigs: jest.fn(() => ({ type: 'test/CONFIGS' })),
}));
jest.mock('../services/configuration/refreshAbTestFlags', () => ({
  refreshAbTestFlags: () => ({ type: 'test/AB_TESTS' }),
}));
jest.mock('../services/cart/cartGet', () => ({ cartGet: () => ({ type: 'test/CART' }) }));
jest.mock('../services/login/logout', () => ({ logout: jest.fn() }));
jest.mock('../services/login/registerGuest', () => ({ registerGuest: jest.fn() }));
jest.mock('../services/login/tokens', () => ({ readToken: jest.fn() }));
jest.mock('../services/upload/startUploadWatcher', () => ({ startUploadWatcher() {} }));
jest.mock('./rootWatcher', () => ({ rootWatcher() {} }));

const answer = {
  simCountry: jest.mocked(locale.getCarrierCountry),
  token: jest.mocked(readToken),
  guest: jest.mocked(registerGuest),
};

function makeStore() {
  const actions: string[] = [];
  const store = configureStore({
    middleware: (defaults) => defaults().concat(listenerMiddleware.middleware),
    reducer: (state: ReturnType<typeof rootReducer> | undefined, action) => {
      actions.push(action.type);
      return rootReducer(state, action);
    },
  });
  const isReadyResolve = jest.fn();
  setRuntime({ ...store, isReady: Promise.resolve() });
  return { actions, isReadyResolve, store: { ...store, isReadyResolve } as unknown as AppStore };
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  answer.simCountry.mockRejectedValue(new Error('no SIM'));
  answer.token.mockResolvedValue('token');
  answer.guest.mockResolvedValue(undefined);
  jest.mocked(logout).mockResolvedValue(undefined);
});
afterEach(() => {
  listenerMiddleware.clearListeners();
  jest.useRealTimers();
});

test('a first start takes the country of the SIM card and one of its languages', async () => {
  answer.simCountry.mockResolvedValue('be');
  const { store, actions, isReadyResolve } = makeStore();
  jest.mocked(prefetchRemoteConfigs).mockImplementationOnce(() => {
    expect(getCountry()).toBe('BE');
    return () => {};
  });
  await persistCallback(store);
  expect(store.getState().global).toMatchObject({ country: 'BE', isStoreLoaded: false });
  expect(store.getState().global.language).toMatch(/-BE$/);
  expect(prefetchRemoteConfigs).toHaveBeenCalledTimes(1);

  await jest.advanceTimersByTimeAsync(99);
  expect(isReadyResolve).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(isReadyResolve).toHaveBeenCalled();
  expect(actions.slice(-6)).toEqual([
    'global/SET_STORE_IS_LOADED',
    'offline/SET_IS_PERSISTENT_LOADED',
    'cart/RELOGIN',
    'test/CART',
    'test/AB_TESTS',
    'backgroundUpload/CLEAN_UP_ON_START',
  ]);
});

test("the customer's own country and language come first", async () => {
  answer.simCountry.mockResolvedValue('be');
  const { store } = makeStore();
  store.dispatch(actionGlobalSetData({ country: 'SE', language: 'sv' }));
  await persistCallback(store);
  expect([getCountry(), getLocale()]).toEqual(['SE', 'sv']);
});

test.each([
  // the stored token, whether the customer is logged out, whether a guest is registered
  ['token', 0, 0],
  [null, 1, 1],
  [undefined, 0, 1],
])('token %s: %i logouts, %i registrations', async (token, logouts, registrations) => {
  answer.token.mockResolvedValue(token);
  const { store } = makeStore();
  store.dispatch(loginGuestUser({ customerId: 7 }));
  await persistCallback(store);
  await jest.advanceTimersByTimeAsync(100);
  expect(readToken).toHaveBeenCalledWith('accessToken', 7);
  expect(logout).toHaveBeenCalledTimes(logouts);
  expect(registerGuest).toHaveBeenCalledTimes(registrations);
});

test('while the shop is away the app starts, and goes on asking for a guest', async () => {
  answer.token.mockResolvedValue(null);
  jest.mocked(logout).mockRejectedValue(new Error('away'));
  answer.guest.mockRejectedValueOnce(new Error('away')).mockRejectedValueOnce(new Error('away'));
  const { store, actions } = makeStore();
  await persistCallback(store);
  await jest.advanceTimersByTimeAsync(100);
  expect(actions).toContain('test/CART');
  await jest.advanceTimersByTimeAsync(60_000);
  expect(registerGuest).toHaveBeenCalledTimes(3);

  jest.mocked(prefetchRemoteConfigs).mockClear();
  store.dispatch(networkStatusChanged(true));
  expect(prefetchRemoteConfigs).toHaveBeenCalled();
});
