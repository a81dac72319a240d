import { getShopData, postShopData } from '../api/shopData';
import type { LinkParams } from './DeepLink';

/** The app link of a web link; an empty one when only the web has that page. */
export const getDeepLink = (httpUrl: string) =>
  getShopData<{ deepLink?: string; [field: string]: unknown } | undefined>('getDeepLink', {
    httpUrl,
  });

export const fetchPersonalizedDesignV3 = (query: object) =>
  postShopData<{ customerDesignId: number }>('getPersonalizedDesignV3', query);

export const pickPersonalizedDesignQuery = ({
  internalUid,
  photoIndex,
  orderItemId,
  filterPhotos,
  categoryId,
  abstractProductSlug,
}: LinkParams) => ({
  internalUid,
  photoIndex,
  orderItemId,
  filterPhotos,
  categoryId,
  abstractProductSlug,
});
