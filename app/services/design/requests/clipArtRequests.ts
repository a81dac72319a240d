import type { ApiParams } from '../../api/ApiAnswer';
import { getShopData, postShopData } from '../../api/shopData';

/** A drawing that can be put on a product, as the shop sends it. */
export interface ClipArt {
  clipArtId: number;
  imageUrl: string;
  productId?: number;
}

export const fetchClipArtsData = (clipArtIds: number[]) =>
  postShopData<unknown>('clipArtsData', { clipArtIds });

export const fetchClipArtsRequest = (query: ApiParams) => getShopData<unknown>('clipArts', query);

/** The clip-arts that a stored design uses. */
export const customerClipArtsRequest = (body: { designId: number | string }) =>
  postShopData<{ clipArts?: ClipArt[] }>('customerClipArts', body);
