/*
 * What the tests refuse and accept in the Italian texts.
 */
import type { LanguageRules } from './LanguageRules';

/**
 * Only the capitalised forms are refused, so "lei" passes. "No" excuses a row that is exactly
 * that, not a longer one.
 */
export const rules: LanguageRules = {
  never: ['Lei', 'Suo', 'Sua'],
  marks: "'",
  sameAsEnglish: [
    'No',
    'Account',
    'Austria',
    'Bulgaria',
    'Estonia',
    'Malta',
    'Romania',
    'Slovenia',
    'Feb',
    'Mar',
    'Apr',
    'Nov',
  ],
};
