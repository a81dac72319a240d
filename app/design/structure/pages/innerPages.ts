import {
  LAYFLAT_PRINTABLE_COVER_PAGES,
  MAX_PAGES_AMOUNT,
  MIN_PAGES_AMOUNT,
} from '../../../products/pageCounts';
import type { DesignImage, DesignStructure, PageRecord } from '../record/DesignStructure';
import { isRealImage } from '../record/images';
import {
  getFilledInnerPages,
  isPageWithoutLayout,
  sortPhotosByPageOrder,
} from '../record/photoIdentity';
import { replaceAt } from '../record/records';
import { countTypedTexts } from '../record/texts';
import { applyLayoutToPageRecord } from './applyLayout';
import { createEmptyPage } from './createEmptyPage';
import { removeImageFrameFromPage } from './frameChanges';
import { chooseLayout, getLayoutsByImageCount } from './layoutLookups';
import { createInnerPageWithPhoto } from './pageUpdates';
import { followPhotos, tellCaptions } from './photoCaptions';
import { turnAsShown } from './photoTurns';

/** A photo book's pages at each end that no photo moves to. */
export const FIXED_PAGES = 2;

/** The inner pages but for those that only make the number even: one that was added waits for its photos. */
const getOwnInnerPages = (pages: PageRecord[]) =>
  pages.filter((page) => page.type === 'inner' && !isPageWithoutLayout(page));

/** The empty spreads of a layflat book make room for others. */
export const maxInnerPagesCountLimitReached = (
  { pages }: Pick<DesignStructure, 'pages'>,
  max = MAX_PAGES_AMOUNT,
) => {
  const isInSpreads = pages.some(({ groups }) => groups);
  return (isInSpreads ? getFilledInnerPages(pages) : getOwnInnerPages(pages)).length >= max;
};

/** Brings the number of inner pages to what can be printed, with a blank page or by cutting. */
export function normalizeInnerPagesCount(
  innerPages: PageRecord[],
  blankPage: PageRecord,
  max = MAX_PAGES_AMOUNT,
  increment = 2,
  min = MIN_PAGES_AMOUNT,
): PageRecord[] {
  const isLayflat = increment === 4;
  // Of a layflat book's first and last spread, only one half is printed.
  const count = isLayflat
    ? 2 * innerPages.length - LAYFLAT_PRINTABLE_COVER_PAGES
    : innerPages.length;
  if (isLayflat && count < min) return innerPages;
  if (count > max) {
    return innerPages.slice(
      0,
      isLayflat ? Math.floor((max + LAYFLAT_PRINTABLE_COVER_PAGES) / 2) : max,
    );
  }
  return count % increment === 0 ? innerPages : [...innerPages, blankPage];
}

/** The design with these inner pages, in a number that can be printed. */
export function withInnerPages(design: DesignStructure, innerPages: PageRecord[]): DesignStructure {
  if (!design.format) return design;
  const blankPage = createEmptyPage('inner', design.format);
  const pages = [
    ...design.pages.slice(0, FIXED_PAGES),
    ...normalizeInnerPagesCount(innerPages, blankPage),
    ...design.pages.slice(-FIXED_PAGES),
  ];
  return { ...design, pages };
}

/** Adds a page for one photo, or for one to come. */
export function insertNewPage(
  design: DesignStructure,
  image: DesignImage | null | undefined,
  index: number,
): DesignStructure {
  const isInside = index >= FIXED_PAGES && index <= design.pages.length - FIXED_PAGES;
  if (!design.format || !isInside || maxInnerPagesCountLimitReached(design)) return design;
  const page = createInnerPageWithPhoto(design.format, image);
  const innerPages = [
    ...getOwnInnerPages(design.pages.slice(0, index)),
    page,
    ...getOwnInnerPages(design.pages.slice(index)),
  ];
  return withInnerPages(design, innerPages);
}

/** Whether the page shows nothing but samples besides this frame. */
export const isLastPicture = (page: PageRecord, frameIndex: number) =>
  !page.images.some(
    (image, index) => index !== page.frameImageMap[frameIndex]?.imageIdx && !image.isSample,
  );

/** The page without one of its frames, laid out for the photos that are left. */
function removeFrame(design: DesignStructure, shown: PageRecord, frameIndex: number): PageRecord {
  const known = tellCaptions(design, shown);
  const rest = removeImageFrameFromPage(known, frameIndex);
  const count = Math.max(1, rest.images.filter(isRealImage).length);
  const candidates = getLayoutsByImageCount(design.format!.formatObject, 'inner', count, count);
  const layout = chooseLayout(candidates, turnAsShown(rest.images, rest), countTypedTexts(rest));
  return followPhotos(design, known, applyLayoutToPageRecord(design.format, layout, rest));
}

/** An inner page that only makes the number even. */
const isPadding = (page?: PageRecord) => page?.type === 'inner' && isPageWithoutLayout(page);

/**
 * The design with these pages between its covers, blank ones aside; the very design when nothing
 * else comes of it.
 */
export function arrangeInnerPages(design: DesignStructure, pages: PageRecord[]): DesignStructure {
  const next = withInnerPages({ ...design, pages }, getOwnInnerPages(pages));
  const isSame =
    next.pages.length === design.pages.length &&
    next.pages.every((page, index) => {
      const old = design.pages[index];
      return page === old || (isPadding(page) && isPadding(old));
    });
  return isSame ? design : { ...next, photos: sortPhotosByPageOrder(design.photos, next.pages) };
}

/**
 * Takes a photo frame off an inner page of an ordinary photo book; with its last photo, or with
 * `frameIndex` -1, the page goes.
 */
export function removePhotoFrame(
  design: DesignStructure,
  pageIndex: number,
  frameIndex: number,
): DesignStructure {
  const page = design?.pages?.[pageIndex];
  const isInside = pageIndex >= FIXED_PAGES && pageIndex < design.pages.length - FIXED_PAGES;
  if (!page || !design.format || !isInside) return design;
  let pages = design.pages.filter((_page, index) => index !== pageIndex);
  if (frameIndex !== -1) {
    const placement = page.frameImageMap[frameIndex];
    if (page.type !== 'inner' || !placement) return design;
    // Without a photo, the page is there for its text.
    if (page.images.every(({ isSample }) => isSample)) return design;
    if (!isLastPicture(page, frameIndex)) {
      pages = replaceAt(design.pages, pageIndex, removeFrame(design, page, frameIndex));
    }
  }
  return arrangeInnerPages(design, pages);
}
