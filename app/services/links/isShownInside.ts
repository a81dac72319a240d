import { settings } from '../../settings';
import { ownOrigins, toShopPage } from '../login/shopPage';

/** With a slash at its end, so that no other name begins with it. */
const folderOf = (address: string) => `${new URL(address).href.replace(/\/$/, '')}/`;

/**
 * Inside the app nobody sees a page's address, and any page would be taken for ours. So only the
 * shop's own pages and the help centre's open there.
 */
export const isShownInside = (link: string) =>
  toShopPage(link) !== undefined ||
  (URL.canParse(link) && folderOf(link).startsWith(folderOf(settings.helpCentreUrl)));

/**
 * From where frames may come, those of the bot check among them: a page that forwards would bring any
 * other into its own.
 */
export const frameOrigins = () => [
  ...new Set(
    [
      ...ownOrigins(),
      settings.helpCentreUrl,
      settings.botCheckUrl,
      'https://recaptcha.google.com',
    ].map((address) => new URL(address).origin),
  ),
];
