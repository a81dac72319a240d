import { NativeEventEmitter, NativeModules } from 'react-native';

/** A module that the app's native shell may bring; null where it doesn't, as in the browser. */
export const shellModule = <T>(name: string): T | null => NativeModules[name] ?? null;

/** Returns what stops it. Without the module no event ever comes. */
export function onShellEvent<T>(moduleName: string, event: string, callback: (payload: T) => void) {
  const module = NativeModules[moduleName];
  if (!module) return () => {};
  const subscription = new NativeEventEmitter(module).addListener(event, (payload) =>
    callback(payload as T),
  );
  return () => subscription.remove();
}
