import { configureStore, type Reducer } from '@reduxjs/toolkit';
import { http } from '../../platform/http';
import { secureStore } from '../../platform/secureStore';
import { setRuntime } from '../../runtime';
import { withFrozenRecords } from '../../state/createStore';
import { loginGuestUser } from '../../state/guest';
import { thunksOfShop } from '../../state/ofShop';
import { rootReducer } from '../../state/rootReducer';
import type { RootState } from '../../state/types';
import { type Customer, loginUser } from '../../state/user';
import { endpoints } from '../api/endpoints';

interface Asked {
  url: string;
  method: string;
  headers: Record<string, string>;
  /** The text that was sent. */
  body: string;
}

/** A JSON record is an answer with status 200; "offline" stands for no answer at all. */
type Answer = 'offline' | { status: number; text: string } | { [field: string]: unknown };

/**
 * For tests: a state of its own, tokens in memory, and a shop that answers at the http door. Gives
 * everything that the shop was asked, except pings, which it answers unless it is "offline".
 */
export function openFakeShop(answer: (asked: Asked) => Answer | Promise<Answer>) {
  const asked: Asked[] = [];
  jest.spyOn(http, 'request').mockImplementation(async (url, init = {}) => {
    const request = {
      url: String(url),
      method: init.method ?? 'GET',
      headers: { ...(init.headers as Record<string, string>) },
      body: String(init.body ?? ''),
    };
    if (!request.url.includes(endpoints.ping)) asked.push(request);
    const result = await answer(request);
    if (init.signal?.aborted) throw init.signal.reason;
    if (result === 'offline') throw new TypeError('Network request failed');
    const isText = typeof result.text === 'string';
    const status = isText ? (result.status as number) : 200;
    return {
      status,
      ok: status < 300,
      text: async () => (isText ? result.text : JSON.stringify(result)),
      json: async () => (isText ? JSON.parse(result.text as string) : result),
    } as Response;
  });

  const tokens = new Map<string, string>();
  jest.spyOn(secureStore, 'get').mockImplementation(async (key) => tokens.get(key) ?? null);
  jest.spyOn(secureStore, 'set').mockImplementation(async (key, value) => {
    tokens.set(key, value);
  });
  jest.spyOn(secureStore, 'remove').mockImplementation(async (key) => {
    tokens.delete(key);
  });

  const reducer: Reducer<RootState> = withFrozenRecords(rootReducer);
  const store = configureStore({
    reducer,
    middleware: (defaults) =>
      defaults({ immutableCheck: false, serializableCheck: false }).prepend(thunksOfShop),
  });
  // The very store, so that a test can spy on it.
  setRuntime(Object.assign(store, { isReady: Promise.resolve() }));

  return {
    asked,
    tokens,
    store,
    login(customer: Partial<Customer>, token = 'old') {
      store.dispatch(customer.roleId === 1 ? loginGuestUser(customer) : loginUser(customer));
      tokens.set('accessToken', token);
      tokens.set('refreshToken', `${token}-refresh`);
    },
  };
}
