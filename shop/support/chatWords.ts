/*
 * Holds the sentences of the chat in the eight help languages. openChat picks one set by language,
 * fills in the greeting on the server and sends the whole set to the page as JSON; takeMessage
 * later picks the set again by the language stored with the chat. Names in braces are placeholders
 * and have to stay as they are in a translation. The Record makes the compiler ask for each
 * language and each text.
 */
import type { HelpLanguage } from './articles.ts';

/**
 * Part of these texts is stored as messages, and part is for the page around them. The replies
 * carry a rule that their type does not show: there must be three for each language, because the
 * query that counts them has three placeholders. They are also counted by their wording, so after
 * a change of text a chat that is already running starts again at the first reply.
 */
export interface ChatWords {
  /**
   * For customers without a first name. It must not contain {name}, which would be replaced by
   * nothing and leave a gap.
   */
  hello: string;
  /**
   * For customers with a first name. {name} and {agent} may each occur once, since replace with a
   * string changes only the first occurrence.
   */
  helloTo: string;
  /**
   * Bridges the wait after a known question: it is due after 1.5 seconds, the answer itself after
   * 5. Other messages get one of the replies without it.
   */
  moment: string;
  /** Asked in turn when a message is none of the questions that the agent knows. */
  replies: string[];
  /**
   * This text and the next three are not used by the server, which only passes them on to the
   * page.
   */
  write: string;
  send: string;
  /**
   * Reaches the page with {agent} still in it; the agent's name is sent beside the words, so that
   * it can be filled in there. The server tells when it applies, by the isWriting of listMessages.
   */
  isWriting: string;
  notSent: string;
}

/** What the agent and the page of the chat say. */
export const CHAT_WORDS: Record<HelpLanguage, ChatWords> = {
  en: {
    hello: 'Hi! I’m {agent} from Brightmoor. What can I do for you?',
    helloTo: 'Hi {name}! I’m {agent} from Brightmoor. What can I do for you?',
    moment: 'One moment, please, I’m looking it up.',
    replies: [
      'I see. Which order is it about?',
      'Thank you, I’ve written it all down. You’ll have an answer by e-mail within one working day.',
      'Can I do anything else for you?',
    ],
    write: 'Write a message',
    send: 'Send',
    isWriting: '{agent} is writing …',
    notSent: 'Not sent. Tap to try again',
  },
  nl: {
    hello: 'Hoi! Ik ben {agent} van Brightmoor. Wat kan ik voor je doen?',
    helloTo: 'Hoi {name}! Ik ben {agent} van Brightmoor. Wat kan ik voor je doen?',
    moment: 'Een ogenblik, ik zoek het voor je op.',
    replies: [
      'Ik begrijp het. Om welke bestelling gaat het?',
      'Dank je, ik heb alles genoteerd. Binnen één werkdag heb je antwoord per e-mail.',
      'Kan ik verder nog iets voor je doen?',
    ],
    write: 'Schrijf een bericht',
    send: 'Versturen',
    isWriting: '{agent} schrijft …',
    notSent: 'Niet verstuurd. Tik om het opnieuw te proberen',
  },
  fr: {
    hello: 'Bonjour ! Je suis {agent}, de Brightmoor. Que puis-je faire pour vous ?',
    helloTo: 'Bonjour {name} ! Je suis {agent}, de Brightmoor. Que puis-je faire pour vous ?',
    moment: 'Un instant, je me renseigne.',
    replies: [
      'Je comprends. De quelle commande s’agit-il ?',
      'Merci, j’ai tout noté. Vous aurez une réponse par e-mail sous un jour ouvrable.',
      'Puis-je faire autre chose pour vous ?',
    ],
    write: 'Écrire un message',
    send: 'Envoyer',
    isWriting: '{agent} écrit…',
    notSent: 'Non envoyé. Touchez pour réessayer',
  },
  de: {
    hello: 'Hallo! Ich bin {agent} von Brightmoor. Was kann ich für Sie tun?',
    helloTo: 'Hallo {name}! Ich bin {agent} von Brightmoor. Was kann ich für Sie tun?',
    moment: 'Einen Moment bitte, ich sehe nach.',
    replies: [
      'Ich verstehe. Um welche Bestellung geht es?',
      'Danke, ich habe alles notiert. Innerhalb eines Werktags haben Sie eine Antwort per E-Mail.',
      'Kann ich sonst noch etwas für Sie tun?',
    ],
    write: 'Nachricht schreiben',
    send: 'Senden',
    isWriting: '{agent} schreibt …',
    notSent: 'Nicht gesendet. Zum Wiederholen tippen',
  },
  es: {
    hello: '¡Hola! Soy {agent}, de Brightmoor. ¿En qué puedo ayudarte?',
    helloTo: '¡Hola, {name}! Soy {agent}, de Brightmoor. ¿En qué puedo ayudarte?',
    moment: 'Un momento, lo estoy mirando.',
    replies: [
      'Entiendo. ¿De qué pedido se trata?',
      'Gracias, lo he anotado todo. Tendrás una respuesta por correo en un día laborable.',
      '¿Puedo ayudarte en algo más?',
    ],
    write: 'Escribe un mensaje',
    send: 'Enviar',
    isWriting: '{agent} está escribiendo…',
    notSent: 'No enviado. Toca para reintentar',
  },
  sv: {
    hello: 'Hej! Jag heter {agent} och arbetar på Brightmoor. Vad kan jag göra för dig?',
    helloTo: 'Hej {name}! Jag heter {agent} och arbetar på Brightmoor. Vad kan jag göra för dig?',
    moment: 'Ett ögonblick, jag tar reda på det.',
    replies: [
      'Jag förstår. Vilken beställning gäller det?',
      'Tack, jag har antecknat allt. Du får svar med e-post inom en arbetsdag.',
      'Kan jag göra något mer för dig?',
    ],
    write: 'Skriv ett meddelande',
    send: 'Skicka',
    isWriting: '{agent} skriver …',
    notSent: 'Inte skickat. Tryck för att försöka igen',
  },
  no: {
    hello: 'Hei! Jeg heter {agent} og jobber i Brightmoor. Hva kan jeg gjøre for deg?',
    helloTo: 'Hei, {name}! Jeg heter {agent} og jobber i Brightmoor. Hva kan jeg gjøre for deg?',
    moment: 'Et øyeblikk, jeg sjekker.',
    replies: [
      'Jeg skjønner. Hvilken bestilling gjelder det?',
      'Takk, jeg har notert alt. Du får svar på e-post innen én virkedag.',
      'Er det noe mer jeg kan gjøre for deg?',
    ],
    write: 'Skriv en melding',
    send: 'Send',
    isWriting: '{agent} skriver …',
    notSent: 'Ikke sendt. Trykk for å prøve igjen',
  },
  cs: {
    hello: 'Dobrý den, tady {agent} z Brightmoor. Jak vám mohu pomoci?',
    helloTo: 'Dobrý den, {name}, tady {agent} z Brightmoor. Jak vám mohu pomoci?',
    moment: 'Moment, prosím, podívám se na to.',
    replies: [
      'Rozumím. O kterou objednávku jde?',
      'Děkuji, vše jsem si poznamenala. Do jednoho pracovního dne máte odpověď e-mailem.',
      'Mohu pro vás udělat ještě něco?',
    ],
    write: 'Napište zprávu',
    send: 'Odeslat',
    isWriting: '{agent} píše…',
    notSent: 'Neodesláno. Klepnutím to zkuste znovu',
  },
};
