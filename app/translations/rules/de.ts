/*
 * Limits for the German texts, read by the tests under the table's name.
 */
import type { LanguageRules } from './LanguageRules';

/**
 * "du" is found as a whole word only, so "durch" passes. The rows in `filled` have a German text
 * where English has none, and the tests check nothing further in them.
 */
export const rules: LanguageRules = {
  never: ['du', 'dein', 'deine', 'dir', 'dich'],
  marks: "'",
  sameAsEnglish: [
    'Softcover',
    'Hardcover',
    'Cover',
    'Malta',
    'Portugal',
    'Jan',
    'Feb',
    'Apr',
    'Jun',
    'Jul',
    'Aug',
    'Sep',
    'Nov',
    'April',
    'August',
    'September',
    'November',
  ],
  filled: [
    'products.flipbook.excl_delivery',
    'products.flipbook.excl_delivery.link',
    'products.flipbook_series.incl_delivery',
  ],
};
