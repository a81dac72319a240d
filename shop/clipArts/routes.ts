/*
 * Serves a catalogue of clip-arts that is computed, not stored: each drawing of a group is
 * combined with each palette, and the number of a clip-art encodes group, palette and drawing.
 * Listing goes from a request through a search, the root or one group to the same generator, so a
 * number means the same picture everywhere. The exported lookups go the other way, from a saved
 * number back to its product, picture or name. Both directions depend on the order of the palettes
 * and of the drawings in a group.
 */
import { rowOf } from '../catalogue/words.ts';
import { artAddress } from '../pictures/addresses.ts';
import { haveAll, wordsOf } from '../search/matchWords.ts';
import { optionalInteger, requiredList } from '../server/input.ts';
import { type Route, ShopError, type ShopRequest } from '../types.ts';

/**
 * The position of a palette is part of each clip-art's number, so inserting or reordering rows
 * would give saved numbers another picture. New palettes belong at the end.
 */
const COLORS = [
  '7d8f78,a3b18a,588157',
  'd9a08b,8fa39a,e7cfa9,38423f',
  'c0564b,e0ac4b,f3c9b5',
  '6d86a3,c9a77c,22304a',
  '2a3a56,5b9aa0,a9cfc9',
  'e8b268,b9603d,8f9a78',
  '8a6f93,f2c9a1,655579',
  '222222,6b6b6b,bdbdbd',
  'd77f98,f3bfc9,8f4a5e',
  '4d9334,a7d897,30621d',
];

/** Everything in each colour, under words in which the shop's languages look for it. */
const GROUPS: { id: number; titles: string; drawings: string[]; productId: number }[] = [
  {
    id: 2,
    titles:
      'Love & hearts|Liefde & harten|Amour & cœurs|Liebe & Herzen|Amor y corazones|Amore e cuori|Amor e corações|Kærlighed & hjerter|Kärlek & hjärtan|Kjærlighet & hjerter|Miłość i serca|Láska a srdce',
    drawings: ['heart'],
    productId: 3101,
  },
  {
    id: 3,
    titles:
      'Leaves & flowers|Bladeren & bloemen|Feuilles & fleurs|Blätter & Blumen|Hojas y flores|Foglie e fiori|Folhas e flores|Blade & blomster|Blad & blommor|Blader & blomster|Liście i kwiaty|Listy a květiny',
    drawings: ['sprig', 'wreath', 'leaves'],
    productId: 3102,
  },
  {
    id: 4,
    titles:
      'Party & balloons|Feest & ballonnen|Fête & ballons|Party & Luftballons|Fiesta y globos|Festa e palloncini|Festa e balões|Fest & balloner|Fest & ballonger|Fest & ballonger|Impreza i balony|Oslava a balónky',
    drawings: ['balloons', 'confetti'],
    productId: 3101,
  },
  {
    id: 5,
    titles:
      'Shapes & patterns|Vormen & patronen|Formes & motifs|Formen & Muster|Formas y patrones|Forme e motivi|Formas e padrões|Former & mønstre|Former & mönster|Former & mønstre|Kształty i wzory|Tvary a vzory',
    drawings: ['shapes', 'terrazzo', 'dots', 'stripes', 'hills'],
    productId: 3101,
  },
];
/** What is drawn, in all languages. */
const NAMES: Record<string, string> = {
  heart: 'Heart|Hart|Cœur|Herz|Corazón|Cuore|Coração|Hjerte|Hjärta|Hjerte|Serce|Srdce',
  sprig: 'Sprig|Takje|Brin|Zweig|Ramita|Rametto|Raminho|Kvist|Kvist|Kvist|Gałązka|Větvička',
  wreath: 'Wreath|Krans|Couronne|Kranz|Corona|Ghirlanda|Coroa|Krans|Krans|Krans|Wianek|Věnec',
  leaves: 'Leaves|Bladeren|Feuilles|Blätter|Hojas|Foglie|Folhas|Blade|Blad|Blader|Liście|Listy',
  balloons:
    'Balloons|Ballonnen|Ballons|Luftballons|Globos|Palloncini|Balões|Balloner|Ballonger|Ballonger|Balony|Balónky',
  confetti:
    'Confetti|Confetti|Confettis|Konfetti|Confeti|Coriandoli|Confetes|Konfetti|Konfetti|Konfetti|Konfetti|Konfety',
  shapes: 'Shapes|Vormen|Formes|Formen|Formas|Forme|Formas|Former|Former|Former|Kształty|Tvary',
  terrazzo:
    'Terrazzo|Terrazzo|Terrazzo|Terrazzo|Terrazo|Terrazzo|Terrazzo|Terrazzo|Terrazzo|Terrazzo|Lastryko|Terazzo',
  dots: 'Dots|Stippen|Pois|Punkte|Lunares|Pois|Bolinhas|Prikker|Prickar|Prikker|Kropki|Puntíky',
  stripes:
    'Stripes|Strepen|Rayures|Streifen|Rayas|Righe|Riscas|Striber|Ränder|Striper|Paski|Proužky',
  hills: 'Hills|Heuvels|Collines|Hügel|Colinas|Colline|Colinas|Bakker|Kullar|Bakker|Wzgórza|Kopce',
};
/**
 * How many clip-arts a category shows when no limit is passed. A group with one drawing has 10
 * clip-arts and fits; one with three drawings has 30 and is cut at 20.
 */
const PAGE = 20;
/**
 * The number of the category above all groups. No group may take it as its id, since the listing
 * answers it before it looks for a group.
 */
const ROOT = 1;

type Group = (typeof GROUPS)[number];

/**
 * Numbers are 1000 * group + 10 * palette + drawing: in group 5 the fourth palette (3) and
 * "stripes" (3) give 5033. This stays unique only with at most 10 drawings in a group and 100
 * palettes. Palettes are the outer loop, so a page shows all drawings in one palette before the
 * next.
 */
const listClipArts = ({ id, drawings, productId }: Group, origin: string, locale = 'en') =>
  COLORS.flatMap((colors, color) =>
    drawings.map((drawing, index) => ({
      clipArtId: 1000 * id + 10 * color + index,
      imageUrl: artAddress(origin, `${drawing}/${colors}`, 60, 60),
      productId,
      title: rowOf(NAMES[drawing] ?? drawing, locale),
      tags: [drawing],
      allowColorChange: true,
    })),
  );

/** Drawings are numbered by their group, and cost what it says. */
export const productOfClipArt = (clipArtId: number): number | undefined =>
  GROUPS.find(({ id }) => id === Math.floor(clipArtId / 1000))?.productId;

/** Apps save a drawing by its number alone. */
function findClipArt(clipArtId: number, origin: string, locale?: string) {
  // The thousands name the group: 5033 / 1000 rounds down to 5. A number without a group gives
  // undefined, which the callers pass on.
  const group = GROUPS.find(({ id }) => id === Math.floor(clipArtId / 1000));
  // Searching the generated list, instead of taking the number apart, also turns down gaps: group
  // 2 has one drawing, so 2000 and 2010 exist but 2001 does not.
  return group && listClipArts(group, origin, locale).find((each) => each.clipArtId === clipArtId);
}

export const pictureOfClipArt = (clipArtId: number, origin: string): string | undefined =>
  findClipArt(clipArtId, origin)?.imageUrl;
/**
 * The origin only goes into the picture's address, so an empty one does for reading the title.
 */
export const nameOfClipArt = (clipArtId: number, locale: string): string | undefined =>
  findClipArt(clipArtId, '', locale)?.title;

/**
 * The category's picture comes from the full list, before the page is cut, so it stays the same at
 * every offset. An offset past the end gives an empty page, not an error.
 */
function describeGroup(group: Group, { origin, locale }: ShopRequest, offset = 0, limit = PAGE) {
  const clipArts = listClipArts(group, origin, locale);
  return {
    clipArtCategoryId: group.id,
    title: rowOf(group.titles, locale),
    imageUrl: clipArts[0]?.imageUrl,
    subCategories: [],
    clipArts: clipArts.slice(offset, offset + limit),
  };
}

/** The whole catalogue, a page of one category, or what fits a text. */
function getClipArts(request: ShopRequest) {
  const { query, locale, origin } = request;
  const text = query.get('query');
  // Only an absent parameter leads on to the categories; an empty one is still a search.
  if (text !== null) {
    const typed = wordsOf(text);
    // A group is found as a whole: the typed words are held against its title and the names of all
    // its drawings together, so a word for one drawing brings the others of its group too. Text
    // without any words finds nothing.
    const found = GROUPS.filter((group) => {
      const rows = [group.titles, ...group.drawings.map((drawing) => NAMES[drawing] ?? drawing)];
      // English names count beside those of the customer's language, so a search may use either or
      // mix them.
      const names = rows.flatMap((row) => [rowOf(row, 'en'), rowOf(row, locale)]);
      return typed.length > 0 && haveAll(wordsOf(names.join(' ')), typed);
    });
    // Search results are not paged: every clip-art of each group found is in the answer.
    const clipArts = found.flatMap((group) => listClipArts(group, origin, locale));
    return {
      data: { category: { clipArtCategoryId: 0, title: text, subCategories: [], clipArts } },
    };
  }
  const fields = Object.fromEntries(query);
  // With || a category of 0 opens the root just as a missing one does.
  const id = optionalInteger(fields, 'clipArtCategoryId') || ROOT;
  if (id === ROOT) {
    // Each group comes with its first page of clip-arts, because no offset or limit is passed
    // here.
    const subCategories = GROUPS.map((group) => describeGroup(group, request));
    return {
      data: { category: { clipArtCategoryId: ROOT, title: '', subCategories, clipArts: [] } },
    };
  }
  const group = GROUPS.find((each) => each.id === id);
  if (!group) throw new ShopError('CATEGORY_NOT_FOUND', `There are no clip-arts ${id}`);
  const [offset, limit] = [optionalInteger(fields, 'offset'), optionalInteger(fields, 'limit', 1)];
  return { data: { category: describeGroup(group, request, offset, limit) } };
}

/** Each of the drawings once, with the product that it is sold as. */
function getClipArtsData({ body }: ShopRequest) {
  // Converting to numbers before the set is built makes "2000" and 2000 one entry.
  const ids = new Set(requiredList(body, 'clipArtIds').map(Number));
  const clipArts = [...ids].flatMap((clipArtId) => {
    const productId = productOfClipArt(clipArtId);
    // A number whose group is unknown is left out without an error, so the answer can be shorter
    // than the request.
    return productId ? { clipArtId, productId } : [];
  });
  return { data: { clipArts } };
}

export const routes: Route[] = [
  { method: 'GET', path: '/api/clip-art/v1/list', handle: getClipArts },
  { method: 'POST', path: '/api/clip-art/v1/get', handle: getClipArtsData },
];
