/*
 * Decides from the state which title, trays and buttons the editor shows for the open product. Two
 * sources are consulted: the product type stored in the editor, and the family worked out from the
 * design's type id. Ranges of type ids then separate older products from newer ones of the same
 * family, and a poster's extra parameters can give it the trays of a canvas. The canvas title is
 * computed from the current page's layout, while other titles are fixed keys.
 */
import { ProductType } from '../products/ProductType';
import {
  MUG_SIMPLE_ABSTRACT_PRODUCT_TYPE_ID,
  MUG_SIMPLE_PRODUCT_TYPE_ID,
  MUG_WRAP_AROUND_PRODUCT_TYPE_ID,
} from '../products/productTypeIds';
import {
  isApparelOrLaterTypeId,
  isStudioSelectionTypeId,
  isWallArtTypeId,
  productTypeFromTypeId,
} from '../products/productTypePredicates';
import { WALL_PRINTS } from '../products/WALL_PRINTS';
import { abstractProductSelector } from './appLandingSelectors';
import { pagesSelector } from './designStructureSelectors';
import {
  currentPageSelector,
  editedProductTypeSelector,
  isStylingTextSelector,
} from './editorSelectors';
import type { RootState } from './types';

// Which title, trays and buttons the editor has. No component in here.

const typeIdOf = (state: RootState) => state.designStructure.productTypeId;
/**
 * Derived from the design's type id, unlike isEdited, which reads the type that the editor holds.
 */
const familyOf = (state: RootState) => productTypeFromTypeId(typeIdOf(state));

/**
 * Builds a selector that is true when the editor's product type is one of those given.
 */
const isEdited =
  (...types: readonly ProductType[]) =>
  (state: RootState) =>
    types.includes(editedProductTypeSelector(state));

/** A poster that is made like a canvas: in a size and a layout of the customer's choice. */
const isMadeLikeCanvas = ({ designStructure }: RootState) =>
  designStructure.extraParams?.posterEditorFunnel === 'canvas-editor';

/** To these the customer may add texts. */
export const PRODUCTS_WITH_TEXT_FEATURES: readonly ProductType[] = [
  ProductType.Card,
  ProductType.Notebook,
  ProductType.Book,
  ProductType.Apparel,
  ProductType.Mug,
  ProductType.PhoneCases,
];
export const isProductWithTextFeatures = (type: ProductType) =>
  PRODUCTS_WITH_TEXT_FEATURES.includes(type);

export const shouldShowTextStylingTrayItemSelector = isStylingTextSelector;
export const shouldShowNavbarSelector = (state: RootState) => !isStylingTextSelector(state);

/**
 * Mug 91 gets this tray; mug 127 falls in the later id range and gets the formats tray instead.
 */
export const shouldShowMugFormatTrayItemSelector = (state: RootState) =>
  isEdited(ProductType.Mug)(state) && !isApparelOrLaterTypeId(typeIdOf(state));

/**
 * Brings back the size and layout trays for a poster, which has neither by itself.
 */
const isOwnSizePoster = (state: RootState) =>
  familyOf(state) === ProductType.Poster && isMadeLikeCanvas(state);
const isWallArtOrStudio = (state: RootState) =>
  isWallArtTypeId(typeIdOf(state)) || isStudioSelectionTypeId(typeIdOf(state));

/**
 * The exclusion comes first because wall art and studio ids can belong to a family that would
 * otherwise pass: canvas 88 has the size tray, canvas 130 does not.
 */
export const shouldShowSizeTrayItemSelector = (state: RootState) =>
  !isWallArtOrStudio(state) && (WALL_PRINTS.includes(familyOf(state)) || isOwnSizePoster(state));

/**
 * Mug 91 and canvas 88 have layouts, mug 127 has not. Poster 54 has them only when it is made like
 * a canvas.
 */
export function shouldShowLayoutsTrayItemSelector(state: RootState) {
  if (isWallArtOrStudio(state)) return false;
  const family = familyOf(state);
  const isLaidOutHere = family === ProductType.Mug || WALL_PRINTS.includes(family);
  // The id range limits only the families above; a poster made like a canvas passes whatever its
  // id.
  return (isLaidOutHere && !isApparelOrLaterTypeId(typeIdOf(state))) || isOwnSizePoster(state);
}

/**
 * A page without a frame map compares undefined with 0, which is false, so it counts as having no
 * frames.
 */
export const hasPagesWithImageFramesSelector = (state: RootState) =>
  pagesSelector(state).some((page) => page.frameImageMap?.length > 0);

export function shouldShowPhotosTrayItemSelector(state: RootState) {
  if (isStudioSelectionTypeId(typeIdOf(state))) return false;
  if (isEdited(ProductType.BirthPoster)(state)) return false;
  // Designs of these types can consist of text alone, so they need at least one image frame before
  // the tray is of use.
  const mayHaveNoPhotos = isEdited(ProductType.Card, ProductType.Notebook, ProductType.Book);
  return !mayHaveNoPhotos(state) || hasPagesWithImageFramesSelector(state);
}

/**
 * Missing bindings count as none.
 */
export const shouldShowFramesTrayItemSelector = ({ designStructure }: RootState) =>
  (designStructure.bindings?.length ?? 0) > 0;

export const shouldShowDeleteTextBoxButtonSelector = (state: RootState) =>
  isProductWithTextFeatures(editedProductTypeSelector(state));
/**
 * Stricter than the delete button: adding is also ruled out while a text is being styled, for
 * studio products and for designs made like a canvas.
 */
export const shouldShowAddTextButtonSelector = (state: RootState) =>
  !isStylingTextSelector(state) &&
  !isStudioSelectionTypeId(typeIdOf(state)) &&
  isProductWithTextFeatures(editedProductTypeSelector(state)) &&
  !isMadeLikeCanvas(state);

/**
 * Wider than the list of products that take new texts: calendars, family planners and posters have
 * movable text boxes too.
 */
export const areTextBoxesMoveableSelector = isEdited(
  ProductType.Calendar,
  ProductType.FamilyPlanner,
  ProductType.Poster,
  ...PRODUCTS_WITH_TEXT_FEATURES,
);
export const hideTextFrameBorderSelector = isEdited(ProductType.BirthPoster);

export const areImagesDraggableSelector = (state: RootState) =>
  !isStudioSelectionTypeId(typeIdOf(state)) && !isEdited(ProductType.BirthPoster)(state);

/** Whether the product that is open in its variants is the one that the design is made of. */
export function hasVariantsSelector(state: RootState) {
  // The internal uid decides when the design has one. Otherwise the product id is compared,
  // converted to a number first because the comparison is strict.
  const { internalUid, productId } = state.designStructure;
  return !!abstractProductSelector(state)?.products?.some((variant) =>
    internalUid ? variant.internalUid === internalUid : variant.productId === Number(productId),
  );
}

/** "txt_canvas_portrait_50x70", from the millimetres that are seen of a canvas. */
export function getCanvasTitleKey(width: number, height: number) {
  // Equality is tested first, so 200 × 200 is squared; 300 × 200 is landscape and 500 × 700
  // portrait.
  const orientation = width === height ? 'squared' : width > height ? 'landscape' : 'portrait';
  // What is sold as 70 cm is 75 long.
  const inCentimetres = (side: number) => (side === 750 ? 70 : side / 10);
  return `txt_canvas_${orientation}_${inCentimetres(width)}x${inCentimetres(height)}`;
}

/**
 * Mugs of other types have no entry and end up with an empty title.
 */
const MUG_TITLES: Record<number, string | undefined> = {
  [MUG_SIMPLE_PRODUCT_TYPE_ID]: 'txt_simple_photo_mug_app_editor',
  [MUG_SIMPLE_ABSTRACT_PRODUCT_TYPE_ID]: 'txt_simple_photo_mug_app_editor',
  [MUG_WRAP_AROUND_PRODUCT_TYPE_ID]: 'txt_wrap_around_photo_mug_app_editor',
};

function getCanvasTitle(state: RootState) {
  const { layout, format } = currentPageSelector(state) ?? {};
  // Without a page or a layout there is no size to name.
  if (!layout) return '';
  const { width = 0, height = 0, foldedArea = 0 } = layout;
  // The fold and the bleed lie on both sides, hence the factor 2. A 560 × 760 layout with a fold
  // of 27 and a bleed of 3 loses 60 each way and is named as 500 × 700, so 50x70.
  const edges = 2 * (foldedArea + (format?.bleed ?? 0));
  return getCanvasTitleKey(width - edges, height - edges);
}

/** The key of the header's text; "" where there is none. */
export function editorTitleKeySelector(state: RootState): string {
  // Checked before the family, since a wall art id would otherwise get the title of its family,
  // such as the canvas one.
  if (isWallArtTypeId(typeIdOf(state))) return '';
  switch (familyOf(state)) {
    case ProductType.PhoneCases:
      return 'common.phone_case';
    case ProductType.WallPaper:
      return 'common.wallpaper';
    case ProductType.Poster:
      return 'common.poster';
    case ProductType.Mug:
      return MUG_TITLES[typeIdOf(state) ?? 0] ?? '';
    case ProductType.Canva:
      return getCanvasTitle(state);
    default:
      return '';
  }
}
