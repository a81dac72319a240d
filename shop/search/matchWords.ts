/** Letters that aren't made of a plain one and a mark. */
const LETTERS: Record<string, string> = { ß: 'ss', ø: 'o', æ: 'ae', œ: 'oe', ł: 'l' };

/** The words of a text, however they are written. */
export const wordsOf = (text: string): string[] =>
  text
    .toLowerCase()
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .replace(/[ßøæœł]/g, (letter) => LETTERS[letter] as string)
    .split(/[^\p{L}\p{N}]+/u)
    .filter(Boolean);

/** Letters too many, missing, wrong, or changed with their neighbour; more than `most` aren't counted. */
function countErrors(typed: string, word: string, most: number): number {
  let at = 0;
  while (at < typed.length && typed[at] === word[at]) at += 1;
  const [left, wanted] = [typed.slice(at), word.slice(at)];
  if (!left || !wanted || most === 0) return left.length + wanted.length;
  const isSwapped = left[0] === wanted[1] && left[1] === wanted[0];
  const ways = [
    [left.slice(1), wanted],
    [left, wanted.slice(1)],
    [left.slice(1), wanted.slice(1)],
    ...(isSwapped ? [[left.slice(2), wanted.slice(2)]] : []),
  ] as [string, string][];
  return 1 + Math.min(...ways.map((way) => countErrors(...way, most - 1)));
}

/** 4: the word itself; 3: in another form; 2.5 or 2: with a typing error or two; 1: its beginning. */
export function closeness(typed: string, word: string): number {
  // The first letter is seldom wrong.
  if (typed[0] !== word[0]) return 0;
  if (typed === word) return 4;
  const [short, long] = typed.length < word.length ? [typed, word] : [word, typed];
  if (long.startsWith(short)) {
    const ending = long.length - short.length;
    if (short.length > 3 && ending < (short === word ? 3 : 2)) return 3;
    return short === typed ? 1 : 0;
  }
  // Short words are too close to one another for errors.
  const most = long.length < 6 ? 0 : short.length < 8 ? 1 : 2;
  if (most === 0 || long.length - short.length > most) return 0;
  const errors = countErrors(typed, word, most);
  return errors > most ? 0 : 3 - errors / 2;
}

/** For pictures, where "Blumenwiese" may find other flowers. */
const isMeant = (typed: string, word: string) =>
  closeness(typed, word) > 0 || (word.length > 3 && typed.startsWith(word));

export const haveAll = (words: string[], typed: string[]): boolean =>
  typed.every((each) => words.some((word) => isMeant(each, word)));
