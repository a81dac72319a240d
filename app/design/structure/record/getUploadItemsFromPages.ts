import type { DesignImage, PageRecord } from './DesignStructure';
import { spiFromImage } from './images';
import { STORAGE_TYPE_BRIGHTMOOR_GALLERY } from './storageTypes';
import { getPageImageUploadSize, makeUploadKey } from './uploadSize';

/** A photo of a page, in the size in which the shop needs it. */
export interface UploadItem extends DesignImage {
  key: string;
  uri: string;
  width: number;
  height: number;
  originalWidth: number;
  originalHeight: number;
  pageNr: number;
  customerDesignId?: number | null;
  sourcePictureId?: string | number;
  /** Larger is more urgent. */
  priority?: number;
}

export const UPLOAD_HIGH_PRIORITY = 100_000;

/** What has to be uploaded for the pages, by upload key. */
export function getUploadItemsFromPages(
  pages: readonly (PageRecord | null | undefined)[] | null | undefined,
  customerDesignId?: number | null,
  highPriority = false,
): Record<string, UploadItem> {
  const items: Record<string, UploadItem> = {};
  pages?.forEach((page, pageNr) => {
    page?.frameImageMap?.forEach((placement, frameIndex) => {
      const image: (DesignImage & { sourcePictureId?: string | number }) | undefined =
        page.images[placement.imageIdx ?? -1];
      const { uri } = image ?? {};
      // The template's samples are the shop's own, like its clip-arts.
      if (!image || !uri || image.isSample || image.type === 'addon') return;
      if (image.storageType === STORAGE_TYPE_BRIGHTMOOR_GALLERY) return;
      const size = getPageImageUploadSize(page, image, placement);
      const key = makeUploadKey(uri, size.width, size.height);
      const pictureId = image.pictureId || uri;
      items[key] = {
        ...image,
        ...size,
        key,
        uri,
        pageNr,
        customerDesignId,
        pictureId,
        sourcePictureId: image.sourcePictureId || pictureId,
        spi: spiFromImage(image),
        ...(highPriority && { priority: UPLOAD_HIGH_PRIORITY + frameIndex }),
      };
    });
  });
  return items;
}
