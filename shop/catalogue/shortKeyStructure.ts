/*
 * Translates the sheets of a design into the structure with short keys that describes pages and
 * their elements. writeShortKeyStructure goes through the sheets and hands each piece, with its
 * position, to elementOf, which picks the keys by the kind of piece. That position also settles
 * what lies on top, so the order of pieces on a sheet matters. The fixed artwork of calendars
 * takes a separate path through writeStaticElements.
 */
import { artAddress, photoAddress, photoNumber } from '../pictures/addresses.ts';
import { photoById } from '../pictures/photos.ts';
import type { Calendar } from './designs/calendars.ts';
import { isFinished } from './designs/greetings.ts';
import { placePhoto } from './designs/placePhoto.ts';
import type { Piece, Sheet } from './designs/sheet.ts';
import { markupOf } from './markupOf.ts';

type Element = Record<string, unknown>;

/** How the layers lie above one another. */
const LEVEL = { background: 1, photo: 100, foreground: 500, text: 1000 };

/** A picture that customers can move. Products of every kind are saved with those. */
const framedPicture = (address: string, index: number, place: ReturnType<typeof placePhoto>) => ({
  t: 'image',
  zi: LEVEL.photo + index,
  v: address,
  spi: address,
  spu: address,
  ...place,
  pr: 0,
  spw: Math.round(place.pw * 10),
  sph: Math.round(place.ph * 10),
  pid: 9900 + index,
  it: 'png',
});

/**
 * Stacking is the base of the layer plus the index on the sheet: a text at index 3 gets 1003.
 * Indexes count pieces of all kinds, so layers stay apart only while they fit the gaps; a
 * background at index 99 would reach 100, where photos begin.
 */
function elementOf(piece: Piece, index: number, origin: string, isArtFramed: boolean): Element {
  const { name: n, x, y, w, h } = piece;
  const box = { n, x, y, w, h, ...(piece.panel && { fpnr: piece.panel }) };
  // The picture fills its box exactly, without offset or turn.
  const whole = { px: 0, py: 0, pw: w, ph: h, pr: 0 };
  // Leaves before the switch, so photos and art both land on the photo level and art gets neither
  // ib nor ifg. Texts and babies go on to the switch as usual.
  if (isArtFramed && (piece.kind === 'photo' || piece.kind === 'art')) {
    const picture =
      piece.kind === 'photo'
        ? framedPicture(photoAddress(origin, piece.photo, 1080), index, placePhoto(piece))
        : framedPicture(artAddress(origin, piece.art, w, h), index, whole);
    // The last key must stay last: it replaces the png that framedPicture sets.
    return { ...box, ...picture, it: 'addon' };
  }
  switch (piece.kind) {
    case 'photo': {
      // The photo's own size goes into spw and sph, although the address asks for a version of
      // 1080.
      const { width, height } = photoById(piece.photo);
      return {
        t: 'image',
        ...box,
        zi: LEVEL.photo + index,
        v: photoAddress(origin, piece.photo, 1080),
        ...placePhoto(piece),
        pr: 0,
        spt: 3,
        spw: width,
        sph: height,
        pid: photoNumber(piece.photo),
        it: 'jpg',
        is: true,
      };
    }
    case 'text': {
      const { template } = piece;
      // The plain text is added as dv only while isFinished says no. Template fields become pairs,
      // so a field a with value x turns into p: a, v: x.
      return {
        t: 'text',
        ...box,
        zi: LEVEL.text + index,
        v: markupOf(piece),
        ...(!isFinished(piece.text) && { dv: piece.text }),
        ha: piece.align,
        va: piece.valign,
        fw: 1,
        r: piece.turn,
        foil: piece.foil ? 1 : 0,
        ...(template && {
          plv: template.text,
          plva: Object.entries(template.fields).map(([p, v]) => ({ p, v })),
        }),
      };
    }
    case 'art': {
      // Takes the panel number out again, so art has no fpnr here, though it keeps one when
      // framed.
      const { fpnr: _, ...place } = box as Element;
      return {
        t: 'image',
        ...place,
        zi: LEVEL[piece.layer] + index,
        v: artAddress(origin, piece.art, w, h),
        ...whole,
        it: 'png',
        ...(piece.layer === 'background' ? { ib: true } : { ifg: true }),
      };
    }
    case 'baby': {
      // Movable like a framed picture, with the data of the birth poster beside it. A length of 50
      // is written as 50 cm.
      return {
        ...box,
        ...framedPicture(artAddress(origin, piece.art, w, h), index, whole),
        bpbd: {
          n: piece.babies,
          k: piece.sketchKey,
          o: 2,
          ifr: false,
          l: `${piece.centimetres} cm`,
          lu: 'm',
        },
      };
    }
  }
}

/**
 * Pages by their number, each with its elements by name. With `isArtFramed`, the design's own pictures are
 * clip-arts, and not its background: a design that is saved as spreads would lose that.
 */
export function writeShortKeyStructure(
  sheets: Sheet[],
  product: { paperFormatId: number; paperTypeId: number },
  origin: string,
  isArtFramed = false,
) {
  // Pages are numbered from 0. With several sheets each gets colorTypeId 2, a single one gets 1.
  // Names must be unique on a sheet, as a later piece replaces an earlier one of the same name.
  return Object.fromEntries(
    sheets.map((sheet, i) => [
      i,
      {
        colorTypeId: sheets.length > 1 ? 2 : 1,
        width: sheet.width,
        height: sheet.height,
        bleed: sheet.bleed,
        margin: 3,
        color: sheet.color,
        colorRgb: sheet.color,
        paperFormatId: product.paperFormatId,
        paperTypeId: product.paperTypeId,
        layoutName: sheet.layout ?? null,
        elements: Object.fromEntries(
          sheet.pieces.map((piece, at) => [piece.name, elementOf(piece, at, origin, isArtFramed)]),
        ),
      },
    ]),
  );
}

/** Artwork of a calendar that nobody edits: the days and the binding. */
export const writeStaticElements = ({ fixed }: Calendar, origin: string, locale: string) =>
  fixed.map(({ page, pieces }) => ({
    pageNr: page,
    elements: Object.fromEntries(
      pieces.map(({ name, picture, box: [x, y, w, h] }, at) => [
        name,
        {
          t: 'image',
          n: name,
          x,
          y,
          w,
          h,
          zi: 600 + at,
          v: `${origin}/s/${picture}.png?locale=${locale}`,
          it: 'png',
          ifg: true,
        },
      ]),
    ),
  }));
