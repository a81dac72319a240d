/*
 * Swaps the image behind a filled frame and fits the new one to cover that frame, leaving the
 * other fields of the placement as they were.
 */
import type { DesignImage, PageRecord } from '../record/DesignStructure';
import { getImageFrames } from '../record/frames';
import { getCoverFitPosition } from '../record/geometry';
import { replaceAt } from '../record/records';

/** Puts another image into a frame that holds one already. */
export function updatePageWithImage(
  page: PageRecord,
  frameIndex: number,
  image: DesignImage,
  rotationAngle?: number,
): PageRecord {
  const placement = page.frameImageMap[frameIndex];
  // Catches a missing placement as well as a null index; index 0 is valid and passes.
  if (placement?.imageIdx == null) return page;
  const position = getCoverFitPosition(image, getImageFrames(page)[frameIndex], rotationAngle);
  return {
    ...page,
    frameImageMap: replaceAt(page.frameImageMap, frameIndex, { ...placement, position }),
    images: replaceAt(page.images, placement.imageIdx, image),
  };
}
