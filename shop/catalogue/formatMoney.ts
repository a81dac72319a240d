import { countryOf } from '../countries.ts';
import type { ShopRequest } from '../types.ts';

/** An amount in the country's money, with the HTML entities of the shop's pages. */
export const formatMoney = (
  value: number,
  { locale, country }: Pick<ShopRequest, 'locale' | 'country'>,
): string =>
  new Intl.NumberFormat(locale === 'dk-DK' ? 'da-DK' : locale.replace('XX', 'GB'), {
    style: 'currency',
    currency: countryOf(country).currency,
    maximumFractionDigits: country === 'cl' ? 0 : 2,
  })
    .format(value)
    .replace('€', '&euro;')
    .replace('£', '&pound;')
    .replaceAll('\u00a0', '&nbsp;');
