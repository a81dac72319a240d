/*
 * Runs persistCallback on a store with the real root reducer, while mocked platform, login,
 * configuration and cart modules give the answers that each test needs. makeStore records the type
 * of each action that reaches the reducer, and this is how the order of the start is checked. A
 * test first awaits persistCallback, which settles country, language and tokens, then moves the
 * fake clock by 100 ms or more to let startUp run. The mocks and the listener middleware are
 * shared by the tests, so both are cleared around each one.
 */
import { configureStore } from '@reduxjs/toolkit';
import { getCountry, getLocale } from '../localisation/locale';
import { appState } from '../platform/appState';
import { locale } from '../platform/locale';
import { setRuntime } from '../runtime';
import { cartGet } from '../services/cart/cartGet';
import { prefetchRemoteConfigs } from '../services/configuration/prefetchRemoteConfigs';
import { sendDrafts } from '../services/design/saving/sendDrafts';
import { registerGuest } from '../services/login/registerGuest';
import { readToken, removeTokens } from '../services/login/tokens';
import type { AppStore } from '../state/createStore';
import { actionGlobalSetData } from '../state/global';
import { loginGuestUser } from '../state/guest';
import { listenerMiddleware } from '../state/listeners';
import { networkStatusChanged } from '../state/offline';
import { rootReducer } from '../state/rootReducer';
import { rootWatcher } from './rootWatcher';
import { persistCallback } from './startUp';

// The device speaks only British English and stands in GB, so any other country in a test must
// come from the SIM card or from the stored state.
jest.mock('../platform/locale', () => ({
  locale: {
    getLanguageTags: () => ['en-GB'],
    getCountry: () => 'GB',
    getCarrierCountry: jest.fn(),
  },
}));
jest.mock('../platform/realtimeDatabase', () => ({ realtimeDatabase: { read: async () => null } }));
jest.mock('../services/configuration/enabledCountries', () => ({
  readEnabledCountries: async () => '',
  renewEnabledCountries() {},
}));
// The mock returns a plain action, which the store accepts like a thunk and which then appears in
// the recorded list. The cart mock below works the same way.
jest.mock('../services/configuration/prefetchRemoteConfigs', () => ({
  prefetchRemoteConfigs: jest.fn(() => ({ type: 'test/CONFIGS' })),
}));
jest.mock('../services/cart/cartGet', () => ({ cartGet: jest.fn(() => ({ type: 'test/CART' })) }));
jest.mock('../services/design/saving/sendDrafts', () => ({
  sendDrafts: jest.fn(() => async () => {}),
}));
jest.mock('../services/login/registerGuest', () => ({ registerGuest: jest.fn() }));
jest.mock('../services/login/tokens', () => ({
  readToken: jest.fn(),
  removeTokens: jest.fn(),
}));
jest.mock('../services/upload/startUploadWatcher', () => ({ startUploadWatcher() {} }));
jest.mock('./rootWatcher', () => ({ rootWatcher: jest.fn() }));

const answer = {
  simCountry: jest.mocked(locale.getCarrierCountry),
  token: jest.mocked(readToken),
  guest: jest.mocked(registerGuest),
};

/**
 * Builds a fresh store for a test. The list also holds the actions that Redux sends while the
 * store is set up, so tests look at its end or filter it rather than compare the whole.
 */
function makeStore() {
  const actions: string[] = [];
  const store = configureStore({
    // Without this middleware the listeners that startUp registers would hear nothing, such as the
    // one that fetches the basket when the network returns.
    middleware: (defaults) => defaults().concat(listenerMiddleware.middleware),
    reducer: (state: ReturnType<typeof rootReducer> | undefined, action) => {
      actions.push(action.type);
      return rootReducer(state, action);
    },
  });
  const isReadyResolve = jest.fn();
  // Code that asks the runtime instead of being handed a store must reach this same one.
  setRuntime({ ...store, isReady: Promise.resolve() });
  return { actions, isReadyResolve, store: { ...store, isReadyResolve } as unknown as AppStore };
}

beforeEach(() => {
  jest.useFakeTimers();
  // Clears recorded calls but keeps implementations. The answers are therefore set again below, or
  // one test's SIM card or token would carry over to the next.
  jest.clearAllMocks();
  answer.simCountry.mockRejectedValue(new Error('no SIM'));
  answer.token.mockResolvedValue('token');
  answer.guest.mockResolvedValue(undefined);
});
afterEach(() => {
  // The middleware belongs to its module, not to the store: listeners of an earlier test would
  // otherwise still react here.
  listenerMiddleware.clearListeners();
  jest.useRealTimers();
});

test('a first start takes the country of the SIM card and one of its languages', async () => {
  answer.simCountry.mockResolvedValue('be');
  const { store, actions, isReadyResolve } = makeStore();
  // The check sits inside the mock because it concerns the moment of the call: the country must be
  // set before the configurations are requested. The lower-case 'be' has become 'BE' by then.
  jest.mocked(prefetchRemoteConfigs).mockImplementationOnce(() => {
    expect(getCountry()).toBe('BE');
    return () => {};
  });
  await persistCallback(store);
  expect(store.getState().global).toMatchObject({ country: 'BE', isStoreLoaded: false });
  expect(store.getState().global.language).toMatch(/-BE$/);
  expect(prefetchRemoteConfigs).toHaveBeenCalledTimes(1);

  // startUp waits for START_DELAY, 100 ms: at 99 nothing has happened, one more sets it off.
  await jest.advanceTimersByTimeAsync(99);
  expect(isReadyResolve).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(isReadyResolve).toHaveBeenCalled();
  expect(actions.slice(-5)).toEqual([
    'cart/RELOGIN',
    'global/SET_STORE_IS_LOADED',
    'offline/SET_IS_PERSISTENT_LOADED',
    'test/CART',
    'backgroundUpload/CLEAN_UP_ON_START',
  ]);
});

test('what somebody buys while the login is still under way is heard', async () => {
  // A promise that never settles keeps the login waiting for the whole test.
  answer.token.mockReturnValue(new Promise(() => {}));
  const { store, isReadyResolve } = makeStore();
  isReadyResolve.mockImplementation(() => expect(rootWatcher).toHaveBeenCalled());
  await persistCallback(store);
  await jest.advanceTimersByTimeAsync(100);
  expect(isReadyResolve).toHaveBeenCalled();
});

test("the customer's own country and language come first", async () => {
  answer.simCountry.mockResolvedValue('be');
  const { store } = makeStore();
  // With both country and language stored, chooseCountryAndLanguage returns before it asks the SIM
  // card, so 'be' has no effect.
  store.dispatch(actionGlobalSetData({ country: 'SE', language: 'sv' }));
  await persistCallback(store);
  expect([getCountry(), getLocale()]).toEqual(['SE', 'sv']);
});

test.each([
  // the stored customer and token, whether the tokens are removed, whether a guest is registered
  [7, 'token', 0, 0],
  [7, null, 0, 1],
  [7, undefined, 0, 1],
  [undefined, null, 1, 1],
])(
  'customer %s, token %s: %i removals, %i registrations',
  async (customerId, token, removals, registrations) => {
    answer.token.mockResolvedValue(token);
    const { store } = makeStore();
    if (customerId) store.dispatch(loginGuestUser({ customerId }));
    // Removal belongs to persistCallback and must be over when the configurations are requested.
    // Registration comes with startUp, hence the 100 ms further down.
    jest.mocked(prefetchRemoteConfigs).mockImplementationOnce(() => {
      // Nothing may be asked in the name of somebody whom nobody knows.
      expect(removeTokens).toHaveBeenCalledTimes(removals);
      return () => {};
    });
    await persistCallback(store);
    await jest.advanceTimersByTimeAsync(100);
    expect(readToken).toHaveBeenCalledWith('accessToken', customerId);
    expect(registerGuest).toHaveBeenCalledTimes(registrations);
    expect(removeTokens).toHaveBeenCalledTimes(removals);
  },
);

test('where the stored state can’t be read, the login stays', async () => {
  const { store } = makeStore();
  // With false, persistCallback skips the removal of orphaned tokens, although the store knows no
  // customer here.
  await persistCallback(store, false);
  await jest.advanceTimersByTimeAsync(100);
  expect([removeTokens, registerGuest].map((call) => jest.mocked(call).mock.calls)).toEqual([
    [],
    [],
  ]);
});

test('while the shop is away the app starts, and goes on asking for a guest', async () => {
  answer.token.mockResolvedValue(null);
  // Two refusals, then the answer from beforeEach: the third attempt succeeds, and the count below
  // must stop at 3.
  answer.guest.mockRejectedValueOnce(new Error('away')).mockRejectedValueOnce(new Error('away'));
  const { store, actions } = makeStore();
  await persistCallback(store);
  await jest.advanceTimersByTimeAsync(100);
  expect(actions).toContain('test/CART');
  await jest.advanceTimersByTimeAsync(60_000);
  expect(registerGuest).toHaveBeenCalledTimes(3);

  jest.mocked(cartGet).mockClear();
  // The listener reacts only to a change from offline to online. The mock was cleared just before,
  // so the call seen here is the listener's.
  store.dispatch(networkStatusChanged(true));
  expect(cartGet).toHaveBeenCalled();
});

test('a basket that the shop refused at first is asked for again: it tells the currency', async () => {
  const refused = { type: 'test/CART', error: { code: 'HTTP_500' } };
  jest.mocked(cartGet).mockReturnValueOnce(refused as never);
  const { store, actions } = makeStore();
  await persistCallback(store);
  await jest.advanceTimersByTimeAsync(200_000);
  // One refused request and one that succeeds. A third would mean that asking goes on after an
  // answer without an error.
  expect(actions.filter((type) => type === 'test/CART')).toHaveLength(2);
});

test('on return, sends what could not leave, and requests prices again', async () => {
  const onReturn = jest.spyOn(appState, 'onReturn');
  const { store } = makeStore();
  await persistCallback(store);
  await jest.advanceTimersByTimeAsync(1000);
  jest.mocked(sendDrafts).mockClear();
  // Each recorded call holds the callback that startUp registered; calling them all plays the
  // return to the app.
  for (const [comeBack] of onReturn.mock.calls) comeBack();
  expect(sendDrafts).toHaveBeenCalledWith(true);
  await jest.advanceTimersByTimeAsync(1000);
  expect(store.getState().cart.pricedAt).toBeGreaterThan(0);
});
