import type { SpineFormat } from '../../../products/paperFormats';
import type {
  DesignStructure,
  FormatObject,
  LayoutFrame,
  PageFormat,
  PageLayout,
  PageRecord,
  TextFrameSettings,
} from '../../structure/record/DesignStructure';
import { getTextFrames } from '../../structure/record/frames';
import { TEXT_FRAME_MINIMAL_Z_INDEX } from '../formatConstants';
import { buildBackendTextElement } from './buildBackendTextElement';
import { getFormattedDateRangeFromPagesArray } from './photoDates';
import type { ShortKeyElement } from './ShortKeyPage';

/** A thinner book's spine has no room for text. Counts inner pages. */
export const MIN_PAGES_FOR_TEXT_ON_SPINE = 60;
/** The cover's, which are no inner pages. */
const COVER_SIDES = 4;

const TEXT_WIDTH = 4;
const TEXT_MARGIN = 8;

export const SPINE_ELEMENT_NAMES = ['spine_title', 'spine_date_range'] as const;

/** The back of a book: the title and the time of its photos, both turned by 90 degrees. */
export interface SpinePage {
  format: Pick<PageFormat, 'visible_width' | 'visible_height' | 'bleed'> & {
    cover_page_bleed?: number;
  };
  layout: PageLayout | null;
  frameTextMap: TextFrameSettings[];
  frameImageMap: [];
  images: [];
  backgroundColor: string;
}

/** The title of a book as one line. */
export const getCoverTitleText = (page?: Pick<PageRecord, 'frameTextMap'> | null) =>
  (page?.frameTextMap?.[0]?.content ?? '')
    .split('\n')
    .filter((line) => line.trim())
    .join(' ');

export const getSpineConfig = (spine: readonly SpineFormat[], pageCount: number) =>
  spine.find(
    ({ pages_count: pages }) => Number(pages.from) <= pageCount && pageCount <= Number(pages.to),
  );

export const getMinPagesCount = (spine: readonly SpineFormat[]) =>
  Math.min(...spine.map(({ pages_count: pages }) => Number(pages.from)));
export const getMaxPagesCount = (spine: readonly SpineFormat[]) =>
  Math.max(...spine.map(({ pages_count: pages }) => Number(pages.to)));

/** One frame for each of the two texts, which start at opposite ends of the spine. */
export function buildSpineFrames(width: number, height: number): LayoutFrame[] {
  const frame: LayoutFrame = {
    type: 'text',
    left: (width - TEXT_WIDTH) / 2,
    top: TEXT_MARGIN,
    width: TEXT_WIDTH,
    height: height - 2 * TEXT_MARGIN,
  };
  return [frame, frame];
}

export function buildSpineFrameTextMap(title: string, dateRange: string): TextFrameSettings[] {
  const settings: TextFrameSettings = {
    fontSize: 9,
    fontFamily: 'OpenSans-Regular',
    color: '#000000',
    lineHeight: 100,
    fixedWidth: true,
    horizontalAlignment: 'center',
    rotationAngle: 90,
  };
  return [
    { ...settings, content: title, verticalAlignment: 'top' },
    { ...settings, content: dateRange, verticalAlignment: 'bottom' },
  ];
}

export function buildSpineDataFromFormatObject(
  formatObject: FormatObject | null | undefined,
  innerPageCount: number,
  title = '',
  dateRange = '',
): SpinePage | undefined {
  const { spine = [], cover_page: cover } = formatObject ?? {};
  if (!cover || innerPageCount < MIN_PAGES_FOR_TEXT_ON_SPINE) return undefined;
  const count = Math.min(
    Math.max(innerPageCount, getMinPagesCount(spine)),
    getMaxPagesCount(spine),
  );
  const config = getSpineConfig(spine, count);
  if (!config) return undefined;
  const { width } = config;
  const { visible_height: height, bleed } = cover;
  return {
    format: { visible_width: width, visible_height: height, cover_page_bleed: bleed, bleed: 0 },
    layout: { frames: buildSpineFrames(width, height) },
    frameTextMap: buildSpineFrameTextMap(title, dateRange),
    frameImageMap: [],
    images: [],
    backgroundColor: '#ffffff',
  };
}

/** The spine of a photo book; nothing for one too thin for text. */
export function buildSpineDataForSingleBook({ format, pages = [] }: DesignStructure) {
  const [cover] = pages;
  return buildSpineDataFromFormatObject(
    format?.formatObject,
    pages.length - COVER_SIDES,
    cover?.isTitleShownOnSpine ? getCoverTitleText(cover) : '',
    cover?.isDateRangeShownOnSpine ? getFormattedDateRangeFromPagesArray(pages) : '',
  );
}

/** The spine's texts as elements of the cover's page: they lie to the left of it. */
export function exportSpineElements(spine?: SpinePage | null): Record<string, ShortKeyElement> {
  if (!spine) return {};
  const { cover_page_bleed: bleed = 0, visible_width: width } = spine.format;
  return Object.fromEntries(
    getTextFrames(spine).flatMap((frame, index) => {
      const text = spine.frameTextMap[index];
      const name = SPINE_ELEMENT_NAMES[index];
      if (!text || !name) return [];
      const moved = { ...frame, top: frame.top + bleed, left: frame.left - width + bleed };
      const element = buildBackendTextElement(moved, text);
      return [[name, { ...element, n: name, zi: TEXT_FRAME_MINIMAL_Z_INDEX + index, fw: true }]];
    }),
  );
}
