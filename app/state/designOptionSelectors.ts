import { CALENDAR_FORMAT_LAYOUTS } from '../design/layouts/tables/CALENDAR_FORMAT_LAYOUTS';
import { ProductType } from '../products/ProductType';
import { isBirthPosterTypeId } from '../products/productTypePredicates';
import { formatSelector, pagesSelector } from './designStructureSelectors';
import { currentPageIndexSelector, editedProductTypeSelector } from './editorSelectors';
import type { RootState } from './types';

// What the open design may be made with: frames, finishes, calendar pages. No component in here.

/** A frame, or what else a print is sold with; 0 is none. */
export interface PosterBinding {
  id: number;
  name?: string;
  /** Laid over the page. */
  flatMaskUrl?: string;
  maskPos?: { li: number; ti: number; bi: number };
  [field: string]: unknown;
}

export const designBindingsSelector = ({ designStructure }: RootState) =>
  designStructure.bindings as PosterBinding[] | undefined;
export const posterBindingProductIdSelector = ({ designStructure }: RootState) =>
  designStructure.posterBindingProductId;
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
export const staticImagesSelector = ({ designStructure }: RootState) =>
  designStructure.staticElements;

export const calendarBackgroundsListSelector = ({ calendarBackgrounds }: RootState) =>
  calendarBackgrounds.list;

/** The cover has neither layouts nor backgrounds to choose from. */
const isCalendarMonth = (state: RootState) =>
  currentPageIndexSelector(state) >= 1 && editedProductTypeSelector(state) === ProductType.Calendar;
export const shouldShowPageLayoutsTrayItemSelector = (state: RootState) =>
  isCalendarMonth(state) &&
  !!CALENDAR_FORMAT_LAYOUTS[formatSelector(state).formatName ?? '']?.length;
export const shouldShowBackgroundsTrayItemSelector = (state: RootState) =>
  isCalendarMonth(state) && calendarBackgroundsListSelector(state).length > 0;

/** A birth poster without its baby can't be edited. */
export const isInvalidDesignStructureSelector = (state: RootState) =>
  isBirthPosterTypeId(state.designStructure.productTypeId) &&
  !pagesSelector(state)[0]?.images?.[0]?.birthPosterData;
