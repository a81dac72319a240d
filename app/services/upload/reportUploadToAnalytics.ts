/*
 * Turns the outcome of an upload into one analytics event. A remote photo's address loses its
 * query first, so that p.jpg?sig=1 is sent as p.jpg; a local path is sent unchanged.
 */
import { isRemoteUrl } from '../../helpers/isRemoteUrl';
import type { UploadAnalytics } from '../../platform/uploader/types';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { AnalyticsProperty } from '../analytics/AnalyticsProperty';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';

/** Behind the "?" of a cloud library's address stands what lets anybody see the photo. */
const withoutSignature = (uri?: string) => (uri && isRemoteUrl(uri) ? uri.split('?')[0] : uri);

/**
 * Each status but completed shares the failure event, so the status itself goes along to tell them
 * apart.
 */
export const reportUploadToAnalytics = (upload: UploadAnalytics) =>
  trackAnalyticsEvent(
    upload.status === 'completed'
      ? AnalyticsEvent.PHOTO_UPLOAD
      : AnalyticsEvent.PHOTO_UPLOAD_FAILED,
    {
      [AnalyticsProperty.STATUS]: upload.status,
      [AnalyticsProperty.START_TS]: upload.timestamp,
      [AnalyticsProperty.WIDTH]: upload.width,
      [AnalyticsProperty.HEIGHT]: upload.height,
      [AnalyticsProperty.URI]: withoutSignature(upload.uri),
      [AnalyticsProperty.ERROR_MESSAGE]: upload.errorMessage,
    },
  );
