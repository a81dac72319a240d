/*
 * Gathers the feedback address and both store links from `settings`.
 */
import { settings } from '../../settings';

export const APP_LINKS = {
  recipientEmail: settings.feedbackEmail,
  urls: { appStore: settings.iosStoreUrl, googlePlay: settings.androidStoreUrl },
} as const;
