import type { BrowserOptions } from '@sentry/react';
import { settings } from '../../settings';
import { http } from '../http';
import { rootBoundary } from './rootBoundary';
import type { CrashEvent, CrashReportOptions, CrashReports } from './types';

export type Sentry = typeof import('@sentry/react');

interface NavigationContainer {
  getCurrentRoute(): { name: string } | undefined;
  addListener(event: 'state', callback: () => void): () => void;
}

interface Side {
  /** What this side adds to the common settings. */
  getOptions(sentry: Sentry, options: CrashReportOptions): BrowserOptions;
  /** Calls back with errors that nobody caught while the reporter isn't loaded. */
  watchEarlyErrors(callback: (error: unknown) => void): () => void;
  followNavigation(sentry: Sentry, container: NavigationContainer): void;
}

/** Loading must not hold up the first screen; an error before that loads it at once. */
const LOAD_DELAY = 3000;

const { crashReportsHost, crashReportsKey, crashReportsProject, crashReportsUrl } = settings;

/** Sends each report as plain JSON, for a server that isn't the reporting service itself. */
const plainTransport: BrowserOptions['transport'] = () => ({
  async send([, items]) {
    for (const [{ type }, report] of items) {
      if (type !== 'event' && type !== 'transaction') continue;
      await http.request(crashReportsUrl, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        credentials: 'omit',
        body: JSON.stringify(report),
      });
    }
    return {};
  },
  flush: async () => true,
});

const silent: CrashReports = {
  init() {},
  wrapRoot: (Root) => Root,
  captureError() {},
  writeLine() {},
  setUserId() {},
  registerNavigationContainer() {},
};

export function sentryReports({
  getOptions,
  watchEarlyErrors,
  followNavigation,
}: Side): CrashReports {
  if (!crashReportsHost && !crashReportsUrl) return silent;

  let startNow = () => {};
  const started = new Promise<void>((resolve) => {
    startNow = resolve;
  });
  let setOptions = (_options: CrashReportOptions) => {};
  const given = new Promise<CrashReportOptions>((resolve) => {
    setOptions = resolve;
  });

  async function load() {
    const options = await given;
    await started;
    const sentry = await import('@sentry/react');
    stopWatching();
    const host = crashReportsHost || 'localhost';
    sentry.init({
      dsn: `https://${crashReportsKey}@${host}/${crashReportsProject}`,
      transport: crashReportsHost ? undefined : plainTransport,
      tracesSampleRate: options.tracesSampleRate,
      tracePropagationTargets: options.tracePropagationTargets,
      beforeSend: (event, hint) =>
        options.beforeSend(event as unknown as CrashEvent, hint.originalException) as never,
      ...getOptions(sentry, options),
    });
    return sentry;
  }

  const ready = load();
  // Without the network the reporter's script may not arrive: then there are no reports.
  const use = (work: (sentry: Sentry) => void) => void ready.then(work, () => {});

  const reports: CrashReports = {
    init(options) {
      setOptions(options);
      setTimeout(startNow, LOAD_DELAY);
    },
    wrapRoot: (Root) => rootBoundary(Root, reports.captureError),
    captureError(error, extra) {
      startNow();
      use((sentry) => sentry.captureException(error, { extra }));
    },
    writeLine: (message) => use((sentry) => sentry.addBreadcrumb({ message })),
    setUserId: (id) => use((sentry) => sentry.setUser(id === null ? null : { id })),
    registerNavigationContainer: (container) =>
      use((sentry) => followNavigation(sentry, container as NavigationContainer)),
  };
  const stopWatching = watchEarlyErrors((error) => reports.captureError(error));
  return reports;
}
