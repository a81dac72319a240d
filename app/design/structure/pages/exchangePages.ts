/**
 * The page at `from` goes to `to`, and that one takes its place: all others stay on their side of
 * the book. The grid of pages reorders its own list by the same rule.
 */
export function exchangePages<P>(pages: P[], from: number, to: number): P[] {
  if (from === to || !(from in pages) || !(to in pages)) return pages;
  const exchanged = [...pages];
  exchanged[to] = pages[from]!;
  exchanged[from] = pages[to]!;
  return exchanged;
}
