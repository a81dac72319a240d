/*
 * Checks that reading a template, writing it and reading it again loses nothing. For each design
 * one of two builders supplies the original document with a matching pair of functions, `read` and
 * `write`. Without an argument `read` takes the template, with one a saved document. For spreads
 * it has to run before `write`, which takes everything but the pages from the latest reading. A
 * second test puts layouts on a spread of a book and sends it along the same path.
 */
import { configureStore } from '@reduxjs/toolkit';
import { DESIGNS, type Design } from '../../../shop/catalogue/designs/designs';
import { getPublicDesign, getPublicSpreadDesign } from '../../../shop/catalogue/getPublicDesign';
import type { PaperFormatRecord } from '../../products/paperFormats';
import {
  isBookTypeId,
  isCalendarTypeId,
  isCanvasTypeId,
  isLayflatTypeId,
  isMugTypeId,
  isPhotobookTypeId,
} from '../../products/productTypePredicates';
import { setRuntime } from '../../runtime';
import { rootReducer } from '../../state/rootReducer';
import { generateSchemaLayouts } from '../layouts/generateSchemaLayouts';
import { applyLayoutToCanvasHelper } from '../structure/pages/applyLayoutToCanvasHelper';
import type {
  DesignFormat,
  DesignStructure,
  PageRecord,
} from '../structure/record/DesignStructure';
import { defaultState } from '../structure/record/defaultState';
import { convertCalendarDesign } from './shortKey/convertCalendarDesign';
import { convertPublicDesignPages } from './shortKey/convertPublicDesignPages';
import {
  exportCalendarPages,
  exportCardSpreads,
  exportPhotobookPages,
  exportSingleSidedPages,
} from './shortKey/exportPages';
import {
  listElements,
  type ShortKeyElement,
  type ShortKeyPage,
  type ShortKeyPages,
} from './shortKey/ShortKeyPage';
import { shouldSplitPages } from './shortKey/spreadHalves';
import { readSpreadDocument } from './spread/readSpreadDocument';
import type { MediaElement, SpreadDocument } from './spread/SpreadDocument';
import { writeSpreadDocument } from './spread/writeSpreadDocument';

const SHOP = { origin: '', locale: 'en-XX' };

/** What goes over the wire. */
const send = <T>(value: T): T => JSON.parse(JSON.stringify(value));

/** Pages get a new id at each reading, and the shop knows the safety margins of its templates. */
const comparable = (pages: PageRecord[]) =>
  send(pages).map(({ uuid, format: { printSafetyMargin, ...format }, ...page }) => ({
    ...page,
    format,
  }));

/** What the elements of all pages show and say, in the shop's own words. */
function contentOf(structure: ShortKeyPages | SpreadDocument) {
  // A document of spreads becomes a single entry, its whole list of spreads, while short-key pages
  // give one entry each. `Array.isArray` below tells the two apart.
  const pages = 'spreads' in structure ? [structure.spreads] : Object.values(structure);
  return (pages as SpreadDocument['spreads'][] & ShortKeyPage[]).map((page) =>
    Array.isArray(page)
      ? page.flatMap((spread) => spread.pages.map(({ groups }) => groups?.media?.map(mediaContent)))
      : Object.fromEntries(listElements(page).map((element) => [element.n, wordsOf(element)])),
  );
}

/**
 * Only the keys picked here are compared, so a change in another key does not fail the test.
 * Whatever is not a text is taken for a picture.
 */
function wordsOf({ t, x, y, w, h, zi, v, ...element }: ShortKeyElement) {
  const box = { t, x, y, w, h, zi };
  if (t === 'text') {
    const { ha, va, dv, r, foil } = element;
    // The app writes no paragraph for a text that says nothing.
    return { ...box, v: v?.replace(/<p [^>]*><span [^>]*><\/span><\/p>/, ''), ha, va, dv, r, foil };
  }
  // A missing `pid` is compared as null, and a missing `ib` or `ifg` as false, so leaving a key
  // out on saving equals writing it empty.
  const { px, py, pw, ph, pr, pid, it, is, ib, ifg, spu } = element;
  // A picture with an address of its own is known by that.
  return {
    ...box,
    v: spu ?? v,
    px,
    py,
    pw,
    ph,
    pr,
    it,
    is,
    pid: pid ?? null,
    ib: !!ib,
    ifg: !!ifg,
  };
}

/**
 * Flips and the lock are left out of the comparison. The line height is set to undefined, which
 * `JSON.stringify` drops, while the rest of `extra` must still match.
 */
const mediaContent = ({ extra, flipX, flipY, locked, ...element }: MediaElement) => ({
  ...element,
  ...(extra && { extra: { ...extra, lineHeight: undefined } }),
});

/** Turning a card's back upside down and back again may move it by a millionth of a millionth. */
const rounded = (_key: string, value: unknown) =>
  typeof value === 'number' ? Number(value.toFixed(9)) : value;

// Three things are compared: the content of the saved document with the original, the pages of the
// second reading with those of the first, and a second writing with the first.
describe('every template of the shop stays what it is when it is saved and opened again', () => {
  const kindOf = ({ product, folded }: Design) =>
    `product type ${product.productTypeId}${folded ? ', folded' : ''}`;
  // Templates are grouped by product type and folding, so a failing test names the kind and not
  // the single design.
  const kinds = [...new Set(DESIGNS.map(kindOf))];

  test.each(kinds)('%s', (kind) => {
    for (const design of DESIGNS.filter((candidate) => kindOf(candidate) === kind)) {
      const [original, read, write] = design.isSpread
        ? spreadFormat(design)
        : shortKeyFormat(design);
      // The shop checks documents of spreads by their very letters.
      const replacer = design.isSpread ? undefined : rounded;
      // Going through text applies the rounding and drops undefined keys on both sides. Where the
      // text is parsed again, the order of keys no longer matters to `toEqual`.
      const text = (value: unknown) => JSON.stringify(value, replacer);
      const template = read();
      const saved = send(write(template));
      const opened = read(saved);
      expect(JSON.parse(text(contentOf(saved)))).toEqual(JSON.parse(text(contentOf(original))));
      expect(JSON.parse(text(comparable(opened)))).toEqual(JSON.parse(text(comparable(template))));
      // Here the bare texts are compared, so even the order of the keys must be the same in both
      // writings.
      expect(text(write(opened))).toBe(text(saved));
    }
  });
});

/**
 * With `never` for the saved document and for the result of `write`, one tuple type fits both
 * formats, and what was written can be handed straight back to `read`.
 */
type Format = [
  original: ShortKeyPages | SpreadDocument,
  read: (saved?: never) => PageRecord[],
  write: (pages: PageRecord[]) => never,
];

/**
 * Reads and writes by product type, so both functions must sort a type into matching branches:
 * pages read as halves of spreads, for example, have to be joined again by the exporter.
 */
function shortKeyFormat({ id }: Design) {
  const design = getPublicDesign(id, SHOP)!;
  const { productTypeId: type, foldingType, orientationId, staticElements } = design;
  const template = send(design.structure) as unknown as ShortKeyPages;

  const read = (structure = template) => {
    // The format comes from the template even when a saved document is read, since the saved pages
    // no longer tell their bleed.
    if (isCanvasTypeId(type)) {
      // Wall art is measured by its product: its pages are saved without their bleed.
      const [{ format }] = convertPublicDesignPages(template).pages as [PageRecord];
      return convertPublicDesignPages(structure).pages.map((page) => ({ ...page, format }));
    }
    if (!isCalendarTypeId(type)) {
      return convertPublicDesignPages(structure, shouldSplitPages(foldingType, type)).pages;
    }
    const base = { product_type_id: type, category_id: null, public_design_id: id };
    return convertCalendarDesign(structure, type, send(staticElements) as never, base).pages;
  };
  // The first matching type wins, and what is left is written as card spreads. The last argument
  // is true only for more than two pages of a type that `isBookTypeId` refuses: a card of two
  // pages gives false, one of four gives true.
  const write = (pages: PageRecord[]) => {
    if (isPhotobookTypeId(type) || isMugTypeId(type)) return exportPhotobookPages(pages);
    if (isCalendarTypeId(type)) return exportCalendarPages(pages, type);
    if (isCanvasTypeId(type)) return exportSingleSidedPages(pages);
    return exportCardSpreads(pages, orientationId, !isBookTypeId(type) && pages.length > 2);
  };
  return [template, read, write] as unknown as Format;
}

/**
 * The template is a copy made by `send`, so deleting fields from its spreads leaves the catalogue
 * as it was.
 */
function spreadFormat({ id }: Design) {
  const template: SpreadDocument = send(getPublicSpreadDesign(id, SHOP)!.designStructure as never);
  if (!isLayflatTypeId(template.productTypeId)) {
    // Only books have pages to add and remove.
    for (const spread of template.spreads) {
      delete spread.isTemplate;
      delete spread.canAddAfter;
      delete spread.canRemove;
    }
  }
  // Shared by the two functions below: each `read` replaces it, and `write` combines it with the
  // pages it is given.
  let design: DesignStructure;
  const read = (saved?: SpreadDocument) => {
    // Only a saved document is read as the user's own; the template is not.
    const options = { isOwnDocument: !!saved };
    const fields = readSpreadDocument(saved ?? template, {} as PaperFormatRecord, 1, options)!;
    design = { ...defaultState, ...fields };
    return design.pages;
  };
  const write = (pages: PageRecord[]) => writeSpreadDocument({ ...design, pages });
  return [template, read, write] as unknown as Format;
}

// Covers layouts that are generated rather than read from a template. The layout goes on the page
// at index 2, and after saving and opening, that page must have as many frames as the layout, and
// a second writing must give the same text.
test.each(['1', '6', 'i1t1_1', 'i4t2_1'])('so does a spread in layout %s', (name) => {
  setRuntime({ ...configureStore({ reducer: rootReducer }), isReady: Promise.resolve() });
  const book = DESIGNS.find(({ product }) => isLayflatTypeId(product.productTypeId))!;
  const [, read, write] = spreadFormat(book);
  const pages = read();
  const page = pages[2]!;
  const layout = generateSchemaLayouts(page.format, page).layouts.find(
    (each) => each.name === name,
  );
  const design = { ...defaultState, format: { formatObject: {} } as DesignFormat, pages };
  const saved = send(write(applyLayoutToCanvasHelper(design, 2, layout!)));
  const opened = read(saved);
  expect(opened[2]!.layout!.frames).toHaveLength(layout!.frames.length);
  expect(JSON.stringify(write(opened))).toBe(JSON.stringify(saved));
});
