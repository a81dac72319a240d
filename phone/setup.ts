import { join } from 'node:path';
import { shopSettings, TEST_SHOP } from './shopSettings.ts';

// Before anything of the app is loaded: what the packages themselves bring for tests, where their
// native half draws or measures. All other native halves are in `native/`.
process.env.RNTL_SKIP_AUTO_CLEANUP = 'true';
Object.assign(process.env, shopSettings(TEST_SHOP), {
  EXPO_PUBLIC_PUSH_OPENED_PATH: '/push/opened',
});

// It looks for its developers' tools, and complains.
jest.doMock(
  join(require.resolve('expo-sqlite/package.json'), '../build/SQLiteDevToolsClient'),
  () => ({
    registerDatabaseForDevToolsAsync: async () => {},
    unregisterDatabaseForDevToolsAsync: async () => {},
  }),
);
// Else some packages take the app for the maker's own sample app.
jest.mock('expo/src/environment/ExpoGo', () => ({
  isRunningInExpoGo: () => false,
  getExpoGoProjectConfig: () => null,
}));
require('react-native-gesture-handler/jestSetup');
// Gestures run on the script's own thread here: there is no other.
jest.mock('react-native-worklets', () => ({
  ...jest.requireActual('react-native-worklets'),
  getUIRuntimeHolder: () => ({}),
}));
jest.mock('react-native-keyboard-controller', () =>
  jest.requireActual('react-native-keyboard-controller/jest'),
);
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);

/** React Native's own, which differ from Node's. */
const reactNative = join(require.resolve('react-native/package.json'), '..');
const own: Record<string, () => unknown> = {
  AbortController: () =>
    jest.requireActual(`${reactNative}/src/private/webapis/dom/abort-api/AbortController`)
      .AbortController,
  FormData: () => {
    const { default: FormData } = jest.requireActual(`${reactNative}/Libraries/Network/FormData`);
    jest
      .requireActual(join(require.resolve('expo/package.json'), '../src/winter/FormData'))
      .installFormDataPatch(FormData);
    return FormData;
  },
};
for (const [name, get] of Object.entries(own)) {
  Object.defineProperty(globalThis, name, { get, configurable: true, enumerable: false });
}
