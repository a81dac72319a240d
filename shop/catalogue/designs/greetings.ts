/*
 * Holds the fixed phrases for cards and covers in several languages, gives the one for a locale,
 * and tells whether some words are such a phrase or only a sample. A phrase is one row of wordings
 * split by '|', in the same order of languages throughout. The check uses the same rows, so a
 * phrase added there is both offered and recognised.
 */
import { rowOf } from '../words.ts';

/** Words on cards and covers. */
const ROWS = {
  thanks: 'Thank you|Bedankt|Merci|Danke|Gracias|Grazie|Obrigado|Tak|Tack|Takk|Dziękujemy|Děkujeme',
  christmas:
    'Merry Christmas|Vrolijk kerstfeest|Joyeux Noël|Frohe Weihnachten|Feliz Navidad|Buon Natale|Feliz Natal|Glædelig jul|God jul|God jul|Wesołych Świąt|Veselé Vánoce',
  newYear:
    'and a happy new year|en een gelukkig nieuwjaar|et une bonne année|und ein gutes neues Jahr|y un feliz año nuevo|e felice anno nuovo|e um feliz ano novo|og godt nytår|och gott nytt år|og godt nytt år|i szczęśliwego Nowego Roku|a šťastný nový rok',
  saveTheDate:
    'Save the date|Save the date|Réservez la date|Save the Date|Reserva la fecha|Save the date|Guarde a data|Save the date|Spara datumet|Hold av datoen|Zapisz datę|Zapište si datum',
  married:
    'We are getting married|Wij gaan trouwen|Nous nous marions|Wir heiraten|Nos casamos|Ci sposiamo|Vamos casar|Vi skal giftes|Vi gifter oss|Vi gifter oss|Bierzemy ślub|Budeme se brát',
  hello:
    'Hello world|Hallo wereld|Bonjour le monde|Hallo Welt|Hola mundo|Ciao mondo|Olá mundo|Hej verden|Hej världen|Hei verden|Witaj świecie|Ahoj světe',
  invited:
    'You are invited|Je bent uitgenodigd|On t’invite|Du bist eingeladen|¡Te invitamos!|Ti invitiamo|Convite|Du er inviteret|Du är bjuden|Du er invitert|Zapraszamy|Jste zváni',
  party:
    'Come and celebrate|Kom je mee vieren|Viens faire la fête|Feier mit uns|Ven a celebrarlo|Vieni a festeggiare|Venha celebrar|Kom og fejr det|Kom och fira|Kom og feir|Świętuj z nami|Přijďte slavit',
  christening:
    'My christening|Mijn doop|Mon baptême|Meine Taufe|Mi bautizo|Il mio battesimo|O meu batizado|Min dåb|Mitt dop|Min dåp|Mój chrzest|Moje křtiny',
  graduate:
    'I did it|Geslaagd|C’est réussi|Geschafft|Lo conseguí|Ce l’ho fatta|Consegui|Jeg klarede det|Jag klarade det|Jeg klarte det|Udało się|Mám to za sebou',
  message:
    'With love from all of us|Liefs van ons allemaal|Affectueusement, nous tous|Alles Liebe von uns allen|Con cariño de todos nosotros|Con affetto da tutti noi|Com carinho de todos nós|Kærlig hilsen fra os alle|Kram från oss alla|Klem fra oss alle|Z miłością od nas wszystkich|S láskou od nás všech',
  summer:
    'Our summer|Onze zomer|Notre été|Unser Sommer|Nuestro verano|La nostra estate|O nosso verão|Vores sommer|Vår sommar|Vår sommer|Nasze lato|Naše léto',
  year: 'Our year|Ons jaar|Notre année|Unser Jahr|Nuestro año|Il nostro anno|O nosso ano|Vores år|Vårt år|Vårt år|Nasz rok|Náš rok',
  family:
    'Family|Familie|Famille|Familie|Familia|Famiglia|Família|Familie|Familj|Familie|Rodzina|Rodina',
  home: 'Home|Thuis|Maison|Zuhause|Hogar|Casa|Casa|Hjem|Hemma|Hjem|Dom|Domov',
  notes:
    'Notes|Notities|Notes|Notizen|Notas|Appunti|Notas|Noter|Anteckningar|Notater|Notatki|Poznámky',
  // The app writes them on a birth poster in the same words.
  grams: 'GRAMS|GRAM|GRAMMES|GRAMM|GRAMOS|GRAMMI|GRAMAS|GRAM|GRAM|GRAM|GRAMÓW|GRAMŮ',
  centimetres:
    'CENTIMETRES|CENTIMETER|CENTIMÈTRES|ZENTIMETER|CENTÍMETROS|CENTIMETRI|CENTÍMETROS|CENTIMETER|CENTIMETER|CENTIMETER|CENTYMETRÓW|CENTIMETRŮ',
  name: 'Name|Naam|Nom|Name|Nombre|Nome|Nome|Navn|Namn|Navn|Imię|Jméno',
} as const;

/**
 * Taken from the keys of ROWS, so a new row can be used at once and a misspelt key fails to
 * compile.
 */
export type Greeting = keyof typeof ROWS;

/**
 * The place in the row stands for the language. A wording left out would shift all that come after
 * it, so a row must keep a slot for each, even where two are alike, as 'God jul' is.
 */
export const greet = (greeting: Greeting, locale: string): string => rowOf(ROWS[greeting], locale);

/**
 * Every wording of every row in capitals, whatever the language; repeated ones fall together.
 * Capitals are needed because some faces print a line in upper case, and isFinished turns line
 * breaks back into spaces because some faces put each word on its own line: 'You', 'are' and
 * 'invited' on three lines are found as 'YOU ARE INVITED'. The match is on the whole text, so
 * 'Merry Christmas, Anna' is not finished. Years pass by their form instead: '2024' and '2024 /
 * 2025' do, '2024/2025' does not.
 */
const finished = new Set(Object.values(ROWS).flatMap((row) => row.toUpperCase().split('|')));

/**
 * "Merry Christmas" is what most people want to say, in just these words. All else, such as names and
 * dates, is a mere example: the app asks customers for their own, and prints none that stays.
 */
export const isFinished = (words: string): boolean =>
  finished.has(words.toUpperCase().replaceAll('\n', ' ')) || /^\d{4}( \/ \d{4})?$/.test(words);
