/*
 * Lists the device's albums, giving untitled ones a translated name and ordering them by the time
 * of their preview photo.
 */
import { tr } from '../../../localisation/tr';
import { type PhotoQuery, photoLibrary } from '../../../platform/photoLibrary';
import type { PhotoAlbum } from '../../../state/PhotoAlbum';

/** The album with the newest photo first. */
export async function fetchDeviceAlbums(options?: PhotoQuery): Promise<PhotoAlbum[]> {
  const albums = await photoLibrary.getAlbums(options);
  // Spreading makes new album objects, so the library's own keep their titles.
  return albums
    .map((album) => ({ ...album, title: album.title || tr('choose_source.camera_roll') }))
    .sort((a, b) => b.previewAsset.timestamp - a.previewAsset.timestamp);
}
