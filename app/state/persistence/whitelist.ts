import { reducers } from '../rootReducer';

/** The slices that outlive a restart. A name without a slice costs nothing. */
export const whitelist: readonly string[] = [
  'user',
  'guest',
  'draft',
  'global',
  'backgroundUpload',
  'notifications',
  'appLanding',
  'paperFormats',
  'contentfulHome',
  'contentfulCreate',
  'contentfulFlipbookGuide',
  'creditCard',
  'paymentUnderWay',
  'liveChat',
  'shipmentAddresses',
  'appExperienceFeedbackFlow',
  'instagramSubscription',
  'facebookSubscription',
  'googlePhotosSubscription',
  'googlePhotos',
  'googlePhotosUpload',
  'location',
  'photoSource',
  'errorTray',
  'issuesTracker',
  'studioSelection',
  'studioSelectionRecents',
  'onboarding',
  'favouritesList',
];

/** Every other slice starts from its defaults. `offline` stands outside `reducers` and is kept. */
export const blacklist: readonly string[] = Object.keys(reducers).filter(
  (key) => !whitelist.includes(key),
);
