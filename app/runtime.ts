import type { AppDispatch, RootState } from './state/types';

interface Runtime {
  getState: () => RootState;
  dispatch: AppDispatch;
  isReady: Promise<void>;
}

let runtime: Runtime | undefined;

/** Called once, by the entry, with the store that it has just built. */
export function setRuntime(store: Runtime) {
  runtime = store;
}

function current() {
  if (!runtime) throw new Error('The state store was asked for before the entry built it');
  return runtime;
}

export const getState = () => current().getState();

export const dispatch: AppDispatch = ((action: never) => current().dispatch(action)) as AppDispatch;

/** Resolves when the start-up has settled country and language. */
export const whenStoreIsReady = () => current().isReady;
