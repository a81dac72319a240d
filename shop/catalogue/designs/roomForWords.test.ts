/*
 * Checks that designs still have room once their sample words are replaced by long ones. For each
 * look and locale it draws the sheets, swaps the words in `fillIn`, measures them with the app's
 * own text layout in `place`, and lets `findFaults` report words too wide for their box and texts
 * that run into each other or into a sprig. Faults are collected as strings, so one run shows them
 * all.
 */
import { layOutText } from '../../pictures/drawing/drawMarkup';
import { markupOf } from '../markupOf';
import { DESIGNS } from './designs';
import { isFinished } from './greetings';
import type { Sheet, TextPiece } from './sheet';

/** Usual long names, and what people write in the place of our greetings. */
const USUAL: Record<string, [name: string, other: string, greeting: string]> = {
  en: ['Alexandria', 'Christopher', 'Congratulations'],
  nl: ['Marie-Louise', 'Sebastiaan', 'Hartelijk gefeliciteerd'],
  fr: ['Marie-Christine', 'Jean-Baptiste', 'Joyeux anniversaire'],
  de: ['Maximiliane', 'Bartholomäus', 'Herzlichen Glückwunsch'],
  es: ['María Fernanda', 'Maximiliano', '¡Feliz cumpleaños!'],
  it: ['Mariangela', 'Massimiliano', 'Congratulazioni'],
  pt: ['Maria Francisca', 'Bartolomeu', 'Feliz aniversário'],
  dk: ['Anne-Kathrine', 'Christoffer', 'Tillykke med fødselsdagen'],
  sv: ['Anna-Karin', 'Kristoffer', 'Grattis på födelsedagen'],
  no: ['Ann-Kristin', 'Kristoffer', 'Gratulerer med dagen'],
  pl: ['Aleksandra', 'Przemysław', 'Wszystkiego najlepszego'],
  cs: ['Květoslava', 'Bartoloměj', 'Srdečně vás zveme'],
};
/**
 * Layout units per millimetre; `measure` divides by it again, so all other sums here stay in
 * millimetres.
 */
const SCALE = 4;

/** As customers fill it in, with usual long names and dates. */
function fillIn({ name, text }: TextPiece, locale: string, hasOwnTitle: boolean) {
  const [first, second, greeting] = USUAL[locale]!;
  if (name === 'message') return Array(8).fill('Wir freuen uns auf euch').join('\n');
  // A finished text stays as it is, except a title in the run where customers write their own.
  if (isFinished(text)) return hasOwnTitle && name === 'title' ? greeting : text;
  if (name.startsWith('name_')) return 'Éloïse-Marguerite';
  if (name.startsWith('facts_'))
    return '14. 02. 2026  ·  08:45\n7 POUNDS 10 OUNCES  ·  20.5 INCHES';
  if (name === 'detail') return 'Donnerstag, 23. September 2027';
  // Replaces the capitalised word before an "&", then the one at the end, even with digits after
  // it: in English "Emma & Noah" becomes "Alexandria & Christopher", and "Emma" alone
  // "Christopher".
  return text
    .replace(/\p{Lu}\p{Ll}+(?=\s+&)/u, first)
    .replace(/\p{Lu}\p{Ll}+(?!\s+&)(?=\s*\d*$)/u, second);
}

function measure(words: string, piece: TextPiece, width = piece.w) {
  const markup = markupOf({ ...piece, text: words });
  const { width: w, height: h } = layOutText({ markup, width, scale: SCALE, isPrinted: true });
  return { w: w / SCALE, h: h / SCALE };
}

function place(piece: TextPiece, words: string) {
  const { w, h } = measure(words, piece);
  // Negative when the words are taller than their box; centred text then sticks out above and
  // below, where `overlap` can notice it.
  const free = piece.h - h;
  const y = piece.y + { top: 0, bottom: free, center: free / 2 }[piece.valign];
  const x = piece.x + { left: 0, right: piece.w - w, center: (piece.w - w) / 2 }[piece.align];
  // Lines may break at spaces and hyphens, so each part is measured alone, on a width too large to
  // wrap it.
  const isBroken = words.split(/[\s-]/).some((word) => measure(word, piece, 1e5).w > piece.w);
  return { name: piece.name, x, y, w, h, isBroken };
}

type Box = Pick<ReturnType<typeof place>, 'x' | 'y' | 'w' | 'h'>;
/** Letters are lower than their line. */
const EDGE = 1.5;
/**
 * Any shared width counts, but shared height only beyond `EDGE`.
 */
const overlap = (a: Box, b: Box) =>
  Math.min(a.x + a.w, b.x + b.w) > Math.max(a.x, b.x) &&
  Math.min(a.y + a.h, b.y + b.h) > Math.max(a.y, b.y) + EDGE;

/** One of each look and size: colours take no room. */
const LOOKS = new Map(
  DESIGNS.filter(
    ({ readyMade, family, scene }) =>
      !readyMade &&
      (family.startsWith('birth-poster') || ['card', 'calendar', 'notebook'].includes(scene)),
  ).map((design) => [`${design.family} ${design.product.productUid}`, design]),
);

function findFaults({ pieces }: Sheet, locale: string, hasOwnTitle: boolean) {
  const texts = pieces.flatMap((piece) =>
    piece.kind === 'text' ? [place(piece, fillIn(piece, locale, hasOwnTitle))] : [],
  );
  const twigs = pieces.filter(({ name }) => name === 'sprig');
  return texts.flatMap((text, at) => {
    // Looking only at later texts reports each pair once. A broken word is reported as lying on
    // itself.
    const others = [...texts.slice(at + 1), ...twigs];
    const hit = text.isBroken ? text : others.find((other) => overlap(text, other));
    return hit ? [`${text.name} on ${hit.name}, ${locale}`] : [];
  });
}

test('long names, dates and letters find room on cards, calendars, planners, notebooks and birth posters', () => {
  const faults: string[] = [];
  for (const [look, { draw }] of LOOKS) {
    for (const locale of Object.keys(USUAL)) {
      const sheets = draw({ locale, start: '2027-03-01', pageCount: 28 });
      const found = [false, true].flatMap((hasOwnTitle) =>
        sheets.flatMap((sheet) => findFaults(sheet, locale, hasOwnTitle)),
      );
      // The two title runs and repeated pages find the same faults, so duplicates are dropped.
      faults.push(...[...new Set(found)].map((fault) => `${look}: ${fault}`));
    }
  }
  // Without this, a filter that matched nothing would let the test pass unchecked.
  expect(LOOKS.size).toBeGreaterThan(50);
  expect(faults).toEqual([]);
});
