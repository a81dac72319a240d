/*
 * Gets the customer's Facebook albums in one Graph request, maps them to the app's album shape and
 * stores them in the state. The version constant is shared with the loading of photos, so both
 * speak to the same API.
 */
import { social } from '../../../platform/social';
import * as facebookPhotos from '../../../state/facebookPhotos';
import type { PhotoAlbum } from '../../../state/PhotoAlbum';
import type { AppThunk } from '../../../state/types';
import { getOrRequestToken } from './facebookPhotosLogin';

interface GraphAlbum {
  id: string;
  name: string;
  type: string;
  photo_count?: number;
  picture?: { data?: { url?: string } };
}

export const GRAPH_VERSION = 'v17.0';

/**
 * A missing count stays null, which keeps it apart from a real 0.
 */
const toPhotoAlbum = ({ id, name, type, photo_count, picture }: GraphAlbum): PhotoAlbum => ({
  localIdentifier: id,
  title: name,
  assetCount: photo_count ?? null,
  type,
  subType: null,
  previewAsset: { image: { uri: picture?.data?.url } },
});

function requireToken(token?: string | null) {
  if (!token) {
    throw new Error('Facebook Photos: fetchAlbums: Access token is not specified');
  }
  return token;
}

/** The albums that this very token shows. */
export async function fetchFbAlbumNoToken(token?: string | null): Promise<PhotoAlbum[]> {
  const { albums } = await social.requestGraph<{ albums?: { data?: GraphAlbum[] } }>('/me', {
    version: GRAPH_VERSION,
    accessToken: requireToken(token),
    parameters: { fields: 'albums{id,name,type,photo_count,picture{url,width,height}}' },
  });
  // An answer without albums gives an empty list and no failure.
  return (albums?.data ?? []).map(toPhotoAlbum);
}

/**
 * The customer's albums. The stored token only says that the customer has connected the network;
 * the request takes that of the current login.
 */
export async function fetchFacebookAlbums(storedToken?: string | null): Promise<PhotoAlbum[]> {
  // Comes first so that a customer without a stored token gets an error here, before
  // `getOrRequestToken` could open a login.
  requireToken(storedToken);
  return fetchFbAlbumNoToken(await getOrRequestToken());
}

export const facebookFetchAlbums =
  (): AppThunk<Promise<PhotoAlbum[]>> => async (dispatch, getState) => {
    const albums = await fetchFacebookAlbums(getState().facebookSubscription.token);
    // Reached only when the fetch has succeeded; after a failure the earlier albums stay in the
    // state.
    dispatch(facebookPhotos.setAlbums(albums));
    return albums;
  };
