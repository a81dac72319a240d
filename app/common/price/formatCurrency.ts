// biome-ignore-all lint/suspicious/noTemplateCurlyInString: the dollar sign before a tag is money.

import { CurrencyFormattingType } from './CurrencyFormattingType';

/**
 * "5" stands for the whole part of an amount, "DD" for its two decimals: plain text, text with the
 * sign in tags, amount alone.
 */
const TEMPLATES: Record<string, [string, string, string]> = {
  'AUD/*': ['$5.DD', '{sign}${end_sign}5.DD', '5.DD'],
  'CAD/*': ['$5.DD', '{sign}${end_sign}5.DD', '5.DD'],
  'CLP/*': ['$5', '{sign}${end_sign}5', '5'],
  'BRL/*': ['R$ 5,DD', '{sign}R${end_sign}5,DD', '5,DD'],
  'DKK/*': ['5,DD kr', '5,DD{sign}kr{end_sign}', '5,DD'],
  'EUR/*': ['5,DD €', '5,DD{sign}€{end_sign}', '5,DD'],
  'GBP/*': ['£5.DD', '{sign}£{end_sign}5.DD', '5.DD'],
  'NOK/*': ['5,DD kr', '5,DD{sign}kr{end_sign}', '5,DD'],
  'NZD/*': ['$5.DD', '{sign}${end_sign}5.DD', '5.DD'],
  'SEK/*': ['5,DD kr', '5,DD{sign}kr{end_sign}', '5,DD'],
  'SWE/*': ['5.DD kr', '5,DD{sign}kr{end_sign}', '5.DD'],
  'USD/*': ['$5.DD', '{sign}${end_sign}5.DD', '5.DD'],
  'MXN/*': ['Mex|$5.DD', '{sign}Mex|${end_sign}5.DD', '5.DD'],
  'PLN/*': ['5,DD zł', '5,DD{sign}zł{end_sign}', '5,DD'],
  'CZK/*': ['5,DD Kč', '5,DD{sign}Kč{end_sign}', '5,DD'],
  'EUR/nl-NL': ['€ 5,DD', '{sign}€{end_sign}5,DD', '5,DD'],
  'EUR/en-IE': ['5,DD €', '5,DD{sign}€{end_sign}', '5,DD'],
  'CHF/*': ['CHF 5,DD', '{sign}CHF{end_sign}5,DD', '5,DD'],
  'INR/*': ['₹5.DD', '5.DD{sign}INR{end_sign}', '5.DD'],
  'SGD/*': ['S$5.DD', '5.DD{sign}SGD{end_sign}', '5.DD'],
};

const MAY_DROP_ZERO_DECIMALS = ['NOK', 'SEK', 'DKK', 'CZK', 'PLN'];

interface CurrencyFormat {
  showDecimals?: boolean;
  locale?: string;
  type?: CurrencyFormattingType;
  /** Stands in place of the amount. */
  dash?: boolean;
  dropZeroDecimals?: boolean;
}

/**
 * An amount as people write it in that currency: 12.5 is "12,50 €" and "$12.50". Without an
 * amount or a currency, it is empty.
 */
export function formatCurrency(
  amount: number,
  currency: string,
  {
    showDecimals = true,
    locale = '*',
    type = CurrencyFormattingType.PLAIN_TEXT,
    dash = false,
    dropZeroDecimals = false,
  }: CurrencyFormat = {},
): string {
  if (!currency || !Number.isFinite(amount)) return '';
  const positive = Math.abs(amount);
  const text = Math.round(positive * 100) === 0 ? '0.00' : positive.toFixed(2);
  let template = (TEMPLATES[`${currency}/${locale}`] ?? TEMPLATES[`${currency}/*`])?.[type];

  if (template && (!showDecimals || dash))
    template = template.replace('.DD', '').replace(',DD', '');
  if (template && dash) template = template.replace('5', '—');

  const [whole = '', decimals = ''] = text.split('.');
  const grouped = currency === 'USD' ? whole.replace(/(\d)(\d{3})$/, '$1,$2') : whole;
  // Functions, because "$" has a meaning of its own in a replacement text.
  const price = template
    ? template.replace('5', () => grouped).replace('DD', () => decimals)
    : text;

  const signed = amount < 0 ? `-${price}` : price;
  return dropZeroDecimals && MAY_DROP_ZERO_DECIMALS.includes(currency)
    ? signed.replace('.00', '').replace(',00', '')
    : signed;
}
