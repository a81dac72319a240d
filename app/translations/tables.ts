import { enXX, type TextKey } from './en-XX';

export type TranslationTable = Partial<Record<TextKey, string>>;

interface TableSource {
  /** The table whose texts stand wherever this one has no row of its own. */
  model?: string;
  load: () => Promise<TranslationTable>;
}

/** Every table by name. Each is a script of its own, fetched when a customer first needs it. */
export const TABLES: Record<string, TableSource> = {
  'en-XX': { load: async () => enXX },
};
