import { links } from '../../platform/links';

/** Leaves a page to the system's browser, and doesn't wait for what becomes of it. */
export function openExternalUrl(url?: string | null) {
  if (url) links.openPage(url).catch(() => {});
}
