import { graphErrorType } from '../../../platform/social';
import { logFacebookEvents } from '../../../services/analytics/logFacebookEvents';
import { checkInternetConnection } from '../../../services/connectivity/checkInternetConnection';
import { getOrRequestToken } from '../../../services/photoSources/facebook/facebookPhotosLogin';
import { facebookFetchAlbums } from '../../../services/photoSources/facebook/fetchFacebookAlbums';
import * as facebookPhotos from '../../../state/facebookPhotos';
import * as facebookSubscription from '../../../state/facebookSubscription';
import type { AppThunk } from '../../../state/types';
import { showEmptySourceAlert } from './emptySourceAlerts';
import type { SourceChoice } from './SourceChoice';

/** The network may keep handing out a login that it then refuses. */
const MOST_ATTEMPTS = 3;

/** The albums, with a login that is asked for when there is none of use. */
const fetchAlbums =
  (attempt = 1): AppThunk<ReturnType<ReturnType<typeof facebookFetchAlbums>>> =>
  async (dispatch, getState) => {
    if (!getState().facebookSubscription.token)
      dispatch(facebookSubscription.setToken(await getOrRequestToken()));
    try {
      return await dispatch(facebookFetchAlbums());
    } catch (failure) {
      if (graphErrorType(failure) !== 'OAuthException' || attempt === MOST_ATTEMPTS) throw failure;
      dispatch(facebookSubscription.setToken(null));
      return dispatch(fetchAlbums(attempt + 1));
    }
  };

export const chooseFacebook =
  ({ guard, open }: SourceChoice): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (!(await checkInternetConnection('select_photo_album.no_internet'))) return;
    logFacebookEvents(['photobook_source_facebook']);
    if (!guard.onChooseCheckState()) return;
    try {
      const albums = await dispatch(fetchAlbums());
      if (!albums.some(({ assetCount }) => (assetCount ?? 0) > 0)) return showEmptySourceAlert();
      dispatch(
        facebookPhotos.setCurrentAlbum(albums.find(({ type }) => type === 'wall') ?? albums[0]!),
      );
      open('SelectFacebookPhotosItems');
    } catch {
      // The login was declined, or the network doesn't answer: the customer is back at the choice.
    } finally {
      guard.release();
    }
  };
