import { onShellEvent, shellModule } from '../shellModule';
import type { LibraryAlbum, LibraryPhoto, PhotoLibrary, PhotoQuery } from './types';

export type * from './types';

const MODULE = 'BrightmoorPhotosManager';

interface ShellPhotos {
  getImagesGroupedBy(
    query: PhotoQuery & { groupBy: string },
  ): Promise<Record<string, LibraryPhoto[]>>;
  getImages(query: PhotoQuery): Promise<LibraryPhoto[]>;
  getAvailableAlbumsWithAssets(): Promise<LibraryAlbum[]>;
}

const getShell = () => shellModule<ShellPhotos>(MODULE);

/** Without the shell's reader the library is empty. */
export const photoLibrary = {
  getImagesGroupedByDays: async (query) =>
    (await getShell()?.getImagesGroupedBy({ ...query, groupBy: 'days' })) ?? {},
  getImages: async (query) => (await getShell()?.getImages(query)) ?? [],
  getAlbums: async () => (await getShell()?.getAvailableAlbumsWithAssets()) ?? [],
  onAlbumsChanged: (callback) => onShellEvent(MODULE, 'AlbumListener', callback),
} satisfies PhotoLibrary;
