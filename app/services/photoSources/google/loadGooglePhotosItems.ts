/*
 * Fills the store with the photos of the current Google Photos album, page by page.
 * `loadGooglePhotosItems` either starts the album anew or adds one page to what is there, while
 * `fetchPage` gets each page and renews an expired login on the way. Pages are gathered in a local
 * list and reach the store in a single `setData` at the end.
 */
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import * as googlePhotos from '../../../state/googlePhotos';
import { EMPTY_NEXT_TOKEN } from '../../../state/googlePhotos';
import type { AppThunk } from '../../../state/types';
import { maxPhotosCountSelector } from '../../photoSelection/maxPhotosCountSelector';
import { createAlbumLoads } from '../createAlbumLoads';
import { fetchAlbumPhotosBatch, type GooglePhotosPage } from './fetchAlbumPhotosBatch';
import { signInGooglePhotos } from './signInGooglePhotos';

const PAGE_SIZE = 100;

const loads = createAlbumLoads((state) => state.googlePhotos);

const fetchPage =
  (pageToken: string | null, forceRefresh?: boolean): AppThunk<Promise<GooglePhotosPage>> =>
  async (dispatch, getState) => {
    // Read once, so that the second try after a sign-in asks for the same album even if the
    // customer has moved to another. The token is read inside `fetch` instead, because the sign-in
    // replaces it.
    const albumId = getState().googlePhotos.currentAlbum?.localIdentifier;
    const fetch = () => {
      const { token: accessToken } = getState().googlePhotosSubscription;
      const page = { accessToken, albumId, pageToken, pageSize: PAGE_SIZE, forceRefresh };
      return dispatch(fetchAlbumPhotosBatch(page));
    };
    const page = await fetch();
    // A login lasts an hour, and people take their time to choose.
    const isOver = page.error?.status === 'UNAUTHENTICATED';
    // The sign-in is silent and gives nothing when it fails; then the refused page goes back with
    // its `error`.
    return isOver && (await signInGooglePhotos(true)) ? fetch() : page;
  };

/**
 * Loads the current album from its start, until it has as many photos as the design takes, or the
 * page after those that are there.
 */
export const loadGooglePhotosItems =
  (isFirstPage = true) =>
  (options: { forceRefresh?: boolean } = {}): AppThunk<Promise<SourcePhoto[]>> =>
  (dispatch, getState) => {
    const { currentAlbumItems, nextPageToken, previousOptions } = getState().googlePhotos;
    // Asking for more while a load runs joins that load, and after the last page it gives the
    // photos that are there. A start from the first page skips both checks.
    if (!isFirstPage) {
      const running = loads.running(getState());
      if (running) return running;
      if (nextPageToken === EMPTY_NEXT_TOKEN) return Promise.resolve(currentAlbumItems);
    }

    return loads.start(getState, async (isWanted) => {
      // With 0 the loop below ends after one pass, which is what a following page needs. For a
      // design that takes 250 photos, a first load reads three full pages of 100, and more if
      // files were filtered out.
      const most = isFirstPage ? maxPhotosCountSelector(getState()) : 0;
      // A copy, because `push` below must not change the array that the store holds.
      const photos = isFirstPage ? [] : [...currentAlbumItems];
      let token = isFirstPage ? null : nextPageToken;
      let pages = 0;
      do {
        const page = await dispatch(fetchPage(token, options.forceRefresh));
        // What is there stays, and the next call asks for this page again.
        if (page.error) break;
        photos.push(...page.photos);
        token = page.nextPageToken ?? EMPTY_NEXT_TOKEN;
        pages += 1;
      } while (token !== EMPTY_NEXT_TOKEN && photos.length < most && isWanted());

      return () => {
        // When not even one page came, the store keeps its photos and its token.
        if (pages === 0) return;
        dispatch(
          googlePhotos.setData({
            previousOptions: isFirstPage ? options : previousOptions,
            currentAlbumItems: photos,
            nextPageToken: token,
          }),
        );
      };
    });
  };
