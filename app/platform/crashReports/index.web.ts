import { sentryReports } from './sentryReports';
import type { CrashReports } from './types';

export type * from './types';

export const crashReports: CrashReports = sentryReports({
  // The app's screens have no addresses: the navigation container tells when a screen changed.
  getOptions: (sentry) => ({
    integrations: [
      sentry.browserTracingIntegration({ instrumentNavigation: false, instrumentPageLoad: false }),
    ],
  }),
  watchEarlyErrors(callback) {
    const onError = ({ error, message }: ErrorEvent) => callback(error ?? message);
    const onRejection = ({ reason }: PromiseRejectionEvent) => callback(reason);
    window.addEventListener('error', onError);
    window.addEventListener('unhandledrejection', onRejection);
    return () => {
      window.removeEventListener('error', onError);
      window.removeEventListener('unhandledrejection', onRejection);
    };
  },
  followNavigation(sentry, container) {
    container.addListener('state', () => {
      const name = container.getCurrentRoute()?.name;
      const client = sentry.getClient();
      if (name && client) {
        sentry.startBrowserTracingNavigationSpan(client, { name, op: 'navigation' });
      }
    });
  },
});
