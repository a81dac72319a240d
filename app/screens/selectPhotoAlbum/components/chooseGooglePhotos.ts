/*
 * Leads a customer from tapping Google Photos to the picker screen: it checks the connection,
 * takes the shared guard, fetches the albums, stores the one to start with and opens the picker.
 * When the fetch fails although a token is held, it signs in anew and runs the whole path again
 * with a higher retry count. The guard has to be free before such a repeat, as each run takes it
 * afresh.
 */
import { Platform } from 'react-native';
import { googleSignIn } from '../../../platform/googleSignIn';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { logFacebookEvents } from '../../../services/analytics/logFacebookEvents';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { checkInternetConnection } from '../../../services/connectivity/checkInternetConnection';
import { googlePhotosFetchAlbums } from '../../../services/photoSources/google/fetchGooglePhotosAlbums';
import { EMPTY_RESPONSE_ERROR } from '../../../services/photoSources/google/fetchJsonWithRetry';
import { GP_ALL_PHOTOS_LOCAL_ID } from '../../../services/photoSources/google/GP_ALL_PHOTOS_LOCAL_ID';
import {
  signInGooglePhotos,
  signInGooglePhotosSilently,
} from '../../../services/photoSources/google/signInGooglePhotos';
import * as googlePhotos from '../../../state/googlePhotos';
import { setUserData } from '../../../state/googlePhotosSubscription';
import type { AppThunk } from '../../../state/types';
import { showEmptySourceGoogleAlert } from './emptySourceAlerts';
import type { SourceChoice } from './SourceChoice';

/**
 * Runs with retry 0, 1 and 2 may fetch albums; a run with retry 3 ends at the guard check.
 */
const MOST_RETRIES = 2;

const { ON_CHOOSE_GOOGLE_PHOTOS, ON_CHOOSE_GOOGLE_PHOTOS_SUCCESS, ON_CHOOSE_GOOGLE_PHOTOS_ERROR } =
  AnalyticsEvent;

/** Signs in anew: silently at first, then by asking. False when there is no way on. */
const signInAgain =
  (retry: number): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    // Read before signing in, since the cached copy of this very token is what has to be cleared.
    const { token } = getState().googlePhotosSubscription;
    try {
      if (token && Platform.OS !== 'ios') await googleSignIn.clearCachedAccessToken(token);
      // Signing out first makes the sign-in that follows ask the customer, instead of going on
      // with the account that just failed.
      if (retry > 0) await googleSignIn.signOut();
      const result = await (retry > 0 ? signInGooglePhotos() : signInGooglePhotosSilently());
      if (!result && retry > 0) return false;
      // A silent sign-in without a result still gets here on retry 0 and stores undefined for both
      // fields, so the next run starts without a token.
      dispatch(setUserData({ userId: result?.user.id, token: result?.accessToken }));
      return true;
    } catch {
      return false;
    }
  };

export const chooseGooglePhotos =
  (choice: SourceChoice, retry = 0): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { guard, open } = choice;
    if (!(await checkInternetConnection('select_photo_album.no_internet'))) {
      return trackAnalyticsEvent(ON_CHOOSE_GOOGLE_PHOTOS, { retry, error: 'no_internet' });
    }
    if (!guard.onChooseCheckState() || retry > MOST_RETRIES) {
      return trackAnalyticsEvent(ON_CHOOSE_GOOGLE_PHOTOS, { retry, error: 'onChooseCheckState' });
    }
    logFacebookEvents(['photobook_source_googlephotos']);
    trackAnalyticsEvent(ON_CHOOSE_GOOGLE_PHOTOS, { retry });

    try {
      const albums = await dispatch(googlePhotosFetchAlbums());
      guard.release();
      if (!albums.some(({ assetCount }) => (assetCount ?? 0) > 0)) {
        showEmptySourceGoogleAlert();
        trackAnalyticsEvent(ON_CHOOSE_GOOGLE_PHOTOS_SUCCESS, { retry, message: 'no albums' });
        return;
      }
      trackAnalyticsEvent(ON_CHOOSE_GOOGLE_PHOTOS_SUCCESS, { retry });
      dispatch(
        googlePhotos.setCurrentAlbum(
          albums.find(({ title }) => title === GP_ALL_PHOTOS_LOCAL_ID) ?? albums[0]!,
        ),
      );
      open('SelectGooglePhotosItems');
    } catch (failure) {
      const message = failure instanceof Error ? failure.message : String(failure);
      trackAnalyticsEvent(ON_CHOOSE_GOOGLE_PHOTOS_ERROR, { retry, message });
      // Compared by identity, so this one value counts as an empty library and not as a failed
      // login; it must be thrown as it is, not wrapped in a new error.
      if (failure === EMPTY_RESPONSE_ERROR) {
        showEmptySourceGoogleAlert();
        guard.release();
      } else if (!getState().googlePhotosSubscription.token) {
        // The customer was just asked to sign in, and declined.
        guard.release();
      } else if (await dispatch(signInAgain(retry))) {
        // The repeated call asks the guard again and would be turned away if this run still held
        // it.
        guard.release();
        await dispatch(chooseGooglePhotos(choice, retry + 1));
      }
    }
  };
