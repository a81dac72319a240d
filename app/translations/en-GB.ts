/*
 * British spellings and wording for a handful of texts, as plain data keyed like the English
 * table.
 */
import type { TranslationTable } from './tables';

/**
 * Rows stand in the order of the English table, and a row equal to the model's is refused by the
 * tests, so a text that stops differing has to go.
 */
export const enGB: TranslationTable = {
  plus_is_not_a_subscription: 'The Plus membership programme is not a subscription',
  'card_editor.color': 'Colour',
  'editor.text_align_center': 'Align centre',
  height_in_cms: '{height} CENTIMETRES',
};
