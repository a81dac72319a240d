/*
 * Exceptions and forbidden words with which the tests check the Danish texts.
 */
import type { LanguageRules } from './LanguageRules';

/**
 * Case counts in `never`: "Deres" is refused, "deres" passes. An entry of `sameAsEnglish` is
 * compared with the raw text, so `{appVersion}` stands in it unfilled.
 */
export const rules: LanguageRules = {
  never: ['Deres'],
  marks: "'’",
  sameAsEnglish: [
    'Finland',
    'Luxembourg',
    'Malta',
    'Portugal',
    'Canada',
    'New Zealand',
    'Gibraltar',
    'Guernsey',
    'Jersey',
    'Chile',
    'Singapore',
    'April',
    'August',
    'September',
    'November',
    'December',
    'Format',
    'Privacy Policy',
    'App version: {appVersion}',
  ],
  lineBreaks: ['edit_cover.edit_text_hint'],
};
