/*
 * Turns a chosen canvas, mug or photobook format into the names of analytics events. Canvases and
 * mugs build theirs from a prefix and a readable word out of a table, while books look up
 * ready-made names by binding and paper format together. formatEvents is the common way in: it
 * tells the three kinds apart by product type and answers with a list, which is empty when nothing
 * fits.
 */
import {
  horizontalPaperFormats,
  largeSquarePaperFormats,
  mediumPaperFormats,
  PhotobookProductTypeId,
  smallPaperFormats,
  verticalPaperFormats,
} from '../../products/photobookFormats';
import {
  MUG_SIMPLE_PRODUCT_TYPE_ID,
  MUG_WRAP_AROUND_PRODUCT_TYPE_ID,
} from '../../products/productTypeIds';
import { isCanvasTypeId, isMugTypeId } from '../../products/productTypePredicates';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';

/**
 * Keyed by paper format id. An id that is absent here still gets a name, with the bare number in
 * place of the word: 131 gives create_canvas_square50x50, while 999 would give create_canvas_999.
 */
const CANVAS_FORMATS: Record<number, string | undefined> = {
  30: 'portrait50x70',
  31: 'landscape50x70',
  125: 'portrait30x40',
  126: 'landscape30x40',
  127: 'portrait40x50',
  128: 'landscape40x50',
  129: 'portrait40x60',
  130: 'landscape40x60',
  131: 'square50x50',
  143: 'square20x20',
  144: 'portrait20x30',
  145: 'landscape20x30',
};
const MUGS: Record<number, string | undefined> = {
  [MUG_SIMPLE_PRODUCT_TYPE_ID]: 'simple',
  [MUG_WRAP_AROUND_PRODUCT_TYPE_ID]: 'wrap_around',
};

/** `isOwn`: on its way to the editor, not just chosen among the formats. */
export const canvasCreateEventName = (paperFormatId: number, isOwn = false) =>
  `${isOwn ? 'create_my_canvas_' : 'create_canvas_'}${CANVAS_FORMATS[paperFormatId] ?? paperFormatId}`;

/**
 * Mugs are told apart by product type, not by paper format. The simple mug gives
 * create_mugs_simple, or create_my_mug_simple when isOwn is set; a type outside the table ends in
 * its number.
 */
export const mugCreateEventName = (productTypeId: number, isOwn = false) =>
  `${isOwn ? 'create_my_mug_' : 'create_mugs_'}${MUGS[productTypeId] ?? productTypeId}`;

const { SOFTCOVER, HARDCOVER, LAYFLAT } = PhotobookProductTypeId;

/**
 * The search takes the first row that fits, so a format listed twice under one binding would
 * report the earlier row's events. Hardcover and softcover rows carry two events, layflat rows
 * one.
 */
const BOOK_EVENTS: [binding: number, formats: readonly number[], events: string[]][] = [
  [
    HARDCOVER,
    mediumPaperFormats,
    [AnalyticsEvent.CREATE_PHOTO_BOOKS_20X20_HC, AnalyticsEvent.SELECT_BOOK_SIZE_20X20_HARDCOVER],
  ],
  [
    HARDCOVER,
    largeSquarePaperFormats,
    [AnalyticsEvent.CREATE_PHOTO_BOOKS_28X28_HC, AnalyticsEvent.SELECT_BOOK_SIZE_28X28_HARDCOVER],
  ],
  [
    HARDCOVER,
    verticalPaperFormats,
    [AnalyticsEvent.CREATE_PHOTO_BOOKS_21X28_HC, AnalyticsEvent.SELECT_BOOK_SIZE_21X28_HARDCOVER],
  ],
  [
    HARDCOVER,
    horizontalPaperFormats,
    [AnalyticsEvent.CREATE_PHOTO_BOOKS_28X21_HC, AnalyticsEvent.SELECT_BOOK_SIZE_28X21_HARDCOVER],
  ],
  [
    SOFTCOVER,
    smallPaperFormats,
    [AnalyticsEvent.CREATE_PHOTO_BOOKS_14X14_SC, AnalyticsEvent.SELECT_BOOK_SIZE_14X14],
  ],
  [
    SOFTCOVER,
    mediumPaperFormats,
    [AnalyticsEvent.CREATE_PHOTO_BOOKS_20X20_SC, AnalyticsEvent.SELECT_BOOK_SIZE_20X20],
  ],
  [
    SOFTCOVER,
    verticalPaperFormats,
    [AnalyticsEvent.CREATE_PHOTO_BOOKS_21X28_SC, AnalyticsEvent.SELECT_BOOK_SIZE_21X28],
  ],
  [LAYFLAT, largeSquarePaperFormats, [AnalyticsEvent.SELECT_PHOTO_BOOKS_28x28_LF]],
  [LAYFLAT, mediumPaperFormats, [AnalyticsEvent.SELECT_PHOTO_BOOKS_20x20_LF]],
  [LAYFLAT, verticalPaperFormats, [AnalyticsEvent.SELECT_PHOTO_BOOKS_21x28_LF]],
];

/**
 * Leaves isOwn at false, so canvases and mugs come out in the form for a format that was just
 * chosen.
 */
export function formatEvents(productTypeId: number, paperFormatId: number): string[] {
  if (isCanvasTypeId(productTypeId)) return [canvasCreateEventName(paperFormatId)];
  if (isMugTypeId(productTypeId)) return [mugCreateEventName(productTypeId)];
  const found = BOOK_EVENTS.find(
    ([binding, formats]) => binding === productTypeId && formats.includes(paperFormatId),
  );
  // A pair without a row, such as a softcover in a large square format, reports nothing. The list
  // found is the table's own array, so a caller must not change it.
  return found?.[2] ?? [];
}
