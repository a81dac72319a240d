import type { LanguageRules } from './LanguageRules';

export const rules: LanguageRules = {
  never: ['tu', 'teu', 'tua'],
  marks: '',
  sameAsEnglish: ['Malta', 'Portugal', 'Mar', 'Jun', 'Jul'],
  lineBreaks: ['edit_cover.edit_text_hint'],
};
