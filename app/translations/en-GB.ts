import type { TranslationTable } from './tables';

export const enGB: TranslationTable = {
  plus_is_not_a_subscription: 'The Plus membership programme is not a subscription',
  'card_editor.color': 'Colour',
  height_in_cms: '{height} CENTIMETRES',
};
