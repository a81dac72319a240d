/*
 * Builds the support menu as nested data: titles in the customer's language, each with a web
 * address, a link into the app or further items. Titles come from ROWS, which has twelve
 * languages, while the help centre behind the links has eight; a Danish customer thus sees Danish
 * titles that lead to English articles. Whether the live chat is offered depends on settings read
 * from the database at each request, so a change shows without a restart.
 */
import { rowOf } from '../catalogue/words.ts';
import { valuesOf } from '../configuration/values.ts';
import type { ShopAnswer, ShopRequest } from '../types.ts';
import { ARTICLE_NUMBERS, CONTACT } from './articles.ts';

/** In the order of the catalogue's languages. */
const ROWS = {
  answers:
    'Answers|Antwoorden|Réponses|Antworten|Respuestas|Risposte|Respostas|Svar|Svar|Svar|Odpowiedzi|Odpovědi',
  order:
    'My order|Mijn bestelling|Ma commande|Meine Bestellung|Mi pedido|Il mio ordine|A minha encomenda|Min ordre|Min beställning|Bestillingen min|Moje zamówienie|Moje objednávka',
  where:
    'Where is it?|Waar is hij?|Où est-elle ?|Wo ist sie?|¿Dónde está?|Dov’è?|Onde está?|Hvor er den?|Var är den?|Hvor er den?|Gdzie jest?|Kde je?',
  change:
    'Change or cancel it|Wijzigen of annuleren|La modifier ou l’annuler|Ändern oder stornieren|Cambiarlo o cancelarlo|Modificarlo o annullarlo|Alterar ou cancelar|Ret eller annuller den|Ändra eller avboka|Endre eller avbestille|Zmień lub anuluj|Změnit nebo zrušit',
  wrong:
    'Something is wrong with it|Er is iets mis mee|Elle a un défaut|Etwas stimmt nicht|Tiene algún problema|C’è un problema|Algo está errado|Der er noget galt med den|Något är fel|Noe er galt med den|Coś jest nie tak|Něco není v pořádku',
  photos:
    'Photos and quality|Foto’s en kwaliteit|Photos et qualité|Fotos und Qualität|Fotos y calidad|Foto e qualità|Fotos e qualidade|Fotos og kvalitet|Foton och kvalitet|Bilder og kvalitet|Zdjęcia i jakość|Fotky a kvalita',
  delivery:
    'Delivery and prices|Levering en prijzen|Livraison et prix|Lieferung und Preise|Envío y precios|Consegna e prezzi|Entrega e preços|Levering og priser|Leverans och priser|Levering og priser|Dostawa i ceny|Doprava a ceny',
  all: 'All questions|Alle vragen|Toutes les questions|Alle Fragen|Todas las preguntas|Tutte le domande|Todas as perguntas|Alle spørgsmål|Alla frågor|Alle spørsmål|Wszystkie pytania|Všechny otázky',
  talk: 'Talk to us|Praat met ons|Parlez-nous|Sprechen Sie mit uns|Habla con nosotros|Parla con noi|Fale connosco|Tal med os|Prata med oss|Snakk med oss|Porozmawiaj z nami|Promluvte si s námi',
  chat: 'Live chat|Livechat|Chat en direct|Live-Chat|Chat en directo|Chat dal vivo|Chat ao vivo|Livechat|Livechatt|Direktechat|Czat na żywo|Živý chat',
  chatHours:
    'Every day from 8 to 22|Elke dag van 8 tot 22 uur|Tous les jours de 8 h à 22 h|Täglich von 8 bis 22 Uhr|Todos los días de 8 a 22 h|Ogni giorno dalle 8 alle 22|Todos os dias das 8h às 22h|Hver dag fra 8 til 22|Varje dag 8–22|Hver dag fra 8 til 22|Codziennie od 8 do 22|Každý den od 8 do 22',
  write:
    'Write to us|Schrijf ons|Écrivez-nous|Schreiben Sie uns|Escríbenos|Scrivici|Escreva-nos|Skriv til os|Skriv till oss|Skriv til oss|Napisz do nas|Napište nám',
};

/** Help as the shop's editors arrange it; countries without agents have no chat there. */
export function showSupportMenu(request: ShopRequest): ShopAnswer {
  const { locale, country, origin, db } = request;
  const say = (row: keyof typeof ROWS) => rowOf(ROWS[row], locale);
  // Only the part before the hyphen counts: 'nl-BE' gives 'nl', and a locale without a hyphen is
  // taken whole.
  const [language = ''] = locale.split('-');
  // Country first, language last, as languageOfCode expects: it reads what follows the last
  // underscore. For the country 'be' and the locale 'nl-BE' the code is 'be_nl'.
  const code = `${country}_${language}`;
  const pageOfArticle = (number: string | undefined) =>
    `${origin}/outside/help-centre/hc/${code}/articles/${number}`;
  // Articles are picked by position, and the gap skips the fourth, about saved designs. An article
  // inserted among the first five would put the wrong pages behind these titles without any error.
  const [where, change, photos, , wrong] = ARTICLE_NUMBERS;

  const values = new Map(valuesOf(db, 'realtime'));
  // One of the two settings is enough. Each is a list of countries in capitals, divided by commas
  // without spaces, since the parts are compared whole: 'NL,BE' contains 'BE', but 'NL, BE'
  // contains ' BE'. A setting that does not exist becomes the text 'undefined', which matches no
  // country, so the chat stays hidden.
  const hasChat = ['live_chat_enabled_countries', 'web_live_chat_enabled_countries'].some((key) =>
    String(values.get(`config/${key}`))
      .split(',')
      .includes(country.toUpperCase()),
  );
  // Built in any case, but placed in the menu only if hasChat is true. The link for writing to the
  // shop stands beside it unconditionally, so that group is not empty in countries without a chat.
  const chat = {
    title: say('chat'),
    subTitle: say('chatHours'),
    deepLink: 'brightmoor://live-chat',
  };
  return {
    data: {
      name: 'Support',
      items: [
        {
          title: say('answers'),
          items: [
            {
              title: say('order'),
              items: [
                { title: say('where'), url: pageOfArticle(where) },
                { title: say('change'), url: pageOfArticle(change) },
                { title: say('wrong'), url: pageOfArticle(wrong) },
              ],
            },
            { title: say('photos'), url: pageOfArticle(photos) },
            { title: say('delivery'), url: `${origin}/${country}/${language}/price-list` },
            { title: say('all'), deepLink: 'brightmoor://profile-faq' },
          ],
        },
        {
          title: say('talk'),
          items: [...(hasChat ? [chat] : []), { title: say('write'), url: pageOfArticle(CONTACT) }],
        },
      ],
    },
  };
}
