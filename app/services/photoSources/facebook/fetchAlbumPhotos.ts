/*
 * Loads a page of a Facebook album as source photos. The exported function checks its arguments
 * and gets a token of the current login; `fetchPage` then asks the Graph API through a cache that
 * holds for an hour, and calls itself for the remainder when an answer is short.
 */
import { sha256 } from 'js-sha256';
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import { STORAGE_TYPE_FACEBOOK } from '../../../design/structure/record/storageTypes';
import { cacheGet } from '../../../helpers/expiringCache';
import { HOUR } from '../../../helpers/timeUnits';
import { social } from '../../../platform/social';
import { parseLocalDateTime } from '../parseLocalDateTime';
import { photoAnswerKey } from '../photoAnswers';
import { getOrRequestToken } from './facebookPhotosLogin';
import { GRAPH_VERSION } from './fetchFacebookAlbums';

interface ImageVariant {
  source: string;
  width: number;
  height: number;
}

interface GraphPhoto {
  id: string;
  images: ImageVariant[];
  created_time?: string;
  place?: { location?: unknown };
}

interface GraphPhotos {
  photos?: { data?: GraphPhoto[]; paging?: { next?: string } };
}

/**
 * In order of preference. Each is looked for within the picture addresses, and the first one found
 * gives the preview; without a match the largest variant does.
 */
const PREVIEWS = ['p320x320', 'p480x480', 'p600x600'];

/**
 * Smallest first, by width and then by height. Works on a copy, so the given array keeps its
 * order.
 */
export const sortImagesBySize = (images: readonly ImageVariant[]) =>
  [...images].sort((a, b) => a.width - b.width || a.height - b.height);

function toSourcePhoto({ id, images, created_time, place }: GraphPhoto): SourcePhoto {
  const variants = sortImagesBySize(images).map(({ source, width, height }) => ({
    uri: source,
    width,
    height,
  }));
  // There is a last variant, since `fetchPage` drops photos without images before it converts
  // them.
  const largest = variants.at(-1);
  const preview = PREVIEWS.map((size) => variants.find(({ uri }) => uri.includes(size)));
  return {
    timestamp: parseLocalDateTime(created_time),
    storageType: STORAGE_TYPE_FACEBOOK,
    pictureId: id,
    mediaId: id,
    spi: id,
    location: place?.location ?? null,
    thumbnail: variants[0],
    preview: preview.find(Boolean) ?? largest,
    image: { ...largest, originalUri: largest?.uri },
    addedToSelectionAt: null,
  };
}

function fetchPage(
  accessToken: string,
  albumId: string,
  offset: number,
  limit: number,
  forceRefresh?: boolean,
): Promise<SourcePhoto[]> {
  const load = async () => {
    const fields = `type,photos.limit(${limit}).offset(${offset}){id,images,created_time,place,name}`;
    const { photos } = await social.requestGraph<GraphPhotos>(`/${albumId}`, {
      version: GRAPH_VERSION,
      accessToken,
      parameters: { fields },
    });
    const page = (photos?.data ?? []).filter(({ images }) => images?.length).map(toSourcePhoto);
    // Counts the raw answer and not the filtered page, as the offset must also pass the photos
    // that were dropped. If 150 of 200 come and there is a next page, the following request starts
    // 150 further on and asks for 50.
    const came = photos?.data?.length ?? 0;
    // The network gives fewer than asked for when some are not for the app to see.
    if (came === 0 || came >= limit || !photos?.paging?.next) return page;
    // The remainder has a cache key of its own, so `forceRefresh` must go along, or an old
    // remainder could be joined to a fresh page.
    const rest = await fetchPage(accessToken, albumId, offset + came, limit - came, forceRefresh);
    return [...page, ...rest];
  };
  // The token is part of the key, so another login doesn't get these answers; hashing keeps it
  // from being readable there.
  const key = photoAnswerKey('facebook', [sha256(accessToken), albumId, offset, limit].join('-'));
  return cacheGet(key, HOUR, load, forceRefresh);
}

/** Photos of an album. As with the albums, the stored token only has to be there. */
export async function fetchAlbumPhotos(
  storedToken: string | null | undefined,
  albumId: string | null | undefined,
  offset = 0,
  limit = 200,
  { forceRefresh }: { forceRefresh?: boolean } = {},
): Promise<SourcePhoto[]> {
  const missing = (!storedToken && 'Access token') || (!albumId && 'Album ID');
  if (missing) throw new Error(`Facebook Photos: fetchAlbumPhotos: ${missing} is not specified`);
  return fetchPage(await getOrRequestToken(), albumId as string, offset, limit, forceRefresh);
}
