export type AnalyticsValue = string | number | boolean | null | undefined;

/** E-commerce events also carry lists of item records. */
export type AnalyticsParams = Record<
  string,
  AnalyticsValue | readonly Record<string, AnalyticsValue>[]
>;

export interface Analytics {
  logEvent(name: string, params: AnalyticsParams): void;
}
