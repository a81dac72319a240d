import {
  isFamilyPlannerTypeId,
  isPhotobookTypeId,
  isWallCalendarTypeId,
  type ProductTypeIdLike,
} from '../../products/productTypePredicates';
import type { PageRecord } from '../structure/record/DesignStructure';
import { getTextFrames, isFamilyPlannerNameField } from '../structure/record/frames';

/** The texts of a one-photo page, in the order of its text frames. */
export const TEXT_FRAME_INDEX_INNER_PAGE_DATE = 0;
export const TEXT_FRAME_INDEX_INNER_PAGE_LOCATION = 1;
export const TEXT_FRAME_INDEX_INNER_PAGE_CAPTION = 2;

type Name = string | null | undefined;

/** What a calendar prints itself, such as its holidays; on a month's page, below the photo. */
export const isWallCalendarFixedTextFrame = (name: Name) => /^(dates_page_)?cal_/.test(name ?? '');

export const isFamilyPlannerFixedTextFrame = (name: Name) =>
  isWallCalendarFixedTextFrame(name) || isFamilyPlannerNameField(name);

/** Whether the frame belongs to the layout: it is hidden when empty, and nobody moves it. */
export function isFixedTextFrame(
  name: Name,
  productTypeId: ProductTypeIdLike,
  index?: number | string | null,
  count?: number | null,
) {
  if (isWallCalendarTypeId(productTypeId)) return isWallCalendarFixedTextFrame(name);
  if (isFamilyPlannerTypeId(productTypeId)) return isFamilyPlannerFixedTextFrame(name);
  if (!isPhotobookTypeId(productTypeId) || count !== 3 || (index ?? '') === '') return false;
  return [TEXT_FRAME_INDEX_INNER_PAGE_DATE, TEXT_FRAME_INDEX_INNER_PAGE_LOCATION].includes(
    Number(index),
  );
}

export const countEditableTextFrames = (pages: PageRecord[], productTypeId: ProductTypeIdLike) =>
  pages.flatMap(getTextFrames).filter(({ name }) => !isFixedTextFrame(name, productTypeId)).length;
