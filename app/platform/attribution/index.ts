import { settings } from '../../settings';
import { eventSender } from '../eventSender';
import type { Attribution } from './types';

export type * from './types';

const send = eventSender(settings.attributionUrl);

/**
 * Who sent a customer is known to the attribution service's own SDK alone. Until the app has an
 * account there, events are reported and no campaign ever calls back.
 */
export const attribution: Attribution = {
  initSdk: async () => false,
  onAppOpenAttribution: () => () => {},
  onInstallConversionData: () => () => {},
  updateServerUninstallToken: (token) => send({ name: 'uninstall_token', values: { token } }),
  logEvent: (name, values) => send({ name, values }),
};
