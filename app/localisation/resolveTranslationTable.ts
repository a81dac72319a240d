import { enXX } from '../translations/en-XX';
import { TABLES, type TranslationTable } from '../translations/tables';

const TABLE_OF_CODE: Record<string, string> = {
  'en-XX': 'en-XX',
  'en-US': 'en-US',
  no: 'no',
  nb: 'no',
  'nb-NO': 'no',
  'no-NO': 'no',
  sv: 'sv',
  'sv-SE': 'sv',
  fr: 'fr-FR',
  'fr-FR': 'fr-FR',
  en: 'en-GB',
  'en-GB': 'en-GB',
  'fr-BE': 'fr-BE',
  'nl-BE': 'nl-BE',
  es: 'es-ES',
  'es-ES': 'es-ES',
  dk: 'da',
  da: 'da',
  'dk-DK': 'da',
  de: 'de',
  'de-AT': 'de',
  'de-DE': 'de',
  nl: 'nl-NL',
  'nl-NL': 'nl-NL',
  pt: 'pt-PT',
  'pt-PT': 'pt-PT',
  pl: 'pl',
  'pl-PL': 'pl',
  'en-CA': 'en-CA',
  'en-AU': 'en-AU',
  'en-IE': 'en-IE',
  'en-NZ': 'en-NZ',
  'fr-CA': 'fr-CA',
  'fr-CH': 'fr-CH',
  'de-CH': 'de-CH',
  cs: 'cs',
  'cs-CZ': 'cs',
  br: 'pt-BR',
  'pt-BR': 'pt-BR',
  cl: 'es-CL',
  'es-CL': 'es-CL',
  in: 'en-IN',
  'en-IN': 'en-IN',
  it: 'it',
  'it-IT': 'it',
  sg: 'en-IN',
  'en-SG': 'en-IN',
};

const FALLBACK_OF_LANGUAGE: Record<string, string> = { fr: 'fr-FR', de: 'de-DE', nl: 'nl-NL' };

const loaded: Record<string, TranslationTable> = { 'en-XX': enXX };

const own = (record: Record<string, string>, name: string) =>
  Object.hasOwn(record, name) ? record[name] : undefined;

/** The locale whose texts back up those of the code; most languages have none. */
export const fallbackLocale = (code: string) => own(FALLBACK_OF_LANGUAGE, code.split('-')[0] ?? '');

/** The code's table, once `loadTranslationTables` has fetched it; none for an unknown code. */
export function resolveTranslationTable(code: string): TranslationTable | undefined {
  const name = own(TABLE_OF_CODE, code);
  return name === undefined ? undefined : loaded[name];
}

async function loadTable(name: string): Promise<void> {
  const source = TABLES[name];
  if (loaded[name] || !source) return;
  const model = 'model' in source ? source.model : undefined;
  if (model) await loadTable(model);
  loaded[name] = { ...(model && loaded[model]), ...(await source.load?.()) };
}

/**
 * Fetches the texts of a locale; `setLocaleLanguage` then shows them at once. False when they
 * could not be fetched: every text reads English until a later call succeeds.
 */
export async function loadTranslationTables(code: string): Promise<boolean> {
  try {
    for (const each of [code, fallbackLocale(code)]) {
      const name = each && own(TABLE_OF_CODE, each);
      if (name) await loadTable(name);
    }
    return true;
  } catch {
    return false;
  }
}
