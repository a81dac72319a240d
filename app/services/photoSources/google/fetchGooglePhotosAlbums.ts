/*
 * Lists the albums of the customer's Google Photos library and puts them into the store. Three
 * requests run side by side: one photo as the cover for the album of all photos, the customer's
 * albums and the shared ones. Either album list may fail and then counts as empty, but without the
 * cover request the whole call rejects. Failures of these requests are reported to analytics
 * before they are swallowed or thrown on.
 */
import { tr } from '../../../localisation/tr';
import * as googlePhotos from '../../../state/googlePhotos';
import type { PhotoAlbum } from '../../../state/PhotoAlbum';
import type { AppThunk } from '../../../state/types';
import { AnalyticsEvent } from '../../analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../analytics/trackAnalyticsEvent';
import { fetchJsonWithRetry } from './fetchJsonWithRetry';
import { GP_ALL_PHOTOS_LOCAL_ID } from './GP_ALL_PHOTOS_LOCAL_ID';
import { getPreviewUrl } from './getPreviewUrl';
import { libraryUrl, withToken } from './lookUp';
import { signInGooglePhotos } from './signInGooglePhotos';

interface LibraryAlbum {
  id: string;
  title: string;
  mediaItemsCount?: string | number;
  coverPhotoBaseUrl?: string;
}

const COVER_SIZE = 288;

/**
 * Not every failure is an `Error`: `fetchJsonWithRetry` throws the bare text of an answer that
 * isn't JSON.
 */
const messageOf = (failure: unknown) =>
  failure instanceof Error ? failure.message : String(failure);

const reportFailure = (what: string, failure: unknown) =>
  trackAnalyticsEvent(AnalyticsEvent.ON_CHOOSE_GOOGLE_PHOTOS_ERROR, {
    message: `${what} ${messageOf(failure)}`,
  });

/**
 * The count may come as text, so "12" becomes 12, and an album without one gets 0. Without a cover
 * the address stays undefined, since `getPreviewUrl` would make a useless "undefined=w288-h288" of
 * it.
 */
const toPhotoAlbum = (album: LibraryAlbum): PhotoAlbum => ({
  localIdentifier: album.id,
  title: album.title,
  assetCount: Number(album.mediaItemsCount ?? 0),
  type: null,
  subType: null,
  previewAsset: {
    image: {
      uri: album.coverPhotoBaseUrl ? getPreviewUrl(album.coverPhotoBaseUrl, COVER_SIZE) : undefined,
    },
  },
});

/** The albums of the cloud library, before them one for all of its photos. */
export async function fetchGooglePhotosAlbums(token?: string | null): Promise<PhotoAlbum[]> {
  // Without a token the customer is asked to sign in. This stands before the `try`, so a sign-in
  // that fails rejects without a report from here.
  const accessToken = token || (await signInGooglePhotos(false, false))?.accessToken;
  // A single try: whoever chose the library is waiting, and a refusal leads to a new sign-in.
  const get = <T>(path: string) =>
    fetchJsonWithRetry<T>(libraryUrl(path), 'GET', {}, withToken(accessToken), 0);

  try {
    const [cover, { albums }, { sharedAlbums }] = await Promise.all([
      get<{ mediaItems?: { baseUrl: string }[] }>('/mediaItems?pageSize=1'),
      get<{ albums?: LibraryAlbum[] }>('/albums').catch((failure) => {
        reportFailure('Google Photos: fetchAlbumsBatch - exception', failure);
        return { albums: [] };
      }),
      get<{ sharedAlbums?: LibraryAlbum[] }>('/sharedAlbums').catch((failure) => {
        reportFailure('Google Photos: fetchSharedAlbumsBatch - exception', failure);
        return { sharedAlbums: [] };
      }),
    ]);
    const allPhotos: LibraryAlbum = {
      id: GP_ALL_PHOTOS_LOCAL_ID,
      title: tr('google_photos.all_photos'),
      coverPhotoBaseUrl: cover.mediaItems?.[0]?.baseUrl,
    };
    // A refusal is JSON too, so it passes the `catch` handlers above and shows only by its missing
    // list. A request that threw has left an empty array, which is let through.
    if (!albums || !sharedAlbums) {
      const refusal = new Error('The library refused to list its albums');
      reportFailure('Mapping data error', refusal);
      throw refusal;
    }
    return [allPhotos, ...albums, ...sharedAlbums].map(toPhotoAlbum);
  } catch (failure) {
    reportFailure('promise all resolving problem', failure);
    throw failure;
  }
}

export const googlePhotosFetchAlbums =
  (): AppThunk<Promise<PhotoAlbum[]>> => async (dispatch, getState) => {
    // When this rejects, nothing is dispatched and the store keeps the albums it had.
    const albums = await fetchGooglePhotosAlbums(getState().googlePhotosSubscription.token);
    dispatch(googlePhotos.setAlbums(albums));
    return albums;
  };
