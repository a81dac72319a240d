/*
 * Asks the photo filter for an album and maps its answer to source photos: the kept ones by day,
 * each with its similar photos, and the unused ones as a flat list.
 */
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import { STORAGE_TYPE_LOCAL } from '../../../design/structure/record/storageTypes';
import { type FilteredPhoto, photoFilter } from '../../../platform/photoFilter';
import type { PhotoQuery } from '../../../platform/photoLibrary';
import { WHOLE_ALBUM } from './devicePhotos';

/**
 * The filter's own photo goes along as `ref`, which completePhotoMetadata asks when size or time
 * is missing.
 */
const toSourcePhoto = (photo: FilteredPhoto): SourcePhoto => ({
  storageType: STORAGE_TYPE_LOCAL,
  image: photo,
  thumbnail: photo.thumbnail ?? photo,
  timestamp: photo.timestamp,
  location: photo.location,
  sourcePhotoId: photo.id,
  sourcePhotoUri: photo.uri,
  ref: photo,
});

/**
 * The similar ones are converted plainly, so `similarPhotos` is set one level deep.
 */
const withSimilarPhotos = (photo: FilteredPhoto): SourcePhoto => ({
  ...toSourcePhoto(photo),
  similarPhotos: (photo.similarPhotos ?? []).map(toSourcePhoto),
});

/** An album without its weaker photos, and with those of one moment behind one of them. */
export async function getMappedImagesForAlbum(albumName = '', options: PhotoQuery = WHOLE_ALBUM) {
  // An answer that lacks either part gives an empty record or list for it.
  const { photos = {}, unusedPhotos = [] } = await photoFilter.getPhotos({ ...options, albumName });
  const days = Object.entries(photos).map(([day, list]) => [day, list.map(withSimilarPhotos)]);
  return {
    filteredPhotos: Object.fromEntries(days) as Record<string, SourcePhoto[]>,
    unusedPhotos: unusedPhotos.map(toSourcePhoto),
  };
}

export const cancelFiltering = () => photoFilter.cancel();
