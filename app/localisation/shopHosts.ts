import { SHOP_HOST, settings } from '../settings';
import { COUNTRY_TABLE } from './countryTable';
import { pageOrigin } from './pageOrigin';

export const SHOP_SCHEME = settings.shopScheme ?? pageOrigin()?.scheme ?? 'https';

const sharedHost = settings.shopHost ?? pageOrigin()?.host ?? SHOP_HOST;
const ownHosts: Record<string, string> = JSON.parse(settings.shopHosts);

const countryHost = (country: string) =>
  ownHosts[country] ?? `${sharedHost}/${country.toLowerCase()}`;

const localeHost = (locale: string) => {
  const [language = '', country = ''] = locale.split('-');
  return ownHosts[locale] ?? `${countryHost(country)}/${language.toLowerCase()}`;
};

/**
 * The shop's host by country, and by locale (in capitals) where a country has several languages.
 * The values may end in a path: the whole API of that shop lies under it.
 */
export const SHOP_HOSTS: Record<string, string> = Object.fromEntries([
  ...Object.keys(COUNTRY_TABLE).map((country) => [country, countryHost(country)]),
  ...['EN-CA', 'FR-CA', 'FR-BE', 'NL-BE', 'DE-CH', 'FR-CH'].map((locale) => [
    locale,
    localeHost(locale),
  ]),
]);
