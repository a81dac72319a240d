/*
 * Opens the Instagram picker when a usable token is stored, and shows the login when there is none
 * or it has run out. A token that nears its end is renewed on the way, before the picker opens.
 */
import { DAY } from '../../../helpers/timeUnits';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { logFacebookEvents } from '../../../services/analytics/logFacebookEvents';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { checkInternetConnection } from '../../../services/connectivity/checkInternetConnection';
import { refreshInstagramToken } from '../../../services/photoSources/instagram/instagramTokens';
import {
  getInstagramExpiresTimetstamp,
  getInstagramToken,
} from '../../../state/instagramSubscription';
import type { AppThunk } from '../../../state/types';
import type { SourceChoice } from './SourceChoice';

/** A login lasts for 60 days, and can't be renewed once it is over. */
const RENEWED_BEFORE = 53 * DAY;

const track = (message?: string) =>
  trackAnalyticsEvent(AnalyticsEvent.ON_CHOOSE_INSTAGRAM_PHOTOS, message ? { message } : {});

export const chooseInstagram =
  ({ guard, open, showInstagramLogin }: SourceChoice): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!(await checkInternetConnection('select_photo_album.no_internet'))) {
      return track('select_photo_album.no_internet');
    }
    logFacebookEvents(['photobook_source_instagram']);
    if (!guard.onChooseCheckState()) return track('!this.onChooseCheckState()');
    track();

    const token = getInstagramToken(getState());
    const expiresAt = getInstagramExpiresTimetstamp(getState());
    const now = Date.now();
    // A token without a known expiry counts as valid here, and the renewal below passes it over
    // too.
    if (!token || (expiresAt && now > expiresAt)) return showInstagramLogin();
    // With 60 days at the start, a token is renewed once fewer than 53 are left: at 55 days it is
    // kept, at 52 it is refreshed.
    if (expiresAt && now + RENEWED_BEFORE > expiresAt) {
      await dispatch(refreshInstagramToken(token));
    }
    open('SelectInstagramPhotosItems');
    guard.release();
  };
