/*
 * Finds new addresses for the Google photos of a design and puts them into its pages and photo
 * list. The work has two steps: the thunk does the look-up, and the function it resolves with
 * writes the result into whatever pages and photos it is given. That lets the caller apply the
 * addresses to the state of a later moment than the one the ids were taken from.
 */
import { Dimensions } from 'react-native';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { mapChanged, withFields } from '../../../design/structure/record/records';
import { STORAGE_TYPE_GOOGLE_PHOTOS } from '../../../design/structure/record/storageTypes';
import type { AppThunk } from '../../../state/types';
import { getGooglePhotosMediaItems } from './getGooglePhotosMediaItems';
import type { MediaItemUrls } from './mediaItemUrls';

/** Read once, so that a turned phone asks for the same addresses. */
const WINDOW_WIDTH = Dimensions.get('window').width;

type Photos = Pick<DesignStructure, 'pages' | 'photos'>;

export const getCloudPhotos = ({ photos }: Partial<Photos>) =>
  (photos ?? []).filter(({ storageType }) => storageType === STORAGE_TYPE_GOOGLE_PHOTOS);

/** Looks up new addresses of a design's cloud photos; the function puts them where they belong. */
export const findFreshAddresses =
  (design: Photos): AppThunk<Promise<(opened: Photos) => Photos>> =>
  async (_dispatch, getState) => {
    // Ids are turned into text here and again in `find`, since a `Map` tells 7 from "7" and would
    // miss the photo.
    const ids = getCloudPhotos(design).map(({ pictureId }) => String(pictureId));
    // Without a connection the look-ups would fail too, only after many seconds.
    const { mediaItemResults } = getState().offline.online
      ? await getGooglePhotosMediaItems(ids, WINDOW_WIDTH)
      : { mediaItemResults: [] };
    const byId = new Map(mediaItemResults.map((urls) => [urls.spi, urls]));
    const find = (storageType: unknown, id: unknown): MediaItemUrls | undefined =>
      storageType === STORAGE_TYPE_GOOGLE_PHOTOS ? byId.get(String(id)) : undefined;

    return ({ pages, photos }) => ({
      pages: mapChanged(pages, (page) => {
        const images = mapChanged(page.images, (image) => {
          const urls = find(image.storageType, image.spi);
          // An image from another source, or one whose photo wasn't found, goes back as the same
          // object and keeps its old addresses.
          if (!urls) return image;
          const { uri, originalUri, thumbnailUri } = urls;
          return withFields(image, { uri, originalUri, thumbnailUri });
        });
        return withFields(page, { images });
      }),
      photos: mapChanged(photos, (photo) => {
        // Photos are matched by `pictureId` and the images on pages by `spi`; both are compared
        // with the library's id of the photo.
        const urls = find(photo.storageType, photo.pictureId);
        if (!urls) return photo;
        const { uri, originalUri, thumbnailUri } = urls;
        // Addresses lie one level deeper here than in a page's image. The inner spreads keep the
        // sizes that stand beside them.
        return {
          ...photo,
          image: { ...photo.image, uri, originalUri },
          thumbnail: { ...photo.thumbnail, uri: thumbnailUri },
        };
      }),
    });
  };
