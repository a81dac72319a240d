/*
 * Turns a design into one nested document of spreads, pages, boxes and placed media.
 * writeSpreadDocument settles the page count first, then sends layflat books through writeBook and
 * everything else through writeSides. Both take drawn sheets, turn each piece into a media entry
 * with mediaOf and wrap the entries with page, so positions stay in the product's own units
 * throughout. cutToWall works a step earlier: it returns a design whose drawing is stretched to
 * another wall size, and that design can then be written like any other.
 */
import { artAddress, photoAddress, photoNumber } from '../pictures/addresses.ts';
import { ShopError } from '../types.ts';
import { drawLayflatBook } from './designs/books.ts';
import type { Design, DrawOptions } from './designs/designs.ts';
import { placePhoto } from './designs/placePhoto.ts';
import type { Piece, Sheet } from './designs/sheet.ts';
import { isShirt, type Product } from './products.ts';

/**
 * Position and size as they are spread into a content entry, counted from the page's top left
 * corner with the bleed included.
 */
type Box = { x: number; y: number; width: number; height: number };

/**
 * The product type that is written as a book. Other types go through writeSides and get a
 * page_count of 1.
 */
const LAYFLAT = 106;
/**
 * Decides two things at once: whether the document carries the wall limits, and whether cutToWall
 * accepts the design.
 */
const isWallpaper = (productTypeId: number) => [176, 177].includes(productTypeId);
/**
 * Used for rounding and also sent along as page_count_limit. Both min and max are multiples of
 * increment, so rounding up after clamping can't go past max; keep that so when changing a number.
 */
const PAGES = { min: 28, max: 120, increment: 4 };
/**
 * Width of the spine, in the same unit as the product's width and height. It widens the cover page
 * and pushes the front cover to the right, so both follow when it changes.
 */
const SPINE = 12;

/**
 * Turns one drawn piece into a media entry. left is added to the piece's x and moves it from the
 * sheet it was drawn on to the page it lands on: 0 for a single side, a positive shift for a
 * book's front cover, minus one page width for the right half of a spread.
 */
function mediaOf(
  piece: Piece,
  index: number,
  left: number,
  design: Design,
  spread: string,
  origin: string,
) {
  // The index keeps two pieces of the same name apart within a spread. The uuid doesn't include
  // the page, so a piece that is written on both halves of a book spread has the same uuid on
  // both.
  const base = {
    name: piece.name,
    group: '',
    x: piece.x + left,
    y: piece.y,
    width: piece.w,
    height: piece.h,
    r: 0,
    uuid: `${design.id}-${spread}-${piece.name}-${index}`,
    flipX: false,
    flipY: false,
  };
  // Text is turned by its own piece.turn, which replaces the 0 from base; this works only because
  // r comes after the spread of base.
  if (piece.kind === 'text') {
    // Text starts at 1000 and pictures at 100, so text lies above pictures whatever order they
    // were drawn in: a text at index 0 gets 1000, a picture at index 5 gets 105. This holds up to
    // 900 pieces on a sheet. The line height is drawn as a percentage and written as a factor, so
    // 120 becomes 1.2.
    return {
      type: 'text',
      ...base,
      r: piece.turn,
      zIndex: 1000 + index,
      locked: false,
      extra: {
        text: piece.text,
        fontSize: piece.size,
        fontFamily: piece.font,
        lineHeight: piece.lineHeight / 100,
        textAlign: piece.align,
        underline: false,
        italic: piece.italic,
        linethrough: false,
        textDirection: 'ltr',
      },
      fill: piece.color,
      sx: 1,
      sy: 1,
    };
  }
  // What is neither text nor photo is handled as art, which fills its box exactly, while
  // placePhoto works out how a photo sits in its box.
  const isPhoto = piece.kind === 'photo';
  // The imageId of a photo is its number as a string; art gets the prefix art-, which keeps the
  // two kinds apart. A ready-made design is locked and is no sample, while in other designs the
  // picture stays open to change.
  return {
    type: 'image',
    ...base,
    zIndex: 100 + index,
    url: isPhoto
      ? photoAddress(origin, piece.photo, 1080)
      : artAddress(origin, piece.art, piece.w, piece.h),
    ...(isPhoto ? placePhoto(piece) : { px: 0, py: 0, pw: piece.w, ph: piece.h }),
    pr: 0,
    imageId: isPhoto ? String(photoNumber(piece.photo)) : `art-${piece.art}`,
    // A ready-made picture is the product; only examples give way to the customer's photos.
    sample: !design.readyMade,
    locked: design.readyMade,
    personalizationLocked: design.readyMade,
  };
}

/**
 * An entry for a page's content group. An area is used for sides and book spreads, a sample for
 * the book's cover.
 */
const content = (name: string, type: 'area' | 'sample', box: Box) => ({
  group: 'Content',
  type,
  name,
  ...box,
});

/**
 * Wraps boxes and media into one page. The media box covers the whole sheet, bleed included, while
 * the boxes are given by the caller, who has already added the bleed to their positions.
 */
function page(
  sheet: Pick<Sheet, 'height'> & { width: number },
  number: number,
  spread: string,
  bleed: { name: string; thickness: number },
  boxes: ReturnType<typeof content>[],
  media: unknown[],
  more: object = {},
) {
  // The media group is left out altogether when there are no pieces, as on the blank back of a
  // shirt. more is spread last, so it can add keys or replace those above it.
  return {
    page_nr: number,
    spread,
    name: spread,
    x: 0,
    y: 0,
    width: sheet.width,
    height: sheet.height,
    groups: {
      bleed: [bleed],
      mediabox: [{ name: 'Media Box', x: 0, y: 0, width: sheet.width, height: sheet.height }],
      content: boxes,
      ...(media.length > 0 && { media }),
    },
    ...more,
  };
}

/** A book that opens flat: the cover with its spine, then spreads of two halves. */
function writeBook(design: Design, { pageCount, locale }: DrawOptions, origin: string) {
  // The cover lies open as one page: bleed, back, spine, front, bleed. Each spread after it
  // becomes two pages of one half each.
  const { product } = design;
  const { width: w, height: h, bleed: b } = product;
  const { cover, spreads } = drawLayflatBook(product, pageCount, locale);
  // Where the front cover begins. With a width of 200 and a bleed of 3 it is 3 + 200 + 12 = 215.
  const front = b + w + SPINE;
  // With the same numbers the page is 2 * 200 + 12 + 2 * 3 = 418 wide, and the front ends at 415,
  // just before the right bleed. The cover's pieces are drawn with a bleed of their own, hence
  // front - b: a piece at x 3 moves by 212 and lands on 215, the front's edge.
  const coverPage = page(
    { width: 2 * w + SPINE + 2 * b, height: cover.height },
    1,
    'Cover',
    { name: 'Wraparound Edge', thickness: b },
    [content('Content', 'sample', { x: front, y: b, width: w, height: h })],
    cover.pieces.map((piece, i) => mediaOf(piece, i, front - b, design, 'Cover', origin)),
    { layoutSchemaName: '1' },
  );
  // The spine fills the gap between back and front, from 203 to 215 in the same example. It is
  // marked as blank rather than content, and added afterwards because page knows no such group.
  Object.assign(coverPage.groups, {
    blank: [{ name: 'Content Spine', x: b + w, y: b, width: SPINE, height: h }],
  });
  // The cover comes first and stays alone: no spread can be added after it and it can't be
  // removed, unlike the spreads that follow.
  return [
    {
      name: 'Cover',
      pages: [coverPage],
      layoutSchemaName: '1',
      canAddAfter: false,
      canRemove: false,
      isTemplate: false,
      x: 0,
      y: 0,
    },
    ...spreads.map((spread, i) => {
      // Each half has bleed on both sides, also at the fold. With a width of 200 and a bleed of 3
      // the left page runs from 0 to 206 and the right one starts at 200, so they overlap by twice
      // the bleed.
      const half = { width: w + 2 * b, height: spread.height };
      // The same area and bleed objects go into both halves, so a later change to one page's box
      // would show in the other.
      const area = [content('Content', 'area', { x: b, y: b, width: w, height: h })];
      const bleed = { name: 'Bleed', thickness: b };
      const schema = { layoutSchemaName: spread.schema };
      // The cover is page 1, so the first spread holds pages 2 and 3, the next one 4 and 5.
      const number = 2 * (i + 1);
      // Pieces are drawn across the whole spread, and each half gets all of them in its own
      // coordinates. With a width of 200, a piece at x 250 stays at 250 on the left page, beyond
      // its edge, and lands at 50 on the right page. A photo across the fold thus shows its two
      // parts.
      const media = (left: number) =>
        spread.pieces.map((piece, at) => mediaOf(piece, at, left, design, spread.name, origin));
      // The right page's x has to come after the spread of page, which sets 0. It is w, the same
      // distance its media were moved back, so both halves line up again when laid side by side.
      return {
        name: spread.name,
        pages: [
          page(half, number, spread.name, bleed, area, media(0), schema),
          { ...page(half, number + 1, spread.name, bleed, area, media(-w), schema), x: w },
        ],
        ...schema,
        canAddAfter: true,
        canRemove: true,
        isTemplate: i === 0,
        x: 0,
        y: 0,
      };
    }),
  ];
}

/** One printed side; a canvas also has the strips that go around its frame. */
function writeSides(design: Design, options: DrawOptions, origin: string) {
  // foldedArea is the strip on each side of the front that goes around the frame; without one it
  // adds nothing to the positions below.
  const { width: w, height: h, bleed: b, foldedArea: f } = design.product;
  const sheets = design.draw(options);
  // Customers may have the back of a shirt printed, too.
  const [first] = sheets;
  // The back repeats the front's sheet with its size but without pieces, so it is an empty page
  // that can be filled. A ready-made shirt gets no such page, and if nothing was drawn there is
  // nothing to copy.
  if (isShirt(design.product) && !design.readyMade && first) sheets.push({ ...first, pieces: [] });
  return sheets.map((sheet, i) => {
    // With width 300, height 200, bleed 3 and folded area 40, the front lies at 43, 43 and
    // measures 300 by 200.
    const front = { x: b + f, y: b + f, width: w, height: h };
    // The side box encloses the front box: in the same example it starts at 3, 3 and measures 380
    // by 280. Without a folded area one box is enough, and it begins right after the bleed.
    const boxes = f
      ? [
          content('Content Side', 'area', { x: b, y: b, width: w + 2 * f, height: h + 2 * f }),
          content('Content Front', 'area', front),
        ]
      : [content('Content', 'area', front)];
    // The name also goes into each uuid, which keeps the pieces of front and back apart although
    // their indexes start at 0 on both.
    const name = i === 0 ? 'Front' : 'Back';
    // The schema depends on the design's scene, not on its product type, and goes on the page as
    // well as on the spread.
    const schema = { layoutSchemaName: design.scene === 'room' ? 'ss_i1_1' : 'wa_i1_1' };
    const media = sheet.pieces.map((piece, at) => mediaOf(piece, at, 0, design, name, origin));
    return {
      name,
      pages: [page(sheet, i + 1, name, { name: 'Bleed', thickness: b }, boxes, media, schema)],
      ...schema,
      canAddAfter: false,
      canRemove: false,
      isTemplate: i === 0,
      x: 0,
      y: 0,
    };
  });
}

/** How large a wall may be, in millimetres. */
const WALLS = { min_width: 500, max_width: 8000, min_height: 500, max_height: 4000 };

/**
 * Wallpaper also gets the limits between which its size may be chosen. For other products the
 * condition is false, and spreading false adds no keys.
 */
const dimensionsOf = ({ width, height, productTypeId }: Product) => ({
  width,
  height,
  unit: 'mm',
  ...(isWallpaper(productTypeId) && WALLS),
});

/** The same design for a wall of another size. */
export function cutToWall(design: Design, size: { width: number; height: number }): Design {
  const { width, height } = size;
  // The limits themselves are allowed: 500 by 500 and 8000 by 4000 both pass. A product that is no
  // wallpaper gets the same error as a size out of range, since its size can't be chosen freely.
  if (
    !isWallpaper(design.product.productTypeId) ||
    width < WALLS.min_width ||
    width > WALLS.max_width ||
    height < WALLS.min_height ||
    height > WALLS.max_height
  ) {
    throw new ShopError('SIZE_NOT_AVAILABLE', 'The shop does not make this size');
  }
  // A copy, so the design in the catalogue keeps its own size. Everything else of the product, its
  // bleed included, stays as it was.
  const product = { ...design.product, width, height };
  // Fits one drawn sheet to the new wall. The factors come from the sheet's own size, so a design
  // that was cut before can be cut again.
  const stretch = (sheet: Sheet): Sheet => {
    const edges = 2 * product.bleed;
    // The bleed counts in both sizes but doesn't grow itself. A sheet 1000 wide, with a bleed of
    // 5, cut to a wall of 1990 gives (1990 + 10) / 1000 = 2. Width and height have separate
    // factors, so with an unchanged height a box of 100 by 100 becomes 200 by 100.
    const [across, down] = [(width + edges) / sheet.width, (height + edges) / sheet.height];
    // Only the boxes are scaled. How a photo sits in its box is worked out later, when mediaOf
    // hands the stretched piece to placePhoto.
    const pieces = sheet.pieces.map((piece) => ({
      ...piece,
      x: piece.x * across,
      y: piece.y * down,
      w: piece.w * across,
      h: piece.h * down,
    }));
    return { ...sheet, width: width + edges, height: height + edges, pieces };
  };
  // Nothing is drawn yet: the new draw calls the old one with the options it gets and stretches
  // the result. product has to be replaced along with it, since writeSides takes the page's boxes
  // from product and the page's size from the sheet.
  return { ...design, product, draw: (options) => design.draw(options).map(stretch) };
}

/**
 * Entry point for every product. The design may come straight from the catalogue or from
 * cutToWall.
 */
export function writeSpreadDocument(design: Design, options: DrawOptions, origin: string) {
  const { product } = design;
  const isBook = product.productTypeId === LAYFLAT;
  // Clamped before rounding, so that whatever is asked ends up between 28 and 120.
  const asked = Math.min(Math.max(options.pageCount, PAGES.min), PAGES.max);
  // Rounds up, so a book never has fewer pages than asked for within the limits: 29 becomes 32, 10
  // becomes 28 and 500 becomes 120.
  const pageCount = isBook ? Math.ceil(asked / PAGES.increment) * PAGES.increment : 1;
  // writeBook gets the rounded pageCount in place of the asked one, so the spreads are drawn for
  // the same number that page_count states.
  return {
    product_uid: product.productUid,
    productTypeId: product.productTypeId,
    page_count: pageCount,
    ...(isBook && { page_count_limit: PAGES }),
    dimensions: dimensionsOf(product),
    spreads: isBook
      ? writeBook(design, { ...options, pageCount }, origin)
      : writeSides(design, options, origin),
  };
}
