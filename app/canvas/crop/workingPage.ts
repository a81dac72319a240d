import { getLayoutBaseName } from '../../design/structure/pages/layoutNames';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { getImageFrames } from '../../design/structure/record/frames';

/** How a photo book lays out a page for one photo: a turned one gets the page anew. */
export type RebuiltLayout = 'normal' | 'fit';

export function getRebuiltLayout(page: PageRecord, isPhotobook: boolean) {
  const name = getLayoutBaseName(page.layout);
  return isPhotobook && (name === 'normal' || name === 'fit') ? (name as RebuiltLayout) : undefined;
}

/** The page that is cropped in place of the design's: one frame with its photo. */
export function initPageData(
  page: PageRecord | null | undefined,
  frameIndex: number,
  isPhotobook: boolean,
): PageRecord | null {
  const frame = getImageFrames(page)[frameIndex];
  const placement = page?.frameImageMap[frameIndex];
  if (!page || !frame || !placement) return null;
  if (getRebuiltLayout(page, isPhotobook)) return page;
  const { width, height } = frame;
  const image = page.images[placement.imageIdx ?? -1];
  return {
    type: 'cover',
    format: { visible_width: width, visible_height: height, bleed: 0, printSafetyMargin: 0 },
    layout: { frames: [{ type: 'image', left: 0, top: 0, width, height }] },
    frameImageMap: [{ ...placement, imageIdx: 0 }],
    frameTextMap: [],
    images: image ? [image] : [],
    backgroundColor: page.backgroundColor,
    uuid: '',
  };
}
