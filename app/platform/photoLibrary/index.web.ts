import { tryAgainOnline } from '../connectivity/tryAgainOnline';
import { OWN_PHOTOS, withWidth } from './browser/addresses';
import { chooseFiles } from './browser/chooseFiles';
import {
  finishFiling,
  giveGuestPhotos,
  type Owner,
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

let getOwner = (): Owner => undefined;

/** Whose photos may be shown now. */
async function getReady() {
  const owner = getOwner();
  await Promise.all([loadSamplePhotos(owner), finishFiling(OWN_PHOTOS), isAwake]);
  return owner;
}

async function getImages(query: PhotoQuery) {
  return readPhotos(query, await getReady());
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
    return readAlbums(await getReady());
  },
  requestAccess: async () => true,
  hasAccess: async () => true,
  getLocation: async () => undefined,
  withWidth,
  setOwner(next) {
    getOwner = next;
  },
  takeFromGuests: (customerId) => giveGuestPhotos(OWN_PHOTOS, customerId),
  remove: (customerId) => removePhotos(OWN_PHOTOS, customerId),
  import: {
    choose: chooseFiles,
    add: async (...files) => (await getScript()).addPhotos(getOwner, ...files),
  },
};
