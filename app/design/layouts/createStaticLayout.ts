/*
 * Turns photo cells given as fractions into a page layout in millimetres, measured from the outer
 * edge of the bleed. The page is the visible size plus bleed on both sides; the outer padding is
 * taken off it, and the cells share what remains. The text frame comes last in the list and is
 * placed by the page, not by the photo area, so the two can overlap.
 */
import type {
  FormatObject,
  LayoutFrame,
  PageLayout,
  Size,
} from '../structure/record/DesignStructure';
import {
  getCoverTextFrameSettings,
  getInnerTextFrameSettings,
} from '../structure/record/textDefaults';

/** A photo cell, in fractions of the photo area. */
export interface StaticCell extends Size {
  left: number;
  top: number;
}

/** Millimetres. A size that is 0 or missing follows from the page. */
export interface TextFrameConfiguration extends Partial<Size> {
  paddingTop?: number;
  paddingBottom?: number;
  paddingHorizontal?: number;
}

export interface StaticLayoutConfig {
  name: string;
  percentage: StaticCell[];
  /** From the page's edge to the photo area. */
  paddingOuter: number;
  /** Between neighbouring photos. */
  paddingInner: number;
  /**
   * Null leaves the layout without a text frame.
   */
  textFrameConfiguration: TextFrameConfiguration | null;
}

export type StaticFormat = Pick<FormatObject, 'cover_page' | 'inner_page'>;

export const textFrameConfigurationForCover: TextFrameConfiguration = {
  paddingHorizontal: 15,
  paddingTop: 15,
};

function createTextFrameBox(
  {
    width,
    height,
    paddingTop = 0,
    paddingBottom = 0,
    paddingHorizontal = 0,
  }: TextFrameConfiguration,
  page: Size,
  bleed: number,
): LayoutFrame {
  // The default height is a quarter of the visible page: 52.5 for a page 210 high.
  const size = {
    width: width || page.width - 2 * bleed - 2 * paddingHorizontal,
    height: height || (page.height - 2 * bleed) / 4,
  };
  let top = 0;
  // The top padding takes precedence, and the bottom one counts only without it. With 206 in all,
  // bleed 3, bottom padding 5 and height 20, the frame starts at 178. With neither, it starts at
  // 0, in the bleed.
  if (paddingTop > 0) top = bleed + paddingTop;
  else if (paddingBottom > 0) top = page.height - bleed - paddingBottom - size.height;
  return { type: 'text', ...size, left: (page.width - size.width) / 2, top };
}

/** A layout for any book, computed from fractions of its page. */
export function createStaticLayout(
  formatObject: StaticFormat,
  pageType: 'cover' | 'inner',
  { name, percentage, paddingOuter, paddingInner, textFrameConfiguration }: StaticLayoutConfig,
): PageLayout {
  const isCover = pageType === 'cover';
  const format = isCover ? formatObject.cover_page : formatObject.inner_page;
  const bleed = format?.bleed ?? 0;
  const page: Size = {
    width: (format?.visible_width ?? 0) + 2 * bleed,
    height: (format?.visible_height ?? 0) + 2 * bleed,
  };
  // The front cover's photos end where the spine begins.
  const spineBleed = isCover ? bleed : 0;
  const area = {
    left: paddingOuter + spineBleed,
    top: paddingOuter,
    width: page.width - 2 * paddingOuter - spineBleed,
    height: page.height - 2 * paddingOuter,
  };

  // A cell that shares its row or column gives up part of the gap, while a full one has no
  // neighbour and keeps everything. Halves of 146 with a gap of 3 are 73 - 1.5 = 71.5 wide; from
  // 30, the second starts at 30 + 0.5 * 149 = 104.5, just 3 after the first ends.
  const sizeOf = (share: number, whole: number) =>
    whole * share - (share < 1 ? share * paddingInner : 0);
  const frames = percentage.map(
    (cell): LayoutFrame => ({
      type: 'image',
      width: sizeOf(cell.width, area.width),
      height: sizeOf(cell.height, area.height),
      left: area.left + cell.left * (area.width + paddingInner),
      top: area.top + cell.top * (area.height + paddingInner),
    }),
  );
  if (textFrameConfiguration) {
    frames.push(createTextFrameBox(textFrameConfiguration, page, bleed));
  }

  return {
    type: pageType,
    name: `${pageType}-static-layout-${name}`,
    ...page,
    frames,
    textSettings: isCover ? getCoverTextFrameSettings() : getInnerTextFrameSettings(),
  };
}
