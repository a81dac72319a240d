/*
 * Sorts product type ids into families, using fixed id lists and the tiers that the shop has
 * loaded. Small tests answer one question each; `productTypeFromTypeId` asks the shop's map first,
 * then runs the tests in a fixed order and ends at Card. Other rules are combined from these
 * tests. The map in `productTypeTiers` is the only state that changes, so some answers differ
 * before and after `setProductTypes`. It is looked up without conversion, so numeric text finds
 * nothing under a numeric key.
 */
import { ProductType } from './ProductType';
import { PhotobookProductTypeId } from './photobookFormats';
import * as ids from './productTypeIds';
import { productTypeSelectorStatic } from './productTypeTiers';

/**
 * What kind of product an id stands for. Ids reach the app as numbers and as numeric text. Some
 * tests read both (`oneOf` with `Number`), others only numbers, and designs stored on phones rely
 * on which does which: see `productTypeFromTypeId('106')`.
 */
export type ProductTypeIdLike = number | string | null | undefined;

/**
 * `includes` compares without conversion, and the cast only satisfies the compiler: '97' is not
 * found in a list that holds 97. Callers that want to accept text pass `Number(id)`; null then
 * becomes 0 and undefined NaN, which none of these lists hold.
 */
const oneOf = (list: readonly number[], id: unknown) => list.includes(id as number);

/**
 * Also spread into `NON_CARD_IDS`, so an id added here stops counting as a card there, unless the
 * shop says otherwise.
 */
export const FRAMES_PRODUCTS_TYPE_ID: readonly number[] = [
  ids.POSTER_FRAME_TYPE_ID,
  ids.POSTER_HANGER_TYPE_ID,
];

/** Catalogue categories (not product types) that hold frames. */
export const FRAMES_CATEGORY_IDS: readonly number[] = [
  1452, 1455, 1456, 1454, 1453, 1458, 1457, 1459,
];

/** Designs whose pages the server holds as spreads. */
export const SPREAD_DESIGN_PRODUCT_TYPE_IDS: readonly number[] = [
  ids.LAYFLAT_PHOTOBOOK_PRODUCT_TYPE_ID,
  ids.CANVAS_WALL_ART_TYPE_ID,
  ids.ACRYLIC_PRINT_WALL_ART_TYPE_ID,
  ids.METALLIC_PRINT_WALL_ART_TYPE_ID,
];
/**
 * Compared with the result of `productTypeFromTypeId`. WallArt is absent, yet 136 still counts as
 * a spread design, because its id is above 107 and the shop doesn't call it a card.
 */
export const SPREAD_DESIGN_PRODUCT_TYPES: readonly ProductType[] = [
  ProductType.Apparel,
  ProductType.Accessories,
  ProductType.Canva,
  ProductType.AcrylicPrints,
  ProductType.MetallicPrints,
  ProductType.Poster,
  ProductType.Layflat,
];

/**
 * Holds the layflat book too, so `isLayflatTypeId` has to be asked first wherever the two must be
 * told apart.
 */
const PHOTOBOOK_IDS = [
  PhotobookProductTypeId.SOFTCOVER,
  PhotobookProductTypeId.HARDCOVER,
  PhotobookProductTypeId.LAYFLAT,
];
/**
 * 130 is in `WALL_ART_IDS` as well. Both tests accept it, and the family is Canva because the
 * canvas test runs first.
 */
const CANVAS_IDS = [
  ids.CANVAS_SLIM_PRODUCT_TYPE_ID,
  ids.CANVAS_PREMIUM_PRODUCT_TYPE_ID,
  ids.CANVAS_MEDIUM_PRODUCT_TYPE_ID,
  ids.CANVAS_WALL_ART_TYPE_ID,
  ids.CANVAS_STUDIO_SELECTION_TYPE_ID,
];
const MUG_IDS = [
  ids.MUG_SIMPLE_PRODUCT_TYPE_ID,
  ids.MUG_WRAP_AROUND_PRODUCT_TYPE_ID,
  ids.MUG_SIMPLE_ABSTRACT_PRODUCT_TYPE_ID,
];
const WALL_CALENDAR_IDS = [
  ids.WALL_CALENDAR_PRODUCT_TYPE_ID,
  ids.WALL_CALENDAR_WITH_HOOK_PRODUCT_TYPE_ID,
];
/**
 * Birth posters (96), activity posters (99) and poster wall art (136) are left out; each has its
 * own constant and is tested elsewhere.
 */
const POSTER_IDS = [
  ids.POSTER_PRODUCT_TYPE_ID,
  ids.POSTER_LARGE_PRODUCT_TYPE_ID,
  ids.POSTER_BUSINESS_PRODUCT_TYPE_ID,
  ids.POSTER_ARTISTIC_PRODUCT_TYPE_ID,
  ids.STUDIO_SELECTION_POSTERS,
];
const NOTEBOOK_IDS = [ids.NOTEBOOK_SPIRAL_PRODUCT_TYPE_ID, ids.NOTEBOOK_SOFTBACK_PRODUCT_TYPE_ID];
const BOOK_IDS = [ids.BOOK_SOFTBACK_PRODUCT_TYPE_ID, ids.BOOK_SPIRAL_PRODUCT_TYPE_ID];
const WALL_ART_IDS = [
  ids.CANVAS_WALL_ART_TYPE_ID,
  ids.METALLIC_PRINT_WALL_ART_TYPE_ID,
  ids.ACRYLIC_PRINT_WALL_ART_TYPE_ID,
  ids.WOOD_PRINT_WALL_ART_TYPE_ID,
  ids.FOAM_PRINT_WALL_ART_TYPE_ID,
  ids.POSTER_PRINT_WALL_ART_TYPE_ID,
];
/**
 * A selection across families: 174 is also a canvas, 173 a poster and 176 a wallpaper, so this
 * test overlaps with theirs.
 */
const STUDIO_SELECTION_IDS = [
  ids.STUDIO_SELECTION_CANVAS,
  ids.STUDIO_SELECTION_POSTERS,
  ids.STUDIO_SELECTION_FRAMES,
  ids.STUDIO_SELECTION_WALLPAPER,
];

export const isPhotobookTypeId = (id: ProductTypeIdLike) => oneOf(PHOTOBOOK_IDS, Number(id));
/**
 * Strict on purpose of the stored designs: '106' fails here but passes `isPhotobookTypeId`, which
 * makes it a Flipbook.
 */
export const isLayflatTypeId = (id: ProductTypeIdLike) =>
  id === ids.LAYFLAT_PHOTOBOOK_PRODUCT_TYPE_ID;
export const isCanvasTypeId = (id: ProductTypeIdLike) => oneOf(CANVAS_IDS, Number(id));
export const isMugTypeId = (id: ProductTypeIdLike) => oneOf(MUG_IDS, Number(id));
export const isWallCalendarTypeId = (id: ProductTypeIdLike) => oneOf(WALL_CALENDAR_IDS, Number(id));
export const isFamilyPlannerTypeId = (id: ProductTypeIdLike) =>
  Number(id) === ids.FAMILY_PLANNER_PRODUCT_TYPE_ID;
export const isCalendarTypeId = (id: ProductTypeIdLike) =>
  isWallCalendarTypeId(id) || isFamilyPlannerTypeId(id);
export const isPosterTypeId = (id: ProductTypeIdLike) => oneOf(POSTER_IDS, Number(id));
export const isArtisticPosterTypeId = (id: ProductTypeIdLike) =>
  Number(id) === ids.POSTER_ARTISTIC_PRODUCT_TYPE_ID;
/**
 * Numbers only, unlike the artistic poster test above: '99' is refused while '84' is accepted
 * there.
 */
export const isActivityPosterTypeId = (id: ProductTypeIdLike) => id === ids.ACTIVITY_POSTER_TYPE_ID;
export const isBirthPosterTypeId = (id: ProductTypeIdLike) =>
  id === ids.BIRTH_POSTER_PRODUCT_TYPE_ID;
export const isNotebookTypeId = (id: ProductTypeIdLike) => oneOf(NOTEBOOK_IDS, id);
export const isBookTypeId = (id: ProductTypeIdLike) => oneOf(BOOK_IDS, id);
export const isBookOrNotebookTypeId = (id: ProductTypeIdLike) =>
  isBookTypeId(id) || isNotebookTypeId(id);
/**
 * Text works for the fixed ids, so '101' is a frame. A frame that only the shop knows, such as 200
 * with the tier 'frame_or_hanger', is found by its number but not as '200'.
 */
export const isFrameTypeId = (id: ProductTypeIdLike) =>
  oneOf(FRAMES_PRODUCTS_TYPE_ID, Number(id)) || productTypeSelectorStatic(id) === ProductType.Frame;
/** Paid once, or as a subscription. */
export const isMembershipTypeId = (id: ProductTypeIdLike) =>
  id === ids.BM_PLUS_PRODUCT_TYPE_ID || id === ids.BM_PLUS_SUBSCRIPTION_TYPE_ID;
/**
 * Covers two ids, the plain print and its wall art version; 131 is therefore both an acrylic print
 * and wall art.
 */
export const isAcrylicPrintTypeId = (id: ProductTypeIdLike) =>
  id === ids.ACRYLIC_PRINT_TYPE_ID || id === ids.ACRYLIC_PRINT_WALL_ART_TYPE_ID;
export const isMetallicPrintTypeId = (id: ProductTypeIdLike) =>
  id === ids.METALLIC_PRINT_TYPE_ID || id === ids.METALLIC_PRINT_WALL_ART_TYPE_ID;

/**
 * The fixed part is the closed range 107 to 123 plus 139, for whole numbers only: 110 passes,
 * while 110.5, '110' and 127 (a mug) don't. Apparel with other ids counts once the shop has given
 * it that tier.
 */
export const isApparelTypeId = (id: ProductTypeIdLike) =>
  (typeof id === 'number' &&
    Number.isInteger(id) &&
    ((id >= ids.KIDS_PREMIUM_T_SHIRT && id <= ids.UNISEX_SWEATSHIRT) ||
      id === ids.COTTON_TOTE_BAG)) ||
  productTypeSelectorStatic(id) === ProductType.Apparel;

/**
 * A bare threshold, not a family: 107, wallpaper 177 and an unknown 999 all pass. Null becomes 0
 * and undefined NaN, and both fail.
 */
export const isApparelOrLaterTypeId = (id: ProductTypeIdLike) =>
  Number(id) >= ids.APPAREL_PRODUCT_TYPE_ID;

/**
 * Posters by the shop's word count as wall art from 107 on. With the tier 'artistic_posters', 173
 * passes and 84 doesn't; before the tiers are loaded, 173 fails too.
 */
export const isWallArtTypeId = (id: ProductTypeIdLike) =>
  oneOf(WALL_ART_IDS, id) ||
  (productTypeSelectorStatic(id) === ProductType.Poster && isApparelOrLaterTypeId(id));

/**
 * The two fixed ids work before the shop's tiers are loaded; later wallpapers, such as 202 in the
 * tests, depend on their tier.
 */
export const isWallpaperTypeId = (id: ProductTypeIdLike) =>
  id === ids.STUDIO_SELECTION_WALLPAPER ||
  id === ids.PERSONALIZED_WALLPAPER ||
  productTypeSelectorStatic(id) === ProductType.WallPaper;

export const isPhoneCaseTypeId = (id: ProductTypeIdLike) =>
  Number(id) === ids.PHONE_CASES_PRODUCT_TYPE_ID;
/** These can be made in the product designer of the phone's shell, too. */
export const isMugCaseApparelOrWallArtTypeId = (id: ProductTypeIdLike) =>
  isMugTypeId(id) || isPhoneCaseTypeId(id) || isApparelTypeId(id) || isWallArtTypeId(id);
export const isStudioSelectionTypeId = (id: ProductTypeIdLike) => oneOf(STUDIO_SELECTION_IDS, id);

/**
 * Ids below 107 that are no cards. Higher ids need no entry, because `isCardTypeId` refuses them
 * unless the shop calls them cards. A new product below 107 must be added here or it is taken for
 * a card.
 */
const NON_CARD_IDS = [
  ids.FLIPBOOK_SOFT_COVER_PRODUCT_TYPE_ID,
  ids.FLIPBOOK_HARD_COVER_PRODUCT_TYPE_ID,
  ids.FLIPBOOK_PLUS_SOFT_COVER_PRODUCT_TYPE_ID,
  ids.FLIPBOOK_PLUS_HARD_COVER_PRODUCT_TYPE_ID,
  ids.POSTER_PRODUCT_TYPE_ID,
  ids.POSTER_LARGE_PRODUCT_TYPE_ID,
  ids.POSTER_BUSINESS_PRODUCT_TYPE_ID,
  ids.POSTER_ARTISTIC_PRODUCT_TYPE_ID,
  ...WALL_CALENDAR_IDS,
  ids.FAMILY_PLANNER_PRODUCT_TYPE_ID,
  ids.CANVAS_SLIM_PRODUCT_TYPE_ID,
  ids.CANVAS_PREMIUM_PRODUCT_TYPE_ID,
  ids.CANVAS_MEDIUM_PRODUCT_TYPE_ID,
  ids.BIRTH_POSTER_PRODUCT_TYPE_ID,
  ...NOTEBOOK_IDS,
  ids.ACTIVITY_POSTER_TYPE_ID,
  ...BOOK_IDS,
  ...FRAMES_PRODUCTS_TYPE_ID,
  ids.ACRYLIC_PRINT_TYPE_ID,
  ids.METALLIC_PRINT_TYPE_ID,
  ids.APPAREL_PRODUCT_TYPE_ID,
];

/**
 * Cards are what is left among the old ids, so mugs (91, 92) and the layflat book (106) pass too:
 * test for those first, or ask `productTypeFromTypeId`.
 */
export function isCardTypeId(id: ProductTypeIdLike) {
  // The shop's word comes first and overrides the lists below: 131 is a card if its tier says
  // 'cards'.
  if (productTypeSelectorStatic(id) === ProductType.Card) return true;
  const number = Number(id);
  // Catches 0, empty values and text that isn't a number, since 0 and NaN are both falsy; without
  // it they could reach the comparison below, where 0 would pass as a card.
  if (!number || NON_CARD_IDS.includes(number)) return false;
  // The second look-up uses the converted number and matters for text: '150' misses the map above,
  // but 150 is found there if the shop lists it as a card.
  return (
    number < ids.APPAREL_PRODUCT_TYPE_ID || productTypeSelectorStatic(number) === ProductType.Card
  );
}

/** Also before the shop has told: a design in the wrong form opens on no phone any more. */
export const isSpreadDesignTypeId = (id: ProductTypeIdLike) =>
  SPREAD_DESIGN_PRODUCT_TYPES.includes(productTypeFromTypeId(id)) ||
  (isApparelOrLaterTypeId(id) && productTypeSelectorStatic(id) !== ProductType.Card) ||
  oneOf(SPREAD_DESIGN_PRODUCT_TYPE_IDS, id);

/**
 * Works by exclusion, so an id that is unknown, null or not numeric counts as supported.
 */
export const isSupportedTypeId = (id: ProductTypeIdLike) =>
  !oneOf(ids.NOT_SUPPORTED_PRODUCT_TYPE_IDS, Number(id));
/**
 * Joins both lists: 145 is not designed in the app at all, and 101 is sold without an editor. Text
 * is read like a number.
 */
export const isNotEditableTypeId = (id: ProductTypeIdLike) =>
  !isSupportedTypeId(id) || oneOf(ids.NOT_EDITABLE_PRODUCT_TYPE_IDS, Number(id));

/**
 * Category ids are numbered apart from product types, so a product type id must not be passed
 * here.
 */
export const isFramesCategoryId = (categoryId: ProductTypeIdLike) =>
  oneOf(FRAMES_CATEGORY_IDS, Number(categoryId));

// The order matters: the photo-book test also accepts layflat books, the card test mugs.
const PRODUCT_TYPE_TESTS: [(id: ProductTypeIdLike) => boolean, ProductType][] = [
  [isCanvasTypeId, ProductType.Canva],
  [isMugTypeId, ProductType.Mug],
  [isLayflatTypeId, ProductType.Layflat],
  [isPhotobookTypeId, ProductType.Flipbook],
  [isWallCalendarTypeId, ProductType.Calendar],
  [isFamilyPlannerTypeId, ProductType.FamilyPlanner],
  [isPosterTypeId, ProductType.Poster],
  [isBirthPosterTypeId, ProductType.BirthPoster],
  [isNotebookTypeId, ProductType.Notebook],
  [isBookTypeId, ProductType.Book],
  [isCardTypeId, ProductType.Card],
  [isFrameTypeId, ProductType.Frame],
  [isAcrylicPrintTypeId, ProductType.AcrylicPrints],
  [isMetallicPrintTypeId, ProductType.MetallicPrints],
  [isApparelTypeId, ProductType.Apparel],
  [isWallArtTypeId, ProductType.WallArt],
  [(id) => id === ids.FOAM_PRINT_WALL_ART_TYPE_ID, ProductType.Foam],
  [(id) => id === ids.WOOD_PRINT_WALL_ART_TYPE_ID, ProductType.Wood],
  [isWallpaperTypeId, ProductType.WallPaper],
  [isPhoneCaseTypeId, ProductType.PhoneCases],
];

/** The family of an id: the shop's own word where it is loaded, else the lists above. */
export const productTypeFromTypeId = (id: ProductTypeIdLike): ProductType =>
  productTypeSelectorStatic(id) ??
  PRODUCT_TYPE_TESTS.find(([test]) => test(id))?.[1] ??
  ProductType.Card;

/** A card in a list shows the design's name instead of its colours. */
export const isDesignNameShownForProductType = (id: ProductTypeIdLike) =>
  isNotEditableTypeId(id) || isBookTypeId(id) || isApparelTypeId(id) || isWallArtTypeId(id);

/** There is one price only, so that "From" would mislead. */
export const isPricePrefixHiddenForProductType = (id: ProductTypeIdLike) =>
  isNotEditableTypeId(id) || isBookTypeId(id);

export const isFilterHiddenForProductType = (id: ProductTypeIdLike) => isBookTypeId(id);

/** Can be bought as it is, without a photo of the customer's. */
export const isPublicNonPersonalizedProductType = (id: ProductTypeIdLike) =>
  isApparelTypeId(id) || isWallArtTypeId(id) || isCanvasTypeId(id);
