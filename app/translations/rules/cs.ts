/*
 * What the tests hold the Czech texts to; they find this file by the table's name.
 */
import type { LanguageRules } from './LanguageRules';

/**
 * The forbidden words match only as whole words and in this very case.
 */
export const rules: LanguageRules = {
  never: ['ty', 'tvůj', 'tvoje', 'tě'],
  marks: '',
  sameAsEnglish: ['Malta', 'Gibraltar', 'Guernsey', 'Jersey', 'Chile'],
};
