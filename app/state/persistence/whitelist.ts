import { reducers } from '../rootReducer';

/** The slices that outlive a restart. */
export const whitelist: readonly string[] = [
  'user',
  'guest',
  'draft',
  'global',
  'backgroundUpload',
  'appLanding',
  'paperFormats',
  'contentfulCreate',
  'creditCard',
  'paymentUnderWay',
  'liveChat',
  'shipmentAddresses',
  'appExperienceFeedbackFlow',
  'instagramSubscription',
  'facebookSubscription',
  'googlePhotosSubscription',
  'googlePhotos',
  'location',
  'errorTray',
  'issuesTracker',
  'studioSelection',
  'studioSelectionRecents',
  'favouritesList',
];

/** Every other slice starts from its defaults. `offline` stands outside `reducers` and is kept. */
export const blacklist: readonly string[] = Object.keys(reducers).filter(
  (key) => !whitelist.includes(key),
);
