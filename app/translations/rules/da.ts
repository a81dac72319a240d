import type { LanguageRules } from './LanguageRules';

export const rules: LanguageRules = {
  never: ['Deres'],
  marks: "'’",
  sameAsEnglish: [
    'Finland',
    'Luxembourg',
    'Malta',
    'Portugal',
    'April',
    'August',
    'September',
    'November',
    'December',
    'Privacy Policy',
    'App version: {appVersion}',
  ],
  lineBreaks: ['edit_cover.edit_text_hint'],
};
