export interface CrashEvent {
  message?: string;
  user?: { id?: string | number; email?: string };
  [field: string]: unknown;
}

export interface CrashReportOptions {
  /** Share of the runs whose timings are sent, 0 to 1. */
  tracesSampleRate: number;
  /** Requests to these get a trace header. */
  tracePropagationTargets: (string | RegExp)[];
  /** Sees each event with the exception that it was made from; null drops the event. */
  beforeSend(event: CrashEvent, exception: unknown): CrashEvent | null;
}

export interface CrashReports {
  init(options: CrashReportOptions): void;
  /** `extras` are set for this report alone. */
  captureError(error: unknown, extras?: Record<string, unknown>): void;
  /** A line that goes with the next report. */
  writeLine(text: string): void;
  setUserId(id: string | null): void;
  registerNavigationContainer(container: unknown): void;
}
