/*
 * Portuguese texts as they are said in Brazil, from the address and the payment to the editor, the
 * membership and the alerts. The table is partial, which the tests allow only to a variant with a
 * model, and a row that equals the model's is refused as needless. One test is for this table
 * alone: it looks up every key in `pt-BR` and fails on words such as "encomenda", "morada",
 * "telemóvel" or "IVA". Because it looks at the text that is shown in the end, a word from a row
 * that is absent here also fails, and is cured by adding that row.
 */
import type { TranslationTable } from './tables';

/**
 * Placeholders and tags must be those of the English row, though their order may change. `<bold>`
 * and `<color>` are allowed only in the keys that the tests list as styled. The percent sign
 * depends on the row: `bm_plus_add` writes it after `{bm_plus_credit}`, while
 * `bm_plus_credit_earn_notice` uses the same name without one. A key ending in `.single` is the
 * wording for one: a book of 22 pages lacks 2 to reach 24 and needs the plural, one of 23 lacks 1
 * and needs the `.single` row.
 */
export const ptBR: TranslationTable = {
  'common.loading': 'Carregando',
  'common.postcode': 'CEP',
  'common.add_new_address': 'Adicionar novo endereço',
  'common.edit_address': 'Editar endereço',
  'common.place_order': 'Fazer pedido e pagar',
  'common.vat_included': 'Impostos incluídos',
  'common.poster': 'Pôster',
  'common.birth_poster': 'Pôster de nascimento',
  'common.phone_case': 'Capinhas de celular personalizadas',
  'country.RO': 'Romênia',
  'country_and_language.description':
    'Em que país e idioma você quer comprar?\nNem todos os produtos estão disponíveis em todos os países.',
  'update.content.popup':
    'Uma nova versão do aplicativo está disponível. Recomendamos que atualize para ter acesso aos produtos e funções mais recentes.',
  update_app_desscription: 'Para acessar este produto, você precisa atualizar o aplicativo',
  'shipment_address.header': 'Onde devemos entregar o seu pedido?',
  'shipment_address.error.ADDRESS_NOT_FOUND': 'Endereço não encontrado.',
  'shipment_address.error.ORDER_NOT_FOUND': 'Pedido não encontrado.',
  'review_order.title': 'Rever pedido',
  'review_order.vat_included': 'Impostos incluídos',
  'review_order.vat': 'Incl. {vat}% de impostos:',
  'review_order.error.shipping_address': 'Adicione um endereço de entrega.',
  'review_order.error.price_changed':
    'O seu pedido mudou e nada foi cobrado ainda. Confira antes de pagar.',
  'review_order.temporary_connection_issue_message':
    'Não se preocupe, o seu pedido continua no carrinho. Tente novamente mais tarde, quando a conexão de pagamento voltar a funcionar, para concluir o pedido.',
  'review_order.payment_unknown':
    'Ainda não sabemos se o seu pedido está pago. Tente novamente mais tarde: primeiro verificamos, e nada é cobrado duas vezes.',
  'add_phone_for_express.content':
    'Você escolheu a entrega expressa. Precisamos de um número de telefone para enviar os avisos e entregar o pedido.',
  'select_card.use_another_payment_method.alert_description':
    'Para usar outra forma de pagamento, primeiro reveja e faça o seu pedido. Depois, você poderá selecionar uma nova forma de pagamento.',
  'payment.save_details': 'Salvar este cartão',
  sales_tag_value: '{value}% OFF',
  before_you_go_subtitle: 'Temos mais produtos feitos para você',
  crosssell_save_for_later: 'Salvar para depois',
  crosssell_saved_for_later: 'Salvo para depois',
  shipping_information_title: 'Datas limite de pedido para o Natal',
  shipping_information_subtitle:
    'Peça os seus presentes até estas datas para garantir a entrega antes de 24 de dezembro',
  christmas_last_order_dates: 'Veja as datas limite de pedido para receber no Natal.',
  cash_back_banner_text: 'Ganhe 10% em créditos com cada pedido no aplicativo',
  cash_back_terms_title: 'Receba 10% de volta em \n cada pedido no aplicativo',
  cash_back_terms_upper_text:
    'Com cada pedido no aplicativo, você ganha 10% do valor em créditos para o próximo. Para participar, você precisa:',
  cash_back_terms_check_1:
    '<bold>Já ser cliente Brightmoor,</bold> ou seja, ter feito pelo menos um pedido antes de participar.',
  cash_back_terms_check_2:
    'Fazer o seu pedido no aplicativo Brightmoor <bold>de 11 nov 2022 a 31 dez 2022</bold>',
  cash_back_opt_in_alert_title: 'Quer ganhar 10% em créditos com todos os seus pedidos?',
  cash_back_opt_in_alert_message:
    'Aceite receber as nossas comunicações e ganhe 10% em créditos com cada pedido no aplicativo.',
  save_with_free_delivery: 'Economize com a entrega grátis',
  you_have_added_plus_to_basket: 'Você adicionou o Plus ao carrinho',
  free_bm_plus_modal_subtitle:
    'Para quem usa o aplicativo, a adesão Plus é grátis. Como membro, você tem acesso a estas vantagens durante 12 meses completos:',
  bm_plus_modal_delivery_subtitle: 'Em todos os pedidos, o ano inteiro.',
  bm_plus_modal_credit_back_subtitle: 'Em todos os pedidos',
  bm_plus_modal_guarantee_title: 'Garantia de qualidade estendida de 30 dias',
  bm_plus_add:
    'Adicione o Plus e receba <bold>entrega GRÁTIS</bold> e <bold>{bm_plus_credit}% de volta em créditos</bold> em todos os pedidos.',
  bm_plus_credit_earn_notice: 'Você ganha {bm_plus_credit} em créditos com este pedido',
  bm_plus_membership_renewal_notice:
    'A adesão continua até ser cancelada.\nVocê pode cancelar quando quiser.',
  bm_plus_dicounts_banner_title: 'Como membro Plus, você tem melhores descontos nos seus produtos',
  bm_plus_dicounts_remove_message: 'Você perderá os descontos exclusivos do Plus no seu carrinho',
  basket_bm_plus_member: 'Como membro, você tem entrega grátis no seu próximo pedido',
  become_a_member_empty_basket_unlogged:
    'Torne-se membro no seu próximo pedido e receba entrega grátis durante um ano',
  bm_plus_discounts_tooltip_warning:
    'Se remover o Plus do carrinho, você perderá os descontos do Plus',
  bm_plus_store_credits_info:
    'Os créditos serão aplicados depois de concluir o pedido. Aproveite já!',
  bm_plus_store_credits_modal_point_3:
    'Entrega grátis em todos os pedidos durante os próximos 12 meses',
  bm_plus_store_credits_modal_added_title: 'Brightmoor Plus foi adicionado ao seu pedido!',
  bm_plus_store_credits_modal_added_description:
    'Entrega grátis em todos os pedidos durante os próximos 12 meses',
  bm_plus_store_credits_modal_added_info:
    'Os créditos serão aplicados depois de concluir o pedido. Aproveite já!',
  bm_plus_credit_back_notice:
    'Como membro Plus, você recebe <color>{bm_plus_credit_back}% de volta em créditos</color> em todos os pedidos!',
  bm_plus_modal_pay_less: 'Pague menos em cada pedido',
  bm_plus_total_orders_txt: 'Total de pedidos com o Plus',
  bm_plus_saved_amount_txt: 'Economia total em entregas 🎉',
  bm_plus_remark_txt: '*Calculado com base nos custos de entrega de todos os seus pedidos',
  bm_plus_black_friday_modal_description_2:
    'Os membros Plus têm entrega GRÁTIS, ganham {percent} em créditos com todos os pedidos e têm acesso aos nossos maiores descontos!',
  'login.enter_email': 'Digite o seu e-mail',
  'login.enter_password': 'Digite a sua senha',
  'auth.create_account.terms_of_services':
    'Ao continuar, você concorda com os {link}Termos de serviço{end_link} e a {link}Política de privacidade{end_link} do Brightmoor. Além disso, passará a receber as nossas comunicações por e-mail.',
  'auth.first_name_req': 'Digite o seu primeiro nome',
  'auth.last_name_req': 'Digite o seu último nome',
  'auth.cpf_req': 'Digite o seu CPF',
  'auth.email_req': 'Digite o seu e-mail',
  'auth.email_format': 'Digite um e-mail válido',
  'auth.forgot_password.title': 'Esqueceu a sua senha?',
  'auth.forgot_password.subtitle':
    'Digite o seu endereço de e-mail e enviaremos um código para redefinir a sua senha',
  'auth.change_password.subtitle':
    'Digite o código que acabamos de enviar para {email} para redefinir a sua senha',
  'auth.change_password.reset_password': 'Redefinir a sua senha',
  'forgot_password.error.password_req': 'A sua nova senha está faltando. Digite todos os campos.',
  'forgot_password.error.password_confirm_req':
    'A sua nova senha deve ser digitada duas vezes. Digite todos os campos.',
  'my_account.my_orders': 'Meus pedidos',
  'my_account.my_orders.empty': 'Você ainda não fez nenhum pedido',
  'my_account.store_credits.default_message': 'Se você tiver créditos, eles aparecerão aqui.',
  'my_account.address_book': 'Meus endereços',
  'my_account.address_book.empty': 'Você ainda não tem endereços',
  'my_account.address_book.remove_address': 'Remover endereço',
  'my_account.address_book.edit_address': 'Editar endereço',
  'my_account.wallet.empty': 'Você ainda não tem cartões',
  'my_account.live_chat': 'Chat ao vivo',
  'my_account.contact_us': 'Fale conosco',
  'my_account.live_chat_push_message_content': 'Você tem novas mensagens de {agentName}',
  'order_details.order': 'Pedido',
  'order_details.low_dpi_warning':
    'A garantia de qualidade e reembolso não se aplica a este pedido devido à baixa resolução da imagem usada.',
  'order_details.billing_address': 'Endereço de Facturação',
  'order_details.postage_packaging': 'Frete e embalagem',
  'order_details.order_total': 'Total do pedido',
  'order_details.incl_vat': 'Incl. impostos',
  'order_details.excl_vat': 'Excl. impostos',
  'order_details.download_receipt': 'Baixar recibo',
  'order_details.cancel_order': 'Cancelar pedido',
  'order_details.edit_delivery_address': 'Editar endereço de entrega',
  'order_details.order_cancelled.title': 'Pedido cancelado',
  'order_details.order_cancelled.description':
    'O seu pedido foi cancelado. O reembolso será processado em 2 a 5 dias úteis.',
  'production_status.order_refunded': 'Pedido reembolsado',
  'production_status.missing_address': 'Falta o endereço',
  'drafts.empty.title': 'Você não tem nenhum design em andamento!',
  'connected_photo_sources.desc1':
    'Você tem as seguintes fontes de fotos conectadas ao aplicativo Brightmoor.',
  'communication_settings.by_signing_up':
    'Ao criar a conta, você aceitou receber e-mails sobre os seus pedidos e a sua conta. {link}Ver termos e condições{end_link}',
  'communication_settings.explaination':
    'Como cliente Brightmoor, você receberá ofertas, descontos e novidades exclusivos. Se preferir não receber, altere as suas preferências abaixo.',
  delete_account_description:
    'Se apagar a sua conta, você deixará de ter acesso aos seus pedidos anteriores e aos seus rascunhos e não poderá mais entrar no Brightmoor.',
  track_order: 'Rastrear pedido',
  'onboarding.slide_1.title': 'Imprima memórias direto do celular',
  'onboarding.slide_3.body':
    'Cartões, álbuns de fotos, calendários, pôsteres... Tudo sustentável e local!',
  'onboarding.slide_2.body': 'Solte a criatividade: adicione textos e adesivos aos seus designs.',
  'onboarding.slide_1.body': 'Faça upload de fotos do celular e comece a criar produtos impressos.',
  'allow_notifications.bottom_text': 'Você pode alterar isto mais tarde nas configurações',
  'photo_permission.android.description.2':
    'Vá para Configurações> Aplicativos> Brightmoor> Permissões',
  'select_photo_album.no_internet':
    'Conecte-se à Internet para acessar as suas fotos online e tente novamente',
  'device_photos.refused.not_kept':
    'Não é possível manter {name} nesta janela. Abra a loja em uma janela normal.',
  'device_photos.not_kept':
    'Este navegador não salva fotos aqui. Abra a loja em uma janela normal ou libere espaço no dispositivo.',
  'select_photos_back.alert.description':
    'Você tem {count} fotos selecionadas. Deseja mesmo voltar e fechar a seleção?',
  'select_photos_back.alert.description.single':
    'Você tem {count} foto selecionada. Deseja mesmo voltar e fechar a seleção?',
  'many_photos_alert.description':
    'Você não pode começar um livro com mais de {limit} fotos. Desmarque algumas e tente novamente!',
  'photos_order.title': 'Como você gostaria de ordenar as suas fotos?',
  'app_experience_feedback.title': 'Você teve uma boa experiência ao fazer o pedido no aplicativo?',
  'app_experience_feedback.positive.title': 'Que bom! Que tal avaliar-nos na loja de aplicativos?',
  'app_experience_feedback.email_client_not_installed_warning':
    'Infelizmente, não encontramos nenhum aplicativo de e-mail no seu dispositivo!',
  'app_experience_feedback.email.line_app_version': 'Versão do aplicativo: {appVersion}',
  'book_summary.order_book': 'Fazer pedido',
  'change_photos.included_photos_limit_exceeded.message':
    'Você atingiu o máximo de {maxPagesCount} páginas. Para incluir mais fotos, primeiro exclua outras do seu livro.',
  'view_photobook.no_internet':
    'Conecte-se à Internet e tente novamente. O seu livro foi salvo temporariamente nos seus rascunhos.',
  'view_photobook.save_to_draft': 'Salvar nos rascunhos',
  'select_book_title.desc2': 'Você pode alterá-lo mais tarde.',
  'card_editor.text_fields_modal.description':
    'Escreva aqui os seus textos. Você também pode alterá-los mais tarde.',
  'card_editor.saved_to_library': 'Salvo nos {h}Rascunhos{end_h}',
  'card_editor.saved_to_cart': 'Salvo no {h}Carrinho{end_h}',
  'card_preview.design_issues_modal.four_pages_multiple':
    'Os livros são impressos em conjuntos de 4 páginas. O seu livro tem agora {pagesCount} páginas. Você pode adicionar mais {missingCount} páginas com fotos sem custo adicional.',
  'card_preview.design_issues_modal.four_pages_multiple.single':
    'Os livros são impressos em conjuntos de 4 páginas. O seu livro tem agora {pagesCount} páginas. Você pode adicionar mais {missingCount} página com fotos sem custo adicional.',
  'select_calendar_start.desc': 'Quando você quer que\no seu calendário comece?',
  'editor.new_text_box_text': 'Digite o texto aqui',
  'editor.text_align_center': 'Centralizar',
  'birth_poster_crosssell.title': 'Celebre o nascimento do seu bebê',
  'birth_poster_crosssell.description':
    'Guarde para sempre a lembrança de como o seu bebê era pequeno ao nascer. O pôster é uma ilustração em escala 1:1',
  'low_dpi_image.modal.checkbox.subtitle':
    'A nossa garantia de qualidade e reembolso não se aplicará a este pedido.',
  common_sticker: 'Adesivo',
  common_single: 'Um bebê',
  common_duo: 'Dois bebês',
  common_trio: 'Três bebês',
  frame_upsell: 'Adicione uma moldura ao seu pôster',
  save_exit_alert_title: 'Salvar e sair',
  save_exit_alert_description: 'O seu design será salvo nos rascunhos',
  'view_design_family.edit_draft_confirmation.title': 'Você tem este design nos seus rascunhos',
  'view_design_family.with_vat': 'incl. impostos',
  'view_design_family.list.also_like': 'Você também pode gostar',
  'view_design_family.if_ordered_before_midnight': '*se fizer o pedido antes da meia-noite',
  artistic_poster_description:
    'Os nossos pôsteres de design são impressos com tintas premium em papel de qualidade de galeria, para cores intensas que duram. Complete o visual com uma moldura: escolha entre vários estilos, todos com frente em acrílico transparente.\n\nO seu pôster viaja numa embalagem protetora e chega pronto para a sua parede.',
  download_instructions: 'Baixar as instruções de instalação em PDF',
  suggested_for_you: 'Sugestões para você',
  ready_to_hang_link: 'O pôster chega com moldura e pronto para pendurar facilmente',
  ready_to_hang_posters: 'Pôsteres prontos para pendurar',
  storage_full:
    'Este dispositivo está cheio: as suas últimas alterações podem se perder. Libere algum espaço.',
  'changed_elsewhere.title': 'Alterado em outro dispositivo',
  'changed_elsewhere.message':
    '{names}: foi alterado em outro dispositivo. Veja no carrinho antes de fazer o pedido.',
  'photos_elsewhere.title': 'Ainda faltam fotos',
  'photos_elsewhere.message':
    '{names}: há fotos que ainda estão no seu outro dispositivo. Abra o aplicativo lá até chegarem, ou escolha outras aqui.',
};
