/*
 * Holds the flag, locales and currency of each country, keyed by its code, and derives the type
 * and the check of valid codes from those same keys. A new row therefore widens `CountryCode`,
 * `getCountries` and the map of shop hosts at once. The order of the rows is the order in which
 * `getCountries` lists them. Codes from outside pass through `isCountryCode` before they index the
 * table.
 */
import type { ImageSourcePropType } from 'react-native';

export interface CountryEntry {
  /**
   * The paths in the table are spelled out in full because React Native's bundler resolves
   * `require` from literal strings only.
   */
  flag: ImageSourcePropType;
  /** The locales offered in the country, the default first. */
  locales: readonly [string, ...string[]];
  /**
   * Not a key to the country: "EUR" stands in many rows.
   */
  currency: string;
}

/** Every country with a shop of its own; "XX" is the international shop. */
export const COUNTRY_TABLE = {
  AU: { flag: require('../../image/flags/AU.png'), locales: ['en-AU'], currency: 'AUD' },
  AT: { flag: require('../../image/flags/AT.png'), locales: ['de-AT'], currency: 'EUR' },
  BE: { flag: require('../../image/flags/BE.png'), locales: ['fr-BE', 'nl-BE'], currency: 'EUR' },
  BR: { flag: require('../../image/flags/BR.png'), locales: ['pt-BR'], currency: 'BRL' },
  CA: { flag: require('../../image/flags/CA.png'), locales: ['en-CA', 'fr-CA'], currency: 'CAD' },
  CL: { flag: require('../../image/flags/CL.png'), locales: ['es-CL'], currency: 'CLP' },
  CZ: { flag: require('../../image/flags/CZ.png'), locales: ['cs-CZ'], currency: 'CZK' },
  DK: { flag: require('../../image/flags/DK.png'), locales: ['dk-DK'], currency: 'DKK' },
  FR: { flag: require('../../image/flags/FR.png'), locales: ['fr-FR'], currency: 'EUR' },
  DE: { flag: require('../../image/flags/DE.png'), locales: ['de-DE'], currency: 'EUR' },
  IE: { flag: require('../../image/flags/IE.png'), locales: ['en-IE'], currency: 'EUR' },
  IN: { flag: require('../../image/flags/IN.png'), locales: ['en-IN'], currency: 'INR' },
  IT: { flag: require('../../image/flags/IT.png'), locales: ['it-IT'], currency: 'EUR' },
  NL: { flag: require('../../image/flags/NL.png'), locales: ['nl-NL'], currency: 'EUR' },
  NZ: { flag: require('../../image/flags/NZ.png'), locales: ['en-NZ'], currency: 'NZD' },
  NO: { flag: require('../../image/flags/NO.png'), locales: ['no-NO'], currency: 'NOK' },
  PL: { flag: require('../../image/flags/PL.png'), locales: ['pl-PL'], currency: 'PLN' },
  PT: { flag: require('../../image/flags/PT.png'), locales: ['pt-PT'], currency: 'EUR' },
  SG: { flag: require('../../image/flags/SG.png'), locales: ['en-SG'], currency: 'SGD' },
  ES: { flag: require('../../image/flags/ES.png'), locales: ['es-ES'], currency: 'EUR' },
  SE: { flag: require('../../image/flags/SE.png'), locales: ['sv-SE'], currency: 'SEK' },
  CH: { flag: require('../../image/flags/CH.png'), locales: ['de-CH', 'fr-CH'], currency: 'CHF' },
  GB: { flag: require('../../image/flags/GB.png'), locales: ['en-GB'], currency: 'GBP' },
  US: { flag: require('../../image/flags/US.png'), locales: ['en-US'], currency: 'USD' },
  XX: { flag: require('../../image/flags/XX.png'), locales: ['en-XX'], currency: 'EUR' },
} satisfies Record<string, CountryEntry>;

/**
 * Stays a union of the literal codes because the table uses `satisfies`; annotated as a
 * `Record<string, …>` it would widen to `string`.
 */
export type CountryCode = keyof typeof COUNTRY_TABLE;

/**
 * Looks at own keys only, so "toString" is refused although every object inherits it. Capitals
 * count: "BE" passes, "be" does not.
 */
export const isCountryCode = (code: string): code is CountryCode =>
  Object.hasOwn(COUNTRY_TABLE, code);
