/*
 * Loads the photos of the current Facebook album into the state, page by page. The calls share one
 * `loads` object, so a call for an album that is already loading joins that load and sends no
 * second request.
 */
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import { setCurrentAlbumItems } from '../../../state/facebookPhotos';
import type { AppThunk } from '../../../state/types';
import { createAlbumLoads } from '../createAlbumLoads';
import { fetchAlbumPhotos } from './fetchAlbumPhotos';

const PAGE_SIZE = 200;

const loads = createAlbumLoads((state) => state.facebookPhotos);

/** Loads the current album from its start, or the photos after those that are there. */
export const loadFacebookAlbumItems =
  (isFirstPage = true) =>
  (options: { forceRefresh?: boolean } = {}): AppThunk<Promise<SourcePhoto[]>> =>
  (dispatch, getState) => {
    const { currentAlbum, currentAlbumItems } = getState().facebookPhotos;
    const { token } = getState().facebookSubscription;
    const running = loads.running(getState());
    if (running) return running;
    // With 200 of 200 photos there, a call for further ones gets the present list without a
    // request.
    if (currentAlbumItems.length >= (currentAlbum?.assetCount ?? 0)) {
      return Promise.resolve(isFirstPage ? [] : currentAlbumItems);
    }

    // Its length is the offset of the request, and the page is put behind it: a first page starts
    // at 0 and replaces the list, a later one extends it.
    const loaded = isFirstPage ? [] : currentAlbumItems;
    return loads.start(getState, async () => {
      const albumId = currentAlbum?.localIdentifier;
      const page = await fetchAlbumPhotos(token, albumId, loaded.length, PAGE_SIZE, options);
      return () => dispatch(setCurrentAlbumItems([...loaded, ...page]));
    });
  };
