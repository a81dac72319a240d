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

export const photoLibrary: PhotoLibrary = {
  getImages,
  getImagesGroupedByDays: async (query) => groupByDays(await getImages(query)),
  async getAlbums() {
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
    add: async (...files) => (await import('./browser/addPhotos')).addPhotos(...files),
  },
};
