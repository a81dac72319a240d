/*
 * Picks the album most likely to hold the camera's photos: by subtype on iOS, elsewhere by title
 * and then by size.
 */
import { Platform } from 'react-native';
import type { PhotoAlbum } from '../../../state/PhotoAlbum';

export function findCameraAlbum(albums: readonly PhotoAlbum[]): PhotoAlbum | undefined {
  if (Platform.OS === 'ios') {
    return albums.find(({ subType }) => subType === 'smartAlbumUserLibrary');
  }
  // Titles must match as a whole, in whatever letter case.
  const titled = (title: string) => albums.find((album) => album.title?.toLowerCase() === title);
  const countOf = ({ assetCount }: PhotoAlbum) => assetCount ?? 0;
  return (
    titled('camera') ?? titled('dcim') ?? [...albums].sort((a, b) => countOf(b) - countOf(a))[0]
  );
}
