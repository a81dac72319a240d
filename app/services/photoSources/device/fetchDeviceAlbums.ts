import { type PhotoQuery, photoLibrary } from '../../../platform/photoLibrary';
import type { PhotoAlbum } from '../../../state/PhotoAlbum';

/** The album with the newest photo first. */
export async function fetchDeviceAlbums(options?: PhotoQuery): Promise<PhotoAlbum[]> {
  const albums = await photoLibrary.getAlbums(options);
  return [...albums].sort((a, b) => b.previewAsset.timestamp - a.previewAsset.timestamp);
}
