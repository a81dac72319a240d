/*
 * Reads a design's gallery, either one page by limit and offset, or whole by asking for page after
 * page.
 */
import type { DesignPhoto } from '../../state/designPhotos';
import type { PageAnswer } from '../../state/paginatable';
import { postShopData } from '../api/shopData';

export const designPhotosGet =
  (customerDesignId: number | string) => (limit: number, offset: number) =>
    postShopData<PageAnswer<DesignPhoto>>('designPhotoList', { customerDesignId, limit, offset });

const AT_ONCE = 200;

/** All of them: a book may have more than the shop sends at once. */
export async function getAllDesignPhotos(customerDesignId: number | string) {
  const photos: DesignPhoto[] = [];
  for (;;) {
    const { items, total } = await designPhotosGet(customerDesignId)(AT_ONCE, photos.length);
    photos.push(...items);
    // An empty page ends the loop even where total promises more; otherwise the same offset would
    // be asked for again without end.
    if (items.length === 0 || photos.length >= total) return photos;
  }
}
