import { type ComponentType, lazy } from 'react';

/**
 * Pages for those who build the app, by their address in the browser. They take the place of the
 * app, and are in the build only when `EXPO_PUBLIC_WORKBENCH` is set.
 */
const pages: Record<string, ComponentType> = process.env.EXPO_PUBLIC_WORKBENCH
  ? {
      '/kit': lazy(async () => {
        const [{ KitPage }, { loadFonts }, { splash }] = await Promise.all([
          import('../screens/kit/KitPage'),
          import('../common/loadFonts'),
          import('../platform/splash'),
        ]);
        await loadFonts();
        await splash.hide();
        return { default: KitPage };
      }),
    }
  : {};

export const WorkbenchPage = pages[globalThis.location?.pathname];
