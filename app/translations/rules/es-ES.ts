/*
 * The words and equal texts that the tests refuse or accept in Spanish.
 */
import type { LanguageRules } from './LanguageRules';

/**
 * `sameAsEnglish` goes by text and not by key: "May" is accepted in any row that reads so in
 * English.
 */
export const rules: LanguageRules = {
  never: ['usted', 'ustedes'],
  marks: '',
  sameAsEnglish: [
    'Austria',
    'Bulgaria',
    'Estonia',
    'Malta',
    'Portugal',
    'Feb',
    'Mar',
    'May',
    'Jun',
    'Jul',
    'Sep',
    'Oct',
    'Nov',
  ],
};
