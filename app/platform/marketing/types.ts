/**
 * Fields of a marketing event; a name may be present without a value.
 */
export type MarketingParams = Record<string, string | number | undefined>;
