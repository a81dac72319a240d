import { enXX, type TextKey } from '../translations/en-XX';
import type { TranslationTable } from '../translations/tables';
import { getLocale } from './locale';
import { fallbackLocale, resolveTranslationTable } from './resolveTranslationTable';

const read = (table: TranslationTable | undefined, key: string) =>
  table && Object.hasOwn(table, key) ? table[key as TextKey] : undefined;

/**
 * The text of a key in the customer's language, with each "{name}" of `params` filled in. An empty
 * text counts as missing: the language's main table answers instead, then English, then "".
 */
export function tr(key: TextKey, params?: Record<string, unknown> | null): string {
  const locale = getLocale();
  let text =
    read(resolveTranslationTable(locale), key) ||
    read(resolveTranslationTable(fallbackLocale(locale) ?? ''), key) ||
    read(enXX, key) ||
    '';
  // French sets a blank before these marks, and many languages before "%": no line may begin with one.
  text = text.replace(/ (?=[!?:;](?!\S)|%)/g, '\u00a0');
  for (const [name, value] of Object.entries(params ?? {})) {
    text = text.split(`{${name}}`).join(String(value));
  }
  return text;
}

/** "From:", with the blank that French sets before the colon. */
export const withColon = (text: string) =>
  `${text}${getLocale().startsWith('fr') ? '\u00a0:' : ':'}`;
