/** Every country shop: its locales, the first being the default, and the money it sells in. */
export interface Country {
  locales: string[];
  currency: string;
  /** How many of its money make one euro, for prices that are kept in euros. */
  rate: number;
  /** Percent that are part of each price. In the United States taxes come on top, at the door. */
  vat: number;
}

const euro = { currency: 'EUR', rate: 1 };

export const COUNTRIES: Record<string, Country> = {
  AU: { locales: ['en-AU'], currency: 'AUD', rate: 1.65, vat: 10 },
  AT: { locales: ['de-AT'], ...euro, vat: 20 },
  BE: { locales: ['fr-BE', 'nl-BE'], ...euro, vat: 21 },
  BR: { locales: ['pt-BR'], currency: 'BRL', rate: 6, vat: 19 },
  CA: { locales: ['en-CA', 'fr-CA'], currency: 'CAD', rate: 1.5, vat: 19 },
  CL: { locales: ['es-CL'], currency: 'CLP', rate: 1000, vat: 19 },
  CZ: { locales: ['cs-CZ'], currency: 'CZK', rate: 25, vat: 21 },
  DK: { locales: ['dk-DK'], currency: 'DKK', rate: 7.5, vat: 25 },
  FR: { locales: ['fr-FR'], ...euro, vat: 20 },
  DE: { locales: ['de-DE'], ...euro, vat: 16 },
  IE: { locales: ['en-IE'], ...euro, vat: 23 },
  IN: { locales: ['en-IN'], currency: 'INR', rate: 90, vat: 18 },
  IT: { locales: ['it-IT'], ...euro, vat: 22 },
  NL: { locales: ['nl-NL'], ...euro, vat: 21 },
  NZ: { locales: ['en-NZ'], currency: 'NZD', rate: 1.8, vat: 15 },
  NO: { locales: ['no-NO'], currency: 'NOK', rate: 11.5, vat: 25 },
  PL: { locales: ['pl-PL'], currency: 'PLN', rate: 4.3, vat: 23 },
  PT: { locales: ['pt-PT'], ...euro, vat: 23 },
  SG: { locales: ['en-SG'], currency: 'SGD', rate: 1.45, vat: 9 },
  ES: { locales: ['es-ES'], ...euro, vat: 21 },
  SE: { locales: ['sv-SE'], currency: 'SEK', rate: 11.5, vat: 25 },
  CH: { locales: ['de-CH', 'fr-CH'], currency: 'CHF', rate: 0.95, vat: 8.1 },
  GB: { locales: ['en-GB'], currency: 'GBP', rate: 0.85, vat: 20 },
  US: { locales: ['en-US'], currency: 'USD', rate: 1.1, vat: 0 },
  XX: { locales: ['en-XX'], ...euro, vat: 19 },
};

/** Languages that a locale spells otherwise than the language code does. */
const SPELT: Record<string, string> = { da: 'dk', nb: 'no' };

const INTERNATIONAL = COUNTRIES.XX as Country;

/** The country shop of a code in either case; the international one for any other code. */
export function countryOf(code: string): Country {
  const key = code.toUpperCase();
  return Object.hasOwn(COUNTRIES, key) ? (COUNTRIES[key] as Country) : INTERNATIONAL;
}

export interface Place {
  /** Lower case, e.g. "be". */
  country: string;
  locale: string;
  /** The path without its country and language. */
  path: string;
}

/**
 * Reads country and language off the front of a path ("/be/fr/api/…"), which is how one address
 * serves every country shop. A `locale` given beside it decides the language.
 */
export function placeOf(fullPath: string, wantedLocale: string | null): Place {
  const [, first = '', second = ''] = fullPath.split('/', 3);
  let path = fullPath;
  let country = '';
  let locale: string | undefined;
  if (first.length === 2 && Object.hasOwn(COUNTRIES, first.toUpperCase())) {
    country = first.toLowerCase();
    path = fullPath.slice(first.length + 1);
    const language = SPELT[second.toLowerCase()] ?? second.toLowerCase();
    locale = countryOf(country).locales.find((known) => known.split('-')[0] === language);
    if (locale) path = path.slice(second.length + 1);
  }
  if (wantedLocale && /^[a-z]{2}-[A-Z]{2}$/.test(wantedLocale)) {
    locale = wantedLocale;
    country ||= wantedLocale.slice(3).toLowerCase();
  }
  country ||= 'xx';
  locale ??= countryOf(country).locales[0] as string;
  return { country, locale, path: path || '/' };
}

/** The standard's name of a locale, for dates and the like. Ours are written otherwise here and there. */
export const languageTag = (locale: string): string =>
  locale === 'dk-DK' ? 'da-DK' : locale.replace('XX', 'GB');
