/*
 * Spanish texts in the words used in Chile, such as "tazón" for a mug and "celular" for a phone.
 * The table holds a small part of the keys, which the tests allow only to a variant, and they hold
 * it to the rules of its model.
 */
import type { TranslationTable } from './tables';

/**
 * Each mug row is one text of two lines: the size before `\n`, the style after it. The number of
 * line breaks must match the English row, or the tests report it. Sizes are written out in both
 * units, so 325 ml and 11 oz have to be changed together. In `sales_tag_value` the text brings the
 * percent sign: 20 reads "20% DCTO."
 */
export const esCL: TranslationTable = {
  'common.mug': 'Tazón',
  'common.acrylic_print': 'Impresión en acrílico',
  'common.foam_print': 'Impresión en foam',
  'common.wallpaper': 'Papel mural',
  'common.phone_case': 'Carcasas de celular personalizadas',
  sales_tag_value: '{value}% DCTO.',
  'my_account.live_chat': 'Chat en vivo',
  'order_details.order_cancelled.description':
    'Tu pedido se ha cancelado. El reembolso se procesará en un plazo de 2 a 5 días hábiles.',
  'onboarding.slide_1.title': 'Imprime tus recuerdos desde el celular',
  'onboarding.slide_2.body':
    'Da rienda suelta a tu creatividad: añade texto y stickers a tus diseños.',
  'onboarding.slide_1.body':
    'Sube fotos directamente desde el celular y empieza a crear productos impresos.',
  txt_simple_photo_mug_app_editor: 'Tazón personalizado',
  txt_wrap_around_photo_mug_app_editor: 'Tazón personalizado',
  choose_your_mug_size: 'Elige el tamaño de tu tazón',
  common_sticker: 'Sticker',
  mug_200x96_91: '325 ml (11 oz)\nClásico',
  mug_200x96_92: '325 ml (11 oz)\nPanorámico',
  mug_15oz_91: '443 ml (15 oz)\nClásico',
  mug_15oz_92: '443 ml (15 oz)\nPanorámico',
};
