/*
 * Answers questions about single frames of a page: whether a text is a placeholder or too near the
 * edge, whether a photo is missing, too coarse or not uploaded. The functions take a page that may
 * be missing and an index that counts text frames or image frames separately. Photo checks go from
 * the frame through `frameImageMap` to the image, and a broken link on that way gives undefined
 * instead of an error.
 */
import { ProductType } from '../../../products/ProductType';
import { DEFAULT_PRINT_SAFETY_MARGIN } from '../../../products/paperFormats';
import {
  isAcrylicPrintTypeId,
  isBirthPosterTypeId,
  isCanvasTypeId,
  isMetallicPrintTypeId,
  isWallArtTypeId,
  productTypeFromTypeId,
} from '../../../products/productTypePredicates';
import type { UploadTask } from '../../../state/backgroundUpload';
import type { DesignImage, PageRecord, PhotoPosition } from '../record/DesignStructure';
import { findUploadTask } from '../record/findUploadTask';
import { getTextFrames } from '../record/frames';
import {
  DPI_BAD,
  DPI_CANVAS_STANDARD,
  DPI_STANDARD,
  MM_IN_INCH,
  WALL_ART_DPI_BAD,
  WALL_ART_STANDARD,
} from '../record/resolution';
import { isPlaceholderText } from '../record/texts';
import { getPageImageUploadKey } from '../record/uploadSize';
import { PhotoResolutionType } from './DesignIssueType';
import { isLowDPIWarningEnabled } from './isLowDPIWarningEnabled';

export type MaybePage = PageRecord | null | undefined;
export type ProductTypeId = number | null | undefined;
export type UploadTasks = Record<string, UploadTask> | null | undefined;

/** Sums of millimetres end a hair beside the line on which they lie. */
const TOLERANCE = 1e-6;

/**
 * The fallback of -1 matches no image, so a frame without a placement yields undefined.
 */
export const getFrameImage = (page: MaybePage, imageFrameIndex: number): DesignImage | undefined =>
  page?.images?.[page.frameImageMap?.[imageFrameIndex]?.imageIdx ?? -1];

/**
 * The frame must exist in the layout too; a text left over in `frameTextMap` without a frame does
 * not count.
 */
export const isPlaceholderTextFrame = (page: MaybePage, textFrameIndex: number) =>
  !!getTextFrames(page)[textFrameIndex] && isPlaceholderText(page?.frameTextMap?.[textFrameIndex]);

/** Whether the printer may cut something off the text. */
export function isTextFrameOutsidePrintSafetyArea(page: MaybePage, textFrameIndex: number) {
  const frame = getTextFrames(page)[textFrameIndex];
  if (!page || !frame || !page.frameTextMap?.[textFrameIndex]?.content?.trim()) return false;
  const { bleed = 0, visible_width, visible_height } = page.format;
  const margin = page.format.printSafetyMargin ?? DEFAULT_PRINT_SAFETY_MARGIN;
  // Frames are measured from the corner of the bleed. With a bleed of 3, a margin of 5 and a
  // visible width of 200, text must lie between 8 and 198; exactly on the line is still inside.
  const near = bleed + margin - TOLERANCE;
  return (
    frame.left < near ||
    frame.top < near ||
    frame.left + frame.width > visible_width + bleed - margin + TOLERANCE ||
    frame.top + frame.height > visible_height + bleed - margin + TOLERANCE
  );
}

/**
 * A sample or an image record without fields counts as empty, just like no image.
 */
export function isPhotoFrameEmpty(page: MaybePage, imageFrameIndex: number) {
  const image = getFrameImage(page, imageFrameIndex);
  return !image || !!image.isSample || Object.keys(image).length === 0;
}

/** Null when the sizes do not tell. */
export function getPhotoDpi(image?: DesignImage | null, position?: PhotoPosition | null) {
  if (!image || !position) return null;
  // After a turn by 90 or 270 degrees the image's height runs along the placed width; after 180 it
  // is the width again.
  const side = position.rotationAngle % 180 > 0 ? image.height : image.width;
  const dpi = ((side ?? Number.NaN) / position.width) * MM_IN_INCH;
  // A missing pixel size gives NaN and a placed width of zero gives Infinity or NaN; all of them
  // become null here.
  return Number.isFinite(dpi) ? dpi : null;
}

/** Null when it is unknown; false for clip-arts, which are sharp at any size. */
export function getPhotoResolutionType(
  image?: DesignImage | null,
  position?: PhotoPosition | null,
  productTypeId?: ProductTypeId,
): PhotoResolutionType | null | false {
  if (!image) return null;
  if (image.type === 'addon') return false;
  const isBirthPoster =
    !!productTypeId && productTypeFromTypeId(Number(productTypeId)) === ProductType.BirthPoster;
  // Samples and birth posters are not measured, so they end as unknown and never as bad.
  const dpi = image.isSample || isBirthPoster ? null : getPhotoDpi(image, position);
  if (dpi === null) return null;

  // Both are lower bounds in dpi, and a value that equals a bound reaches it. They hold for
  // products that no branch below singles out.
  let [good, normal] = [DPI_STANDARD, DPI_BAD];
  if (productTypeId) {
    // Products with the low-DPI warning are held against the shop's own requirement instead.
    if (isBirthPosterTypeId(productTypeId) || isLowDPIWarningEnabled(productTypeId)) {
      return PhotoResolutionType.GOOD;
    }
    if (isWallArtTypeId(productTypeId)) [good, normal] = [WALL_ART_STANDARD, WALL_ART_DPI_BAD];
    else if (
      isCanvasTypeId(productTypeId) ||
      isMetallicPrintTypeId(productTypeId) ||
      isAcrylicPrintTypeId(productTypeId)
    ) {
      // With both bounds equal there is no `NORMAL` for these products: a photo is good or, just
      // below the bound, bad.
      [good, normal] = [DPI_CANVAS_STANDARD, DPI_CANVAS_STANDARD];
    }
  }
  if (dpi >= good) return PhotoResolutionType.GOOD;
  return dpi >= normal ? PhotoResolutionType.NORMAL : PhotoResolutionType.BAD;
}

/**
 * Unknown (null) and clip-art (false) are not bad; only a measured resolution can be.
 */
export const isBadPhotoResolution = (
  page: MaybePage,
  imageFrameIndex: number,
  productTypeId?: ProductTypeId,
) =>
  getPhotoResolutionType(
    getFrameImage(page, imageFrameIndex),
    page?.frameImageMap?.[imageFrameIndex]?.position,
    productTypeId,
  ) === PhotoResolutionType.BAD;

export const hasEndedBadly = (task?: Pick<UploadTask, 'state'>) =>
  task?.state === 'failed' || task?.state === 'cancelled';

/**
 * Wider than `hasEndedBadly`: a task with an error counts whatever its state. A missing task has
 * not failed.
 */
export const hasUploadFailed = (task?: UploadTask) => !!task?.error || hasEndedBadly(task);

/** The upload of a frame's photo, in the size that this frame needs where there is one. */
export function findFrameUpload(page: MaybePage, imageFrameIndex: number, tasks: UploadTasks) {
  const image = getFrameImage(page, imageFrameIndex);
  const placement = page?.frameImageMap?.[imageFrameIndex];
  if (!tasks || !image?.uri || !placement) return undefined;
  // The key for this frame's size comes first, because the same photo may have tasks in several
  // sizes; the search by uri is only the fallback.
  return tasks[getPageImageUploadKey(page, image, placement)] ?? findUploadTask(tasks, image.uri);
}

export const isImageUploadFailedOnPage = (
  page: MaybePage,
  imageFrameIndex: number,
  tasks: UploadTasks,
) => hasUploadFailed(findFrameUpload(page, imageFrameIndex, tasks));
