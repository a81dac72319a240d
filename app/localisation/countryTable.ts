import type { ImageSourcePropType } from 'react-native';

export interface CountryEntry {
  flag: ImageSourcePropType;
  /** The locales offered in the country, the default first. */
  locales: readonly [string, ...string[]];
}

/** Every country with a shop of its own; "XX" is the international shop. */
export const COUNTRY_TABLE = {
  AU: { flag: require('../../image/flags/AU.png'), locales: ['en-AU'] },
  AT: { flag: require('../../image/flags/AT.png'), locales: ['de-AT'] },
  BE: { flag: require('../../image/flags/BE.png'), locales: ['fr-BE', 'nl-BE'] },
  BR: { flag: require('../../image/flags/BR.png'), locales: ['pt-BR'] },
  CA: { flag: require('../../image/flags/CA.png'), locales: ['en-CA', 'fr-CA'] },
  CL: { flag: require('../../image/flags/CL.png'), locales: ['es-CL'] },
  CZ: { flag: require('../../image/flags/CZ.png'), locales: ['cs-CZ'] },
  DK: { flag: require('../../image/flags/DK.png'), locales: ['dk-DK'] },
  FR: { flag: require('../../image/flags/FR.png'), locales: ['fr-FR'] },
  DE: { flag: require('../../image/flags/DE.png'), locales: ['de-DE'] },
  IE: { flag: require('../../image/flags/IE.png'), locales: ['en-IE'] },
  IN: { flag: require('../../image/flags/IN.png'), locales: ['en-IN'] },
  IT: { flag: require('../../image/flags/IT.png'), locales: ['it-IT'] },
  NL: { flag: require('../../image/flags/NL.png'), locales: ['nl-NL'] },
  NZ: { flag: require('../../image/flags/NZ.png'), locales: ['en-NZ'] },
  NO: { flag: require('../../image/flags/NO.png'), locales: ['no-NO'] },
  PL: { flag: require('../../image/flags/PL.png'), locales: ['pl-PL'] },
  PT: { flag: require('../../image/flags/PT.png'), locales: ['pt-PT'] },
  SG: { flag: require('../../image/flags/SG.png'), locales: ['en-SG'] },
  ES: { flag: require('../../image/flags/ES.png'), locales: ['es-ES'] },
  SE: { flag: require('../../image/flags/SE.png'), locales: ['sv-SE'] },
  CH: { flag: require('../../image/flags/CH.png'), locales: ['de-CH', 'fr-CH'] },
  GB: { flag: require('../../image/flags/GB.png'), locales: ['en-GB'] },
  US: { flag: require('../../image/flags/US.png'), locales: ['en-US'] },
  XX: { flag: require('../../image/flags/XX.png'), locales: ['en-XX'] },
} satisfies Record<string, CountryEntry>;

export type CountryCode = keyof typeof COUNTRY_TABLE;

export const isCountryCode = (code: string): code is CountryCode =>
  Object.hasOwn(COUNTRY_TABLE, code);
