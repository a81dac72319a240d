import type { TranslationTable } from './tables';

export const ptBR: TranslationTable = {
  'common.poster': 'Pôster',
  'common.birth_poster': 'Pôster de nascimento',
  'common.phone_case': 'Capinhas de celular personalizadas',
  sales_tag_value: '{value}% OFF',
  crosssell_save_for_later: 'Salvar para depois',
  crosssell_saved_for_later: 'Salvo para depois',
  save_with_free_delivery: 'Economize com a entrega grátis',
  bm_plus_modal_guarantee_title: 'Garantia de qualidade estendida de 30 dias',
  bm_plus_saved_amount_txt: 'Economia total em entregas 🎉',
  'my_account.live_chat': 'Chat ao vivo',
  'my_account.contact_us': 'Fale conosco',
  'onboarding.slide_1.title': 'Imprima memórias direto do celular',
  'onboarding.slide_3.body':
    'Cartões, álbuns de fotos, calendários, pôsteres... Tudo sustentável e local!',
  'onboarding.slide_2.body': 'Solte a criatividade: adicione textos e adesivos aos seus designs.',
  'onboarding.slide_1.body': 'Faça upload de fotos do celular e comece a criar produtos impressos.',
  'view_photobook.save_to_draft': 'Salvar nos rascunhos',
  'card_editor.saved_to_library': 'Salvo na {h}Biblioteca{end_h}',
  'card_editor.saved_to_cart': 'Salvo no {h}Carrinho{end_h}',
  'editor.text_align_center': 'Centralizar',
  'birth_poster_crosssell.title': 'Celebre o nascimento do seu bebê',
  'birth_poster_crosssell.description':
    'Guarde para sempre a lembrança de como o seu bebê era pequeno ao nascer. O pôster é uma ilustração em escala 1:1',
  common_sticker: 'Adesivo',
  common_single: 'Um bebê',
  common_duo: 'Dois bebês',
  common_trio: 'Três bebês',
  frame_upsell: 'Adicione uma moldura ao seu pôster',
  save_exit_alert_title: 'Salvar e sair',
  save_exit_alert_description: 'O seu design será salvo nos rascunhos',
  artistic_poster_description:
    'Os nossos pôsteres de design são impressos com tintas premium em papel de qualidade de galeria, para cores intensas que duram. Complete o visual com uma moldura: escolha entre vários estilos, todos com frente em acrílico transparente.\n\nO seu pôster viaja numa embalagem protetora e chega pronto para a sua parede.',
  ready_to_hang_link: 'O pôster chega com moldura e pronto para pendurar facilmente',
  ready_to_hang_posters: 'Pôsteres prontos para pendurar',
};
