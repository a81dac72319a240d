import { CATEGORIES } from '../catalogue/categories.ts';
import { rowOf, wordOf } from '../catalogue/words.ts';
import { topics } from '../stockImages/topics.ts';
import { ENTRIES, type Entry, inSize, nameOf } from './entries.ts';
import { GROUPS } from './facets.ts';
import { keyWordsOf, type Term, understand } from './understand.ts';
import { OCCASIONS, PARTIES, PRODUCTS, TOPICS } from './vocabulary.ts';

/** Lists of known words. A word from one list outweighs all words from the lists before it. */
const VOCABULARY = [TOPICS, PARTIES, OCCASIONS, PRODUCTS];
const weightOf = (rows: typeof PRODUCTS) => 100 ** VOCABULARY.indexOf(rows);

const sumOf = (numbers: number[]) => numbers.reduce((sum, each) => sum + each, 0);

/** What the vocabulary calls it. */
function tagsOf({ design, kind, isPlain }: Entry): string[] {
  const { product, categoryIds, photos } = design;
  const categories = CATEGORIES.filter(({ categoryId }) => categoryIds.includes(categoryId));
  const [, cloth = ''] = kind === 'apparel' ? product.productUid.split('_') : [];
  const own = isPlain || photos > 0 ? 'own' : '';
  return [kind, cloth, own, ...categories.map(({ word }) => word)].filter(Boolean);
}

function groupBy<Item>(items: readonly Item[], groupOf: (item: Item) => string) {
  const groups = new Map<string, Item[]>();
  for (const item of items) {
    const group = groups.get(groupOf(item)) ?? [];
    groups.set(groupOf(item), group);
    group.push(item);
  }
  return groups;
}

const tags = ENTRIES.flatMap((entry) => tagsOf(entry).map((tag) => ({ tag, entry })));
const tagged = groupBy(tags, ({ tag }) => tag);
const entriesOf = (names: string) =>
  names.split(' ').flatMap((name) => (tagged.get(name) ?? []).map(({ entry }) => entry));

const shown = topics.map(({ isShownBy, wordsIn }) => ({
  wordsIn,
  things: ENTRIES.filter(({ design }) => isShownBy(design.family)),
}));
const sizes = ENTRIES.flatMap((entry) => [...entry.sizes.keys()].map((size) => ({ size, entry })));
const sized = groupBy(sizes, ({ size }) => size);

function listTerms(locale: string): Map<string, Term<Entry>[]> {
  const terms: Term<Entry>[] = [];
  /** Phrases in English and the customer's language, each as one word. */
  const add = (say: (locale: string) => string, term: Omit<Term<Entry>, 'word'>) => {
    for (const phrase of new Set(`${say('en')},${say(locale)}`.split(','))) {
      terms.push({ word: keyWordsOf(phrase, locale).join(''), ...term });
    }
  };
  const addWords = (text: string, term: Omit<Term<Entry>, 'word'>) => {
    for (const word of new Set(keyWordsOf(text, locale))) terms.push({ word, ...term });
  };
  const named = groupBy(ENTRIES, (entry) => `${nameOf(entry, locale)} ${entry.design.author}`);
  for (const [name, things] of named) addWords(name, { things, isAside: true });
  for (const { wordsIn, things } of shown) {
    // Who looks for a lake wants it on the wall rather than on an invitation.
    for (const [kind, each] of groupBy(things, (entry) => entry.kind)) {
      addWords(wordsIn(locale), { things: each, isAside: kind === 'cards' });
    }
  }
  for (const [word, each] of sized) terms.push({ word, things: each.map(({ entry }) => entry) });
  for (const { id, of } of GROUPS) {
    for (const things of groupBy(ENTRIES, of).values()) {
      const word = of(things[0] as Entry);
      add((each) => wordOf(word, each), {
        things,
        weight: weightOf(id === 'product' ? PRODUCTS : TOPICS),
      });
    }
  }
  for (const rows of VOCABULARY) {
    const weight = weightOf(rows);
    for (const [meant, row] of rows) {
      const [first = '', others = ''] = meant.split(' > ');
      add((each) => rowOf(row, each), { things: entriesOf(first), weight });
      add((each) => rowOf(row, each), { things: entriesOf(others), weight, isAside: true });
    }
  }
  return groupBy(terms, ({ word }) => word.charAt(0));
}

const termsIn = new Map<string, ReturnType<typeof listTerms>>();

/** The first of each group before the second of any. */
function takeTurns<Item>(items: Item[], groupOf: (item: Item) => string): Item[] {
  const turns = new Map<Item, number>();
  for (const group of groupBy(items, groupOf).values()) {
    for (const [turn, item] of group.entries()) turns.set(item, turn);
  }
  return items.toSorted((a, b) => (turns.get(a) ?? 0) - (turns.get(b) ?? 0));
}

/** What fits the typed words best; what only begins like them comes last. */
export function findEntries(query: string, locale: string): Entry[] {
  const typed = keyWordsOf(query.slice(0, 100), locale);
  if (typed.length === 0) return [];
  const terms = termsIn.get(locale) ?? listTerms(locale);
  termsIn.set(locale, terms);
  const meanings = understand(typed, terms, /^(nl|de|dk|sv|no)/.test(locale));
  const ranked = ENTRIES.map((entry) => {
    const found = meanings.flatMap(({ things }) => things.get(entry) ?? []);
    return {
      entry,
      fits: sumOf(found.map(({ weight }) => weight)),
      closeness: sumOf(found.map(({ closeness }) => closeness)),
    };
  });
  const best = Math.max(...ranked.map(({ fits }) => fits));
  // A known product or occasion outweighs unknown words: a rustic wedding is still a wedding.
  // Otherwise every word must fit, except a last one that may be half typed.
  const isOpen = meanings.length > 1 && meanings.at(-1)?.closeness === 1;
  if (best < meanings.length - Number(isOpen)) return [];
  const found = ranked.filter(({ fits }) => fits === best);
  const varied = takeTurns(
    takeTurns(found, ({ entry }) => entry.design.family),
    // The widest of its categories has the lowest number.
    ({ entry }) => String(Math.min(...entry.design.categoryIds)),
  );
  const size = typed.find((word) => /^\d+x\d+$/.test(word)) ?? '';
  return varied
    .sort((a, b) => b.closeness - a.closeness)
    .map(({ entry }) => inSize(entry, entry.sizes.get(size)));
}
