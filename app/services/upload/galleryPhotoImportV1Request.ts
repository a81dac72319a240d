/*
 * Asks the shop to import a photo from an address for a design, and resolves with the photo's
 * record.
 */
import type { DesignPhoto } from '../../state/designPhotos';
import { postShopData } from '../api/shopData';

interface PhotoImport {
  filename: string;
  /** From where the shop fetches the photo. */
  url: string;
  customerDesignId: number;
  sourcePictureId?: number | string | null;
}

export const galleryPhotoImportV1Request = (body: PhotoImport) =>
  postShopData<DesignPhoto>('importFromUrl', body);
