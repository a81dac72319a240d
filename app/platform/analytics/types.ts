export type AnalyticsValue = string | number | boolean | null | undefined;

type AnalyticsRecord = Readonly<Record<string, AnalyticsValue>>;

/** E-commerce events also carry lists of item records, reports of errors a record. */
export type AnalyticsParams = Record<
  string,
  AnalyticsValue | AnalyticsRecord | readonly AnalyticsRecord[]
>;
