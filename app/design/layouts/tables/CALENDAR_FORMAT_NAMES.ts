/*
 * Gives a calendar's pair of product type and paper format ids a name, under which
 * CALENDAR_FORMAT_LAYOUTS keeps its layouts. The names ending in _FP have no entry there.
 */
import {
  FAMILY_PLANNER_PRODUCT_TYPE_ID,
  WALL_CALENDAR_PRODUCT_TYPE_ID,
  WALL_CALENDAR_WITH_HOOK_PRODUCT_TYPE_ID,
} from '../../../products/productTypeIds';

const format = (product_type_id: number, paper_format_id: number) => ({
  product_type_id,
  paper_format_id,
});

/** The calendars that the app has layouts for, by what they measure and how they hang. */
export const CALENDAR_FORMAT_NAMES = {
  A3VWCH: format(WALL_CALENDAR_WITH_HOOK_PRODUCT_TYPE_ID, 7),
  A4HWCH: format(WALL_CALENDAR_WITH_HOOK_PRODUCT_TYPE_ID, 8),
  A4VWCH: format(WALL_CALENDAR_WITH_HOOK_PRODUCT_TYPE_ID, 9),
  A4HWC: format(WALL_CALENDAR_PRODUCT_TYPE_ID, 36),
  LTHWC: format(WALL_CALENDAR_PRODUCT_TYPE_ID, 105),
  'SQ8.5X8.5HWC': format(WALL_CALENDAR_PRODUCT_TYPE_ID, 109),
  A3VWCH_FP: format(FAMILY_PLANNER_PRODUCT_TYPE_ID, 7),
  A4HWCH_FP: format(FAMILY_PLANNER_PRODUCT_TYPE_ID, 8),
  A4VWCH_FP: format(FAMILY_PLANNER_PRODUCT_TYPE_ID, 9),
};

/**
 * Both ids must match, since formats 7, 8 and 9 occur under two products. The comparison is
 * strict: an id given as a string finds nothing and yields undefined.
 */
export const findCalendarFormatName = (productTypeId: unknown, paperFormatId: unknown) =>
  Object.entries(CALENDAR_FORMAT_NAMES).find(
    ([, ids]) => ids.product_type_id === productTypeId && ids.paper_format_id === paperFormatId,
  )?.[0];
