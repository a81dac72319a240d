import { appState } from '../platform/appState';
import { connectivity } from '../platform/connectivity';
import { keyStore } from '../platform/keyStore';
import { secureStore } from '../platform/secureStore';
import { setRuntime } from '../runtime';
import { extendReduxOfflineNetworkDetector } from '../services/connectivity/networkDetector';
import { sendDrafts } from '../services/design/saving/sendDrafts';
import { fitMeasuredTexts } from '../services/design/updateTextFrameDimensions';
import { type AppStore, createStore } from '../state/createStore';
import { createPersistStorage } from '../state/persistence/createPersistStorage';
import { firstScreen } from './firstScreen';
import { persistCallback } from './startUp';

const persistStorage = createPersistStorage(keyStore, secureStore);

/** The one store. Only the entry imports it; everyone else asks a thunk or `app/runtime.ts`. */
export const store: AppStore = createStore({
  storage: persistStorage,
  networkDetector: extendReduxOfflineNetworkDetector((report) => connectivity.start(report)),
  onRestored: (isRestored) => persistCallback(store, isRestored, firstScreen),
});

setRuntime(store);

// The phone may end an app that is out of sight without a word, and so does a closed page.
appState.onChange((state) => {
  if (state === 'active') return;
  store.dispatch(fitMeasuredTexts());
  store.flush(true).catch(() => {});
  // Whoever puts a device away may go on at the next one.
  store.dispatch(sendDrafts(true)).catch(() => {});
});
