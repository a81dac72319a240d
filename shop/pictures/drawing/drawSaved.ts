import { type Canvas, createCanvas, type Image, type SKRSContext2D } from '@napi-rs/canvas';
import { markupOf } from '../../catalogue/markupOf.ts';
import { isShirt } from '../../catalogue/products.ts';
import { LINE_ALLOWANCE } from '../../designs/showPhotos.ts';
import { layOutText, paintText } from './drawMarkup.ts';
import { FOILS } from './foils.ts';
import { lineFactor } from './fonts.ts';

type Fields = Record<string, unknown>;
type Box = [x: number, y: number, w: number, h: number];

interface Photo {
  address: string;
  /** Where it lies in its frame. */
  place: Box;
  turn: number;
  turnsAt: 'middle' | 'corner';
}

interface Text {
  markup: string;
  align: string;
  valign: string;
  foil: boolean;
  /** Millimetres in which its lines must fit, where that is not the frame's width. */
  room?: number;
}

export interface Piece {
  box: Box;
  turn: number;
  level: number;
  photo?: Photo;
  text?: Text;
}

/** What a customer sees of a saved page: its cut part, or one panel of a card. */
interface Page {
  view: Box;
  color: string;
  pieces: Piece[];
}

const number = (value: unknown): number => Number(value) || 0;
const boxOf = (fields: Fields, ...keys: [string, string, string, string]): Box =>
  keys.map((key) => number(fields[key])) as Box;

/** Levels of artwork and texts of old designs that name none. */
const ABOVE_PHOTOS = 1000;
/** Wider than any line. */
const UNBROKEN = 10_000;
/** Millimetres. */
const POINT = 0.3528;

/** "Name 3" on a planner for two. Other samples are printed: somebody may be called Emma. */
const isNobody = ({ n, v, dv }: Fields) =>
  String(n).startsWith('variabletext_family_planner') &&
  / \d$/.test(String(dv)) &&
  String(v).includes(`>${dv}<`);

function readElement(element: Fields): Piece[] {
  const base = { box: boxOf(element, 'x', 'y', 'w', 'h'), turn: number(element.r) };
  if (element.t === 'text') {
    if (isNobody(element)) return [];
    const text = {
      markup: String(element.v ?? ''),
      align: String(element.ha),
      valign: String(element.va),
      foil: number(element.foil) !== 0,
      // The apps break no lines of a text that lies on its side.
      room: number(element.fw) || base.turn % 180 === 0 ? undefined : UNBROKEN,
    };
    return [{ ...base, level: ABOVE_PHOTOS + number(element.zi), text }];
  }
  const address = [element.v, element.spu].find((each) => each && each !== 'dummy');
  if (element.t !== 'image' || !address) return [];
  const place = boxOf(element, 'px', 'py', 'pw', 'ph');
  const level = element.ib ? -1 : number(element.zi);
  const turn = number(element.pr);
  return [{ ...base, level, photo: { address: String(address), place, turn, turnsAt: 'middle' } }];
}

function readPages(structure: unknown): Page[] {
  const isFolded = Array.isArray(structure);
  const pages = Object.values(structure as Record<string, Fields>).map((page) => {
    const [w, h, b] = [number(page.width), number(page.height), number(page.bleed)];
    return {
      view: [b, b, w - 2 * b, h - 2 * b] as Box,
      color: String(page.color ?? '#ffffff'),
      pieces: Object.values((page.elements ?? {}) as Record<string, Fields>).flatMap(readElement),
    };
  });
  const [outside, inside] = pages;
  if (!isFolded || !outside || !inside) return pages;
  const half = (page: Page, at: 0 | 1): Page => {
    const [x, y, w, h] = page.view;
    return { ...page, view: [x + (at * w) / 2, y, w / 2, h] };
  };
  return [half(outside, 1), half(inside, 0), half(inside, 1), half(outside, 0)];
}

function readMedia(element: Fields): Piece[] {
  const base = {
    box: boxOf(element, 'x', 'y', 'width', 'height'),
    turn: number(element.r),
    level: number(element.zIndex),
  };
  if (element.type === 'text') {
    const extra = (element.extra ?? {}) as Fields;
    const ratio = number(extra.lineHeight) || 1 + LINE_ALLOWANCE;
    const lineHeight = ratio <= 5 ? (ratio - LINE_ALLOWANCE) * 100 : ratio;
    const words = String(extra.text ?? '');
    const font = String(extra.fontFamily);
    const size = number(extra.fontSize);
    // The frame hugs its words: measured elsewhere, they may need a hair more.
    const line = (size * POINT * lineFactor(font) * lineHeight) / 100;
    const isBroken = Math.round(base.box[3] / line) > words.split('\n').length;
    const markup = markupOf({
      text: words,
      font,
      size,
      color: String(element.fill ?? '#000000'),
      align: String(extra.textAlign ?? 'center'),
      lineHeight,
      italic: Boolean(extra.italic),
      underline: Boolean(extra.underline),
    });
    const text = { markup, align: String(extra.textAlign), valign: 'center', foil: false };
    return [{ ...base, text: { ...text, room: isBroken ? undefined : UNBROKEN } }];
  }
  // An example that nobody replaced is not printed.
  if (!element.url || element.url === 'dummy' || element.sample) return [];
  const place = boxOf(element, 'px', 'py', 'pw', 'ph');
  const turn = number(element.pr);
  return [{ ...base, photo: { address: String(element.url), place, turn, turnsAt: 'corner' } }];
}

function readSpreads(document: Fields): Page[] {
  const isForCloth = isShirt({ productTypeId: number(document.productTypeId) });
  const color = isForCloth ? 'transparent' : '#ffffff';
  return (document.spreads as { pages: Fields[] }[]).map(({ pages: [page = {}, right] }) => {
    const groups = (page.groups ?? {}) as Record<string, Fields[] | undefined>;
    const boxes = groups.content ?? [];
    const front = boxes.find(({ type }) => type === 'sample') ??
      boxes.find(({ name }) => name === 'Content Front') ??
      boxes[0] ?? { x: 0, y: 0, width: page.width, height: page.height };
    const view = boxOf(front, 'x', 'y', 'width', 'height');
    // The right half of an opened book begins where the left one ends.
    if (right) view[2] = number(right.x) + view[2];
    return { view, color, pieces: (groups.media ?? []).flatMap(readMedia) };
  });
}

/** As the apps show it: a quarter turn lies in its place, and pages of a spread turn at the corner. */
function drawPhoto(
  c: SKRSContext2D,
  [, , w, h]: Box,
  { place, turn, turnsAt }: Photo,
  image: Image,
) {
  c.beginPath();
  c.rect(0, 0, w, h);
  c.clip();
  const [x, y, pw, ph] = place[2] > 0 && place[3] > 0 ? place : [0, 0, w, h];
  const angle = (turn * Math.PI) / 180;
  if (turnsAt === 'corner') {
    c.translate(x, y);
    c.rotate(angle);
    c.drawImage(image, 0, 0, pw, ph);
    return;
  }
  c.translate(x + pw / 2, y + ph / 2);
  c.rotate(angle);
  const [iw, ih] = Math.abs(turn % 180) === 90 ? [ph, pw] : [pw, ph];
  c.drawImage(image, -iw / 2, -ih / 2, iw, ih);
}

const MOST_PIXELS = 20_000_000;

/** What the letters cover, in foil. */
function drawFoil(text: ReturnType<typeof layOutText>, bands: string[]) {
  // Letters reach over their lines.
  const margin = Math.max(...text.lines.map(({ height }) => height));
  const canvas = createCanvas(
    Math.ceil(text.width + 2 * margin),
    Math.ceil(text.height + 2 * margin),
  );
  const c = canvas.getContext('2d');
  c.translate(margin, margin);
  paintText(c, text);
  c.globalCompositeOperation = 'source-in';
  const light = c.createLinearGradient(0, 0, text.width, text.height);
  for (const [i, band] of bands.entries()) light.addColorStop(i / (bands.length - 1), band);
  c.fillStyle = light;
  c.fillRect(-margin, -margin, canvas.width, canvas.height);
  return { canvas, margin };
}

/**
 * The lines of a text, and the place of its words in the frame. A turned text lies within its frame, and
 * is as wide as the frame is high.
 */
export function placeText(
  [, , w, h]: Box,
  turn: number,
  { markup, align, valign, room }: Text,
  scale: number,
) {
  const width = room ?? (turn % 180 === 0 ? w : h);
  const text = layOutText({ markup, width, scale, isPrinted: true });
  const angle = (turn * Math.PI) / 180;
  const [cos, sin] = [Math.abs(Math.cos(angle)), Math.abs(Math.sin(angle))];
  const tw = (text.width * cos + text.height * sin) / scale;
  const th = (text.width * sin + text.height * cos) / scale;
  const x = { left: 0, right: w - tw }[align] ?? (w - tw) / 2;
  const y = { top: 0, bottom: h - th }[valign] ?? (h - th) / 2;
  return { text, angle, place: [x, y, tw, th] as Box };
}

function drawText(
  c: SKRSContext2D,
  box: Box,
  turn: number,
  words: Text,
  scale: number,
  finish: number,
) {
  const { text, angle, place } = placeText(box, turn, words, scale);
  const [x, y, tw, th] = place;
  c.translate(x + tw / 2, y + th / 2);
  c.rotate(angle);
  c.scale(1 / scale, 1 / scale);
  c.translate(-text.width / 2, -text.height / 2);
  const bands = words.foil && text.width * text.height < MOST_PIXELS ? FOILS[finish] : undefined;
  if (!bands) return paintText(c, text);
  const { canvas, margin } = drawFoil(text, bands);
  c.drawImage(canvas, -margin, -margin);
}

/** The pages of a design as a customer saved it, from its pages or from its spreads. */
export const readSaved = (structure: unknown) =>
  Array.isArray((structure as Fields).spreads)
    ? readSpreads(structure as Fields)
    : readPages(structure);

/** One of them. A photo that is still on its way leaves its frame grey. */
export async function drawSaved(
  structure: unknown,
  number: number,
  width: number,
  load: (address: string) => Promise<Image>,
  finish = 0,
): Promise<Canvas | undefined> {
  const page = readSaved(structure)[number - 1];
  if (!page || page.view[2] <= 0 || page.view[3] <= 0) return undefined;
  const [x, y, w, h] = page.view;
  const scale = width / w;
  const canvas = createCanvas(Math.round(width), Math.max(1, Math.round(h * scale)));
  const c = canvas.getContext('2d');
  c.imageSmoothingQuality = 'high';
  c.fillStyle = page.color;
  c.fillRect(0, 0, canvas.width, canvas.height);
  c.scale(scale, scale);
  c.translate(-x, -y);
  for (const { box, turn, photo, text } of page.pieces.toSorted((a, b) => a.level - b.level)) {
    const image = photo && (await load(photo.address).catch(() => undefined));
    c.save();
    c.translate(box[0], box[1]);
    if (photo) c.rotate((turn * Math.PI) / 180);
    if (photo && image) drawPhoto(c, box, photo, image);
    else if (photo) {
      c.fillStyle = '#e4e2dd';
      c.fillRect(0, 0, box[2], box[3]);
    } else if (text?.markup) drawText(c, box, turn, text, scale, finish);
    c.restore();
  }
  return canvas;
}
