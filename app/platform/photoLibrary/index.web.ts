import { tryAgainOnline } from '../connectivity/tryAgainOnline';
import { OWN_PHOTOS, withWidth } from './browser/addresses';
import { chooseFiles } from './browser/chooseFiles';
import {
  bringPhotosBack,
  hidePhotos,
  readAlbums,
  readPhotos,
  removePhotos,
} from './browser/photoTable';
import { wakePhotoWorker } from './browser/photoWorker';
import { loadSamplePhotos } from './browser/samplePhotos';
import { groupByDays } from './groupByDays';
import type { PhotoLibrary, PhotoQuery } from './types';

export type * from './types';

const isAwake = wakePhotoWorker().catch(() => {});

const getReady = () => Promise.all([loadSamplePhotos(), isAwake]);

async function getImages(query: PhotoQuery) {
  await getReady();
  return readPhotos(query);
}

const loadScript = () => import('./browser/addPhotos');

/** Without a connection, photos that were chosen are added with the next one. */
async function getScript(): ReturnType<typeof loadScript> {
  try {
    return await loadScript();
  } catch (failure) {
    await new Promise<void>((resolve, reject) => {
      if (!tryAgainOnline(resolve)) reject(failure);
    });
    return getScript();
  }
}

export const photoLibrary: PhotoLibrary = {
  getImages,
  getImagesGroupedByDays: async (query) => groupByDays(await getImages(query)),
  async getAlbums() {
    // Whoever looks at albums may add photos, and be without a connection by then.
    loadScript().catch(() => {});
    await getReady();
    return readAlbums();
  },
  requestAccess: async () => true,
  getLocation: async () => undefined,
  withWidth,
  putAway: (customerId, isAccountGone) =>
    isAccountGone ? removePhotos(OWN_PHOTOS) : hidePhotos(OWN_PHOTOS, customerId),
  bringBack: (customerId) => bringPhotosBack(OWN_PHOTOS, customerId),
  import: {
    choose: chooseFiles,
    add: async (...files) => (await getScript()).addPhotos(...files),
  },
};
