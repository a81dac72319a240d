/*
 * Gives a photo book a new cover after its number of pages has changed. The template is fetched
 * for the new count, the book's media are copied into it, and from the result only the cover, the
 * format and the page counts are taken. The old cover's photos, texts and title width are then
 * carried over, and a cover of another width gets the layout of the same name again. The answer is
 * a new design, which the caller has to store.
 */
import { mediaIdOf, writeSpreadDocument } from '../../design/formats/spread/writeSpreadDocument';
import { applyDefaultSchemaToSpreads } from '../../design/layouts/applyDefaultSchemaToSpreads';
import { copyMediaBetweenStructures } from '../../design/layouts/copyMediaBetweenStructures';
import { applyLayoutToCanvasHelper } from '../../design/structure/pages/applyLayoutToCanvasHelper';
import { findLayoutByName } from '../../design/structure/pages/layoutLookups';
import { getTitlePlace } from '../../design/structure/pages/textFrames';
import type { DesignStructure, PageRecord } from '../../design/structure/record/DesignStructure';
import { getImageFrames, getTextFrames } from '../../design/structure/record/frames';
import { mapChanged, replaceAt, withFields } from '../../design/structure/record/records';
import { isLayflatTypeId } from '../../products/productTypePredicates';
import { getPublicDesignV3 } from './getPublicDesignV3';
import { parseSpreadDesignStructure } from './parseSpreadDesignStructure';

/** Pages of a book that do not count for print: the cover's two, and the first half of a spread. */
export const COVER_PAGES = 3;
export const WRONG_PAGE_COUNT_MESSAGE = 'Wrong page count';

/** Titles that were as wide as the cover, or nearly so, stay as wide as the cover. */
const TITLE_TOLERANCE = 8;

/** The new cover shows the photos and texts of the old one in the frames that were moved. */
function dressCover(cover: PageRecord, old: PageRecord): PageRecord {
  // Tells which photo each old frame showed, -1 for none. The key is the media id, which a moved
  // frame has as its uuid in the new cover.
  const imageIndexes = new Map(
    getImageFrames(old).map((frame, index) => [
      mediaIdOf(old, frame, index),
      old.frameImageMap[index]?.imageIdx ?? -1,
    ]),
  );
  // Frames without a uuid would share one key, so the lookup below passes them over and keeps the
  // template's text.
  const texts = new Map(
    getTextFrames(old).map((frame, index) => [frame.uuid, old.frameTextMap[index]]),
  );
  // A frame that the old cover didn't have gives -1, and the new cover's own image stays there.
  const shown = getImageFrames(cover).map(({ uuid = '' }) => imageIndexes.get(uuid) ?? -1);
  // Photos in frames come first, in the order of the frames, and the rest follow so that none is
  // lost: old photos a, b, c with shown [2, 0] become c, a, b.
  return {
    ...cover,
    images: [
      ...shown.map((imageIndex, index) => old.images[imageIndex] ?? cover.images[index]!),
      ...old.images.filter((_image, index) => !shown.includes(index)),
    ],
    frameTextMap: getTextFrames(cover).map(
      ({ uuid }, index) => (uuid && texts.get(uuid)) || cover.frameTextMap[index]!,
    ),
    backgroundColor: old.backgroundColor,
    savedCaption: old.savedCaption,
    isTitleShownOnSpine: old.isTitleShownOnSpine,
    isDateRangeShownOnSpine: old.isDateRangeShownOnSpine,
  };
}

function widenTitles(cover: PageRecord, old: PageRecord): PageRecord {
  const place = getTitlePlace(cover.format);
  const oldWidth = getTitlePlace(old.format).width;
  const { layout } = cover;
  if (!layout || place.width === oldWidth) return cover;
  // With an old title place 200 wide, a text frame of 195 is moved to the new place, while one of
  // 192 is off by exactly 8 and stays.
  const frames = mapChanged(layout.frames, (frame) =>
    frame.type === 'text' && Math.abs(frame.width - oldWidth) < TITLE_TOLERANCE
      ? { ...frame, ...place }
      : frame,
  );
  return withFields(cover, { layout: withFields(layout, { frames }) });
}

/**
 * Fits a photo book's cover and format to the pages that it has now: the spine grows with them. The
 * inner pages stay as they are.
 */
export async function changePhotobookPageCount(design: DesignStructure): Promise<DesignStructure> {
  const { productTypeId, productId, encPublicDesignId, pageCountLimit, pages } = design;
  // 16 pages give 2 * (16 - 3) = 26; with a minimum of 28 the count is 28.
  const count = Math.max(2 * (pages.length - COVER_PAGES), pageCountLimit?.min ?? 0);
  // Layflat books need a multiple of 4, so 28 passes and 26 throws, before anything is requested.
  if ((isLayflatTypeId(productTypeId) || design.isLayflat) && count % 4 !== 0) {
    throw new Error(WRONG_PAGE_COUNT_MESSAGE);
  }

  const { designStructure } = await getPublicDesignV3(encPublicDesignId, count);
  const template = {
    ...designStructure,
    spreads: applyDefaultSchemaToSpreads(designStructure.spreads.flat(), productTypeId),
  };
  // The book is written as a spread document first, the form in which the template comes, so that
  // media can be copied from one to the other.
  const merged = copyMediaBetweenStructures(writeSpreadDocument(design), template);
  const read = await parseSpreadDesignStructure(merged, productId, { isOwnDocument: true });
  const oldCover = pages[0];
  if (!read?.pages[0] || !oldCover) throw new Error('The template has no cover for this book');

  const cover = widenTitles(dressCover(read.pages[0], oldCover), oldCover);
  const changed: DesignStructure = {
    ...design,
    pages: replaceAt(pages, 0, cover),
    format: read.format,
    pageCount: read.pageCount,
    pageCountLimit: read.pageCountLimit,
  };
  // At the same width the merged frames are kept. Otherwise the old layout is looked up by name,
  // and if the new cover has none of that name the merged frames stay too.
  const isSameWidth = cover.format.visible_width === oldCover.format.visible_width;
  const layout = isSameWidth ? undefined : findLayoutByName(cover, oldCover.layout?.name);
  return layout && oldCover.layout?.name
    ? { ...changed, pages: applyLayoutToCanvasHelper(changed, 0, layout) }
    : changed;
}
