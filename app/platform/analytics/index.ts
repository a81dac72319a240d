import { settings } from '../../settings';
import { eventSender } from '../eventSender';
import type { AnalyticsParams } from './types';

export type * from './types';

const send = eventSender(settings.analyticsUrl);

export const analytics = {
  logEvent: (name: string, params: AnalyticsParams) => send({ name, params }),
};
