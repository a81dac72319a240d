import { type Canvas, createCanvas, type Image, type SKRSContext2D } from '@napi-rs/canvas';
import { markupOf } from '../../catalogue/markupOf.ts';
import { drawMarkup } from './drawMarkup.ts';
import { FOILS } from './foils.ts';

type Fields = Record<string, unknown>;
type Box = [x: number, y: number, w: number, h: number];

interface Photo {
  address: string;
  /** Where it lies in its frame. */
  place: Box;
  turn: number;
}

interface Text {
  markup: string;
  align: string;
  valign: string;
  foil: boolean;
}

interface Piece {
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

function readElement(element: Fields): Piece[] {
  const base = { box: boxOf(element, 'x', 'y', 'w', 'h'), turn: number(element.r) };
  if (element.t === 'text') {
    const text = {
      markup: String(element.v ?? ''),
      align: String(element.ha),
      valign: String(element.va),
      foil: number(element.foil) !== 0,
    };
    return [{ ...base, level: ABOVE_PHOTOS + number(element.zi), text }];
  }
  const address = [element.v, element.spu].find((each) => each && each !== 'dummy');
  if (element.t !== 'image' || !address) return [];
  const place = boxOf(element, 'px', 'py', 'pw', 'ph');
  const level = element.ib ? -1 : number(element.zi);
  return [{ ...base, level, photo: { address: String(address), place, turn: number(element.pr) } }];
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
    const ratio = number(extra.lineHeight) || 1;
    const markup = markupOf({
      text: String(extra.text ?? ''),
      font: String(extra.fontFamily),
      size: number(extra.fontSize),
      color: String(element.fill ?? '#000000'),
      align: String(extra.textAlign ?? 'center'),
      lineHeight: ratio <= 5 ? ratio * 100 : ratio,
      italic: Boolean(extra.italic),
    });
    return [
      { ...base, text: { markup, align: String(extra.textAlign), valign: 'center', foil: false } },
    ];
  }
  if (!element.url || element.url === 'dummy') return [];
  const place = boxOf(element, 'px', 'py', 'pw', 'ph');
  return [{ ...base, photo: { address: String(element.url), place, turn: number(element.pr) } }];
}

function readSpreads(document: Fields): Page[] {
  return (document.spreads as { pages: Fields[] }[]).map(({ pages: [page = {}, right] }) => {
    const groups = (page.groups ?? {}) as Record<string, Fields[] | undefined>;
    const boxes = groups.content ?? [];
    const front = boxes.find(({ type }) => type === 'sample') ??
      boxes.find(({ name }) => name === 'Content Front') ??
      boxes[0] ?? { x: 0, y: 0, width: page.width, height: page.height };
    const view = boxOf(front, 'x', 'y', 'width', 'height');
    // The right half of an opened book begins where the left one ends.
    if (right) view[2] = number(right.x) + view[2];
    return { view, color: '#ffffff', pieces: (groups.media ?? []).flatMap(readMedia) };
  });
}

function drawPhoto(c: SKRSContext2D, [, , w, h]: Box, { place, turn }: Photo, image: Image) {
  c.beginPath();
  c.rect(-w / 2, -h / 2, w, h);
  c.clip();
  const [x, y, pw, ph] = place[2] > 0 && place[3] > 0 ? place : [0, 0, w, h];
  c.translate(x + pw / 2 - w / 2, y + ph / 2 - h / 2);
  c.rotate((turn * Math.PI) / 180);
  c.drawImage(image, -pw / 2, -ph / 2, pw, ph);
}

const MOST_PIXELS = 20_000_000;

function drawText(c: SKRSContext2D, [, , w, h]: Box, text: Text, scale: number, finish: number) {
  const drawn = drawMarkup(
    { markup: text.markup, width: w, scale, rotate: 0, padding: 0 },
    MOST_PIXELS,
  );
  const [tw, th] = [drawn.width / scale, drawn.height / scale];
  const foil = text.foil ? FOILS[finish] : undefined;
  if (foil) {
    const d = drawn.getContext('2d');
    d.resetTransform();
    d.globalCompositeOperation = 'source-in';
    const light = d.createLinearGradient(0, 0, drawn.width, drawn.height);
    for (const [i, band] of foil.entries()) light.addColorStop(i / (foil.length - 1), band);
    d.fillStyle = light;
    d.fillRect(0, 0, drawn.width, drawn.height);
  }
  const x = { left: -w / 2, right: w / 2 - tw }[text.align] ?? -tw / 2;
  const y = { top: -h / 2, bottom: h / 2 - th }[text.valign] ?? -th / 2;
  c.drawImage(drawn, x, y, tw, th);
}

/**
 * One page of a design as a customer saved it, from its pages or from its spreads. A photo that is
 * still on its way leaves its frame grey.
 */
export async function drawSaved(
  structure: unknown,
  number: number,
  width: number,
  load: (address: string) => Promise<Image>,
  finish = 0,
): Promise<Canvas | undefined> {
  const isDocument = Array.isArray((structure as Fields).spreads);
  const page = (isDocument ? readSpreads(structure as Fields) : readPages(structure))[number - 1];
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
    c.translate(box[0] + box[2] / 2, box[1] + box[3] / 2);
    c.rotate((turn * Math.PI) / 180);
    if (photo && image) drawPhoto(c, box, photo, image);
    else if (photo) {
      c.fillStyle = '#e4e2dd';
      c.fillRect(-box[2] / 2, -box[3] / 2, box[2], box[3]);
    } else if (text?.markup) drawText(c, box, text, scale, finish);
    c.restore();
  }
  return canvas;
}
