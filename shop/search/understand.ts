import { rowOf } from '../catalogue/words.ts';
import { closeness, wordsOf } from './matchWords.ts';
import { FILLERS } from './vocabulary.ts';

/** What a word stands for: the things that it fits, each with how well and how much that counts. */
export interface Meaning<Thing> {
  things: Map<Thing, { closeness: number; weight: number }>;
  closeness: number;
}

/** A word, or several written as one, and what is found by it. */
export interface Term<Thing> {
  word: string;
  things: Thing[];
  /** How much it counts when the words of a search fit different things: 1 if missing. */
  weight?: number;
  /** Meant, too, but less than what others call so. */
  isAside?: boolean;
}

/** By their first letter, which is seldom typed wrong. */
type Terms<Thing> = Map<string, Term<Thing>[]>;

const SIZES: Record<string, string> = { a3: '30x40', a4: '21x30', a5: '15x21' };

const fillers = new Map<string, Set<string>>();

function fillersIn(locale: string): Set<string> {
  const known =
    fillers.get(locale) ?? new Set(wordsOf(`${rowOf(FILLERS, 'en')} ${rowOf(FILLERS, locale)}`));
  fillers.set(locale, known);
  return known;
}

/** The words that count: "Save the date" is "save date", "50 × 70 cm" is "50x70". */
export function keyWordsOf(text: string, locale: string): string[] {
  const said = text
    .replace(/(\d+)\s*[x×*]\s*(\d+)/gi, '$1x$2 ')
    // "Mother's day" is written "mothers day", too.
    .replace(/['’]s\b/gi, 's');
  const words = wordsOf(said).map((word) => SIZES[word] ?? word);
  // "iPhone 15", "Galaxy S24", "40th birthday", "wedding 2027"
  const isNumber = (word: string) => /^(\p{L}?\d{1,3}\p{L}{0,3}|20\d\d)$/u.test(word);
  const counts = words.filter((word) => !fillersIn(locale).has(word) && !isNumber(word));
  // A year alone is that of a calendar.
  return counts.length > 0 ? counts : words.map((word) => word.replace(/^20\d\d$/, 'year'));
}

function lookUp<Thing>(typed: string, terms: Terms<Thing>): Meaning<Thing> {
  const found = (terms.get(typed.charAt(0)) ?? []).flatMap((term) => {
    const close = closeness(typed, term.word);
    return close > 0 ? [{ ...term, close }] : [];
  });
  const best = Math.max(0, ...found.map(({ close }) => close));
  const things: Meaning<Thing>['things'] = new Map();
  for (const { things: meant, close, isAside, weight = 1 } of found) {
    // Who wrote a word that is known made no error.
    if (best >= 3 && close > 1 && close < 3) continue;
    for (const thing of meant) {
      const known = things.get(thing) ?? { closeness: 0, weight: 1 };
      things.set(thing, {
        closeness: Math.max(known.closeness, isAside ? close - 0.1 : close),
        weight: Math.max(known.weight, close === best && best > 1 ? weight : 1),
      });
    }
  }
  return { things, closeness: best };
}

/** A word as it is, or what it is made of: "Hochzeitskarte". */
function understandWord<Thing>(
  typed: string,
  terms: Terms<Thing>,
  least: number,
): Meaning<Thing>[] {
  const whole = lookUp(typed, terms);
  if (whole.closeness >= least) return [whole];
  for (let at = 3; at <= typed.length - 3; at += 1) {
    const first = lookUp(typed.slice(0, at), terms);
    // "Hochzeit-s-karte", "Familie-n-planer"
    const isPart =
      first.closeness === 4 || (first.closeness > 1 && /[enrs]$/.test(typed.slice(0, at)));
    const rest = isPart ? understandWord(typed.slice(at), terms, least) : [];
    if (rest.length > 0) return [first, ...rest];
  }
  return [];
}

/** The product or occasion at the end of a compound, such as "Küchenkalender" or "Silberhochzeit". */
function findKind<Thing>(typed: string, terms: Terms<Thing>): Meaning<Thing>[] {
  for (let at = 3; at <= typed.length - 4; at += 1) {
    const end = lookUp(typed.slice(at), terms);
    const isKind = [...end.things.values()].some(({ weight }) => weight > 1);
    if (end.closeness >= 3 && isKind) return [end];
  }
  return [];
}

/** What each of the words stands for, or several together. */
export function understand<Thing>(
  typed: string[],
  terms: Terms<Thing>,
  joinsWords: boolean,
): Meaning<Thing>[] {
  const [word] = typed;
  if (word === undefined) return [];
  // "photo book", "save the date"
  for (const count of [4, 3, 2]) {
    const words = typed.slice(0, count);
    const together = lookUp(words.join(''), terms);
    // Words that are known by themselves hold no typing error.
    const least = words.every((each) => lookUp(each, terms).closeness >= 3) ? 3 : 2.5;
    if (words.length === count && together.closeness >= least) {
      return [together, ...understand(typed.slice(count), terms, joinsWords)];
    }
  }
  let meant = understandWord(word, terms, 2);
  if (meant.length === 0 && joinsWords) meant = findKind(word, terms);
  // Perhaps it is half typed.
  if (meant.length === 0) meant = understandWord(word, terms, 1);
  if (meant.length === 0) meant = [lookUp(word, terms)];
  return [...meant, ...understand(typed.slice(1), terms, joinsWords)];
}
