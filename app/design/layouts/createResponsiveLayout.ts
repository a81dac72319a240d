/*
 * Computes layouts for a page with one photo, in millimetres from the outer edge of the bleed. The
 * photo's ratio and the layout type give a size, which is centred on the page; a normal page also
 * gets a caption below the photo. Results are remembered by the values that shape them, so equal
 * requests share one object.
 */
import {
  horizontalPaperFormats,
  largeSquarePaperFormats,
  smallPaperFormats,
  verticalPaperFormats,
} from '../../products/photobookFormats';
import type {
  FormatObject,
  LayoutFrame,
  PageLayout,
  Size,
} from '../structure/record/DesignStructure';
import { LayoutType, type ResponsiveLayoutType } from '../structure/record/LayoutType';
import { rememberFrozen } from './rememberFrozen';

export type ResponsiveFormat = Pick<FormatObject, 'inner_page' | 'paper_format_id'>;

const CAPTION_MIN_WIDTH = 80;
const CAPTION_GAP = 3;
const CAPTION_HEIGHT = 21;

/** Room for the photo of a normal page, in millimetres. */
const PHOTO_BOXES: [formats: readonly number[], box: Size][] = [
  [verticalPaperFormats, { width: 150, height: 220 }],
  [horizontalPaperFormats, { width: 220, height: 150 }],
  [largeSquarePaperFormats, { width: 220, height: 220 }],
  [smallPaperFormats, { width: 100, height: 100 }],
];
const OTHER_PHOTO_BOX: Size = { width: 150, height: 150 };

/** The largest size of that ratio in the box. */
export const fitInto = (box: Size, ratio: number): Size =>
  ratio > box.width / box.height
    ? { width: box.width, height: box.width / ratio }
    : { width: box.height * ratio, height: box.height };

const remember = rememberFrozen<PageLayout>();

/** A page for one photo, whose frame has the photo's proportions. Read-only. */
export function createResponsiveLayout(
  formatObject: ResponsiveFormat,
  type: ResponsiveLayoutType,
  width?: number | null,
  height?: number | null,
): PageLayout {
  // A side that is 0 or missing counts as unknown, and the photo is then taken as 4 to 3.
  const ratio = width && height ? width / height : 4 / 3;
  const {
    visible_width: visibleWidth,
    visible_height: visibleHeight,
    bleed = 0,
    printSafetyMargin,
  } = formatObject.inner_page;
  const formatId = formatObject.paper_format_id;

  // Everything the callback reads must be in this key, or different pages would get the same
  // layout. The ratio stands in for the photo's size, so 4000 x 3000 and 800 x 600 share an entry.
  const key = [type, ratio, formatId, visibleWidth, visibleHeight, bleed, printSafetyMargin].join();
  return remember(key, () => {
    const page: Size = { width: visibleWidth + 2 * bleed, height: visibleHeight + 2 * bleed };
    const sizeOf: Record<ResponsiveLayoutType, () => Size> = {
      [LayoutType.NORMAL]: () =>
        fitInto(
          PHOTO_BOXES.find(([formats]) => formats.includes(formatId))?.[1] ?? OTHER_PHOTO_BOX,
          ratio,
        ),
      [LayoutType.FIT]: () => fitInto(page, ratio),
      [LayoutType.FULL]: () => page,
    };
    const size = sizeOf[type]();
    const photo: LayoutFrame = {
      type: 'image',
      ...size,
      aspect: size.width / size.height,
      left: (visibleWidth - size.width) / 2 + bleed,
      top: (visibleHeight - size.height) / 2 + bleed,
    };
    const frames = [photo];
    if (type === LayoutType.NORMAL) {
      // A narrow photo gets a caption wider than itself, centred below it: a photo 50 wide at 78
      // has a caption 80 wide at 63.
      const captionWidth = Math.max(CAPTION_MIN_WIDTH, photo.width);
      const top = photo.top + photo.height + CAPTION_GAP;
      // The caption must end before the safety margin. On a visible height of 200 with bleed 3 and
      // margin 1.2, a photo 150 high puts the caption at 181, which leaves 203 - 181 - 1.2 = 20.8
      // instead of 21.
      const captionHeight = Math.min(
        CAPTION_HEIGHT,
        visibleHeight + bleed - top - printSafetyMargin,
      );
      frames.push({
        type: 'text',
        width: captionWidth,
        height: captionHeight,
        aspect: captionWidth / captionHeight,
        left: photo.left + (photo.width - captionWidth) / 2,
        top,
      });
    }
    return {
      frames,
      type: LayoutType.MAIN,
      responsiveLayoutType: type,
      name: type.charAt(0).toUpperCase() + type.slice(1),
      ...page,
    };
  });
}
