/*
 * Takes photos out of one design's gallery, by their ids.
 */
import { postShopData } from '../api/shopData';

export const deleteGalleryPhoto = (photoIds: number[], customerDesignId: number) =>
  postShopData('photoRemove', { photoIds, customerDesignId });
