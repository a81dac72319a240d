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
 * From where frames may come: the pages above, the bot check, and a mug to be turned, which the preview
 * services draw. Without such a list, a page that forwards would bring any other into its frame.
 */
export const frameOrigins = () => {
  const { helpCentreUrl, botCheckUrl, imageRendererUrl, textureRendererUrl } = settings;
  const others = [helpCentreUrl, botCheckUrl, imageRendererUrl, textureRendererUrl];
  const addresses = [...ownOrigins(), ...others, 'https://recaptcha.google.com'];
  return [
    ...new Set(
      addresses
        .filter((address) => URL.canParse(address))
        .map((address) => new URL(address).origin),
    ),
  ];
};
