import { hideAsync, preventAutoHideAsync, setOptions } from 'expo-splash-screen';
import type { Splash } from './types';

export type * from './types';

export const splash = {
  keep() {
    setOptions({ fade: true });
    // It fails when the splash is gone already, after a reload in development.
    preventAutoHideAsync().catch(() => {});
  },
  hide: () => hideAsync(),
} satisfies Splash;
