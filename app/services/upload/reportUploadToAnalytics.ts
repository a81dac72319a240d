import type { UploadAnalytics } from '../../platform/uploader/types';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { AnalyticsProperty } from '../analytics/AnalyticsProperty';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';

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
      [AnalyticsProperty.URI]: upload.uri,
      [AnalyticsProperty.ERROR_MESSAGE]: upload.errorMessage,
    },
  );
