import { settings } from '../../settings';

/** Where customers tell what they think of the app. */
export const APP_LINKS = {
  recipientEmail: settings.feedbackEmail,
  urls: { appStore: settings.iosStoreUrl, googlePlay: settings.androidStoreUrl },
} as const;
