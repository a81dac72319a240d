import { WALL_CALENDAR_PRODUCT_TYPE_ID } from '../../products/productTypeIds';
import { parseElementFrame } from '../formats/shortKey/readElement';
import type { ShortKeyElement } from '../formats/shortKey/ShortKeyPage';
import { textFrameFromElement } from '../formats/shortKey/textFrameFromElement';
import type { LayoutFrame, PageFormat, PageRecord } from '../structure/record/DesignStructure';
import { getTextFrames } from '../structure/record/frames';
import { EVENT_ELEMENT_PREFIX } from './CalendarEvent';
import { parseDay, startOfMonth, twoDigits } from './calendarDates';

const MONTHS = 12;

const isEventFrame = ({ name }: LayoutFrame) => !!name?.includes(EVENT_ELEMENT_PREFIX);

/** The calendar has a cover; its other pages are months, from the start date on. */
function monthOfPage(pageIndex: number, calendarStartDate?: string | null) {
  const start = parseDay(calendarStartDate);
  if (!start || pageIndex < 1 || pageIndex > MONTHS) return undefined;
  const month = startOfMonth(start, pageIndex - 1);
  return `${month.getFullYear()}-${twoDigits(month.getMonth() + 1)}`;
}

function monthOfPosition(name = '') {
  const month = /(20\d\d-\d\d)-/.exec(name)?.[1];
  if (!month) throw new Error(`The event frame "${name}" names no date`);
  return month;
}

function withoutEvents(page: PageRecord): PageRecord {
  if (!page.layout?.frames.some(isEventFrame)) return page;
  const textFrames = getTextFrames(page);
  return {
    ...page,
    layout: { ...page.layout, frames: page.layout.frames.filter((frame) => !isEventFrame(frame)) },
    frameTextMap: page.frameTextMap.filter((_text, index) => {
      const frame = textFrames[index];
      return !frame || !isEventFrame(frame);
    }),
  };
}

/** A wall calendar's page is a picture with the dates under it, and the shop counts from these. */
const toLowerHalf = (frame: LayoutFrame, format: PageFormat): LayoutFrame => ({
  ...frame,
  name: `dates_page_${frame.name}`,
  top: frame.top + Number(format.visible_height) / 2 + 2 * Number(format.bleed),
});

/** An event is no sample text, even when the shop names a default for it. */
const toEventText = (element: ShortKeyElement) => ({
  ...textFrameFromElement(element),
  defaultContent: undefined,
});

/** Puts events where the shop wants them, in place of those that the pages showed before. */
export function layEventFrames(
  pages: PageRecord[],
  positions: Record<string, ShortKeyElement>,
  productTypeId?: number | string | null,
  calendarStartDate?: string | null,
): PageRecord[] {
  const isWallCalendar = Number(productTypeId) === WALL_CALENDAR_PRODUCT_TYPE_ID;
  const placed = Object.values(positions).map((element) => ({
    element,
    month: monthOfPosition(element.n ?? ''),
  }));
  return pages.map((page, index) => {
    const cleaned = withoutEvents(page);
    const pageMonth = monthOfPage(index, calendarStartDate);
    const elements = placed
      .filter(({ month }) => month === pageMonth)
      .map(({ element }) => element);
    if (elements.length === 0 || !cleaned.layout) return cleaned;
    const frames = elements
      .map(parseElementFrame)
      .map((frame) => (isWallCalendar ? toLowerHalf(frame, page.format) : frame));
    return {
      ...cleaned,
      layout: { ...cleaned.layout, frames: [...cleaned.layout.frames, ...frames] },
      frameTextMap: [...cleaned.frameTextMap, ...elements.map(toEventText)],
    };
  });
}
