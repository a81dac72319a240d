import { getLocale } from '../../localisation/locale';
import { readRealtimeValue } from './getRealtimeConfigValue';

/** The database's own locale codes; Danish and Norwegian are not the usual ones. */
const CONFIG_LOCALES: Record<string, string[]> = {
  'en-XX': ['en-XX'],
  'en-GB': ['en', 'en-GB'],
  'en-US': ['en-US'],
  'en-SG': ['sg', 'en-SG'],
  'en-CA': ['en-CA'],
  'en-AU': ['en-AU'],
  'en-IE': ['en-IE'],
  'en-NZ': ['en-NZ'],
  'en-IN': ['in', 'en-IN'],
  'fr-FR': ['fr', 'fr-FR'],
  'fr-BE': ['fr-BE'],
  'fr-CA': ['fr-CA'],
  'fr-CH': ['fr-CH'],
  'es-ES': ['es', 'es-ES'],
  'es-CL': ['cl', 'es-CL'],
  'de-DE': ['de', 'de-AT', 'de-DE'],
  'de-CH': ['de-CH'],
  'pt-PT': ['pt', 'pt-PT'],
  'pt-BR': ['br', 'pt-BR'],
  'nl-NL': ['nl', 'nl-NL'],
  'nl-BE': ['nl-BE'],
  'no-NO': ['no', 'nb', 'nb-NO', 'no-NO'],
  'sv-SE': ['sv', 'sv-SE'],
  'dk-DK': ['dk', 'da', 'dk-DK'],
  'pl-PL': ['pl', 'pl-PL'],
  'cs-CZ': ['cs', 'cs-CZ'],
  'it-IT': ['it', 'it-IT'],
};

const configLocale = (locale: string) =>
  Object.keys(CONFIG_LOCALES).find((code) => CONFIG_LOCALES[code]!.includes(locale)) ?? null;

/** Like `getRealtimeConfigValue`, for a switch that has a value of its own in each locale. */
export const getLocalizedRealtimeConfigValue = <T>(
  key: string,
  group: string,
  defaultValue: T,
  type?: 'int',
) => readRealtimeValue(`/config/${group}/${configLocale(getLocale())}/${key}`, defaultValue, type);
