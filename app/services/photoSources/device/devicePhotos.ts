/*
 * Reads an album's photos from the device's library by day, and converts a single library photo to
 * the shape that designs use.
 */
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import { STORAGE_TYPE_LOCAL } from '../../../design/structure/record/storageTypes';
import { type LibraryPhoto, type PhotoQuery, photoLibrary } from '../../../platform/photoLibrary';

/**
 * Options passed by a caller replace this as a whole; nothing of it is merged into them.
 */
export const WHOLE_ALBUM: PhotoQuery = { offset: 0, batchCount: -1, newestFirst: true };

/** An album's photos by their day, "YYYY-MM-DD". */
export const getGroupedImagesForAlbum = (
  albumName = '',
  _groupBy: 'days' = 'days',
  options: PhotoQuery = WHOLE_ALBUM,
) => photoLibrary.getImagesGroupedByDays({ ...options, albumName });

export function convertGetImageResponse2Photo(photo: LibraryPhoto): SourcePhoto {
  const { uri, width, height, timestamp, location, thumbnail } = photo;
  // Also serves as the thumbnail, as the same object, when the library gives none.
  const image = { uri, width, height };
  return {
    storageType: STORAGE_TYPE_LOCAL,
    image,
    thumbnail: thumbnail ?? image,
    timestamp,
    location,
  };
}
