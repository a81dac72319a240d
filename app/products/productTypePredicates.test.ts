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

type Predicate = {
  [K in keyof typeof predicates]: (typeof predicates)[K] extends (id: string) => boolean
    ? K
    : never;
}[keyof typeof predicates];

afterEach(() => setProductTypes([]));

// [predicate, ids that pass, ids that don't]; ids in quotes come from answers that send text.
const UNLISTED: [Predicate, (number | string)[], (number | string | null)[]][] = [
  ['isPhotobookTypeId', [79, 80, 106, '80'], [58, 78, null]],
  ['isLayflatTypeId', [106], ['106', 79]],
  ['isCanvasTypeId', [88, 89, 90, 130, 174, '174'], [91, 131]],
  ['isMugTypeId', [91, 92, 127, '127'], [126]],
  ['isWallCalendarTypeId', [52, 77, '77'], [85]],
  ['isFamilyPlannerTypeId', [85, '85'], [52]],
  ['isPosterTypeId', [54, 81, 61, 84, 173, '84'], [96, 99, 136]],
  ['isArtisticPosterTypeId', [84, '84'], [54]],
  ['isActivityPosterTypeId', [99], ['99', 84]],
  ['isBirthPosterTypeId', [96], ['96']],
  ['isNotebookTypeId', [97, 98], ['97', 102]],
  ['isBookTypeId', [102, 103], ['102', 97]],
  ['isFrameTypeId', [100, 101, '101'], [175]],
  ['isAcrylicPrintTypeId', [104, 131], ['104', 105]],
  ['isMetallicPrintTypeId', [105, 132], ['105', 104]],
  ['isApparelTypeId', [107, 123, 139], [106, 124, 127, '107']],
  ['isApparelOrLaterTypeId', [107, 999, '107'], [106, '99']],
  ['isWallArtTypeId', [130, 131, 132, 136, 137, 138], [173, '130']],
  ['isWallpaperTypeId', [176, 177], [175, '177']],
  ['isPhoneCaseTypeId', [178, '178'], [177]],
  ['isStudioSelectionTypeId', [173, 174, 175, 176], [177, '173']],
  ['isCardTypeId', [3, 29, 86, 91, 106, '5'], [0, 'card', 79, 105, 107, 131]],
  ['isSpreadDesignTypeId', [106, 130, 150], [79, '106', 91]],
  ['isSupportedTypeId', [79, 4], [3, 145, '62']],
  ['isNotEditableTypeId', [145, 84, 100, '101'], [79]],
  ['isFramesCategoryId', [1452, '1459'], [1451]],
];

test.each(UNLISTED)('%s by the app’s own lists', (name, passing, failing) => {
  const test = new Map<string, unknown>(Object.entries(predicates)).get(name) as (
    id: unknown,
  ) => boolean;
  expect(passing.filter((id) => !test(id))).toEqual([]);
  expect(failing.filter((id) => test(id))).toEqual([]);
});

test('a design is kept in the same form whether the shop has told its product types or not', () => {
  const kinds = PRODUCT_TYPES.filter((type) => !predicates.isNotEditableTypeId(type.productTypeId));
  const areSpreads = () =>
    kinds.map(({ productTypeId }) => [
      productTypeId,
      predicates.isSpreadDesignTypeId(productTypeId),
    ]);
  const untold = areSpreads();
  setProductTypes(PRODUCT_TYPES);
  expect(untold).toEqual(areSpreads());
});

test('the shop’s tiers decide where the app’s lists don’t know an id', () => {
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
  expect(predicates.isCardTypeId('150')).toBe(true);
  expect(predicates.isSpreadDesignTypeId(150)).toBe(false);
  expect(predicates.isWallArtTypeId(173)).toBe(true);
  expect(predicates.isFrameTypeId(200)).toBe(true);
  expect(predicates.isApparelTypeId(201)).toBe(true);
  expect(predicates.isWallpaperTypeId(202)).toBe(true);
  expect(productTypeFromTypeId(999)).toBe(ProductType.Mug);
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
