import { isThisMachine } from '../../helpers/isThisMachine';
import { pageOrigin } from '../../localisation/pageOrigin';
import { SHOP_HOSTS, SHOP_SCHEME } from '../../localisation/shopHosts';

/** "https://shop.example/" for each of the shop's hosts, with port and name as the settings give them. */
export const ownOrigins = () =>
  Object.values(SHOP_HOSTS).map(
    (host) => new URL('/', `${isThisMachine(host) ? SHOP_SCHEME : 'https'}://${host}`).href,
  );

/**
 * The one rule for who may be told the customer's login: the link's address when it is a page of the
 * shop's own, else undefined. Add the login to this address, never to the link's text, which other
 * readers of addresses may take for another place.
 */
export function toShopPage(link: string | null | undefined): URL | undefined {
  if (!link || !URL.canParse(link)) return undefined;
  const page = new URL(link);
  return ownOrigins().some((origin) => page.href.startsWith(origin)) ? page : undefined;
}

/**
 * Whether the page comes from where the app itself does. The browser sends the shop's own cookie there:
 * the address need not tell the login, which would stay in the browser's history.
 */
export const isKnownByCookie = (page: URL) => page.host === pageOrigin()?.host;
