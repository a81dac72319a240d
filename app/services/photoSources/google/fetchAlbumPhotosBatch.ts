/*
 * Fetches one page of photos from a Google Photos album and turns it into the app's own photo
 * records. The thunk checks its input, posts a search through the cache and keeps the items whose
 * file name is that of a picture. A refusal by the library doesn't reject: it is handed on as
 * `error` beside the photos, so callers must look at it. To go on, they pass `nextPageToken` back
 * as `pageToken`.
 */
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import { STORAGE_TYPE_GOOGLE_PHOTOS } from '../../../design/structure/record/storageTypes';
import { cacheGet } from '../../../helpers/expiringCache';
import { HOUR } from '../../../helpers/timeUnits';
import type { AppThunk } from '../../../state/types';
import { parseLocalDateTime } from '../parseLocalDateTime';
import { photoAnswerKey } from '../photoAnswers';
import { fetchJsonWithRetry } from './fetchJsonWithRetry';
import { GP_ALL_PHOTOS_LOCAL_ID } from './GP_ALL_PHOTOS_LOCAL_ID';
import { getOriginalUrl, getPreviewUrl } from './getPreviewUrl';
import { type LibraryError, libraryUrl, withToken } from './lookUp';

interface MediaItem {
  id: string;
  filename: string;
  baseUrl: string;
  mediaMetadata: { creationTime?: string; width: string | number; height: string | number };
}

interface SearchAnswer {
  mediaItems?: MediaItem[];
  nextPageToken?: string;
  error?: LibraryError;
}

export interface GooglePhotosPage {
  photos: SourcePhoto[];
  nextPageToken?: string;
  error?: LibraryError;
}

/**
 * Tested against the end of the name in upper or lower case: `IMG_1.JPEG` and `a.heic` pass,
 * `clip.mp4` doesn't. A page can therefore hold fewer photos than `pageSize`, even none, and still
 * have a next page.
 */
const PHOTO_FILE = /\.(jpe?g|png|hei[fc])$/i;
const THUMBNAIL_SIZE = 200;
const IMAGE_SIZE = 1024;

/** The size of a picture that just fits into a square box. */
export function fitSizeToBox(width: number, height: number, box: number) {
  // The longer side fills the box and the other shrinks with it: 4000 x 3000 in a box of 200 has a
  // ratio of 1.33 and gives 200 x 150, 3000 x 4000 gives 150 x 200. A square takes the whole box.
  const ratio = width / height;
  return {
    width: ratio < 1 ? Math.round(box * ratio) : box,
    height: ratio > 1 ? Math.round(box / ratio) : box,
  };
}

function toSourcePhoto({ id, baseUrl, mediaMetadata }: MediaItem): SourcePhoto {
  // The library may send sizes as text, and the record and `fitSizeToBox` need numbers.
  const width = Number(mediaMetadata.width);
  const height = Number(mediaMetadata.height);
  return {
    timestamp: parseLocalDateTime(mediaMetadata.creationTime),
    storageType: STORAGE_TYPE_GOOGLE_PHOTOS,
    pictureId: id,
    mediaId: id,
    spi: id,
    location: null,
    thumbnail: {
      uri: getPreviewUrl(baseUrl, THUMBNAIL_SIZE),
      ...fitSizeToBox(width, height, THUMBNAIL_SIZE),
    },
    image: {
      uri: getPreviewUrl(baseUrl, IMAGE_SIZE),
      originalUri: getOriginalUrl(baseUrl),
      width,
      height,
    },
    addedToSelectionAt: null,
    sourcePhotoId: null,
    sourceUri: null,
    customerPhotoPhotoSource: null,
    isUploaded: null,
  };
}

interface PageToFetch {
  accessToken: string | null | undefined;
  albumId: string | null | undefined;
  pageToken?: string | null;
  pageSize?: number;
  forceRefresh?: boolean;
}

/** One page of an album; of the whole library for the album that stands for it. */
export const fetchAlbumPhotosBatch =
  ({
    accessToken,
    albumId,
    pageToken,
    pageSize = 50,
    forceRefresh = false,
  }: PageToFetch): AppThunk<Promise<GooglePhotosPage>> =>
  async (_dispatch, getState) => {
    const missing = (!accessToken && 'Access token') || (!albumId && 'Album ID');
    if (missing) {
      throw new Error(`Google Photos: fetchAlbumPhotosBatch: ${missing} is not specified`);
    }
    const url = libraryUrl('/mediaItems:search');
    const body = {
      pageSize,
      albumId: albumId === GP_ALL_PHOTOS_LOCAL_ID ? '' : albumId,
      ...(pageToken && { pageToken }),
    };
    // The album of all photos has the same id in every account.
    const { userId } = getState().googlePhotosSubscription;
    // The key leaves out the access token, so a renewed login still finds the pages of the same
    // user. `join` writes a missing `pageToken` as nothing, which gives the first page a key of
    // its own, such as `anna-album1-100-`.
    const answer = await cacheGet(
      photoAnswerKey('google_photos', [userId, albumId, pageSize, pageToken].join('-')),
      HOUR,
      () => fetchJsonWithRetry<SearchAnswer>(url, 'POST', body, withToken(accessToken)),
      forceRefresh,
    );
    const { mediaItems = [], nextPageToken, error } = answer;
    return {
      photos: mediaItems.filter(({ filename }) => PHOTO_FILE.test(filename)).map(toSourcePhoto),
      nextPageToken,
      ...(error && { error }),
    };
  };
