/*
 * Changes what single frames of a page show and where, and carries such a change through to the
 * design. The small updaters replace one image, placement or layout frame, and return the same
 * page when the index leads nowhere. `setPhotoInFrame` does the work on one page,
 * `replacePhotoOnPage` repeats it in the layouts that the page remembers, and
 * `replacePhotoInFrameHelper` adds captions and the design's list of photos. Inputs are copied,
 * not altered, so callers can tell by identity whether something happened.
 */
import isEqual from 'fast-deep-equal';
import type {
  DesignFormat,
  DesignImage,
  DesignStructure,
  ImagePlacement,
  LayoutFrame,
  PageLayout,
  PageRecord,
} from '../record/DesignStructure';
import { getImageFrames, getLayoutImageFrames } from '../record/frames';
import { getCoverFitPosition, getImageRotation, getRotatedSize } from '../record/geometry';
import { createSampleImage, padWithSampleImages, photoToDesignImage } from '../record/images';
import { sortPhotosByPageOrder } from '../record/photoIdentity';
import { replaceAt, withFields } from '../record/records';
import type { SourcePhoto } from '../record/SourcePhoto';
import { getPhotoCaption } from './captions';
import { createPageFromLayout } from './createPageFromLayout';
import { getInnerLayoutForPhotoCount } from './layoutLookups';
import { followPhotos, hasPhotoCaptions, tellCaptions } from './photoCaptions';
import { pruneSavedLayouts, replaceInSavedLayouts } from './savedLayouts';

type Index = number | null | undefined;

const isRecord = (value: unknown) => !!value && typeof value === 'object' && !Array.isArray(value);

export function updatePageImage(page: PageRecord, imageIndex: Index, change: Partial<DesignImage>) {
  // A missing index becomes -1, where an array holds nothing, so null and undefined end in the
  // same early return as an index beyond the end.
  const image = page?.images?.[imageIndex ?? -1];
  if (!image || !isRecord(change)) return page;
  const images = replaceAt(page.images, imageIndex as number, withFields(image, change));
  return withFields(page, { images });
}

export function updatePageFrameImage(
  page: PageRecord,
  frameIndex: Index,
  change: Partial<ImagePlacement>,
) {
  const placement = page?.frameImageMap?.[frameIndex ?? -1];
  if (!placement || !isRecord(change)) return page;
  const changed = withFields(placement, change);
  const frameImageMap = replaceAt(page.frameImageMap, frameIndex as number, changed);
  return withFields(page, { frameImageMap });
}

/** `frameIndex` counts all frames of the layout, `offset` moves the new place. */
export function updatePageLayoutFrame(
  page: PageRecord,
  frameIndex: Index,
  change: Partial<LayoutFrame>,
  offset = 0,
) {
  const frame = page?.layout?.frames?.[frameIndex ?? -1];
  if (!frame || !page.layout) return page;
  // Copied first, since the offset is added in place and the caller's object must not change.
  const moved = { ...change };
  // A side that isn't given stays out, as adding to undefined would give NaN. With { left: 10 }
  // and an offset of 5, left becomes 15 and top keeps its old value.
  if (moved.left !== undefined) moved.left += offset;
  if (moved.top !== undefined) moved.top += offset;
  const frames = replaceAt(page.layout.frames, frameIndex as number, withFields(frame, moved));
  return withFields(page, { layout: withFields(page.layout, { frames }) });
}

const EMPTY_FRAME: DesignImage = { isSample: true, width: null, height: null, uri: null };

/**
 * Shows a photo in a frame, cover-fitted; `image` is for one that is a page's image already. A sample
 * empties the frame.
 */
export function setPhotoInFrame(
  page: PageRecord,
  frameIndex: number,
  photo?: SourcePhoto | null,
  rotationAngle = 0,
  image?: DesignImage | null,
): PageRecord {
  // Counts the photo frames alone, in step with `frameImageMap`, unlike `updatePageLayoutFrame`,
  // which counts the text frames too.
  const frame = getImageFrames(page)[frameIndex];
  const placement = page?.frameImageMap?.[frameIndex];
  if (!frame || !placement || !(image || photo)) return page;
  // `image` wins over `photo`. A sample is replaced by the bare empty frame, so nothing else that
  // it carries gets onto the page.
  const placed =
    !image && photo?.isSample
      ? EMPTY_FRAME
      : { ...(image ?? photoToDesignImage(photo as SourcePhoto)), isSample: false };

  // An image that is there is overwritten in its slot, which keeps the indices of the other
  // placements valid. An empty frame gets a new slot at the end: with two images on the page, its
  // index becomes 2.
  const index = placement.imageIdx ?? -1;
  const old = page.images[index];
  // Worked out anew from the given angle, so a turn that the frame had before is lost unless the
  // caller passes it in.
  const position = getCoverFitPosition(placed, frame, rotationAngle);
  return {
    ...page,
    // Of the old photo, only its lock and what the birth poster knows of the baby hold on.
    images: old
      ? replaceAt(page.images, index, {
          birthPosterData: old.birthPosterData,
          ...placed,
          isLocked: old.isLocked ?? placed.isLocked,
        })
      : [...page.images, placed],
    frameImageMap: replaceAt(page.frameImageMap, frameIndex, {
      ...placement,
      imageIdx: old ? index : page.images.length,
      position,
    }),
  };
}

/** Places one image in each frame. */
export function createImageFrame(
  frames: LayoutFrame[],
  images: (DesignImage | null | undefined)[],
): ImagePlacement[] {
  // Frame and image are paired by index alone, so lists of different length would put images
  // without a frame or leave frames unfilled.
  if (frames.length !== images.length) {
    throw 'createImageFrame: Number of passed image frames doesn\t match the number of passed images';
  }
  // A missing image still gets its own index, with no position, so that the placements stay
  // aligned with the frames.
  return images.map((image, imageIdx) => ({
    imageIdx,
    position: image ? getCoverFitPosition(image, frames[imageIdx], getImageRotation(image)) : null,
  }));
}

/** Fills the photo frames with the photos in their order, and with samples where they run out. */
export function fillLayoutWithImages(
  images: (DesignImage | null | undefined)[],
  layout: Pick<PageLayout, 'frames'>,
): Pick<PageRecord, 'images' | 'frameImageMap'> {
  const frames = getLayoutImageFrames(layout);
  // Gaps and samples go before the list is cut, so later photos move up: a photo, a sample and a
  // photo fill two frames with the two photos.
  const photos = images.filter((image): image is DesignImage => !!image && !image.isSample);
  // Cutting and padding to the number of frames is also what keeps `createImageFrame` from
  // throwing.
  const filled = padWithSampleImages(photos.slice(0, frames.length), frames.length);
  return { images: filled, frameImageMap: createImageFrame(frames, filled) };
}

/** Another photo takes a frame's place, also in the other layouts that the page remembers. */
export function replacePhotoOnPage(
  page: PageRecord,
  frameIndex: number,
  photo: SourcePhoto,
  rotationAngle = 0,
): PageRecord {
  const next = setPhotoInFrame(page, frameIndex, photo, rotationAngle);
  const imageIn = ({ images, frameImageMap }: PageRecord) =>
    images[frameImageMap[frameIndex]?.imageIdx ?? -1];
  // The remembered layouts are searched for the image that the frame showed before, so it has to
  // be read from `page` and its successor from `next`.
  return pruneSavedLayouts(replaceInSavedLayouts(next, imageIn(page), imageIn(next)));
}

export function replacePhotoInFrameHelper(
  design: DesignStructure,
  pageIndex: number,
  frameIndex: number,
  photo: SourcePhoto | null | undefined,
  rotationAngle = 0,
): DesignStructure {
  const shown = design?.pages?.[pageIndex];
  if (!photo || !shown?.frameImageMap?.[frameIndex]) return design;
  // The text on the page may be newer than the caption in the photo's record, so it is read back
  // before the old photo's caption is handed on.
  const page = tellCaptions(design, shown);
  const old = page.images[page.frameImageMap[frameIndex]?.imageIdx ?? -1];
  // One without a caption takes over what was written below the other.
  const caption = photo.caption?.trim() || old?.caption;
  const placed = hasPhotoCaptions(design, page) ? withFields(photo, { caption }) : photo;
  const replaced = replacePhotoOnPage(page, frameIndex, placed, rotationAngle);
  // Compared with the page whose photos were told of their captions, so that their words aren't
  // mistaken for words of the page itself and kept.
  const next = followPhotos(design, page, replaced);
  // A deep comparison, since setting the same photo again builds new objects too. In that case the
  // original design is returned, without the captions just read back.
  if (isEqual(next, page)) return design;
  const pages = replaceAt(design.pages, pageIndex, next);
  // The list needs the finished pages, as they decide the order and which photos are left without
  // a place. The photo goes in as it was given, without a caption taken over on the page.
  return { ...design, pages, photos: sortPhotosByPageOrder([...design.photos, photo], pages) };
}

/** An inner page for one photo, or for one to come. */
export function createInnerPageWithPhoto(format: DesignFormat, image?: DesignImage | null) {
  // The turned size decides the layout, so that a wide photo turned upright gets an upright frame.
  // Without an image, a square stands for the shape.
  const size = image ? getRotatedSize(image, getImageRotation(image)) : { width: 100, height: 100 };
  const { formatObject } = format;
  return createPageFromLayout(
    'inner',
    format,
    getInnerLayoutForPhotoCount(formatObject, 1, size?.width, size?.height),
    [image ?? createSampleImage()],
    getPhotoCaption(image),
  );
}

/** Elements of a template that show dates stay when its artwork changes. */
export const isDateElement = (element?: { name?: string | null } | null) =>
  !!element?.name?.includes('date');
