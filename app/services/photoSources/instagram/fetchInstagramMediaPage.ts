/*
 * Reads one page of the customer's Instagram posts and flattens it into a list of photos. The page
 * goes through the cache, while the photos of each carousel are requested separately every time.
 * Access tokens are kept out of what is cached: the key holds a hash, and the next page's address
 * is stored with its token blanked and gets the current one on the way out. `nextUrl` is the
 * `address` for the following call.
 */
import { sha256 } from 'js-sha256';
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import { STORAGE_TYPE_INSTAGRAM } from '../../../design/structure/record/storageTypes';
import { cacheGet } from '../../../helpers/expiringCache';
import { HOUR } from '../../../helpers/timeUnits';
import { http } from '../../../platform/http';
import { settings } from '../../../settings';
import { getInstagramToken } from '../../../state/instagramSubscription';
import type { AppThunk } from '../../../state/types';
import { photoAnswerKey } from '../photoAnswers';

interface Media {
  id: string;
  /** "IMAGE", "CAROUSEL_ALBUM", "VIDEO" */
  media_type: string;
  media_url: string;
  /** With date, time and zone. */
  timestamp: string;
}

/**
 * All parts are optional because a refusal is read through the same type: it brings `meta` where a
 * good answer has `data`.
 */
interface MediaAnswer {
  data?: Media[];
  paging?: { next?: string };
  meta?: { error_type?: string };
}

const FIELDS = 'id,media_type,media_url,permalink,thumbnail_url,timestamp,username';
const PAGE_SIZE = 10;
/** Instagram doesn't tell sizes; the real one is read when the photo is used. */
const SIZE = { width: 1024, height: 1024 };
/**
 * The first group keeps the name with its "?" or "&", the second is the token up to the next "&"
 * or "#". Replacing only the second leaves the rest of the address as it was.
 */
const TOKEN = /([?&]access_token=)([^&#]*)/;

export const instagramMediaUrl = (token?: string | null) =>
  `${settings.instagramGraphUrl}/me/media?fields=${FIELDS.replace('id,', 'id,caption,')}` +
  `&access_token=${token}&limit=${PAGE_SIZE}`;

/** The photos of a post that has several. */
export const mediaUrl = (mediaId: string, token?: string | null) =>
  `${settings.instagramGraphUrl}/${mediaId}/children?fields=${FIELDS}&access_token=${token}`;

const putToken = (address: string, token: string) => address.replace(TOKEN, `$1${token}`);

async function requestPage(address: string) {
  const response = await http.request(address);
  // Read whatever the status, since a refusal names its reason in the body. An answer that isn't
  // JSON rejects.
  const body: MediaAnswer = await response.json();
  const { next } = body.paging ?? {};
  return {
    isOk: response.ok,
    body: next ? { ...body, paging: { ...body.paging, next: putToken(next, '') } } : body,
    // The cache gives out no entry that has this.
    error: response.ok ? '' : body.meta?.error_type || 'refused',
  };
}

function toSourcePhoto({ id, media_url: uri, timestamp }: Media): SourcePhoto {
  // The zone gets a colon, "+0000" becoming "+00:00", because `Date.parse` is only sure to read
  // that form. The milliseconds are cut down to whole seconds: 1970-01-02T00:00:00+0000 gives
  // 86400.
  return {
    timestamp: Math.floor(Date.parse(timestamp.replace(/([+-]\d{2})(\d{2})$/, '$1:$2')) / 1000),
    location: null,
    storageType: STORAGE_TYPE_INSTAGRAM,
    pictureId: id,
    mediaId: id,
    spi: id,
    addedToSelectionAt: null,
    thumbnail: { uri, ...SIZE },
    preview: { uri, ...SIZE },
    image: { uri, originalUri: uri, ...SIZE },
  };
}

/**
 * Videos are dropped, and so is a carousel inside the list. A missing list gives no photos.
 */
const imagesOf = (media: readonly Media[] = []) =>
  media.filter(({ media_type }) => media_type === 'IMAGE').map(toSourcePhoto);

/** One that can't be opened costs its own photos only. */
async function openCarousel(id: string, token?: string | null) {
  try {
    const response = await http.request(mediaUrl(id, token));
    return imagesOf(((await response.json()) as MediaAnswer).data);
  } catch {
    return [];
  }
}

interface InstagramPage {
  photos: SourcePhoto[];
  nextUrl: string | null;
}

/** A page of what the customer has shared; its photos in their order, and where the next one is. */
export const fetchInstagramMediaPage =
  (address: string, forceRefresh = false): AppThunk<Promise<InstagramPage>> =>
  async (_dispatch, getState) => {
    // Customers with different tokens get separate entries, yet the key doesn't show the token.
    // The request itself uses the untouched address.
    const asked = address.replace(TOKEN, (_, name, token) => name + sha256(token));
    const key = photoAnswerKey('instagram', asked);
    const { isOk, body } = await cacheGet(key, HOUR, () => requestPage(address), forceRefresh);
    if (!isOk) throw new Error(body.meta?.error_type ?? '');

    const token = getInstagramToken(getState());
    const photos: SourcePhoto[] = [];
    // Carousels are opened one after the other to keep the order: an image A, a carousel of B and
    // C, then an image D give A, B, C, D.
    for (const media of body.data ?? []) {
      const isCarousel = media.media_type === 'CAROUSEL_ALBUM';
      photos.push(...(isCarousel ? await openCarousel(media.id, token) : imagesOf([media])));
    }
    const next = body.paging?.next;
    // Null tells the caller that this was the last page.
    return { photos, nextUrl: next ? putToken(next, token ?? '') : null };
  };
