import { analytics } from '../../platform/analytics';
import type { AnalyticsParams } from '../../platform/analytics/types';
import { AnalyticsEvent } from './AnalyticsEvent';

const MAX_NAME_LENGTH = 40;

/** Of the names that the service has for itself, only this one differs from ours. */
const toFirebaseEventName = (name: string) =>
  name === AnalyticsEvent.VIEW_CONTENT ? 'view_item' : name;

export function logFirebaseEvent(name: string, params: AnalyticsParams = {}) {
  const sentName = toFirebaseEventName(name);
  if (sentName) analytics.logEvent(sentName.slice(0, MAX_NAME_LENGTH), params);
}
