import type { FullTable, TextKey } from '../../app/translations/en-XX.ts';

export type Table = Record<TextKey, string>;

/** What a language's table lacks stands there in English. */
const table = (load: () => Promise<Partial<FullTable>>) => async () => {
  const { enXX } = await import('../../app/translations/en-XX.ts');
  return { ...enXX, ...(await load()) } as Table;
};

/** Each language, with its texts. */
export const TABLES: Record<string, () => Promise<Table>> = {
  'en-GB': table(async () => (await import('../../app/translations/en-GB.ts')).enGB),
  'de-DE': table(async () => (await import('../../app/translations/de.ts')).de),
  'fr-FR': table(async () => (await import('../../app/translations/fr-FR.ts')).frFR),
  'es-ES': table(async () => (await import('../../app/translations/es-ES.ts')).esES),
  'it-IT': table(async () => (await import('../../app/translations/it.ts')).it),
  'nl-NL': table(async () => (await import('../../app/translations/nl-NL.ts')).nlNL),
  'pt-PT': table(async () => (await import('../../app/translations/pt-PT.ts')).ptPT),
  'pl-PL': table(async () => (await import('../../app/translations/pl.ts')).pl),
  'cs-CZ': table(async () => (await import('../../app/translations/cs.ts')).cs),
  'sv-SE': table(async () => (await import('../../app/translations/sv.ts')).sv),
  'da-DK': table(async () => (await import('../../app/translations/da.ts')).da),
  'nb-NO': table(async () => (await import('../../app/translations/no.ts')).no),
};

interface Pattern {
  form: RegExp;
  /** How much of it never changes. */
  letters: number;
}
const patterns = new WeakMap<Table, Pattern[]>();

function patternsOf(table: Table) {
  const known = patterns.get(table);
  if (known) return known;
  const made = Object.values(table)
    .map((text) =>
      text.replaceAll(/\{(?:link|end_link|h|end_h|u|end_u)\}|<[^>]*>/g, '').split(/\{\w+\}/),
    )
    // Two names side by side say nothing of whose words they are.
    .filter((parts) => /\p{L}{2}/u.test(parts.join('')))
    .map((parts) => ({
      form: new RegExp(
        `^${parts.map((part) => part.trim().replaceAll(/[$()*+.?[\\\]^{|}]/g, String.raw`\$&`)).join('.*')}$`,
        'su',
      ),
      letters: parts.join('').length,
    }));
  patterns.set(table, made);
  return made;
}

/** Whether the words are a text of the app's own: "The two of us" is no "{place} of {count}". */
export const isOurs = (words: string, table: Table) =>
  patternsOf(table).some(
    ({ form, letters }) => letters >= words.trim().length / 2 && form.test(words.trim()),
  );
