import { settings } from '../../settings';

/** How the help centre calls a locale; English for those that aren't here. */
const HELP_CENTRE_LOCALES: Record<string, string[]> = {
  us_en: ['en-US'],
  no: ['no', 'nb', 'nb-NO', 'no-NO'],
  sv: ['sv', 'sv-SE'],
  fr_fr: ['fr', 'fr-FR'],
  gb_en: ['dk-DK', 'pt', 'pt-PT', 'pl', 'pl-PL', 'br', 'pt-BR', 'en', 'en-GB'],
  be_fr: ['fr-BE'],
  be_nl: ['nl-BE'],
  es: ['es', 'es-ES'],
  de: ['dk', 'da', 'de', 'de-AT', 'de-DE'],
  nl: ['nl', 'nl-NL'],
  ca_en: ['en-CA'],
  au_en: ['en-AU'],
  ie_en: ['en-IE'],
  nz_en: ['en-NZ'],
  ca_fr: ['fr-CA'],
  ch_fr: ['fr-CH'],
  ch_de: ['de-CH'],
  cz: ['cs', 'cs-CZ'],
};

export const toHelpCentreLocale = (locale: string) =>
  Object.entries(HELP_CENTRE_LOCALES).find(([, known]) => known.includes(locale))?.[0] ?? 'en';

/** The help centre's answers to what most customers ask. `app` is "android" or "ios". */
export const brightmoorFAQ = (locale: string, app: string) =>
  `${settings.helpCentreUrl}/hc/${toHelpCentreLocale(locale)}/articles/4403507648274?app=${app}`;
