/*
 * Derives from the root state which frames, foils, trims and calendar pages the open design has or
 * may be given. Small selectors read single fields, and the later ones combine them with the
 * basket, the test switches and the pages. Most results are plain values worked out at each call;
 * the search for foil is memoized because it goes through every page.
 */
import { createSelector } from '@reduxjs/toolkit';
import { CALENDAR_FORMAT_LAYOUTS } from '../design/layouts/tables/CALENDAR_FORMAT_LAYOUTS';
import type { PageRecord } from '../design/structure/record/DesignStructure';
import { SpotFinishEnum, TrimIdEnum } from '../products/finishes';
import { ProductType } from '../products/ProductType';
import { PAPER_COATING, PAPER_PREMIUM } from '../products/productTypeIds';
import {
  isBirthPosterTypeId,
  isFamilyPlannerTypeId,
  productTypeFromTypeId,
} from '../products/productTypePredicates';
import { isTrimWithSpotEnabledSelector } from './abTests';
import { findCartItemByCustomerDesignId } from './cart';
import { formatSelector, pagesSelector, productTypeIdSelector } from './designStructureSelectors';
import { currentPageIndexSelector, editedProductTypeSelector } from './editorSelectors';
import type { RootState } from './types';

// What the open design may be made with: frames, finishes, calendar pages. No component in here.

export const designBindingsSelector = ({ designStructure }: RootState) => designStructure.bindings;
export const posterBindingProductIdSelector = ({ designStructure }: RootState) =>
  designStructure.posterBindingProductId;
/**
 * Without a chosen product id, the binding with id 0 is looked for. The result is `undefined` when
 * the list is missing or has no such id, and the mask selectors then give `undefined`, too.
 */
export const selectedPosterBindingSelector = (state: RootState) =>
  designBindingsSelector(state)?.find(
    ({ id }) => id === (posterBindingProductIdSelector(state) ?? 0),
  );
export const maskUrlSelector = (state: RootState) =>
  selectedPosterBindingSelector(state)?.flatMaskUrl;
export const maskPositionSelector = (state: RootState) =>
  selectedPosterBindingSelector(state)?.maskPos;

export const spotFinishIdSelector = ({ designStructure }: RootState) =>
  designStructure.spotFinishId;
export const trimIdSelector = ({ designStructure }: RootState) => designStructure.trimId;

/**
 * Ids may come as text, hence the conversion before comparing: "3" is compared as 3. `null`,
 * `undefined`, 0 and an empty text never count as chosen, whatever `none` is.
 */
const isChosen = (id: number | string | null | undefined, none: number) =>
  !!id && Number(id) !== none;
export const isSpotFinishChosenSelector = (state: RootState) =>
  isChosen(spotFinishIdSelector(state), SpotFinishEnum.UNDEFINED);
export const isTrimChosenSelector = (state: RootState) =>
  isChosen(trimIdSelector(state), TrimIdEnum.UNDEFINED);

/** In some countries a card has either a foil or a trim. */
export const isFoilBlockedByTrimSelector = (state: RootState) =>
  isTrimChosenSelector(state) && !isTrimWithSpotEnabledSelector(state);
/**
 * The mirror of the selector above: unless both are allowed together, whichever was chosen first
 * blocks the other until it is taken back.
 */
export const isTrimBlockedByFoilSelector = (state: RootState) =>
  isSpotFinishChosenSelector(state) && !isTrimWithSpotEnabledSelector(state);

export const isSpotFinishEnabledSelector = ({ abTests }: RootState) => abTests.isSpotFinishEnabled;
export const isTrimEnabledSelector = ({ abTests }: RootState) => abTests.isTrimEnabled;
export const isCardUpsellEnabledSelector = ({ abTests }: RootState) => abTests.isCardUpsellEnabled;

/** Cards are bought by the ten. */
const CARDS = 10;
/** In the basket it may have changed since the design was opened last. */
export function orderQuantitySelector(state: RootState) {
  // The basket's quantity wins, then the design's own, then the default. `||` also passes over 0:
  // a card that isn't in the basket and has quantity 0 gives 10, any other product 1.
  const { quantity, customerDesignId } = state.designStructure;
  return (
    findCartItemByCustomerDesignId(state.cart, customerDesignId ?? undefined)?.quantity ||
    quantity ||
    (productTypeFromTypeId(productTypeIdSelector(state)) === ProductType.Card ? CARDS : 1)
  );
}

/** Whether the design lies in the basket on such paper. */
const hasPaperItem =
  (paperTypeId: number) =>
  ({ cart, designStructure: { customerDesignId } }: RootState) => {
    // A design without an id can't be in the basket, so the lookup is skipped and `papers` ends up
    // empty.
    const item = customerDesignId && findCartItemByCustomerDesignId(cart, customerDesignId);
    const papers = (item && (item.childItems as { productTypeId: number }[])) || [];
    // The paper is a child item of the design's basket item, told by its product type.
    return papers.some(({ productTypeId }) => productTypeId === paperTypeId);
  };
export const hasPaperCoatingItemSelector = hasPaperItem(PAPER_COATING);
export const hasPremiumPaperItemSelector = hasPaperItem(PAPER_PREMIUM);

/**
 * Foil may sit on texts, backgrounds or foreground pictures. A page may lack any of these lists,
 * and only an exact `true` counts.
 */
const hasFoil = ({ frameTextMap, backgroundImages, foregroundImages }: PageRecord) =>
  [frameTextMap, backgroundImages, foregroundImages].some((elements) =>
    elements?.some((element) => element?.foil === true),
  );
/**
 * Recomputed only when `pagesSelector` returns another array, so pages must be replaced and not
 * changed in place. Empty places among the pages are skipped.
 */
export const hasFoilElementsSelector = createSelector([pagesSelector], (pages) =>
  pages.some((page) => !!page && hasFoil(page)),
);

/**
 * With a single finish there is nothing to choose, so at least two are needed. Either special
 * paper in the basket rules the choice out, and so does a design without foil elements. The walk
 * through the pages comes last, so it is spared when a cheaper condition fails.
 */
export const isFoilSelectionEnabledSelector = (state: RootState) =>
  (state.designStructure.spotFinishes?.length ?? 0) > 1 &&
  isSpotFinishEnabledSelector(state) &&
  !hasPaperCoatingItemSelector(state) &&
  !hasPremiumPaperItemSelector(state) &&
  hasFoilElementsSelector(state);
/**
 * Paper and page content play no part for trims: two or more of them and the switch are enough.
 */
export const isTrimSelectionEnabledSelector = (state: RootState) =>
  (state.designStructure.trims?.length ?? 0) > 1 && isTrimEnabledSelector(state);

export const calendarBackgroundsListSelector = ({ calendarBackgrounds }: RootState) =>
  calendarBackgrounds.list;

/** The cover has neither layouts nor backgrounds to choose from. */
const isCalendarMonth = (state: RootState) =>
  currentPageIndexSelector(state) >= 1 &&
  editedProductTypeSelector(state) === ProductType.Calendar &&
  // The shop may count planners among the calendars.
  !isFamilyPlannerTypeId(state.designStructure.productTypeId);
/**
 * Needs at least one layout in the table for the design's format; a format that isn't listed hides
 * the tray item.
 */
export const shouldShowPageLayoutsTrayItemSelector = (state: RootState) =>
  isCalendarMonth(state) &&
  !!CALENDAR_FORMAT_LAYOUTS[formatSelector(state).formatName ?? '']?.length;
/**
 * On page 0, the cover, this is false even with backgrounds loaded; from page 1 on it depends on
 * the list.
 */
export const shouldShowBackgroundsTrayItemSelector = (state: RootState) =>
  isCalendarMonth(state) && calendarBackgroundsListSelector(state).length > 0;

/** A birth poster without its baby can't be edited. */
export const isInvalidDesignStructureSelector = (state: RootState) =>
  isBirthPosterTypeId(state.designStructure.productTypeId) &&
  !pagesSelector(state)[0]?.images?.[0]?.birthPosterData;
