import { type Canvas, createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import { familiesFor, isFont, lineFactor, loadIcons } from './fonts.ts';
import { type Paragraph, type Run, readMarkup } from './readMarkup.ts';

const POINT = 0.3528;
/** Apps ask for six pixels for each that they show, and cut the height of a line to whole ones. */
const RESERVE = 6;
/** Share by which a line may be too long: apps measure a frame that hugs its text in whole pixels. */
const HAIR = 0.002;
/** Leaning of a typeface that has no italic of its own, as browsers draw it. */
const LEAN = -0.25;

export interface TextToLayOut {
  markup: string;
  /** Millimetres in which the lines must fit. */
  width: number;
  /** Pixels for a millimetre. */
  scale: number;
  /** Not for an app's screen: its lines are as high as they are. */
  isPrinted?: boolean;
}

export interface TextOrder extends TextToLayOut {
  rotate: number;
  /** Margin on every side as a share of the text's own size. */
  padding: number;
}

interface Line {
  align: string;
  isRightToLeft: boolean;
  runs: Run[];
  width: number;
  height: number;
}

const pen = createCanvas(1, 1).getContext('2d');

const fontOf = ({ words, font, size, bold }: Run, scale: number) => {
  const families =
    font === 'fontawesome-webfont'
      ? loadIcons()
      : familiesFor(words, isFont(font) ? font : 'OpenSans-Regular', bold);
  return `${size * POINT * scale}px ${families}`;
};

function measure(run: Run, scale: number) {
  pen.font = fontOf(run, scale);
  return pen.measureText(run.words).width;
}

/** Spaces at the end of a line take no room. */
function trimLine(runs: Run[]): Run[] {
  const last = runs.at(-1);
  return last ? [...runs.slice(0, -1), { ...last, words: last.words.replace(/ +$/, '') }] : runs;
}

const widthOf = (runs: Run[], scale: number) =>
  trimLine(runs).reduce((width, run) => width + measure(run, scale), 0);

function append(runs: Run[], run: Run, words: string): Run[] {
  const last = runs.at(-1);
  return last && isSameLook(last, run)
    ? [...runs.slice(0, -1), { ...last, words: last.words + words }]
    : [...runs, { ...run, words }];
}

const isSameLook = ({ words: _, ...one }: Run, { words: __, ...other }: Run) =>
  JSON.stringify(one) === JSON.stringify(other);

const characters = new Intl.Segmenter();

/** Breaks after spaces and hyphens; a word that is wider than the line, wherever it must. */
function wrap({ runs }: Paragraph, room: number, scale: number): Run[][] {
  const lines: Run[][] = [];
  let line: Run[] = [];
  const add = (run: Run, words: string, isWhole: boolean) => {
    const longer = append(line, run, words);
    if (widthOf(longer, scale) <= room) {
      line = longer;
      return;
    }
    if (line.some((before) => before.words)) {
      lines.push(line);
      line = [];
    }
    if (isWhole && widthOf([{ ...run, words }], scale) > room) {
      for (const { segment } of characters.segment(words)) add(run, segment, false);
    } else line = append(line, run, words);
  };
  for (const run of runs) {
    for (const word of run.words.match(/[^ -]*[ -]+|[^ -]+$/g) ?? ['']) add(run, word, true);
  }
  return [...lines, line];
}

/** The same sum as the app's, so that both cut off the same part of a pixel. */
const heightOf = ({ font, size, lineHeight }: Run, scale: number) =>
  (lineHeight * (POINT * size * (scale / RESERVE)) * lineFactor(font)) / 100;

/** As browsers and phones see it: the first letter of a paragraph decides. */
const RIGHT_TO_LEFT =
  /^\P{L}*[\p{Script=Hebrew}\p{Script=Arabic}\p{Script=Syriac}\p{Script=Thaana}\p{Script=Nko}]/u;

function layOut(paragraph: Paragraph, { width, scale, isPrinted }: TextToLayOut): Line[] {
  const cut = isPrinted ? (height: number) => height : Math.trunc;
  const isRightToLeft = RIGHT_TO_LEFT.test(paragraph.runs.map(({ words }) => words).join(''));
  return wrap(paragraph, width * scale * (1 + HAIR), scale).map((runs) => ({
    align: paragraph.align,
    isRightToLeft,
    runs: trimLine(runs),
    width: widthOf(runs, scale),
    height: Math.max(0, ...runs.map((run) => RESERVE * cut(heightOf(run, scale)))),
  }));
}

function drawRun(c: SKRSContext2D, run: Run, x: number, baseline: number, scale: number) {
  const size = run.size * POINT * scale;
  c.save();
  c.translate(x, baseline);
  c.font = fontOf(run, scale);
  c.textAlign = 'left';
  c.fillStyle = run.color;
  const { width } = c.measureText(run.words);
  if (run.underline) c.fillRect(0, size * 0.1, width, Math.max(RESERVE, size * 0.05));
  if (run.italic) c.transform(1, 0, LEAN, 1, 0, 0);
  c.fillText(run.words, 0, 0);
  c.restore();
  return width;
}

/** Letters stand in the middle of their line, by what their typeface says of its height. */
function baselineOf({ runs, height }: Line, scale: number) {
  const [first] = runs;
  if (!first) return 0;
  pen.font = fontOf(first, scale);
  const { fontBoundingBoxAscent: above, fontBoundingBoxDescent: below } = pen.measureText('x');
  return (height - above - below) / 2 + above;
}

/** What a text measures, in pixels, before it is turned. */
export function layOutText(text: TextToLayOut) {
  const lines = readMarkup(text.markup).flatMap((paragraph) => layOut(paragraph, text));
  return {
    lines,
    scale: text.scale,
    width: Math.max(1, ...lines.map((line) => line.width)),
    height: Math.max(
      1,
      lines.reduce((sum, line) => sum + line.height, 0),
    ),
  };
}

/** Draws the text from the origin on, upright. */
export function paintText(
  c: SKRSContext2D,
  { lines, width, scale }: ReturnType<typeof layOutText>,
): void {
  let y = 0;
  for (const line of lines) {
    const free = width - line.width;
    let x = { left: 0, right: free }[line.align] ?? free / 2;
    c.direction = line.isRightToLeft ? 'rtl' : 'ltr';
    for (const run of line.isRightToLeft ? line.runs.toReversed() : line.runs) {
      x += drawRun(c, run, x, y + baselineOf(line, scale), scale);
    }
    y += line.height;
  }
}

/** The text as small as it is, with its margin, on nothing. */
export function drawMarkup(order: TextOrder, largest: number): Canvas {
  const text = layOutText(order);
  const { width, height } = text;
  const angle = (order.rotate * Math.PI) / 180;
  const [cos, sin] = [Math.abs(Math.cos(angle)), Math.abs(Math.sin(angle))];
  const grown = 1 + 2 * order.padding;
  const w = Math.max(1, Math.round((width * cos + height * sin) * grown));
  const h = Math.max(1, Math.round((width * sin + height * cos) * grown));
  if (w * h > largest) throw new RangeError(`A picture of ${w} by ${h} pixels is too large`);
  const canvas = createCanvas(w, h);
  const c = canvas.getContext('2d');
  c.translate(w / 2, h / 2);
  c.rotate(angle);
  c.translate(-width / 2, -height / 2);
  paintText(c, text);
  return canvas;
}
