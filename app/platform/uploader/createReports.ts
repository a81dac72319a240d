/*
 * Gathers changes of upload entries and tells them to listeners in batches. The first `report`
 * starts a timer, and those that follow join the same record, where a photo's latest state
 * replaces its earlier one. The numbers are counted from the shared `entries` when the batch goes
 * out, so they can be newer than the tasks beside them. Analytics events skip the batch and go out
 * at once.
 */
import type { ImageUploadStatus, UploadAnalytics, UploadTask } from './types';
import { type Entries, type Entry, isWaiting } from './uploadEntry';

const REPORT_TIME = 100;

/** Tells the listeners what has changed, a few photos at once. */
export function createReports(entries: Entries) {
  const statusListeners = new Set<(status: ImageUploadStatus) => void>();
  const analyticsListeners = new Set<(event: UploadAnalytics) => void>();
  let reports: Record<string, UploadTask> | undefined;

  const count = (test: (entry: Entry) => boolean) => [...entries.values()].filter(test).length;

  function sendReports() {
    // Empty when `reset` began a second timer while one was running: the first to fire takes the
    // record.
    const tasks = reports ?? {};
    // Cleared before the listeners run, so that a report one of them causes starts a new batch.
    reports = undefined;
    const status: ImageUploadStatus = {
      activeTasks: count(({ state }) => state === 'uploading'),
      queuedTasks: count(isWaiting),
      uncompletedTasks: count(({ state }) => state !== 'completed'),
      tasks,
    };
    for (const listener of statusListeners) listener(status);
  }

  /** Without tasks only the numbers are told. */
  function report(tasks: Record<string, UploadTask> = {}) {
    // The record also marks that a timer runs, and even an empty one counts. "uploading" and
    // "completed" for one photo within 100 ms give one status, with "completed".
    if (!reports) setTimeout(sendReports, REPORT_TIME);
    reports = { ...reports, ...tasks };
  }

  return {
    report,
    reportEntry: ({ item, state, result, error }: Entry) =>
      report({
        [item.key]: {
          state,
          uri: item.uri,
          customerDesignId: item.customerDesignId,
          ...(result && { result }),
          ...(error && { error }),
        },
      }),
    /** What was to be told counts no more. */
    reset() {
      reports = undefined;
      report();
    },
    /** The photo has arrived, or never will. */
    reportEnd({ item: { uri, width, height }, state, error }: Entry, startedAt: number) {
      const errorMessage = error?.message;
      for (const listener of analyticsListeners) {
        listener({ status: state, timestamp: startedAt, width, height, uri, errorMessage });
      }
    },
    onStatus(callback: (status: ImageUploadStatus) => void) {
      statusListeners.add(callback);
      return () => statusListeners.delete(callback);
    },
    onAnalytics(callback: (event: UploadAnalytics) => void) {
      analyticsListeners.add(callback);
      return () => analyticsListeners.delete(callback);
    },
  };
}
