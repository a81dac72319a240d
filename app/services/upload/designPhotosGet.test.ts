/*
 * Checks that paging gathers all photos in order: 450 come as 200, 200 and 50, from the offsets 0,
 * 200 and 400.
 */
import { openShopWith } from '../testing/openShopWith';
import { getAllDesignPhotos } from './designPhotosGet';

test('the gallery of a large book is read to its end', async () => {
  const photos = Array.from({ length: 450 }, (_, id) => ({ id }));
  openShopWith({
    designPhotoList({ json }) {
      const { limit, offset } = json as { limit: number; offset: number };
      return { items: photos.slice(offset, offset + limit), total: photos.length };
    },
  });
  expect(await getAllDesignPhotos(7)).toEqual(photos);
});
