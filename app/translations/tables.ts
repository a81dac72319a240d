/*
 * Tells for each table name how its texts are obtained. A full table has only a load function; a
 * variant names a model and may add a load for its own rows. Models can chain: en-AU has no rows
 * of its own and rests on en-GB, which has some and rests on en-XX. The texts of en-XX are
 * imported statically, so its load needs no fetch, while the other load functions import their
 * module when called.
 */
import { enXX, type FullTable, type TextKey } from './en-XX';

/**
 * A key may be missing here, which means that the variant has no text of its own for it.
 */
export type TranslationTable = Partial<Record<TextKey, string>>;

type TableSource =
  | { load: () => Promise<FullTable> }
  /** A variant: the model's texts, but for the few rows that it has of its own. */
  | { model: string; load?: () => Promise<TranslationTable> };

/** Every table by name. Each is a script of its own, fetched when a customer first needs it. */
export const TABLES: Record<string, TableSource> = {
  'en-XX': { load: async () => enXX },
  'en-US': { model: 'en-XX', load: async () => (await import('./en-US')).enUS },
  'en-GB': { model: 'en-XX', load: async () => (await import('./en-GB')).enGB },
  'en-CA': { model: 'en-XX', load: async () => (await import('./en-CA')).enCA },
  'en-AU': { model: 'en-GB' },
  'en-IE': { model: 'en-GB' },
  'en-IN': { model: 'en-GB' },
  'en-NZ': { model: 'en-GB' },
  no: { load: async () => (await import('./no')).no },
  sv: { load: async () => (await import('./sv')).sv },
  da: { load: async () => (await import('./da')).da },
  de: { load: async () => (await import('./de')).de },
  'de-CH': { model: 'de' },
  'nl-NL': { load: async () => (await import('./nl-NL')).nlNL },
  'nl-BE': { model: 'nl-NL', load: async () => (await import('./nl-BE')).nlBE },
  'fr-FR': { load: async () => (await import('./fr-FR')).frFR },
  'fr-BE': { model: 'fr-FR', load: async () => (await import('./fr-BE')).frBE },
  'fr-CA': { model: 'fr-FR', load: async () => (await import('./fr-CA')).frCA },
  'fr-CH': { model: 'fr-FR' },
  it: { load: async () => (await import('./it')).it },
  'es-ES': { load: async () => (await import('./es-ES')).esES },
  'es-CL': { model: 'es-ES', load: async () => (await import('./es-CL')).esCL },
  'pt-PT': { load: async () => (await import('./pt-PT')).ptPT },
  'pt-BR': { model: 'pt-PT', load: async () => (await import('./pt-BR')).ptBR },
  pl: { load: async () => (await import('./pl')).pl },
  cs: { load: async () => (await import('./cs')).cs },
};
