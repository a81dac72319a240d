import { layOutText } from '../../pictures/drawing/drawMarkup';
import { markupOf } from '../markupOf';
import { DESIGNS } from './designs';
import { isFinished } from './greetings';
import type { TextPiece } from './sheet';

const LANGUAGES = ['en', 'nl', 'fr', 'de', 'es', 'it', 'pt', 'dk', 'sv', 'no', 'pl', 'cs'];
const SCALE = 4;

/** As customers fill it in, with usual long names and dates. */
function fillIn({ name, text }: TextPiece) {
  if (name === 'message') return Array(8).fill('Wir freuen uns auf euch').join('\n');
  if (isFinished(text)) return text;
  if (name.startsWith('name_')) return 'Éloïse-Marguerite';
  if (name.startsWith('facts_'))
    return '14. 02. 2026  ·  08:45\n7 POUNDS 10 OUNCES  ·  20.5 INCHES';
  if (name === 'detail') return 'Donnerstag, 23. September 2027';
  return text
    .replace(/\p{Lu}\p{Ll}+(?=\s+&)/u, 'Charlotte')
    .replace(/\p{Lu}\p{Ll}+(?!\s+&)(?=\s*\d*$)/u, 'Maximilian');
}

function measure(words: string, piece: TextPiece, width = piece.w) {
  const markup = markupOf({ ...piece, text: words });
  const { width: w, height: h } = layOutText({ markup, width, scale: SCALE, isPrinted: true });
  return { w: w / SCALE, h: h / SCALE };
}

function place(piece: TextPiece) {
  const words = fillIn(piece);
  const { w, h } = measure(words, piece);
  const free = piece.h - h;
  const y = piece.y + { top: 0, bottom: free, center: free / 2 }[piece.valign];
  const x = piece.x + { left: 0, right: piece.w - w, center: (piece.w - w) / 2 }[piece.align];
  const isBroken = words.split(/\s/).some((word) => measure(word, piece, 1e5).w > piece.w);
  return { name: piece.name, x, y, w, h, isBroken };
}

type Box = Pick<ReturnType<typeof place>, 'x' | 'y' | 'w' | 'h'>;
/** Letters are lower than their line. */
const EDGE = 1.5;
const overlap = (a: Box, b: Box) =>
  Math.min(a.x + a.w, b.x + b.w) > Math.max(a.x, b.x) &&
  Math.min(a.y + a.h, b.y + b.h) > Math.max(a.y, b.y) + EDGE;

test('long names, dates and letters find room on cards, calendars, planners, notebooks and birth posters', () => {
  const faults = new Set<string>();
  for (const { family, product, scene, readyMade, draw } of DESIGNS) {
    const isForBirth = family.startsWith('birth-poster');
    if (readyMade || !(isForBirth || ['card', 'calendar', 'notebook'].includes(scene))) continue;
    for (const locale of LANGUAGES) {
      for (const { pieces } of draw({ locale, start: '2027-03-01', pageCount: 28 })) {
        const texts = pieces.flatMap((piece) => (piece.kind === 'text' ? [place(piece)] : []));
        const twigs = pieces.filter(({ name }) => name === 'sprig');
        for (const [at, text] of texts.entries()) {
          const others = [...texts.slice(at + 1), ...twigs];
          const hit = text.isBroken ? text : others.find((other) => overlap(text, other));
          if (hit) faults.add(`${family} ${product.shape}: ${text.name} on ${hit.name}`);
        }
      }
    }
  }
  expect([...faults]).toEqual([]);
});
