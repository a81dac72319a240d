import { settings } from '../../../settings';

/** Answered by `public/photo-worker.js`, which also knows these widths. */
export const OWN_PHOTOS = `${location.origin}/my-photos/`;
export const THUMBNAIL_WIDTH = 360;
export const SCREEN_WIDTH = 1440;

/** The shop answers them in any width. */
export const SAMPLE_PHOTOS = `${settings.samplePhotosUrl}/`;

export const ownPhotoUri = (name: string) => OWN_PHOTOS + name;

/** Under this name the database keeps the photo's file; nothing for photos from elsewhere. */
export const nameOfOwnPhoto = (uri: string) =>
  uri.startsWith(OWN_PHOTOS) ? uri.slice(OWN_PHOTOS.length) : undefined;

export function withWidth(uri: string, width: number) {
  const isSized =
    uri.startsWith(OWN_PHOTOS) || (settings.samplePhotosUrl && uri.startsWith(SAMPLE_PHOTOS));
  if (!isSized) return uri;
  const address = new URL(uri);
  address.searchParams.set('w', String(Math.ceil(width)));
  return address.href;
}
