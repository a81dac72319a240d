/*
 * The Portuguese of Portugal as the tests expect it, with the texts it shares with English.
 */
import type { LanguageRules } from './LanguageRules';

/**
 * "Layout" and "Layouts" need an entry each, since whole texts are compared. The row in
 * `lineBreaks` may have more or fewer breaks than in English; its other checks still apply.
 */
export const rules: LanguageRules = {
  never: ['tu', 'teu', 'tua'],
  marks: '',
  sameAsEnglish: [
    'Layout {number}',
    'Total',
    'Subtotal',
    'envelope',
    'Layouts',
    'Original',
    'Imperial',
    'Designs',
    'Gibraltar',
    'Guernsey',
    'Jersey',
    'Chile',
    'Malta',
    'Portugal',
    'Jan',
    'Mar',
    'Jun',
    'Jul',
    'Nov',
  ],
  lineBreaks: ['edit_cover.edit_text_hint'],
};
