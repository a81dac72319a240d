import { postShopData } from '../api/shopData';

/** Removes uploaded photos from a design's gallery in the shop. */
export const deleteGalleryPhoto = (photoIds: number[], customerDesignId: number) =>
  postShopData('photoRemove', { photoIds, customerDesignId });
