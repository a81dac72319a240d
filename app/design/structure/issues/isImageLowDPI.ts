/*
 * Compares the pixels of a photo with the size at which it is printed. A missing minimum, pixel
 * size or position means no shortfall, and `hasLowDpiPhoto` rules out empty frames beforehand.
 */
import { MM_IN_INCH } from '../record/resolution';
import type { ImageResolutionRequirements } from './DesignIssue';
import { getFrameImage, isPhotoFrameEmpty, type MaybePage } from './frameIssues';

/** Whether the photo falls short of what the shop asks; never before the shop has told. */
export function isImageLowDPI(
  page: MaybePage,
  imageFrameIndex: number,
  requirements?: ImageResolutionRequirements,
) {
  const image = getFrameImage(page, imageFrameIndex);
  const position = page?.frameImageMap[imageFrameIndex]?.position;
  const min = requirements?.dpi?.min;
  if (!min || !image?.width || !image.height || !position) return false;
  // The weaker direction decides: 1200 by 800 pixels on 203.2 by 152.4 mm give 150 and 133.3,
  // hence 133.
  const dpi = Math.round(
    Math.min(
      image.width / (position.width / MM_IN_INCH),
      image.height / (position.height / MM_IN_INCH),
    ),
  );
  return min > dpi;
}

export const hasLowDpiPhoto = (
  page: MaybePage,
  imageFrameIndex: number,
  requirements?: ImageResolutionRequirements,
) =>
  !isPhotoFrameEmpty(page, imageFrameIndex) && isImageLowDPI(page, imageFrameIndex, requirements);
