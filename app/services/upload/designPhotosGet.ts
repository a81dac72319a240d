import type { DesignPhoto } from '../../state/designPhotos';
import type { PageAnswer } from '../../state/paginatable';
import { postShopData } from '../api/shopData';

/** Reads the photos of a design in the shop's gallery, some at a time. */
export const designPhotosGet =
  (customerDesignId: number | string) => (limit: number, offset: number) =>
    postShopData<PageAnswer<DesignPhoto>>('designPhotoList', { customerDesignId, limit, offset });
