import { crashReports } from '../platform/crashReports';

/** A watcher goes on after an error in one of its tasks; the crash log keeps the trace. */
export function logWatcherError(error: unknown) {
  crashReports.writeLine(`Error: ${error instanceof Error ? error.message : String(error)}`);
  crashReports.captureError(error);
}
