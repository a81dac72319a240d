/*
 * Canadian English wording for the few texts that need their own. The table is plain data: the
 * tests take so short a one only from an entry that names a model.
 */
import type { TranslationTable } from './tables';

/**
 * `{height}` is filled in when the text is shown, so only the words around it may change. Keys
 * keep their spelling whatever the text says: `search.results.personalised` holds "Personalized".
 */
export const enCA: TranslationTable = {
  'card_editor.color': 'Colour',
  'editor.text_align_center': 'Align centre',
  height_in_cms: '{height} CENTIMETRES',
  'view_design_family.personalize': 'Personalize',
  'search.results.personalised': 'Personalized',
};
