/** The letters of the app's typeface in bold, by their width as a part of the font size; rounded up. */
const WIDTHS: [number, string][] = [
  [0.24, ' ’'],
  [0.28, "il.,'"],
  [0.32, 'Ijł:;'],
  [0.4, 'fr()'],
  [0.44, 't1-'],
  [0.48, 'sz'],
  [0.56, 'FJLŁacekvx37–$'],
  [0.6, 'ETbdhnoøquyß2569£₹'],
  [0.64, 'BPSZgp48'],
  [0.68, 'KRXY0&'],
  [0.72, 'ADU€'],
  [0.76, 'CGHV'],
  [0.8, 'NOØQ'],
  [0.84, 'w'],
  [0.88, 'Mmæ'],
];
const WIDEST = 1.04;

const widths = new Map(WIDTHS.flatMap(([width, letters]) => [...letters].map((l) => [l, width])));

/**
 * How wide a text stands on one line at a font size of 1. For what must be known before the text is
 * drawn; it may be a little less.
 */
export const widthOf = (text: string) =>
  [...text.normalize('NFKD').replace(/\p{M}/gu, '')].reduce(
    (sum, letter) => sum + (widths.get(letter) ?? WIDEST),
    0,
  );

/** Of the word that must stand whole. Lines break behind a hyphen, too. */
export const longestWordOf = (text: string) =>
  Math.max(...text.replaceAll('-', '- ').split(/\s+/).map(widthOf));
