/*
 * Compares photos with their frames by orientation, portrait or not, to list exchanges, and
 * carries out one exchange between two frames. The search leaves the page as it is.
 */
import type { PageRecord } from '../record/DesignStructure';
import { getImageRotation, getRotatedSize, isPortrait } from '../record/geometry';
import { updatePageWithImage } from './updatePageWithImage';

/** Pairs of frames (by their place in the layout) whose photos would each fit the other's shape. */
export function getOrientationSwapPairs(page: PageRecord): [number, number][] {
  const frames = (page.layout?.frames ?? []).flatMap((frame, index) => {
    if (frame.type !== 'image') return [];
    const placed = page.frameImageMap.findIndex(({ imageIdx }) => imageIdx === index);
    const image = page.images[placed];
    return {
      index,
      isFramePortrait: image && isPortrait(frame),
      isImagePortrait: image && isPortrait(getRotatedSize(image, getImageRotation(image))),
    };
  });
  const pairs: [number, number][] = [];
  frames.forEach((frame, at) => {
    // Without a photo both flags are undefined, so the frame is passed over.
    if (frame.isImagePortrait === frame.isFramePortrait) return;
    const other = frames
      .slice(at + 1)
      .find(({ isImagePortrait }) => isImagePortrait === frame.isFramePortrait);
    if (!other) return;
    pairs.push([frame.index, other.index]);
    // Later rounds see the photos as already exchanged, so pairs build on each other in order:
    // portrait, portrait and landscape frames holding landscape, portrait and portrait photos give
    // first with second, then second with third.
    [frame.isImagePortrait, other.isImagePortrait] = [other.isImagePortrait, frame.isImagePortrait];
  });
  return pairs;
}

/** Exchanges the photos of two frames of a page. */
export function swapFrameImagesInPage(page: PageRecord, a: number, b: number): PageRecord {
  const placementA = page.frameImageMap[a];
  const placementB = page.frameImageMap[b];
  const imageA = page.images[placementA?.imageIdx ?? -1];
  const imageB = page.images[placementB?.imageIdx ?? -1];
  if (a === b || !imageA || !imageB || !placementA?.position || !placementB?.position) return page;
  // Both photos and angles were read from the page beforehand, so the first update can't lose the
  // second photo, and each keeps its turn.
  const moved = updatePageWithImage(page, b, imageA, placementA.position.rotationAngle);
  return updatePageWithImage(moved, a, imageB, placementB.position.rotationAngle);
}
