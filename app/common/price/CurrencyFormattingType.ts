/**
 * Each value is the index of a template in `formatCurrency`'s triples.
 */
export enum CurrencyFormattingType {
  PLAIN_TEXT = 0,
  TEXT_WITH_PLACEHOLDERS = 1,
  NUMERIC = 2,
}
