import { countryOf } from '../countries.ts';
import type { ShopRequest } from '../types.ts';

/** With the HTML entities of the shop's pages. The app writes its prices the same way. */
const FORMS: Record<string, string> = {
  AUD: '$0.00',
  BRL: 'R$&nbsp;0,00',
  CAD: '$0.00',
  CHF: 'CHF&nbsp;0,00',
  CLP: '$0',
  CZK: '0,00&nbsp;Kč',
  DKK: '0,00&nbsp;kr',
  EUR: '0,00&nbsp;&euro;',
  GBP: '&pound;0.00',
  INR: '₹0.00',
  NOK: '0,00&nbsp;kr',
  NZD: '$0.00',
  PLN: '0,00&nbsp;zł',
  SEK: '0,00&nbsp;kr',
  SGD: 'S$0.00',
  USD: '$0.00',
};

/** An amount in the country's money, whatever the customer's language. */
export function formatMoney(value: number, { country }: Pick<ShopRequest, 'country'>): string {
  const form = FORMS[countryOf(country).currency] as string;
  const [pattern = '', mark = ''] = form.match(/0(?:(.)00)?/) ?? [];
  const amount = Math.abs(value)
    .toFixed(mark ? 2 : 0)
    .replace('.', mark);
  return (value < 0 ? '-' : '') + form.replace(pattern, () => amount);
}
