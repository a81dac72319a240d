import type { BrowserOptions, Event } from '@sentry/react';
import { settings } from '../../settings';
import { http } from '../http';
import type { CrashReportOptions, CrashReports } from './types';
import { withoutSecrets } from './withoutSecrets';

type Sentry = typeof import('@sentry/react');

interface NavigationContainer {
  getCurrentRoute(): { name: string } | undefined;
  addListener(event: 'state', callback: () => void): () => void;
}

interface Side {
  getOptions(sentry: Sentry): BrowserOptions;
  /** Calls back with errors that nobody caught while the reporter isn't loaded. */
  watchEarlyErrors(callback: (error: unknown) => void): () => void;
  followNavigation(sentry: Sentry, container: NavigationContainer): void;
}

/** In a run whose timings are sent; the first screen comes first. */
const LOAD_DELAY = 3000;
const MOST_LINES = 100;

const { crashReportsHost, crashReportsKey, crashReportsProject, crashReportsUrl } = settings;

/** Sends each report as plain JSON, for a server that isn't the reporting service itself. */
const plainTransport: BrowserOptions['transport'] = () => ({
  async send([, items]) {
    for (const [{ type }, report] of items) {
      if (type !== 'event' && type !== 'transaction') continue;
      const response = await http.request(crashReportsUrl, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        credentials: 'same-origin',
        body: JSON.stringify(report),
      });
      await response.text();
    }
    return {};
  },
  flush: async () => true,
});

/** The reporter's own notes on a report are never sent, and may hold themselves. */
const clean = <E extends Event>({ sdkProcessingMetadata, ...event }: E) =>
  ({ ...withoutSecrets(event), sdkProcessingMetadata }) as E;

const silent: CrashReports = {
  init() {},
  captureError() {},
  writeLine() {},
  setUserId() {},
  registerNavigationContainer() {},
};

/**
 * The reporter is larger than the app's start, and most runs have nothing to report: it is loaded at
 * the first error. What it should know by then is kept for it.
 */
export function sentryReports({
  getOptions,
  watchEarlyErrors,
  followNavigation,
}: Side): CrashReports {
  if (!crashReportsHost && !crashReportsUrl) return silent;

  let options: CrashReportOptions | undefined;
  let isTraced = false;
  let loading: Promise<Sentry> | undefined;
  let sentry: Sentry | undefined;
  let lines: { message: string; timestamp: number }[] = [];
  let userId: string | null = null;
  let container: NavigationContainer | undefined;

  async function start() {
    const loaded: Sentry = await import('@sentry/react');
    stopWatching();
    loaded.init({
      dsn: `https://${crashReportsKey}@${crashReportsHost || 'localhost'}/${crashReportsProject}`,
      transport: crashReportsHost ? undefined : plainTransport,
      tracesSampleRate: isTraced ? 1 : 0,
      tracePropagationTargets: options?.tracePropagationTargets,
      beforeSend(event, { originalException }) {
        const cleaned = clean(event);
        return options
          ? (options.beforeSend({ ...cleaned }, originalException) as typeof cleaned | null)
          : cleaned;
      },
      beforeSendTransaction: clean,
      beforeSendSpan: withoutSecrets,
      ...getOptions(loaded),
    });
    for (const line of lines) loaded.addBreadcrumb(line);
    lines = [];
    if (userId !== null) loaded.setUser({ id: userId });
    if (container) followNavigation(loaded, container);
    sentry = loaded;
    return loaded;
  }

  function load() {
    loading ??= start();
    // Without a connection its script may not arrive: the next error tries again.
    loading.catch(() => {
      loading = undefined;
    });
    return loading;
  }

  const reports: CrashReports = {
    init(given) {
      options = given;
      isTraced = Math.random() < given.tracesSampleRate;
      if (isTraced) setTimeout(load, LOAD_DELAY);
    },
    captureError(error, extra) {
      load().then(
        ({ captureException }) => captureException(error, { extra }),
        () => {},
      );
    },
    writeLine(message) {
      const line = { message, timestamp: Date.now() / 1000 };
      if (sentry) sentry.addBreadcrumb(line);
      else lines = [...lines.slice(1 - MOST_LINES), line];
    },
    setUserId(id) {
      userId = id;
      sentry?.setUser(id === null ? null : { id });
    },
    registerNavigationContainer(given) {
      container = given as NavigationContainer;
      if (sentry) followNavigation(sentry, container);
    },
  };
  const stopWatching = watchEarlyErrors((error) => reports.captureError(error));
  return reports;
}
