/**
 * Names the services among which trackAnalyticsEvent shares out an event.
 */
export enum AnalyticsProvider {
  FIREBASE = 0,
  FACEBOOK = 1,
}
