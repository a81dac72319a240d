/*
 * Disconnects a photo service. Each service has a thunk that empties its part of the state and,
 * for Facebook and Google, also ends the login itself. The exported thunk runs the right one and
 * drops the service's cached answers alongside, so a failing logout doesn't keep them.
 */
import { Platform } from 'react-native';
import { crashReports } from '../../platform/crashReports';
import { googleSignIn } from '../../platform/googleSignIn';
import { social } from '../../platform/social';
import * as facebookPhotos from '../../state/facebookPhotos';
import * as facebookSubscription from '../../state/facebookSubscription';
import * as googlePhotos from '../../state/googlePhotos';
import * as googlePhotosSubscription from '../../state/googlePhotosSubscription';
import { fetchPhotosSuccess } from '../../state/instagramPhotos';
import * as instagramSubscription from '../../state/instagramSubscription';
import type { AppThunk } from '../../state/types';
import { type ConnectedSource, forgetPhotoAnswers } from './photoAnswers';

const disconnect: Record<ConnectedSource, () => AppThunk<Promise<void>>> = {
  instagram: () => async (dispatch) => {
    dispatch(instagramSubscription.setToken(undefined));
    dispatch(fetchPhotosSuccess({ photos: [], nextUrl: null, reset: true }));
  },
  facebook: () => async (dispatch) => {
    dispatch(facebookSubscription.setToken(null));
    dispatch(facebookPhotos.reset());
    await social.logOut();
  },
  google_photos: () => async (dispatch, getState) => {
    // Read before the state is cleared, as Android needs the token at the end to drop its cached
    // copy.
    const { token } = getState().googlePhotosSubscription;
    // Cleared before the first wait, so the service counts as disconnected even if revoking is
    // slow or fails.
    dispatch(googlePhotosSubscription.setUserData({ userId: null, token: null }));
    dispatch(googlePhotos.reset());
    try {
      await googleSignIn.revokeAccess();
    } finally {
      // Else the account would be back when its photos are next asked for.
      await googleSignIn.signOut();
    }
    if (Platform.OS === 'android' && token) await googleSignIn.clearCachedAccessToken(token);
  },
};

/** Forgets the customer's account with a service, and the photos that it showed. */
export const disconnectPhotoSource =
  (source: ConnectedSource): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const done = dispatch(disconnect[source]());
    // A failed logout is reported and goes no further, while a failure to forget the answers still
    // rejects.
    await Promise.all([done.catch(crashReports.captureError), forgetPhotoAnswers(source)]);
  };
