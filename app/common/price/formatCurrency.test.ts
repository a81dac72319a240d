// biome-ignore-all lint/suspicious/noTemplateCurlyInString: the dollar sign before a tag is money.
import { CurrencyFormattingType } from './CurrencyFormattingType';
import { formatCurrency } from './formatCurrency';

const { PLAIN_TEXT, TEXT_WITH_PLACEHOLDERS, NUMERIC } = CurrencyFormattingType;

/**
 * One amount in all three types, in the order of the expected columns below. 1234.5 shows both the
 * padding to two decimals and whether thousands are grouped.
 */
const texts = (currency: string, locale?: string) =>
  [PLAIN_TEXT, TEXT_WITH_PLACEHOLDERS, NUMERIC].map((type) =>
    formatCurrency(1234.5, currency, { locale, type }),
  );

// EUR with nl-NL has a template of its own, while de-DE has none and falls back to the one under
// `*`. XYZ has no template at all, so all three types give the bare amount with a point.
it.each([
  ['AUD', '*', '$1234.50', '{sign}${end_sign}1234.50', '1234.50'],
  ['CAD', '*', '$1234.50', '{sign}${end_sign}1234.50', '1234.50'],
  ['BRL', '*', 'R$ 1234,50', '{sign}R${end_sign}1234,50', '1234,50'],
  ['DKK', '*', '1234,50 kr', '1234,50{sign}kr{end_sign}', '1234,50'],
  ['EUR', '*', '1234,50 €', '1234,50{sign}€{end_sign}', '1234,50'],
  ['EUR', 'nl-NL', '€ 1234,50', '{sign}€{end_sign}1234,50', '1234,50'],
  ['EUR', 'en-IE', '1234,50 €', '1234,50{sign}€{end_sign}', '1234,50'],
  ['EUR', 'de-DE', '1234,50 €', '1234,50{sign}€{end_sign}', '1234,50'],
  ['GBP', '*', '£1234.50', '{sign}£{end_sign}1234.50', '1234.50'],
  ['NOK', '*', '1234,50 kr', '1234,50{sign}kr{end_sign}', '1234,50'],
  ['NZD', '*', '$1234.50', '{sign}${end_sign}1234.50', '1234.50'],
  ['SEK', '*', '1234,50 kr', '1234,50{sign}kr{end_sign}', '1234,50'],
  ['SWE', '*', '1234.50 kr', '1234,50{sign}kr{end_sign}', '1234.50'],
  ['USD', '*', '$1,234.50', '{sign}${end_sign}1,234.50', '1,234.50'],
  ['MXN', '*', 'Mex|$1234.50', '{sign}Mex|${end_sign}1234.50', '1234.50'],
  ['PLN', '*', '1234,50 zł', '1234,50{sign}zł{end_sign}', '1234,50'],
  ['CZK', '*', '1234,50 Kč', '1234,50{sign}Kč{end_sign}', '1234,50'],
  ['CHF', '*', 'CHF 1234,50', '{sign}CHF{end_sign}1234,50', '1234,50'],
  ['INR', '*', '₹1234.50', '1234.50{sign}INR{end_sign}', '1234.50'],
  ['SGD', '*', 'S$1234.50', '1234.50{sign}SGD{end_sign}', '1234.50'],
  ['XYZ', '*', '1234.50', '1234.50', '1234.50'],
])('writes %s prices (%s)', (currency, locale, ...expected) => {
  expect(texts(currency, locale)).toEqual(expected);
});

// These cases cover the steps around the template. 0.004 rounds to no cents and gives zero, and
// 129.999 is carried up to 130.00. Without decimals the amount is cut, not rounded: 129.99 becomes
// 129. A dash replaces the whole amount but leaves the currency sign where it was. Zero decimals
// are dropped for NOK only when both are zero, so 12.5 keeps its 50, and EUR keeps them because it
// is not among the currencies that may drop them.
it.each<[string, Parameters<typeof formatCurrency>]>([
  ['5.00', [5, 'XYZ']],
  ['-$5.00', [-5, 'USD']],
  ['', [5, '']],
  ['-5,00 kr', [-5, 'NOK']],
  ['0,00 kr', [0.004, 'NOK']],
  ['-0,00 kr', [-0.004, 'NOK']],
  ['$1.00', [1.005, 'USD']],
  ['$130.00', [129.999, 'USD']],
  ['$1234,567.00', [1234567, 'USD']],
  ['129 kr', [129.99, 'NOK', { showDecimals: false }]],
  ['— kr', [5, 'SEK', { dash: true }]],
  ['$—', [5, 'USD', { dash: true }]],
  ['12 kr', [12, 'NOK', { dropZeroDecimals: true }]],
  ['12,50 kr', [12.5, 'NOK', { dropZeroDecimals: true }]],
  ['12,00 €', [12, 'EUR', { dropZeroDecimals: true }]],
])('gives %s', (expected, args) => {
  // `args` is typed by the function's own parameters, so a renamed option fails the type check
  // here.
  expect(formatCurrency(...args)).toBe(expected);
});
