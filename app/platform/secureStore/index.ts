import {
  ALWAYS_THIS_DEVICE_ONLY,
  deleteItemAsync,
  getItemAsync,
  setItemAsync,
} from 'expo-secure-store';
import type { SecureStore } from './types';

export type * from './types';

const options = { keychainAccessible: ALWAYS_THIS_DEVICE_ONLY };

export const secureStore = {
  get: (key) => getItemAsync(key, options),
  set: (key, value) => setItemAsync(key, value, options),
  remove: (key) => deleteItemAsync(key, options),
} satisfies SecureStore;
