/*
 * Deals photos out to image frames that lack one, from a single queue that all the pages share. A
 * page takes as many as it has empty frames; one that gets none comes back as the same object.
 * Frames, images and placements of a filled page are rebuilt together, because placements find
 * their picture by index.
 */
import { isPhotoFrameEmpty } from '../../design/structure/issues/frameIssues';
import { createImageFrame } from '../../design/structure/pages/pageUpdates';
import { pruneSavedLayouts } from '../../design/structure/pages/savedLayouts';
import type {
  DesignImage,
  LayoutFrame,
  PageRecord,
} from '../../design/structure/record/DesignStructure';
import {
  getImageFrames,
  getTextFrames,
  sortFramesByPosition,
} from '../../design/structure/record/frames';
import { padWithSampleImages, photosToDesignImages } from '../../design/structure/record/images';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { sortPhotosByTimestamp } from './sortPhotos';

/** The filled frames first, each with its photo as it was cropped, then the others with new ones. */
function fillPage(
  page: PageRecord,
  emptyFrames: LayoutFrame[],
  newImages: DesignImage[],
): PageRecord {
  const filled = getImageFrames(page).flatMap((frame, index) => {
    // Compared by identity, so the empty frames must be the page's own objects, not copies.
    if (emptyFrames.includes(frame)) return [];
    const placement = page.frameImageMap[index]!;
    return [{ frame, placement, image: page.images[placement.imageIdx!]! }];
  });
  const sorted = sortFramesByPosition(emptyFrames);
  // Two photos for three frames leave a sample image in the third.
  const images = padWithSampleImages(newImages, sorted.length);
  // Indexes are counted anew: a filled frame with image 1 between two empty ones moves to the
  // front with image 0, and the new pictures get 1 and 2.
  return pruneSavedLayouts({
    ...page,
    layout: {
      ...page.layout,
      frames: [...filled.map(({ frame }) => frame), ...sorted, ...getTextFrames(page)],
    },
    images: [...filled.map(({ image }) => image), ...images],
    frameImageMap: [
      ...filled.map(({ placement }, imageIdx) => ({ ...placement, imageIdx })),
      ...createImageFrame(sorted, images).map((placement, index) => ({
        ...placement,
        imageIdx: filled.length + index,
      })),
    ],
  });
}

/** Puts the photos into the frames that have none, page by page, the oldest photo first. */
export function fillEmptyPhotoFrames(
  pages: PageRecord[],
  photos: readonly SourcePhoto[],
): PageRecord[] {
  const queue = photosToDesignImages(sortPhotosByTimestamp(photos, true));
  return pages.map((page) => {
    const empty = getImageFrames(page).filter((_frame, index) => isPhotoFrameEmpty(page, index));
    // Takes the photos off the queue, so the next page goes on where this one stopped.
    const images = queue.splice(0, empty.length);
    return images.length > 0 ? fillPage(page, empty, images) : page;
  });
}
