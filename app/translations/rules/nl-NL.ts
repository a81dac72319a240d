/*
 * The tests' limits for the Dutch texts of the Netherlands.
 */
import type { LanguageRules } from './LanguageRules';

/**
 * "u" counts only where no letter touches it, so "uur" passes. The row in `blanks` may begin or
 * end with a blank.
 */
export const rules: LanguageRules = {
  never: ['u', 'jij', 'jouw'],
  marks: "'’",
  sameAsEnglish: [
    'Postcode',
    'Softcover',
    'Hardcover',
    'Cyprus',
    'Finland',
    'Malta',
    'Portugal',
    'April',
    'September',
    'November',
    'December',
  ],
  blanks: ['change_photos.selected_photos_count'],
};
