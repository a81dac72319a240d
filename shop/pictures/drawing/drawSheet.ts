/*
 * Paints one sheet of a design onto a new canvas, working in the sheet's own units under a scale
 * that fits the pixel width asked for. Ground colour, background art, photos, foreground art and
 * texts follow in that order, and whatever comes later covers what came before. Photos are awaited
 * one by one, so overlapping ones keep the order of the sheet's pieces.
 */
import { type Canvas, createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import { placePhoto } from '../../catalogue/designs/placePhoto.ts';
import type { PhotoPiece, Sheet, TextPiece } from '../../catalogue/designs/sheet.ts';
import { drawArt } from './art.ts';
import { FOILS } from './foils.ts';
import { lineFactor, loadFont } from './fonts.ts';
import { loadPhoto } from './loadPhoto.ts';

/**
 * Turns a text's size into the sheet's units: 12 becomes about 4.23.
 */
const POINT = 0.3528;

async function drawPhoto(c: SKRSContext2D, piece: PhotoPiece, scale: number) {
  const { px, py, pw, ph } = placePhoto(piece);
  // Asks for pixels by the width of the whole placed photo, not of its frame, so a closely cropped
  // one stays sharp.
  const image = await loadPhoto(piece.photo, pw * scale);
  c.save();
  c.beginPath();
  c.rect(piece.x, piece.y, piece.w, piece.h);
  c.clip();
  c.drawImage(image, piece.x + px, piece.y + py, pw, ph);
  c.restore();
}

function drawText(c: SKRSContext2D, piece: TextPiece, finish: number) {
  const size = piece.size * POINT;
  const line = size * lineFactor(piece.font) * (piece.lineHeight / 100);
  const lines = piece.text.split('\n');
  c.save();
  // From here on the origin is the middle of the box, so the text turns about its centre and the
  // edges lie at plus and minus half the width and height.
  c.translate(piece.x + piece.w / 2, piece.y + piece.h / 2);
  c.rotate((piece.turn * Math.PI) / 180);
  c.font = `${piece.italic ? 'italic ' : ''}${size}px "${loadFont(piece.font, piece.bold)}"`;
  c.textAlign = piece.align;
  c.textBaseline = 'alphabetic';
  c.fillStyle = piece.color;
  const x = { left: -piece.w / 2, center: 0, right: piece.w / 2 }[piece.align];
  // Negative when the lines need more than the box; centred text then sticks out equally above and
  // below.
  const free = piece.h - line * lines.length;
  const top = -piece.h / 2 + { top: 0, center: free / 2, bottom: free }[piece.valign];
  const bands = piece.foil ? FOILS[finish] : undefined;
  if (bands) {
    const light = c.createLinearGradient(-piece.w / 2, -piece.h / 2, piece.w / 2, piece.h / 2);
    for (const [i, band] of bands.entries()) light.addColorStop(i / (bands.length - 1), band);
    c.fillStyle = light;
  }
  // Letters stand in the middle of their line, by what their typeface says of its height.
  const { fontBoundingBoxAscent: above, fontBoundingBoxDescent: below } = c.measureText('x');
  for (const [i, words] of lines.entries()) {
    c.fillText(words, x, top + line * (i + 0.5) + (above - below) / 2);
  }
  c.restore();
}

export interface DrawOptions {
  /** Pixels of the visible page's width, or of the sheet's with `bleed`. */
  width: number;
  /** Shows what will be cut away, too. */
  bleed?: boolean;
  /** Foil of the texts that carry one: 2 gold, 3 silver, 4 copper. */
  finish?: number;
}

export async function drawSheet(sheet: Sheet, options: DrawOptions): Promise<Canvas> {
  // With a sheet 216 wide and a bleed of 3, the visible page is 210 wide, and 1050 pixels give a
  // scale of 5.
  const cut = options.bleed ? 0 : sheet.bleed;
  const [w, h] = [sheet.width - 2 * cut, sheet.height - 2 * cut];
  const scale = options.width / w;
  const canvas = createCanvas(Math.round(options.width), Math.max(1, Math.round(h * scale)));
  const c = canvas.getContext('2d');
  c.imageSmoothingQuality = 'high';
  c.fillStyle = sheet.color;
  c.fillRect(0, 0, canvas.width, canvas.height);
  c.scale(scale, scale);
  c.translate(-cut, -cut);
  const layer = (name: 'background' | 'foreground') => {
    for (const piece of sheet.pieces) {
      if (piece.kind !== 'art' && piece.kind !== 'baby') continue;
      // A baby piece has its place in the foreground pass, whatever its layer.
      if ((piece.kind === 'baby' ? 'foreground' : piece.layer) !== name) continue;
      c.save();
      c.translate(piece.x, piece.y);
      // Holes must be cut out of the artwork alone, not out of the page.
      const own = createCanvas(Math.ceil(piece.w * scale), Math.ceil(piece.h * scale));
      const o = own.getContext('2d');
      o.scale(scale, scale);
      drawArt(o, piece.art, piece.w, piece.h);
      // Dividing by the scale undoes the rounding up above, so the artwork lands pixel for pixel
      // instead of being stretched.
      c.drawImage(own, 0, 0, own.width / scale, own.height / scale);
      c.restore();
    }
  };
  layer('background');
  for (const piece of sheet.pieces) if (piece.kind === 'photo') await drawPhoto(c, piece, scale);
  layer('foreground');
  for (const piece of sheet.pieces) {
    if (piece.kind === 'text') drawText(c, piece, options.finish ?? 0);
  }
  c.resetTransform();
  return canvas;
}
