/*
 * Fetches one page of Instagram media, the first or the one at the stored `nextUrl`, and puts its
 * photos into the store. The store tells whether a load is under way, and `running` holds the
 * promise of its page, so that a second call waits for that instead of fetching. Failures end in
 * the store too, and the caller gets an empty array.
 */
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import {
  fetchPhotosError,
  fetchPhotosStart,
  fetchPhotosSuccess,
  instagramPhotosLoadingSelector,
} from '../../../state/instagramPhotos';
import * as instagramSubscription from '../../../state/instagramSubscription';
import { getInstagramToken } from '../../../state/instagramSubscription';
import type { AppThunk } from '../../../state/types';
import { fetchInstagramMediaPage, instagramMediaUrl } from './fetchInstagramMediaPage';

let running: Promise<unknown> | undefined;

/**
 * Loads what the customer has shared: with `reset` from the start, else the next page. Gives the
 * photos that came; never fails.
 */
export const loadInstagramPhotos =
  ({ reset }: { reset: boolean }) =>
  (options: { forceRefresh?: boolean } = {}): AppThunk<Promise<SourcePhoto[]>> =>
  async (dispatch, getState) => {
    const token = getInstagramToken(getState());
    const address = reset ? instagramMediaUrl(token) : getState().instagramPhotos.nextUrl;
    if (instagramPhotosLoadingSelector(getState())) {
      // Who comes back meanwhile must not be told that there are no photos.
      await running?.catch(() => {});
      return [];
    }
    if (!address) return [];

    // Asked again once the answer is there: photos of a former account must not be stored, nor may
    // its refusal remove the token of the new one.
    const isSameAccount = () => getInstagramToken(getState()) === token;
    dispatch(fetchPhotosStart());
    try {
      const page = dispatch(fetchInstagramMediaPage(address, options.forceRefresh));
      // Set without an await since `fetchPhotosStart`, so a call that finds the store loading
      // waits for this page and not for an earlier one.
      running = page;
      const { photos, nextUrl } = await page;
      if (!isSameAccount()) throw new Error('Another account was connected meanwhile');
      dispatch(fetchPhotosSuccess({ photos, nextUrl, reset }));
      return photos;
    } catch (failure) {
      const isRefused = (failure as Error).message === 'OAuthAccessTokenException';
      if (isRefused && isSameAccount()) dispatch(instagramSubscription.setToken());
      dispatch(fetchPhotosError(failure));
      return [];
    }
  };
