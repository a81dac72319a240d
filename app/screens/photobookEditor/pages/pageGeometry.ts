import { Platform } from 'react-native';
import { getAutoScale } from '../../../canvas/page/getAutoScale';
import type { PageRecord, Size } from '../../../design/structure/record/DesignStructure';
import { device } from '../../../platform/device';

/** Of the window's height, what a page leaves free at least. */
const AROUND_PAGE = Platform.OS === 'android' ? 270 : 170;
/** Above and below a page that has little room. */
const LEAST_MARGIN = 10;

/** At each side of the page, in pixels. */
export function getPageMargin(page: PageRecord, isCover: boolean, isLayflat: boolean) {
  if (isLayflat && !isCover) return 16;
  if (page.format.visible_width >= page.format.visible_height) return 50;
  if (isCover) return 57;
  return device.isTablet ? 140 : 67;
}

/** Pixels per millimetre. `room` is the height that header and trays leave. */
export const getPageScale = (
  page: PageRecord,
  margin: number,
  { width, height }: Size,
  room: number,
) =>
  Math.min(
    getAutoScale(page, margin, width, height - AROUND_PAGE),
    getAutoScale(page, LEAST_MARGIN, null, room),
  );
