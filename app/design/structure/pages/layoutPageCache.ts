import type {
  ImagePlacement,
  LayoutFrame,
  PageLayout,
  PageRecord,
} from '../record/DesignStructure';
import {
  getImageFrames,
  getLayoutImageFrames,
  getTextFrames,
  sortFramesByPosition,
} from '../record/frames';
import { getCoverFitPosition, getImageRotation } from '../record/geometry';
import { keepCrops } from './keepCrops';
import { fillLayoutWithImages, isDateElement } from './pageUpdates';
import { turnAsShown } from './photoTurns';
import { replaceInLayout } from './savedLayouts';

interface CachedPage {
  frames: LayoutFrame[];
  frameImageMap: ImagePlacement[];
  images: PageRecord['images'];
}

/** The page as it was before its first new layout. */
const ORIGINAL = 'original';
const FIRST_Z_INDEX = 101;

/** How the page being edited looked in each layout. The editor empties it with every other page. */
const cache = new Map<string, CachedPage>();

export function storeInCache(key: string | null | undefined, page: PageRecord | null | undefined) {
  if (!key || !page) return;
  const { frameImageMap, images } = page;
  cache.set(key, { frames: getImageFrames(page), frameImageMap, images });
}

export const getFromCache = (key: string) => cache.get(key) ?? null;
export const clearCache = () => cache.clear();

/** What has left the page since it got its layout comes back in no other. */
function followPhotos({ layout, images, frameImageMap }: PageRecord) {
  const before = getFromCache(layout?.name ?? '');
  const left = before?.frameImageMap.flatMap(({ imageIdx }, index) => {
    const old = before.images[imageIdx ?? -1];
    const isLeft = old?.uri && !images.some((image) => image?.uri === old.uri);
    return isLeft ? [{ old, next: images[frameImageMap[index]?.imageIdx ?? -1] }] : [];
  });
  for (const { old, next } of left ?? []) {
    for (const [key, entry] of cache) cache.set(key, replaceInLayout(entry, old, next));
  }
}

/** Frames in the order in which they are read, each with what it shows. */
function sortWithPlacements({ frames, frameImageMap, images }: CachedPage) {
  const order = sortFramesByPosition(
    frames.map((frame, index) => ({
      ...frame,
      placement: frameImageMap[index] ?? { imageIdx: null, position: null },
    })),
  );
  return {
    images,
    frames: order.map(({ placement, ...frame }) => frame),
    frameImageMap: order.map(({ placement, ...frame }) => {
      const image = images[placement.imageIdx ?? -1];
      return { ...placement, position: getCoverFitPosition(image, frame, getImageRotation(image)) };
    }),
  };
}

/** Flips a page between layouts; in one that it has worn, the photos are where they were. */
export function applyLayoutWithPageCache(page: PageRecord, layout: PageLayout): PageRecord {
  if (!page || !layout || page.layout?.name === layout.name) return page;
  followPhotos(page);
  storeInCache(page.layout?.name, page);
  const known = getFromCache(layout.name ?? '');
  const original = getFromCache(ORIGINAL);
  if (!original) storeInCache(ORIGINAL, page);

  const frames = sortFramesByPosition(getLayoutImageFrames(layout));
  const shown = known ?? original ?? page;
  const images = turnAsShown(shown.images, { ...page, savedLayouts: [shown] });
  const next = known
    ? sortWithPlacements({ ...known, images })
    : { frames, ...fillLayoutWithImages(images, { frames }) };
  const laidOut: PageRecord = {
    ...page,
    images: next.images,
    frameImageMap: next.frameImageMap,
    foregroundImages: page.foregroundImages?.filter(isDateElement),
    layout: {
      ...page.layout,
      name: layout.name,
      frames: [
        ...next.frames.map((frame, index) => ({ ...frame, zIndex: FIRST_Z_INDEX + index })),
        ...getTextFrames(page),
      ],
    },
  };
  const current = { ...page, frames: getImageFrames(page) };
  const applied = keepCrops(laidOut, known ? [known, current] : [current]);
  storeInCache(layout.name, applied);
  return applied;
}
