import { createResponsiveLayout } from '../../layouts/createResponsiveLayout';
import {
  generatePhotobookLayouts,
  type PhotobookLayoutOptions,
} from '../../layouts/generatePhotobookLayouts';
import { generateSchemaLayouts } from '../../layouts/generateSchemaLayouts';
import type {
  DesignFormat,
  DesignImage,
  FormatObject,
  PageFormat,
  PageLayout,
  PageRecord,
  PageType,
} from '../record/DesignStructure';
import {
  getImageFramesCount,
  getLayoutImageFrames,
  getLayoutTextFramesCount,
} from '../record/frames';
import { getImageRotation, getRotatedSize, isPortrait } from '../record/geometry';
import { isRealImage } from '../record/images';
import { LayoutType } from '../record/LayoutType';
import { isResponsiveLayout } from './responsiveLayouts';

type Side = number | null;

/** The layouts of a photo book for that many photos. */
export const getLayoutsByImageCount = (
  formatObject: FormatObject,
  pageType: PageType,
  min: number,
  max: number,
  options?: PhotobookLayoutOptions,
) =>
  generatePhotobookLayouts(formatObject, pageType, options).filter((layout) => {
    const count = getImageFramesCount(layout);
    return min <= count && count <= max;
  });

export const getMaxImageFramesCount = (
  formatObject: FormatObject,
  pageType: PageType,
  isLayflat = false,
  page?: PageRecord | null,
) =>
  Math.max(
    0,
    ...generatePhotobookLayouts(formatObject, pageType, { useSchema: isLayflat, page }).map(
      getImageFramesCount,
    ),
  );

/** What a page is laid out with when nobody has chosen. */
export const getDefaultLayout = (
  formatObject: FormatObject,
  pageType: PageType,
  count = 1,
  width?: Side,
  height?: Side,
): PageLayout | undefined =>
  pageType !== 'cover' && count === 1
    ? createResponsiveLayout(formatObject, LayoutType.NORMAL, width, height)
    : getLayoutsByImageCount(formatObject, pageType, count, count, { width, height })[0];

export const getInnerLayoutForPhotoCount = (
  formatObject: FormatObject,
  count = 1,
  width?: Side,
  height?: Side,
) => getDefaultLayout(formatObject, 'inner', count, width, height);

/** Among the layouts of a spread: of a page, or of all inner pages of a design. */
export function findLayoutByName(
  owner: { format: PageFormat | DesignFormat | null } & Partial<
    Pick<PageRecord, 'type' | 'groups'>
  >,
  name?: string | null,
) {
  const { format } = owner;
  if (!format) return undefined;
  const size = 'formatObject' in format ? format.formatObject : format;
  return generateSchemaLayouts(size, owner).layouts.find((layout) => layout.name === name);
}

/**
 * The first layout in which most photos stand in a frame of their own orientation, among those that
 * leave the fewest frames empty and have room for most of the texts.
 */
export function chooseLayout(
  layouts: PageLayout[],
  images: DesignImage[],
  texts = 0,
): PageLayout | undefined {
  const photos = images
    .filter(isRealImage)
    .map((image) => isPortrait(getRotatedSize(image, getImageRotation(image))));
  const fewest = Math.min(...layouts.map(getImageFramesCount));
  const roomFor = (layout: PageLayout) => Math.min(texts, getLayoutTextFramesCount(layout));
  const fitting = layouts.filter((layout) => getImageFramesCount(layout) === fewest);
  const room = Math.max(...fitting.map(roomFor));
  const candidates = fitting.filter((layout) => roomFor(layout) === room);
  const scores = candidates.map((layout) =>
    isResponsiveLayout(layout)
      ? photos.length
      : getLayoutImageFrames(layout).filter((frame, index) => isPortrait(frame) === photos[index])
          .length,
  );
  return candidates[scores.indexOf(Math.max(...scores))];
}
