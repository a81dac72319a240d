/** The words of a text, however they are written. */
export const wordsOf = (text: string): string[] =>
  text
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .toLowerCase()
    .split(/[^\p{L}\p{N}]+/u)
    .filter(Boolean);

/** Typed words are beginnings; "posters" finds a "Poster", too. */
const isMeant = (typed: string, word: string) =>
  word.startsWith(typed) || (word.length > 3 && typed.startsWith(word));

export const haveAll = (words: string[], typed: string[]): boolean =>
  typed.every((each) => words.some((word) => isMeant(each, word)));
