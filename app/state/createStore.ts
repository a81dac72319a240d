import { type Action, configureStore, freeze, type Reducer } from '@reduxjs/toolkit';
import { invalidateExpiredCache } from '../helpers/expiringCache';
import { listenerMiddleware } from './listeners';
import { type NetworkStatus, networkStatusChanged } from './offline';
import { thunksOfShop } from './ofShop';
import type { PersistStorage } from './persistence/createPersistStorage';
import { persistState } from './persistence/persistState';
import { withRestore } from './persistence/restoreState';
import { rootReducer } from './rootReducer';
import type { RootState } from './types';

export interface StoreOptions {
  storage: PersistStorage;
  /** Started once; calls back with every status from then on. */
  networkDetector: (report: (status: NetworkStatus) => void) => void;
  /** Called once the slices hold what was stored, or when that can't be read. */
  onRestored: (isRestored: boolean) => void;
}

/**
 * A change in place has no effect, and throws in strict code. The toolkit's own check would walk
 * through every design at every action; this one stops at what is frozen, so it sees only what is
 * new.
 */
export const withFrozenRecords = <S, A extends Action, P>(
  reducer: Reducer<S, A, P>,
): Reducer<S, A, P> =>
  process.env.NODE_ENV === 'production'
    ? reducer
    : (state, action) => freeze(reducer(state, action), true);

/** Builds the one store and starts to read the stored state. */
export function createStore({ storage, networkDetector, onRestored }: StoreOptions) {
  const reducer: Reducer<RootState> = withFrozenRecords(withRestore(rootReducer));
  const store = configureStore({
    reducer,
    middleware: (getDefaultMiddleware) =>
      getDefaultMiddleware({
        immutableCheck: false, // see `withFrozenRecords`
        serializableCheck: false, // a toast carries functions, a pop-up its view
      })
        .prepend(thunksOfShop)
        .concat(listenerMiddleware.middleware),
    devTools: process.env.NODE_ENV !== 'production',
  });
  const { restore, flush } = persistState(store, storage);
  let isReadyResolve = () => {};
  const isReady = new Promise<void>((resolve) => {
    isReadyResolve = resolve;
  });

  networkDetector((status) => store.dispatch(networkStatusChanged(status)));
  restore().then(onRestored, () => onRestored(false));
  invalidateExpiredCache().catch(() => {});

  return {
    ...store,
    /** Resolves when the start-up has settled country and language. */
    isReady,
    isReadyResolve,
    /** Stores at once what has changed; resolves when it is stored. */
    flush,
  };
}

export type AppStore = ReturnType<typeof createStore>;
