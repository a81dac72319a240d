import { type ComponentType, lazy } from 'react';
import { NavigationService } from '../navigation/NavigationService';
import { links } from '../platform/links';

/** What the app's own start does before its first screen. */
const page = (load: () => Promise<ComponentType>) =>
  lazy(async () => {
    const [{ loadFonts }, { splash }] = await Promise.all([
      import('../common/loadFonts'),
      import('../platform/splash'),
    ]);
    // Without its typeface a page is still there.
    const [Page] = await Promise.all([load(), loadFonts().catch(() => {})]);
    await splash.hide();
    return { default: Page };
  });

/**
 * Pages for those who build the app, by their address in the browser. They take the place of the
 * app, and are in the build only when `EXPO_PUBLIC_WORKBENCH` is set.
 */
const pages: Record<string, ComponentType> = process.env.EXPO_PUBLIC_WORKBENCH
  ? {
      '/kit': page(async () => (await import('../workbenches/kit/KitPage')).KitPage),
      '/design': page(
        async () => (await import('../workbenches/design/DesignWorkbench')).DesignWorkbench,
      ),
      '/screens': page(async () => (await import('./ScreenPage')).ScreenPage),
    }
  : {};

const { pathname = '' } = globalThis.location ?? {};

export const WorkbenchPage = pages[pathname.startsWith('/screens/') ? '/screens' : pathname];

// `openLink('brightmoor://…')` is a link that arrives while the app runs, as a phone hands it over;
// `shownRoute()` tells the screen in front.
if (process.env.EXPO_PUBLIC_WORKBENCH) {
  const shownRoute = () => NavigationService.instance?.getCurrentRoute()?.name;
  Object.assign(globalThis, { openLink: links.open, shownRoute });
}
