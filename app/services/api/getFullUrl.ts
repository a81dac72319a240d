import { getDomain } from '../../localisation/locale';
import { SHOP_SCHEME } from '../../localisation/shopHosts';

/**
 * The address of a path (one of `endpoints`) on the shop of the customer's country and language.
 * `alternative` asks for the country's own host, whatever the language.
 */
export function getFullUrl(path = '', scheme = SHOP_SCHEME, alternative = false) {
  return `${scheme}://${getDomain(alternative)}${path.startsWith('/') ? '' : '/'}${path}`;
}

/** The origin for which cookies of the shop are set. */
export const getCookieDomain = () =>
  `${SHOP_SCHEME}://${getDomain().replace(/^[^@]*@|\/.*$/g, '')}`;
