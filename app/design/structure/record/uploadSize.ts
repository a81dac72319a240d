import type { DesignImage, ImagePlacement, PageRecord, Size } from './DesignStructure';
import { DPI_RESIZE, MM_IN_INCH } from './resolution';
import { EXTERNAL_STORAGE_TYPES } from './storageTypes';

const PIXELS_PER_MM = DPI_RESIZE / MM_IN_INCH;

export const isExternalStorageType = (storageType?: string | null) =>
  EXTERNAL_STORAGE_TYPES.includes(storageType ?? '');

/**
 * Under this key the uploader keeps its task: a photo that is needed in two sizes is uploaded
 * twice.
 */
export const makeUploadKey = (
  uri: string,
  width?: number | null,
  height?: number | null,
  albumId?: string | number | null,
) => [uri, `${width}x${height}`, ...(albumId ? [albumId] : [])].join('#');

/**
 * As few pixels as print the photo sharply in its frame, and never more than it has. The position
 * is where the photo lies in its frame.
 */
export function getUploadImageSize({
  image,
  imagePosition,
  useOriginalImageSize = false,
}: {
  image: Pick<DesignImage, 'width' | 'height'>;
  imagePosition?: Partial<Size> | null;
  useOriginalImageSize?: boolean;
}) {
  const originalWidth = image.width ?? 0;
  const originalHeight = image.height ?? 0;
  const { width = 0, height = 0 } = imagePosition ?? {};
  const scale =
    useOriginalImageSize || !(width > 0 && height > 0)
      ? 1
      : Math.max(
          Math.min(1, (width * PIXELS_PER_MM) / originalWidth),
          Math.min(1, (height * PIXELS_PER_MM) / originalHeight),
        );
  return {
    originalWidth,
    originalHeight,
    width: Math.ceil(originalWidth * scale),
    height: Math.ceil(originalHeight * scale),
  };
}

/** Covers and photos from elsewhere go up as they are. */
export const getPageImageUploadSize = (
  page: Pick<PageRecord, 'type'>,
  image: DesignImage,
  placement: ImagePlacement,
) =>
  getUploadImageSize({
    image,
    imagePosition: placement.position,
    useOriginalImageSize: page.type === 'cover' || isExternalStorageType(image.storageType),
  });

/** The key of the task that uploads a photo for its frame on this page. */
export function getPageImageUploadKey(
  page: Pick<PageRecord, 'type'>,
  image: DesignImage,
  placement: ImagePlacement,
) {
  const { width, height } = getPageImageUploadSize(page, image, placement);
  return makeUploadKey(image.uri ?? '', width, height);
}
