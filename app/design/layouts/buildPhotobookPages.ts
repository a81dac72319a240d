/*
 * Turns a list of photos into the ordered page records of a new photo book. The photos are sorted
 * first unless the caller declines, since both the choice of the cover photo and the run of inner
 * pages follow that order. The cover photo stays in the list, so it appears a second time on its
 * own inner page. Pages are built from empty pages and layouts of the format, and the input list
 * is left as it was.
 */
import { uuid } from '../../helpers/uuid';
import { parseBackgroundElement } from '../formats/shortKey/readElement';
import type { ShortKeyElement } from '../formats/shortKey/ShortKeyPage';
import { createEmptyPage } from '../structure/pages/createEmptyPage';
import { createPageFromLayout } from '../structure/pages/createPageFromLayout';
import { normalizeInnerPagesCount } from '../structure/pages/innerPages';
import { getDefaultLayout } from '../structure/pages/layoutLookups';
import { createInnerPageWithPhoto } from '../structure/pages/pageUpdates';
import type {
  DesignFormat,
  DesignImage,
  FormatObject,
  PageLayout,
  PageRecord,
} from '../structure/record/DesignStructure';
import { getLayoutImageFrames } from '../structure/record/frames';
import { getCoverFitPosition } from '../structure/record/geometry';
import { createSampleImage, dateToUnixSeconds } from '../structure/record/images';
import { DPI_STANDARD, MM_IN_INCH } from '../structure/record/resolution';

/**
 * Front and back both leave count at 1, so the logo on the back stands where the same layout puts
 * its first photo.
 */
export const getCoverLayout = (formatObject: FormatObject, count = 1) =>
  getDefaultLayout(formatObject, 'cover', count);

/** In the order in which they were taken; photos without a date come first. */
export const sortPhotosByDate = (images: DesignImage[], descending = false) =>
  images.length === 0
    ? images
    : [...images].sort(
        (a, b) =>
          (descending ? -1 : 1) *
          ((dateToUnixSeconds(a.theDate) || 0) - (dateToUnixSeconds(b.theDate) || 0)),
      );

/** The first photo that prints sharply on the cover, else the first one. */
export function pickCoverPhoto(photos: DesignImage[], coverLayout?: PageLayout | null) {
  const frame = getLayoutImageFrames(coverLayout)[0];
  // Without an image frame there is nothing to measure against, so the result is null even when
  // there are photos.
  if (!frame) return null;
  const isSharp = (photo: DesignImage) => {
    const position = getCoverFitPosition(photo, frame);
    if (!position) return false;
    // Measured over the placed photo, not over the frame, and the weaker direction decides: 3000 x
    // 1500 pixels placed at 200 x 100 mm give 15 pixels per mm.
    const pixelsPerMm = Math.min(photo.width! / position.width, photo.height! / position.height);
    return pixelsPerMm >= DPI_STANDARD / MM_IN_INCH;
  };
  // With photos sorted by date this is the earliest sharp one; an empty list gives null.
  return photos.find(isSharp) ?? photos[0] ?? null;
}

/** The back of the book, with the shop's logo where the format has one. */
export function createPhotobookCoverPage(format: DesignFormat): PageRecord {
  const page: PageRecord = { ...createEmptyPage('cover', format), foregroundImages: [] };
  const { formatObject } = format;
  const frame = getLayoutImageFrames(getCoverLayout(formatObject))[0];
  const logo = formatObject.bmLogoElementData as ShortKeyElement | null | undefined;
  if (!logo || !frame) return page;
  const { left: x, top: y, width: w, height: h } = frame;
  const element = { ...logo, x, y, w, pw: w, h, ph: h };
  // The logo keeps its other fields, but its box is replaced by the frame's, with both widths and
  // both heights alike.
  return { ...page, foregroundImages: [parseBackgroundElement(element)] };
}

/** Cover, blank inside, a page for each photo, blank inside, back. */
export function buildPhotobookPages(
  images: DesignImage[],
  format: DesignFormat,
  coverTitle = '',
  sortByDate = true,
): PageRecord[] {
  const coverLayout = getCoverLayout(format.formatObject);
  const photos = sortByDate ? sortPhotosByDate(images) : images;
  // A page without any image would have no texts either.
  const coverPhoto = pickCoverPhoto(photos, coverLayout) ?? createSampleImage();
  const cover = createPageFromLayout('cover', format, coverLayout, [coverPhoto], coverTitle);
  // An empty page goes along with the photo pages, also when there are no photos at all.
  const innerPages = normalizeInnerPagesCount(
    photos.map((photo) => createInnerPageWithPhoto(format, photo)),
    createEmptyPage('inner', format),
  );
  // Serves for both blank insides; the second copy needs its own uuid below, or two pages of the
  // book would share one.
  const blankCover = createEmptyPage('cover', format);
  return [
    { ...cover, isDateRangeShownOnSpine: false, isTitleShownOnSpine: true },
    blankCover,
    ...innerPages,
    { ...blankCover, uuid: uuid() },
    createPhotobookCoverPage(format),
  ];
}
