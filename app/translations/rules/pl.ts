/*
 * Forbidden forms of address and accepted equal texts for Polish.
 */
import type { LanguageRules } from './LanguageRules';

/**
 * Matching is by case and whole word: "Pan" is refused, "Panorama" is not.
 */
export const rules: LanguageRules = {
  never: ['Pan', 'Pani', 'Państwo'],
  marks: '',
  sameAsEnglish: [
    'Austria',
    'Estonia',
    'Malta',
    'Australia',
    'Gibraltar',
    'Guernsey',
    'Jersey',
    'Chile',
    'Format',
  ],
};
