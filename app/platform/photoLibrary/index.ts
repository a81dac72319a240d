import { shellModule } from '../shellModule';
import { groupByDays } from './groupByDays';
import * as mediaLibrary from './mediaLibrary';
import type { LibraryAlbum, LibraryPhoto, PhotoLibrary, PhotoQuery } from './types';

export type * from './types';

/** On Android the shell reads photos, but lists no albums. */
interface ShellPhotos {
  getImagesGroupedBy(
    query: PhotoQuery & { groupBy: string },
  ): Promise<Record<string, LibraryPhoto[]>>;
  getImages(query: PhotoQuery): Promise<LibraryPhoto[]>;
  getAvailableAlbumsWithAssets?(query: PhotoQuery): Promise<LibraryAlbum[]>;
}

const getShell = () => shellModule<ShellPhotos>('BrightmoorPhotosManager');

/** The shell's reader on Android knows albums by their names, not by their ids. */
async function getAlbums(query: PhotoQuery = {}) {
  const shell = getShell();
  if (shell?.getAvailableAlbumsWithAssets) return shell.getAvailableAlbumsWithAssets(query);
  const albums = await mediaLibrary.getAlbums(query);
  return shell ? albums.map((album) => ({ ...album, localIdentifier: album.title })) : albums;
}

export const photoLibrary: PhotoLibrary = {
  async getImagesGroupedByDays(query) {
    const shell = getShell();
    if (shell) return shell.getImagesGroupedBy({ ...query, groupBy: 'days' });
    return groupByDays(await mediaLibrary.getImages(query));
  },
  getImages: async (query) => (getShell() ?? mediaLibrary).getImages(query),
  getAlbums,
  requestAccess: mediaLibrary.requestAccess,
  hasAccess: mediaLibrary.hasAccess,
  getLocation: async (uri) => (getShell() ? undefined : mediaLibrary.getLocation(uri)),
  withWidth: (uri) => uri,
  setOwner() {},
  takeFromGuests: async () => {},
  remove: async () => {},
  import: null,
};
