/** The languages of those who help. */
export type HelpLanguage = 'en' | 'nl' | 'fr' | 'de' | 'es' | 'sv' | 'no' | 'cs';

/**
 * An article in one language, as the help centre and the chat read it. articleOf builds it from a
 * row of ARTICLES; the help centre also puts one together itself for the membership, which has no
 * row there.
 */
export interface Article {
  /**
   * More than a heading: the chat offers the titles of some articles as questions and recognises a
   * question by comparing the customer's message with the title, character for character. The
   * title must be the same wherever it is read, so it comes from articleOf each time and is not
   * copied.
   */
  title: string;
  /**
   * The order counts. The help centre shows the paragraphs one after another, while the chat
   * answers with the first one alone, so that one has to make sense without the rest.
   */
  paragraphs: string[];
}

/**
 * The Record makes the compiler ask for each of the eight languages, so an article that lacks a
 * translation does not compile. That is why articleOf needs no fallback to English. In the tuple
 * the title comes first and is required; any number of paragraphs may follow, even none, in which
 * case the chat has no answer to give and treats the title like any other message.
 */
type Texts = Record<HelpLanguage, [title: string, ...paragraphs: string[]]>;

/**
 * This number is both a key of ARTICLES and the target of the menu's link for writing to the shop.
 * The constant keeps the two alike: with a number that has no article, the link would end on the
 * help centre's 404 page.
 */
export const CONTACT = '360001447305';
/**
 * This number has no entry in ARTICLES, so articleOf returns undefined for it and ARTICLE_NUMBERS
 * leaves it out. The help centre checks for it before it calls articleOf, and adds it to its list
 * of links by hand. Code that goes through ARTICLE_NUMBERS alone, such as the chat, does not meet
 * it.
 */
export const MEMBERSHIP = '4403507648274';

/** What the help centre explains, by the number of the article. */
const ARTICLES: Record<string, Texts> = {
  '4403507640001': {
    en: [
      'Where is my order?',
      'All your orders are in the app under My Orders: what is being made, what is on its way, and the number of the parcel.',
      'We make every product just for you. That takes one to three working days, and then it is sent.',
    ],
    nl: [
      'Waar is mijn bestelling?',
      'Al je bestellingen staan in de app onder Mijn bestellingen: wat wordt gemaakt, wat onderweg is, en het nummer van het pakket.',
      'We maken elk product speciaal voor jou. Dat duurt één tot drie werkdagen; daarna wordt het verzonden.',
    ],
    fr: [
      'Où est ma commande ?',
      'Toutes vos commandes sont dans l’application, sous Mes commandes : ce qui est en fabrication, ce qui est en route et le numéro du colis.',
      'Chaque produit est fabriqué pour vous. Cela prend un à trois jours ouvrables, puis il est expédié.',
    ],
    de: [
      'Wo ist meine Bestellung?',
      'Alle Ihre Bestellungen stehen in der App unter Meine Bestellungen: was gerade hergestellt wird, was unterwegs ist und die Nummer des Pakets.',
      'Wir stellen jedes Produkt eigens für Sie her. Das dauert ein bis drei Werktage, dann geht es auf die Reise.',
    ],
    es: [
      '¿Dónde está mi pedido?',
      'Todos tus pedidos están en la app, en Mis pedidos: lo que se está haciendo, lo que está en camino y el número del paquete.',
      'Hacemos cada producto solo para ti. Tarda de uno a tres días laborables y después se envía.',
    ],
    sv: [
      'Var är min beställning?',
      'Alla dina beställningar finns i appen under Mina beställningar: vad som tillverkas, vad som är på väg och paketets nummer.',
      'Vi gör varje produkt just för dig. Det tar en till tre arbetsdagar, sedan skickas den.',
    ],
    no: [
      'Hvor er bestillingen min?',
      'Alle bestillingene dine står i appen under Mine bestillinger: hva som lages, hva som er på vei, og nummeret på pakken.',
      'Vi lager hvert produkt bare for deg. Det tar én til tre virkedager, og så blir det sendt.',
    ],
    cs: [
      'Kde je moje objednávka?',
      'Všechny objednávky najdete v aplikaci v části Moje objednávky: co se vyrábí, co je na cestě a číslo zásilky.',
      'Každý výrobek děláme jen pro vás. Trvá to jeden až tři pracovní dny, potom ho odešleme.',
    ],
  },
  '4403507640002': {
    en: [
      'Can I still change or cancel my order?',
      'Yes, until we begin to print it. Open the order in the app under My Orders: there you change its address or cancel it.',
      'What is being printed already can no longer be stopped.',
    ],
    nl: [
      'Kan ik mijn bestelling nog wijzigen of annuleren?',
      'Ja, tot we beginnen met drukken. Open de bestelling in de app onder Mijn bestellingen: daar wijzig je het adres of annuleer je haar.',
      'Wat al wordt gedrukt, kunnen we niet meer tegenhouden.',
    ],
    fr: [
      'Puis-je encore modifier ou annuler ma commande ?',
      'Oui, tant que l’impression n’a pas commencé. Ouvrez la commande dans l’application, sous Mes commandes : vous pouvez y changer l’adresse ou l’annuler.',
      'Une fois l’impression lancée, nous ne pouvons plus l’arrêter.',
    ],
    de: [
      'Kann ich meine Bestellung noch ändern oder stornieren?',
      'Ja, bis wir mit dem Druck beginnen. Öffnen Sie die Bestellung in der App unter Meine Bestellungen: Dort ändern Sie die Adresse oder stornieren sie.',
      'Was schon gedruckt wird, lässt sich nicht mehr aufhalten.',
    ],
    es: [
      '¿Puedo cambiar o cancelar mi pedido?',
      'Sí, hasta que empecemos a imprimirlo. Abre el pedido en la app, en Mis pedidos: allí cambias la dirección o lo cancelas.',
      'Lo que ya se está imprimiendo no se puede parar.',
    ],
    sv: [
      'Kan jag ändra eller avboka min beställning?',
      'Ja, tills vi börjar trycka den. Öppna beställningen i appen under Mina beställningar: där ändrar du adressen eller avbokar den.',
      'Det som redan trycks kan vi inte stoppa.',
    ],
    no: [
      'Kan jeg endre eller avbestille bestillingen min?',
      'Ja, helt til vi begynner å trykke den. Åpne bestillingen i appen under Mine bestillinger: der endrer du adressen eller avbestiller.',
      'Det som allerede trykkes, kan vi ikke stoppe.',
    ],
    cs: [
      'Mohu objednávku ještě změnit nebo zrušit?',
      'Ano, dokud ji nezačneme tisknout. Otevřete ji v aplikaci v části Moje objednávky: tam změníte adresu nebo objednávku zrušíte.',
      'Co se už tiskne, zastavit nejde.',
    ],
  },
  '4403507640003': {
    en: [
      'Are my photos good enough?',
      'The app tells you when a photo is too small for its place. Then choose another one, or give it less room.',
      'Photos that came through a messenger are often much smaller than the original. The best ones come straight from the camera.',
    ],
    nl: [
      'Zijn mijn foto’s goed genoeg?',
      'De app zegt het als een foto te klein is voor haar plek. Kies dan een andere, of geef haar minder ruimte.',
      'Foto’s die via een berichtenapp kwamen, zijn vaak veel kleiner dan het origineel. De beste komen rechtstreeks van de camera.',
    ],
    fr: [
      'Mes photos sont-elles assez bonnes ?',
      'L’application vous prévient quand une photo est trop petite pour sa place. Choisissez-en une autre ou réduisez-la.',
      'Les photos reçues par messagerie sont souvent bien plus petites que l’original. Les meilleures viennent directement de l’appareil.',
    ],
    de: [
      'Sind meine Fotos gut genug?',
      'Die App sagt es Ihnen, wenn ein Foto für seinen Platz zu klein ist. Wählen Sie dann ein anderes oder geben Sie ihm weniger Raum.',
      'Fotos aus einem Messenger sind oft viel kleiner als das Original. Die besten kommen direkt aus der Kamera.',
    ],
    es: [
      '¿Mis fotos son lo bastante buenas?',
      'La app te avisa cuando una foto es demasiado pequeña para su sitio. Elige otra o dale menos espacio.',
      'Las fotos que llegan por mensajería suelen ser mucho más pequeñas que el original. Las mejores vienen directamente de la cámara.',
    ],
    sv: [
      'Är mina foton tillräckligt bra?',
      'Appen säger till när ett foto är för litet för sin plats. Välj då ett annat, eller ge det mindre plats.',
      'Foton som kommit via en meddelandeapp är ofta mycket mindre än originalet. De bästa kommer direkt från kameran.',
    ],
    no: [
      'Er bildene mine gode nok?',
      'Appen sier fra når et bilde er for lite for plassen sin. Velg da et annet, eller gi det mindre plass.',
      'Bilder som har kommet via en meldingsapp, er ofte mye mindre enn originalen. De beste kommer rett fra kameraet.',
    ],
    cs: [
      'Jsou moje fotky dost dobré?',
      'Aplikace vás upozorní, když je fotka na své místo příliš malá. Vyberte pak jinou, nebo jí dejte méně místa.',
      'Fotky, které přišly přes komunikátor, bývají mnohem menší než originál. Nejlepší jsou přímo z fotoaparátu.',
    ],
  },
  '4403507640004': {
    en: [
      'Where are my saved designs?',
      'Whatever you have begun waits for you in the app under My Drafts.',
      'Log in, and you also find it on your other devices.',
    ],
    nl: [
      'Waar zijn mijn bewaarde ontwerpen?',
      'Alles waaraan je bent begonnen, wacht op je in de app onder Mijn concepten.',
      'Log in, en je vindt het ook op je andere apparaten.',
    ],
    fr: [
      'Où sont mes créations enregistrées ?',
      'Tout ce que vous avez commencé vous attend dans l’application, sous Mes brouillons.',
      'Connectez-vous pour le retrouver aussi sur vos autres appareils.',
    ],
    de: [
      'Wo sind meine gespeicherten Entwürfe?',
      'Alles, was Sie begonnen haben, wartet in der App unter Meine Entwürfe auf Sie.',
      'Wenn Sie sich anmelden, finden Sie es auch auf Ihren anderen Geräten.',
    ],
    es: [
      '¿Dónde están mis diseños guardados?',
      'Todo lo que has empezado te espera en la app, en Mis borradores.',
      'Inicia sesión y lo encontrarás también en tus otros dispositivos.',
    ],
    sv: [
      'Var finns mina sparade designer?',
      'Allt du har börjat på väntar på dig i appen under Mina utkast.',
      'Logga in, så hittar du det också på dina andra enheter.',
    ],
    no: [
      'Hvor er de lagrede designene mine?',
      'Alt du har begynt på, venter på deg i appen under Mine utkast.',
      'Logg inn, så finner du det også på de andre enhetene dine.',
    ],
    cs: [
      'Kde jsou moje uložené návrhy?',
      'Vše, co jste začali, na vás čeká v aplikaci v části Moje rozpracované návrhy.',
      'Když se přihlásíte, najdete to i na svých dalších zařízeních.',
    ],
  },
  '4403507640005': {
    en: [
      'Something is wrong with my order',
      'We are sorry. Write to us within 30 days, with the number of the order and a photo of what is wrong.',
      'We make the product anew, or you get your money back.',
    ],
    nl: [
      'Er is iets mis met mijn bestelling',
      'Dat spijt ons. Schrijf ons binnen 30 dagen, met het nummer van de bestelling en een foto van wat er mis is.',
      'We maken het product opnieuw, of je krijgt je geld terug.',
    ],
    fr: [
      'Il y a un problème avec ma commande',
      'Nous en sommes désolés. Écrivez-nous dans les 30 jours, avec le numéro de la commande et une photo du problème.',
      'Nous refaisons le produit ou nous vous remboursons.',
    ],
    de: [
      'Mit meiner Bestellung stimmt etwas nicht',
      'Das tut uns leid. Schreiben Sie uns innerhalb von 30 Tagen, mit der Nummer der Bestellung und einem Foto vom Mangel.',
      'Wir stellen das Produkt neu her, oder Sie bekommen Ihr Geld zurück.',
    ],
    es: [
      'Hay un problema con mi pedido',
      'Lo sentimos. Escríbenos en un plazo de 30 días, con el número del pedido y una foto del problema.',
      'Hacemos el producto de nuevo o te devolvemos el dinero.',
    ],
    sv: [
      'Något är fel med min beställning',
      'Det är vi ledsna för. Skriv till oss inom 30 dagar, med beställningens nummer och ett foto på felet.',
      'Vi gör om produkten, eller så får du pengarna tillbaka.',
    ],
    no: [
      'Noe er galt med bestillingen min',
      'Det er vi lei for. Skriv til oss innen 30 dager, med nummeret på bestillingen og et bilde av feilen.',
      'Vi lager produktet på nytt, eller du får pengene tilbake.',
    ],
    cs: [
      'S mojí objednávkou není něco v pořádku',
      'To nás mrzí. Napište nám do 30 dnů a přidejte číslo objednávky a fotku závady.',
      'Výrobek uděláme znovu, nebo vám vrátíme peníze.',
    ],
  },
  [CONTACT]: {
    en: [
      'Contact us',
      'Write to help@brightmoor.example, and you have an answer within one working day.',
      'It helps us to know the number of your order.',
    ],
    nl: [
      'Contact',
      'Schrijf naar help@brightmoor.example, en je hebt binnen één werkdag antwoord.',
      'Het helpt ons als je het nummer van je bestelling noemt.',
    ],
    fr: [
      'Nous contacter',
      'Écrivez à help@brightmoor.example : vous aurez une réponse sous un jour ouvrable.',
      'Le numéro de votre commande nous aide à vous répondre.',
    ],
    de: [
      'Kontakt',
      'Schreiben Sie an help@brightmoor.example. Innerhalb eines Werktags haben Sie eine Antwort.',
      'Es hilft uns, wenn Sie die Nummer Ihrer Bestellung nennen.',
    ],
    es: [
      'Contacto',
      'Escribe a help@brightmoor.example y tendrás una respuesta en un día laborable.',
      'Nos ayuda saber el número de tu pedido.',
    ],
    sv: [
      'Kontakta oss',
      'Skriv till help@brightmoor.example, så får du svar inom en arbetsdag.',
      'Det hjälper oss att få veta beställningens nummer.',
    ],
    no: [
      'Kontakt oss',
      'Skriv til help@brightmoor.example, så har du svar innen én virkedag.',
      'Det hjelper oss å vite nummeret på bestillingen din.',
    ],
    cs: [
      'Kontaktujte nás',
      'Napište na help@brightmoor.example a do jednoho pracovního dne máte odpověď.',
      'Pomůže nám, když uvedete číslo objednávky.',
    ],
  },
};

/**
 * The order is that in which the articles are written above, and others rely on it: the chat takes
 * the first three as its questions, and the menu picks articles by position. A new article
 * therefore belongs after the fifth, not between them. JavaScript moves keys that are array
 * indexes to the front in ascending order, but only below 4294967295; these numbers are larger, so
 * the contact article stays last although its number is the smallest. A short key such as '12'
 * would jump to the front and shift the positions.
 */
export const ARTICLE_NUMBERS = Object.keys(ARTICLES);

/**
 * Looks up the row by its number, then the language within it, and splits the texts into title and
 * paragraphs. An unknown number is an ordinary case, not an error: the caller gets undefined and
 * decides what that means, a 404 page in the help centre or a missing title in a list.
 */
export function articleOf(number: string, language: HelpLanguage): Article | undefined {
  // The number can come straight from the address of a page, so it may be any text. A plain lookup
  // would also find what objects inherit: 'constructor' would give a function instead of
  // undefined, and taking a title out of it would throw. hasOwn lets through only the numbers that
  // are written above.
  const texts = Object.hasOwn(ARTICLES, number) ? ARTICLES[number] : undefined;
  // From here on the row is known to exist, and by its type it has texts in the language asked
  // for.
  if (!texts) return undefined;
  // The rest pattern puts whatever follows the title into a new array, so a caller that adds to
  // the paragraphs does not alter ARTICLES. For '4403507640001' in English the title is 'Where is
  // my order?' and two paragraphs remain.
  const [title, ...paragraphs] = texts[language];
  return { title, paragraphs };
}

/**
 * Types are gone when the program runs, so the list of languages is read from an article. One is
 * enough, because the type Texts gives them all the same eight keys; the contact article serves
 * because its key is a constant. This has to stand below ARTICLES, which must be filled before it
 * is read.
 */
const LANGUAGES = Object.keys(ARTICLES[CONTACT] as Texts);

/** The help centre has codes of its own: "be_fr", "gb_en", "no", "cz". */
export function languageOfCode(code: string): HelpLanguage {
  // The language is what follows the last underscore: 'be_fr' gives 'fr' and 'gb_en' gives 'en'.
  // Without an underscore the whole code counts, so 'no' stays 'no'. A final 'cz' is the country's
  // code and becomes the language 'cs', while 'cz_cs' ends in 'cs' already and is left as it is.
  const language = code.split('_').at(-1)?.replace('cz', 'cs') ?? '';
  // Whatever is not among the eight falls back to English, so callers can pass an empty or unknown
  // code without a check. 'it', 'da' or 'pl' end here, although the shop's menu has texts in those
  // languages. Case matters too: 'FR' is not 'fr'. The cast is needed because includes does not
  // narrow a string to HelpLanguage; the test before it makes the cast true.
  return LANGUAGES.includes(language) ? (language as HelpLanguage) : 'en';
}

/**
 * The heading of the help centre's start page, and also the text of the link that leads back there
 * from an article. Like Texts it needs an entry for each language, so looking one up by the result
 * of languageOfCode cannot miss.
 */
export const HELP_CENTRE: Record<HelpLanguage, string> = {
  en: 'How can we help?',
  nl: 'Hoe kunnen we helpen?',
  fr: 'Comment pouvons-nous vous aider ?',
  de: 'Wie können wir helfen?',
  es: '¿Cómo podemos ayudarte?',
  sv: 'Hur kan vi hjälpa till?',
  no: 'Hvordan kan vi hjelpe?',
  cs: 'Jak vám můžeme pomoci?',
};
