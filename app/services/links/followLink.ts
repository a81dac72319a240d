import type { handleDeepLink } from './handleDeepLink';

/**
 * `handleDeepLink` for those who only listen for links. Behind it are the ways to nearly every
 * screen and editor, so it is loaded with the first link and not with the app.
 */
export const followLink = (...link: Parameters<typeof handleDeepLink>) =>
  import('./handleDeepLink').then((module) => module.handleDeepLink(...link)).catch(() => {});
