import { type Canvas, createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import type { Font } from '../../catalogue/designs/sheet.ts';
import { isFont, lineFactor, loadFont } from './fonts.ts';

const POINT = 0.3528;
const LARGEST = 4000;

const ENTITIES: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', nbsp: '\u00a0' };

interface Line {
  words: string;
  align: string;
  font: string;
  size: number;
  color: string;
  factor: number;
}

const last = (style: string, pattern: RegExp) => [...style.matchAll(pattern)].at(-1)?.[1]?.trim();

/** One line for each paragraph of a text as the editors write it. */
function readMarkup(markup: string): Line[] {
  return [...markup.matchAll(/<p\b[^>]*>.*?<\/p>/gis)].map(([paragraph]) => {
    const style = markup.slice(0, markup.indexOf('<p')) + paragraph;
    const named = last(style, /font-family:\s*([^;,"<]+)/g) ?? '';
    const font: Font = isFont(named) ? named : 'OpenSans-Regular';
    const size = Number(last(style, /font-size:\s*([\d.]+)pt/g) ?? 12);
    const height = Number(last(style, /line-height:\s*([\d.]+)/g) ?? 100);
    const italic = /<em\b/.test(paragraph) ? 'italic ' : '';
    return {
      words: paragraph
        .replace(/<[^>]*>/g, '')
        .replace(/&(\w+);/g, (whole, name: string) => ENTITIES[name] ?? whole),
      align: last(style, /text-align:\s*(\w+)/g) ?? 'center',
      font: `${italic}${size * POINT}px "${loadFont(font, /<strong\b/.test(paragraph))}"`,
      size: size * POINT,
      color: last(style, /[^-]color:\s*(#[0-9a-f]{3,6})/gi) ?? '#000000',
      factor: lineFactor(font) * ((height <= 5 ? height * 100 : height) / 100),
    };
  });
}

function wrap(c: SKRSContext2D, line: Line, width: number): Line[] {
  c.font = line.font;
  const lines: string[] = [];
  let current = '';
  for (const word of line.words.split(' ')) {
    const longer = current ? `${current} ${word}` : word;
    if (current && c.measureText(longer).width > width) {
      lines.push(current);
      current = word;
    } else current = longer;
  }
  return [...lines, current].map((words) => ({ ...line, words }));
}

export interface TextOrder {
  markup: string;
  /** Millimetres in which the lines must fit. */
  width: number;
  /** Pixels for a millimetre. */
  scale: number;
  rotate: number;
  /** Margin on every side as a share of the text's own size. */
  padding: number;
}

/** The text as small as it is, on nothing. */
export function drawMarkup({ markup, width, scale, rotate, padding }: TextOrder): Canvas {
  const measure = createCanvas(1, 1).getContext('2d');
  const lines = readMarkup(markup).flatMap((line) => wrap(measure, line, width));
  const widths = lines.map((line) => {
    measure.font = line.font;
    return measure.measureText(line.words).width;
  });
  const w = Math.max(1, ...widths);
  const h = Math.max(
    1,
    lines.reduce((sum, { size, factor }) => sum + size * factor, 0),
  );
  const fair = Math.min(scale, LARGEST / (Math.max(w, h) * (1 + 2 * padding)));
  const angle = (rotate * Math.PI) / 180;
  const [cos, sin] = [Math.abs(Math.cos(angle)), Math.abs(Math.sin(angle))];
  const grown = (1 + 2 * padding) * fair;
  const canvas = createCanvas(
    Math.max(1, Math.round((w * cos + h * sin) * grown)),
    Math.max(1, Math.round((w * sin + h * cos) * grown)),
  );
  const c = canvas.getContext('2d');
  c.translate(canvas.width / 2, canvas.height / 2);
  c.rotate(angle);
  c.scale(fair, fair);
  let y = -h / 2;
  for (const [i, line] of lines.entries()) {
    const free = w - (widths[i] as number);
    const left = { left: 0, right: free }[line.align] ?? free / 2;
    c.font = line.font;
    c.fillStyle = line.color;
    c.fillText(line.words, left - w / 2, y + (line.size * line.factor) / 2 + line.size * 0.34);
    y += line.size * line.factor;
  }
  return canvas;
}
