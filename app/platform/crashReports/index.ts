import { sentryReports } from './sentryReports';
import type { CrashReports } from './types';

export type * from './types';

type ErrorHandler = (error: unknown, isFatal?: boolean) => void;

declare const ErrorUtils: {
  getGlobalHandler(): ErrorHandler;
  setGlobalHandler(handler: ErrorHandler): void;
};

declare const HermesInternal: {
  enablePromiseRejectionTracker(options: {
    allRejections: boolean;
    onUnhandled(id: number, error: unknown): void;
  }): void;
};

const SEND_TIME = 2000;

/** Script errors only: what crashes in the phone's own code is in the store's crash list. */
export const crashReports: CrashReports = sentryReports({
  getOptions(sentry) {
    const endApp = ErrorUtils.getGlobalHandler();
    ErrorUtils.setGlobalHandler((error, isFatal) => {
      sentry.captureException(error, { level: isFatal ? 'fatal' : 'error' });
      sentry.flush(SEND_TIME).finally(() => endApp(error, isFatal));
    });
    return {
      // The others need a page.
      defaultIntegrations: [
        sentry.eventFiltersIntegration(),
        sentry.functionToStringIntegration(),
        sentry.linkedErrorsIntegration(),
        sentry.dedupeIntegration(),
      ],
    };
  },
  watchEarlyErrors(callback) {
    // In development React Native shows them itself. Nothing else listens, so this one stays on.
    if (!__DEV__) {
      HermesInternal.enablePromiseRejectionTracker({
        allRejections: true,
        onUnhandled: (_, error) => callback(error),
      });
    }
    const endApp = ErrorUtils.getGlobalHandler();
    ErrorUtils.setGlobalHandler((error, isFatal) => {
      callback(error);
      setTimeout(() => endApp(error, isFatal), SEND_TIME);
    });
    return () => ErrorUtils.setGlobalHandler(endApp);
  },
  followNavigation(sentry, container) {
    container.addListener('state', () => sentry.setTag('route', container.getCurrentRoute()?.name));
  },
});
