import { postShopData } from '../api/shopData';

/** Puts photos that the gallery has into a design's gallery too. */
export const attachPhoto = (photoIds: (number | string)[], customerDesignId: number) =>
  postShopData('photoAttach', { photoIds, customerDesignId });
