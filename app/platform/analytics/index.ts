import { settings } from '../../settings';
import { eventSender } from '../eventSender';
import type { Analytics } from './types';

export type * from './types';

const send = eventSender(settings.analyticsUrl);

export const analytics = {
  logEvent: (name, params) => send({ name, params }),
} satisfies Analytics;
