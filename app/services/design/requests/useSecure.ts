import { getCookieDomain } from '../../api/getFullUrl';

/**
 * The same address over an encrypted connection, unless the shop itself has none, as on a
 * developer's machine. No hook.
 */
export const useSecure = (url: string) =>
  url.startsWith('https') || url.startsWith(`${getCookieDomain()}/`)
    ? url
    : url.replace('http', 'https');
