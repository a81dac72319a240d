import { settings } from '../../settings';
import { toShopPage } from '../login/shopPage';

/** With a slash at its end, so that no other name begins with it. */
const folderOf = (address: string) => `${new URL(address).href.replace(/\/$/, '')}/`;

/**
 * Inside the app nobody sees a page's address, and any page would be taken for ours. So only the
 * shop's own pages and the help centre's open there.
 */
export const isShownInside = (link: string) =>
  toShopPage(link) !== undefined ||
  (URL.canParse(link) && folderOf(link).startsWith(folderOf(settings.helpCentreUrl)));
