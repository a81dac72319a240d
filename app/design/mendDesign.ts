import { mendUnitsOnPage } from './birthPoster/mendUnits';
import { countShownPages } from './formats/shortKey/calendarPages';
import { mendBook } from './mendBook';
import { mendPrint } from './mendPrint';
import { getSeenArea } from './structure/pages/addImageWithFrameToPage';
import { removeImageFrameFromPage } from './structure/pages/frameChanges';
import type { DesignStructure, LayoutFrame, PageRecord } from './structure/record/DesignStructure';
import { getImageFrames, getTextFrames } from './structure/record/frames';
import { getDesignProductTypeId } from './structure/record/getDesignProductTypeId';
import { isAwaited, isRealImage } from './structure/record/images';
import { mapChanged } from './structure/record/records';

type Design = Pick<DesignStructure, 'pages'> & Partial<DesignStructure>;

/** Photos got onto the back of wall calendars, which no screen shows. */
function emptyBack(page: PageRecord): PageRecord {
  if (!page.images?.some((image) => !image.isSample || isAwaited(image))) return page;
  return {
    ...page,
    images: [],
    frameImageMap: [],
    layout: { ...page.layout, frames: getTextFrames(page) },
  };
}

/** Of something that both edges share: a page and a frame in its middle. */
const isCentred = (start: number, length: number, whole: number) =>
  Math.abs(start + length / 2 - whole / 2) < 0.1;

/**
 * A photo that was dropped on a mug went to the middle of its sheet, also where one side alone is printed:
 * most of it was cut off.
 */
function moveIntoPrint(page: PageRecord): PageRecord {
  if (!page.groups?.mediabox || !page.layout) return page;
  const { visible_width: width, visible_height: height } = page.format;
  const seen = getSeenArea(page);
  if (seen.width > 0.9 * width) return page;
  const photos = getImageFrames(page).filter((_frame, index) => {
    const image = page.images[page.frameImageMap[index]?.imageIdx ?? -1];
    return image?.isLocked === false && isRealImage(image);
  });
  const frames = mapChanged(page.layout.frames, (frame) =>
    photos.includes(frame) &&
    isCentred(frame.left, frame.width, width) &&
    isCentred(frame.top, frame.height, height)
      ? { ...frame, left: seen.left + (seen.width - frame.width) / 2 }
      : frame,
  );
  return frames === page.layout.frames ? page : { ...page, layout: { ...page.layout, frames } };
}

/** Photos that were dropped on an empty place of a shirt once left it as it was, with the shop's example. */
function dropCoveredSamples(page: PageRecord): PageRecord {
  const frames = getImageFrames(page).map((frame, index) => ({
    ...frame,
    index,
    image: page.images[page.frameImageMap[index]?.imageIdx ?? -1],
  }));
  const isFree = ({ image }: (typeof frames)[number]) =>
    image?.isLocked === false && image.type !== 'addon';
  const photos = frames.filter((frame) => isFree(frame) && !frame.image?.isSample);
  const isCovered = ({ left, top, width, height }: LayoutFrame) =>
    photos.some((photo) => {
      const across = photo.left + photo.width / 2 - left;
      const down = photo.top + photo.height / 2 - top;
      return across > 0 && across < width && down > 0 && down < height;
    });
  return frames
    .filter((frame) => isFree(frame) && frame.image?.isSample && isCovered(frame))
    .reduceRight((rest, { index }) => removeImageFrameFromPage(rest, index), page);
}

/**
 * Designs that the app saved in a way that nobody wanted are right when they are opened, and before they
 * are paid for. A sound one stays the same record.
 */
export function mendDesign<D extends Design>(stored: D): D {
  const design = mendBook(mendPrint(stored));
  const { pages } = design;
  const back = countShownPages(pages.length, getDesignProductTypeId(design));
  const mended = pages.map((page, index) =>
    mendUnitsOnPage(index === back ? emptyBack(page) : moveIntoPrint(dropCoveredSamples(page))),
  );
  return mended.every((page, index) => page === pages[index])
    ? design
    : { ...design, pages: mended };
}
