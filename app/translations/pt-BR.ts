import type { TranslationTable } from './tables';

export const ptBR: TranslationTable = {
  'common.phone_case': 'Capinhas de celular personalizadas',
  'payment.save_details': 'Salvar este cartão',
  sales_tag_value: '{value}% OFF',
  crosssell_save_for_later: 'Salvar para depois',
  crosssell_saved_for_later: 'Salvo para depois',
  save_with_free_delivery: 'Economize com a entrega grátis',
  bm_plus_modal_guarantee_title: 'Garantia de qualidade estendida de 30 dias',
  bm_plus_saved_amount_txt: 'Economia total em entregas 🎉',
  'my_account.live_chat': 'Chat ao vivo',
  'my_account.contact_us': 'Fale conosco',
  'onboarding.slide_1.title': 'Imprima suas memórias direto do celular',
  'onboarding.slide_2.body': 'Solte a criatividade: adicione textos e adesivos aos seus designs.',
  'onboarding.slide_1.body': 'Faça upload de fotos do celular e comece a criar produtos impressos.',
  'view_photobook.save_to_draft': 'Salvar nos rascunhos',
  'card_editor.saved_to_library': 'Salvo na {h}Biblioteca{end_h}',
  'card_editor.saved_to_cart': 'Salvo no {h}Carrinho{end_h}',
  'birth_poster_crosssell.title': 'Celebre o nascimento do seu bebê',
  'birth_poster_crosssell.description':
    'Guarde para sempre a lembrança de como o seu bebê era pequeno ao nascer. O poster é uma ilustração em escala 1:1',
  common_sticker: 'Adesivo',
  common_single: 'Um bebê',
  common_duo: 'Dois bebês',
  common_trio: 'Três bebês',
  save_exit_alert_title: 'Salvar e sair',
  save_exit_alert_description: 'O seu design será salvo nos rascunhos',
};
