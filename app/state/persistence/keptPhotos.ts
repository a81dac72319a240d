import type { GooglePhotosState } from '../googlePhotos';

/** As many as any picker loads at its start. */
const MOST_KEPT = 800;

/**
 * An album of the cloud library may have 20,000 photos, more than a phone's store takes in one entry.
 * Its picker reads it anew at each opening, so the first ones will do.
 */
export function withKeptPhotos(stateKey: string, slice: unknown) {
  if (stateKey !== 'googlePhotos') return slice;
  const photos = slice as GooglePhotosState;
  if (photos.currentAlbumItems.length <= MOST_KEPT) return photos;
  return {
    ...photos,
    currentAlbumItems: photos.currentAlbumItems.slice(0, MOST_KEPT),
    // It names a page further on. Without it, what is kept stays the same while pages are added.
    nextPageToken: null,
  };
}
