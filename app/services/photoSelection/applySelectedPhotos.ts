/*
 * Hands the chosen photos over through `finishPhotoSelection`, then reports how many there were to
 * the analytics and to Facebook. If the handover rejects, nothing is reported.
 */
import type { AppThunk } from '../../state/types';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { AnalyticsProperty } from '../analytics/AnalyticsProperty';
import { FacebookEventParameter, logFacebookEvents } from '../analytics/logFacebookEvents';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { finishPhotoSelection } from './finishPhotoSelection';

export function trackPhotosSelected(count: number) {
  trackAnalyticsEvent(AnalyticsEvent.PHOTOS_SELECTED, { [AnalyticsProperty.IMAGES_COUNT]: count });
  logFacebookEvents([AnalyticsEvent.PHOTOS_SELECTED], {
    [FacebookEventParameter.VALUE_TO_SUM]: count,
  });
}

/** Hands over photos of which there may be many. */
export const applySelectedPhotos =
  (...options: Parameters<typeof finishPhotoSelection>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Counted before the handover, since the selection in the state may be another one by the time
    // that ends.
    const count = getState().storagePhotoSelection.photos.length;
    await dispatch(finishPhotoSelection(...options));
    trackPhotosSelected(count);
  };
