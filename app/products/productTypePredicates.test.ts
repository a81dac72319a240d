/*
 * Pins how product ids and content names are sorted into families, both from the app's own lists
 * and from tiers that `setProductTypes` loads. The tiers sit in one module-wide map, so a test
 * that fills it changes what the predicates answer until it is emptied again. The tables hold the
 * odd cases, such as numeric text, overlapping lists and unknown ids, because their results depend
 * on strict comparison and on the order of the tests.
 */
import { PRODUCT_TYPES } from '../../shop/catalogue/products';
import { productTypeFromContentName } from './contentProductNames';
import { ProductType } from './ProductType';
import * as predicates from './productTypePredicates';
import {
  mapProductTypeToTiers,
  productTypeIdsSelector,
  productTypeSelectorStatic,
  setProductTypes,
} from './productTypeTiers';

const { productTypeFromTypeId } = predicates;

// Empties the shared map, so that the family table further down is answered by the app's lists
// alone.
afterEach(() => setProductTypes([]));

test('designs stored on phones rely on who reads an id as text, too, and who does not', () => {
  // These convert with `Number` first, so 80 and '80' give the same answer.
  const readers: [(id: number | string) => boolean, number][] = [
    [predicates.isPhotobookTypeId, 80],
    [predicates.isCanvasTypeId, 174],
    [predicates.isMugTypeId, 127],
    [predicates.isWallCalendarTypeId, 77],
    [predicates.isFamilyPlannerTypeId, 85],
    [predicates.isPosterTypeId, 84],
    [predicates.isFrameTypeId, 101],
    [predicates.isCardTypeId, 5],
    [predicates.isApparelOrLaterTypeId, 107],
    [predicates.isPhoneCaseTypeId, 178],
    [predicates.isNotEditableTypeId, 101],
  ];
  // These compare strictly, so 106 passes and '106' does not. Adding a `Number` call to one of
  // them would change how stored text ids are read.
  const others: typeof readers = [
    [predicates.isLayflatTypeId, 106],
    [predicates.isSpreadDesignTypeId, 106],
    [predicates.isBirthPosterTypeId, 96],
    [predicates.isNotebookTypeId, 97],
    [predicates.isBookTypeId, 102],
    [predicates.isAcrylicPrintTypeId, 104],
    [predicates.isMetallicPrintTypeId, 105],
    [predicates.isApparelTypeId, 139],
    [predicates.isWallArtTypeId, 130],
    [predicates.isWallpaperTypeId, 177],
    [predicates.isStudioSelectionTypeId, 173],
  ];
  // Filtering for the failures makes a broken pair show up in the output, where a plain boolean
  // would not tell which one it was.
  expect([...readers, ...others].filter(([is, id]) => !is(id))).toEqual([]);
  expect(readers.filter(([is, id]) => !is(String(id)))).toEqual([]);
  expect(others.filter(([is, id]) => is(String(id)))).toEqual([]);
});

test('cards are what is left among the old ids', () => {
  // A low card id, a mug and the layflat book: the last two pass because the list of non-cards
  // leaves them out.
  expect([3, 91, 106].filter(predicates.isCardTypeId)).toEqual([3, 91, 106]);
  // 0, 'card' and null become 0 or NaN and stop at the falsy check; 79, 105 and 107 are listed as
  // non-cards; 131 lies above the old ids and has no tier here.
  expect([0, 'card', null, 79, 105, 107, 131].filter(predicates.isCardTypeId)).toEqual([]);
});

test('a design is kept in the same form whether the shop has told its product types or not', () => {
  const kinds = PRODUCT_TYPES.filter((type) => !predicates.isNotEditableTypeId(type.productTypeId));
  const areSpreads = () =>
    kinds.map(({ productTypeId }) => [
      productTypeId,
      predicates.isSpreadDesignTypeId(productTypeId),
    ]);
  // Read while the map is still empty, to be compared with the answers after the shop's types are
  // loaded.
  const untold = areSpreads();
  setProductTypes(PRODUCT_TYPES);
  expect(untold).toEqual(areSpreads());
});

test('the shop’s tiers decide where the app’s lists don’t know an id', () => {
  // 131 is an acrylic print in the app's lists but a card here, 203 has a tier without a family,
  // and 999 is in none of the lists.
  setProductTypes([
    { productTypeId: 131, tier: 'cards' },
    { productTypeId: 150, tier: 'cards' },
    { productTypeId: 173, tier: 'artistic_posters' },
    { productTypeId: 200, tier: 'frame_or_hanger' },
    { productTypeId: 201, tier: 'apparel' },
    { productTypeId: 202, tier: 'wallpaper' },
    { productTypeId: 203, tier: 'holograms' },
    { productTypeId: 999, tier: 'mugs' },
  ]);
  expect(predicates.isCardTypeId(131)).toBe(true);
  // The text misses the numeric key at first; the second look-up, with 150 as a number, finds the
  // card.
  expect(predicates.isCardTypeId('150')).toBe(true);
  expect(predicates.isSpreadDesignTypeId(150)).toBe(false);
  expect(predicates.isWallArtTypeId(173)).toBe(true);
  expect(predicates.isFrameTypeId(200)).toBe(true);
  expect(predicates.isApparelTypeId(201)).toBe(true);
  expect(predicates.isWallpaperTypeId(202)).toBe(true);
  expect(productTypeFromTypeId(999)).toBe(ProductType.Mug);
  // The map itself doesn't convert, so only the number 999 is found.
  expect(productTypeSelectorStatic('999')).toBeUndefined();
  expect(productTypeSelectorStatic(203)).toBeUndefined();
  expect(productTypeIdsSelector(ProductType.Card)).toEqual([131, 150]);
  expect(productTypeIdsSelector(ProductType.FamilyPlanner)).toEqual([]);
  expect(mapProductTypeToTiers(ProductType.Poster)).toEqual([
    'activity_poster',
    'posters',
    'artistic_posters',
  ]);
});

// With no tiers loaded, the first matching test decides: '106' fails the strict layflat test and
// lands in Flipbook, 130 is Canva before it can be wall art, and 137 is WallArt before Foam. 99
// and 999 match nothing and end at Card.
test.each([
  [106, 'Layflat'],
  ['106', 'Flipbook'],
  [79, 'Flipbook'],
  [91, 'Mug'],
  [77, 'Calendar'],
  [85, 'FamilyPlanner'],
  [173, 'Poster'],
  [96, 'BirthPoster'],
  [99, 'Card'],
  [130, 'Canva'],
  [131, 'AcrylicPrints'],
  [132, 'MetallicPrints'],
  [136, 'WallArt'],
  [137, 'WallArt'],
  [139, 'Apparel'],
  [176, 'WallPaper'],
  ['178', 'PhoneCases'],
  [999, 'Card'],
  [undefined, 'Card'],
])('the family of %p is %s', (id, family) => {
  expect(ProductType[productTypeFromTypeId(id)]).toBe(family);
});

// Letter case doesn't matter for 'Photobooks', but a leading space does.
test.each([
  ['Photobooks', ProductType.Flipbook],
  ['PHOTOBOOKS', ProductType.Flipbook],
  [' Photobooks', undefined],
  ['piral notebooks', ProductType.Notebook],
  ['Spiral Notebooks', undefined],
  ['Apparel Designs', undefined],
  ['Apparel Designs v2', ProductType.ApparelPredesigned],
  ['Studio Selection Wallpaper', ProductType.StudioSelection],
  ['Personalised Wallpaper', ProductType.WallPaper],
  ['Create your poster', undefined],
])('the content name "%s"', (name, family) => {
  expect(productTypeFromContentName(name)).toBe(family);
});
