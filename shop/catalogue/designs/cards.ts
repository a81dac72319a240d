/*
 * Holds the card designs as compact rows and draws one of them for a product size, palette and
 * locale. The rows are expanded once, when the module loads, into CardDesign objects whose texts
 * still carry marks: a leading "=" for a greeting and braces for dates and times. drawCard
 * resolves these marks, passes the finished words to the design's face function and arranges the
 * resulting pieces on two sheets. A flat card gets a front and a back, a folded one an outside and
 * an inside of two panels each.
 */
import { languageTag } from '../../countries.ts';
import type { Product } from '../products.ts';
import {
  archFace,
  backFace,
  type Content,
  circleFace,
  confettiFace,
  type Face,
  type FaceDrawing,
  gridFace,
  insideFace,
  leavesFace,
  marginFace,
  numberFace,
  partyFace,
  photoFace,
  snowFace,
  stripFace,
  wreathFace,
} from './faces.ts';
import { type Greeting, greet } from './greetings.ts';
import { PALETTES } from './palettes.ts';
import type { Sheet } from './sheet.ts';

export interface CardDesign {
  slug: string;
  name: string;
  productTypeId: number;
  categoryId: number;
  /**
   * Called by drawCard with the place of the panel and the finished content. How many photos a
   * design needs depends on its face: the rows below give gridFace four, stripFace three and
   * wreathFace none.
   */
  face: FaceDrawing;
  /** Names of people stay as they are; greetings are said in the customer's language. */
  title: string | Greeting;
  /**
   * May be empty, and so may `detail`; the text piece is then dropped from the sheet.
   */
  line: string | Greeting;
  detail: string;
  photos: string[];
  /**
   * The palettes listed for this design. drawCard does not compare its palette name with this
   * list, so the choice is up to the caller.
   */
  palettes: (keyof typeof PALETTES)[];
  folded: boolean;
}

/**
 * One design in short form. `photos` and `palettes` are names separated by single spaces, and
 * `folded` stands last so that flat cards can leave it out. Palette names and greetings after "="
 * are plain strings here, so the compiler does not catch a misspelt one.
 */
type Row = [
  slug: string,
  name: string,
  face: FaceDrawing,
  title: string,
  line: string,
  detail: string,
  photos: string,
  palettes: string,
  folded?: 'folded',
];

/**
 * Gives all rows of a group the same product type and category. 'pier hills' becomes two photo
 * ids, but splitting an empty string would give a list with one empty name, hence the check for
 * `photos`. `palettes` is split without that check, so a row must name at least one.
 */
const cards = (productTypeId: number, categoryId: number, rows: Row[]): CardDesign[] =>
  rows.map(([slug, name, face, title, line, detail, photos, palettes, folded]) => ({
    slug,
    name,
    productTypeId,
    categoryId,
    face,
    title,
    line,
    detail,
    photos: photos ? photos.split(' ') : [],
    palettes: palettes.split(' ') as CardDesign['palettes'],
    folded: Boolean(folded),
  }));

/**
 * The groups are joined into one flat list, in the order written here. A product type can return
 * under several categories, as 4 does for 620, 624 and 626, so the type alone does not tell the
 * group. Dates in braces are written out per language, while one such as '12 . 06 . 2027' is
 * printed as it stands.
 */
export const CARD_DESIGNS: CardDesign[] = [
  ...cards(10, 621, [
    [
      'wedding-arch',
      'Under the arch',
      archFace,
      'Emma & Noah',
      '=married',
      '12 . 06 . 2027',
      'pier hills',
      'sage blush night',
    ],
    [
      'wedding-wreath',
      'Evergreen',
      wreathFace,
      'Julie & Tom',
      '=saveTheDate',
      '21 . 08 . 2027',
      '',
      'sage clay navy',
      'folded',
    ],
    [
      'wedding-leaves',
      'Garden gate',
      leavesFace,
      'Clara & Louis',
      '=married',
      '3 . 07 . 2027',
      '',
      'forest blush stone',
    ],
    [
      'wedding-photo',
      'The two of us',
      photoFace,
      'Lena & Max',
      '=saveTheDate',
      '',
      'pier',
      'stone night',
    ],
    [
      'wedding-margin',
      'Simply yes',
      marginFace,
      'Sofia & Jan',
      '=married',
      '{2027-09-18}',
      'hills',
      'stone sage',
      'folded',
    ],
    [
      'wedding-rings',
      'Full circle',
      circleFace,
      'Ida & Karl',
      '=saveTheDate',
      '9 . 10 . 2027',
      'pier',
      'blush honey stone',
    ],
    [
      'wedding-strip',
      'Three evenings',
      stripFace,
      'Mia & Ben',
      '=married',
      '',
      'pier lavender hills',
      'stone clay',
      'folded',
    ],
    [
      'wedding-grid',
      'Four seasons of us',
      gridFace,
      'Eva & Liam',
      '=married',
      '',
      'pier hills snow-peaks autumn',
      'sage navy',
    ],
    [
      'wedding-stars',
      'Written at night',
      wreathFace,
      'Luna & Theo',
      '=saveTheDate',
      '31 . 12 . 2027',
      '',
      'night',
    ],
    [
      'wedding-confetti',
      'Cheers',
      confettiFace,
      'Zoe & Hugo',
      '=married',
      '{2027-07-24}  ·  {15:00}',
      'friends',
      'honey blush berry',
    ],
    [
      'wedding-lake',
      'House by the lake',
      photoFace,
      'Nina & Paul',
      '=married',
      '',
      'lake-evening',
      'night stone',
    ],
    [
      'wedding-garden',
      'Long table',
      leavesFace,
      'Alma & Felix',
      '=saveTheDate',
      '5 . 06 . 2027',
      '',
      'honey navy berry',
    ],
  ]),
  ...cards(75, 622, [
    [
      'birth-circle',
      'Little moon',
      circleFace,
      'Mila',
      '=hello',
      '14 . 02 . 2027  ·  3240 g',
      'blossom',
      'blush sage navy',
      'folded',
    ],
    [
      'birth-arch',
      'First light',
      archFace,
      'Oscar',
      '=hello',
      '7 . 03 . 2027  ·  51 cm',
      'daisies',
      'honey sage',
    ],
    [
      'birth-wreath',
      'In the nest',
      wreathFace,
      'Nora',
      '=hello',
      '30 . 01 . 2027',
      '',
      'blush sage honey',
    ],
    [
      'birth-margin',
      'Hello you',
      marginFace,
      'Finn',
      '=hello',
      '{2027-04-09}',
      'daisies',
      'navy clay',
    ],
  ]),
  ...cards(4, 620, [
    [
      'party-terrazzo',
      'Terrazzo',
      partyFace,
      '=party',
      '=invited',
      '{2027-05-07}  ·  {20:00}',
      '',
      'clay navy honey',
    ],
    [
      'party-confetti',
      'Pop',
      confettiFace,
      'Anna 40',
      '=invited',
      '{2027-04-17}  ·  {20:00}',
      'market',
      'berry navy',
    ],
    ['party-photo', 'City lights', photoFace, '=party', '=invited', '', 'fireworks', 'night stone'],
    [
      'party-grid',
      'Four decades',
      gridFace,
      'Peter 50',
      '=invited',
      '',
      'sailing harbour market cat',
      'stone navy',
      'folded',
    ],
  ]),
  ...cards(4, 624, [
    [
      'kids-balloons',
      'Up, up, up',
      numberFace,
      'Leo 7',
      '=invited',
      '{2027-06-16}  ·  {14:00}–{17:00}',
      'balloons',
      'clay navy',
    ],
    [
      'kids-kite',
      'Windy day',
      numberFace,
      'Ella 6',
      '=invited',
      '{2027-06-19}  ·  {15:00}–{18:00}',
      'kite',
      'berry forest',
    ],
    [
      'kids-confetti',
      'Cake first',
      confettiFace,
      'Noé 8',
      '=party',
      '{2027-06-20}  ·  {15:00}',
      'cake',
      'honey blush',
      'folded',
    ],
  ]),
  ...cards(27, 623, [
    ['thanks-photo', 'Golden hour', photoFace, '=thanks', '=message', '', 'beach', 'stone night'],
    [
      'thanks-strip',
      'Three frames',
      stripFace,
      '=thanks',
      '=message',
      '',
      'friends lemons sailing',
      'stone blush navy',
      'folded',
    ],
    ['thanks-arch', 'Meadow', archFace, '=thanks', '=message', '', 'lavender', 'sage blush'],
    [
      'thanks-grid',
      'Four times thanks',
      gridFace,
      '=thanks',
      '=message',
      '',
      'beach coast lemons friends',
      'clay stone',
    ],
    ['thanks-wreath', 'A few leaves', wreathFace, '=thanks', '', '', '', 'sage berry', 'folded'],
  ]),
  ...cards(5, 629, [
    [
      'christmas-snow',
      'First snow',
      snowFace,
      '=christmas',
      '=newYear',
      '',
      'cabin',
      'berry navy forest',
    ],
    [
      'christmas-photo',
      'Silent night',
      photoFace,
      '=christmas',
      '=newYear',
      '',
      'aurora',
      'night stone',
      'folded',
    ],
    [
      'christmas-wreath',
      'On the door',
      wreathFace,
      '=christmas',
      '',
      '{year}',
      '',
      'forest berry',
      'folded',
    ],
    [
      'christmas-grid',
      'Our year in four',
      gridFace,
      '=christmas',
      '=newYear',
      '',
      'snow-peaks beach autumn cake',
      'forest stone',
    ],
    [
      'christmas-margin',
      'From the mountains',
      marginFace,
      '=christmas',
      '=newYear',
      '{year}',
      'snow-peaks',
      'navy berry',
      'folded',
    ],
  ]),
  ...cards(73, 625, [
    [
      'christening-leaves',
      'White garden',
      leavesFace,
      'Louise',
      '=christening',
      '16 . 05 . 2027',
      '',
      'sage blush',
    ],
    [
      'christening-circle',
      'Blossom',
      circleFace,
      'Arthur',
      '=christening',
      '6 . 06 . 2027',
      'blossom',
      'navy sage',
      'folded',
    ],
  ]),
  ...cards(4, 626, [
    [
      'graduation-margin',
      'Class of 2027',
      marginFace,
      '=graduate',
      '=invited',
      '{2027-06-24}  ·  {19:00}',
      'friends',
      'navy stone',
    ],
    [
      'graduation-confetti',
      'Hats off',
      confettiFace,
      '=graduate',
      '=invited',
      '{2027-06-25}',
      'friends',
      'honey forest',
    ],
  ]),
];

/**
 * '=married' looks up the greeting "married", while 'Emma & Noah' comes back unchanged, as does an
 * empty string. The cast is unchecked, so what follows the "=" must be a key that `greet` knows.
 */
const say = (words: string, locale: string): string =>
  words.startsWith('=') ? greet(words.slice(1) as Greeting, locale) : words;

/** "{2027-06-19}" and "{15:00}" as the customer's language writes them; "{year}" is this one. */
function sayWhen(detail: string, locale: string) {
  // The "Z" reads the time as UTC and `timeZone` prints it as UTC, so 15:00 stays 15:00 wherever
  // the code runs. Without that pair, midnight of a day could print as the day before. A value
  // that fits the pattern but is no real time, such as "{25:00}", makes `format` throw a
  // RangeError.
  const write = (time: string, options: Intl.DateTimeFormatOptions) =>
    new Intl.DateTimeFormat(languageTag(locale), { ...options, timeZone: 'UTC' }).format(
      new Date(`${time}Z`),
    );
  // '{2027-06-16}  ·  {14:00}–{17:00}' has three parts replaced, and the dot and dash between them
  // stay. The day is written with weekday and month but without its year. A time needs some date
  // to be parsed, and 2027-01-01 never shows, since `timeStyle` prints the time alone. "{year}" is
  // a plain string pattern, so just its first occurrence is replaced, with the year on the
  // machine's own clock.
  return detail
    .replace('{year}', String(new Date().getFullYear()))
    .replace(/\{(\d{4}-\d\d-\d\d)\}/g, (_, day: string) =>
      write(`${day}T00:00`, { weekday: 'long', day: 'numeric', month: 'long' }),
    )
    .replace(/\{(\d\d:\d\d)\}/g, (_, hour: string) =>
      write(`2027-01-01T${hour}`, { timeStyle: 'short' }),
    );
}

export function drawCard(
  card: CardDesign,
  { width: w, height: h, bleed: b }: Product,
  paletteName: keyof typeof PALETTES,
  locale: string,
): Sheet[] {
  const palette = PALETTES[paletteName];
  const content: Content = {
    title: say(card.title, locale),
    line: say(card.line, locale),
    detail: sayWhen(card.detail, locale),
    photos: card.photos,
    palette,
  };
  // The same greeting goes onto the back of a flat card and the inside of a folded one, whatever
  // the design.
  const message = greet('message', locale);
  // The bleed is counted once per outer edge and not at the fold: with `w` 148 and `b` 3, one
  // panel makes a sheet 154 wide and two make 302. The filter drops text pieces with empty words
  // and keeps pieces of other kinds.
  const sheet = (name: string, panels: number, pieces: Sheet['pieces']): Sheet => ({
    name,
    width: panels * w + 2 * b,
    height: h + 2 * b,
    bleed: b,
    color: palette.paper,
    // Not every card has all lines of its face.
    pieces: pieces.filter((piece) => piece.kind !== 'text' || piece.text),
  });
  if (!card.folded) {
    // `x`, `y`, `w` and `h` describe the trimmed card, while `full` is the whole area with bleed
    // on four sides. Front and back have the same size, so both share this one face.
    const face: Face = { x: b, y: b, w, h, full: [0, 0, w + 2 * b, h + 2 * b] };
    return [
      sheet('front', 1, card.face(face, content)),
      sheet('back', 1, insideFace(face, message, palette)),
    ];
  }
  // Each panel reaches into the bleed on its outer side and stops at the fold on the other. With
  // `w` 148 and `b` 3, the left one covers 0 to 151 and the right one 151 to 302, so together they
  // fill the sheet without overlap.
  const left = { x: b, y: b, w, h, full: [0, 0, w + b, h + 2 * b] } as const;
  // `as const` makes `full` a readonly tuple, which is why each use below spreads it into a new
  // array.
  const right = { x: b + w, y: b, w, h, full: [b + w, 0, w + b, h + 2 * b] } as const;
  // On the outside sheet the right half is the front of the folded card, panel 1, and the left
  // half its back, panel 4. Inside, the message goes on the right as panel 3, and the left half
  // gets no pieces and shows the paper colour.
  return [
    sheet('outside', 2, [
      ...backFace({ ...left, full: [...left.full], panel: 4 }, content),
      ...card.face({ ...right, full: [...right.full], panel: 1 }, content),
    ]),
    sheet('inside', 2, insideFace({ ...right, full: [...right.full], panel: 3 }, message, palette)),
  ];
}
