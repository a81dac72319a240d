import type { FrameType, LayoutFrame, PageLayout, PageRecord } from './DesignStructure';

/** Layer of text frames, above every photo. */
export const MAX_Z_INDEX = 2147483647;
/** Of a photo's frame that names none: below all that was added later. */
export const PHOTO_Z_INDEX = 1000;

type Layout = Pick<PageLayout, 'frames'> | null | undefined;
type Page = Pick<PageRecord, 'layout'> | null | undefined;

const isTextFrame = ({ type }: LayoutFrame) => type === 'text';
const isImageFrame = ({ type }: LayoutFrame) => !type || type === 'image' || type === 'addon';

export const getLayoutImageFrames = (layout: Layout) => layout?.frames?.filter(isImageFrame) ?? [];
export const getLayoutTextFrames = (layout: Layout) => layout?.frames?.filter(isTextFrame) ?? [];

export const getImageFrames = (page: Page) => getLayoutImageFrames(page?.layout);
export const getTextFrames = (page: Page) => getLayoutTextFrames(page?.layout);

/**
 * Where a frame stands among all frames of the layout; -1 when there is none. Photos and clip-arts count
 * together, as they do wherever a frame has a number.
 */
export function layoutFrameIndexOfType(page: Page, frameIndex: number, type: FrameType = 'text') {
  const isCounted = type === 'text' ? isTextFrame : isImageFrame;
  let before = frameIndex;
  // Two frames may be the same record: a layout's own, and one that was kept of another layout.
  return page?.layout?.frames.findIndex((frame) => isCounted(frame) && before-- === 0) ?? -1;
}

export const getImageFramesCount = (layout: Layout) => getLayoutImageFrames(layout).length;
export const getLayoutTextFramesCount = (layout: Layout) => getLayoutTextFrames(layout).length;
export const getTextFramesCount = (page: Page) => getLayoutTextFramesCount(page?.layout);

/** Which text of a page is its photo's caption; -1 for none. */
export function getCaptionTextFrameIndex(
  page: Pick<PageRecord, 'layout' | 'type'> | null | undefined,
  forceCaption = false,
) {
  if (!page) return -1;
  if (forceCaption) return 2;
  const count = getTextFramesCount(page);
  if (!count) return -1;
  // Three texts of an inner page are the date, the location and the caption.
  return page.type === 'inner' && count === 3 ? 2 : 0;
}

export const isFullLayout = (layout?: { name?: string } | null) =>
  !!layout?.name?.toLowerCase().includes('full');
export const hasFullLayout = (page: Page) => isFullLayout(page?.layout);

/** Row by row. Frames whose tops differ by less than the tolerance stand in one row. */
export const sortFramesByPosition = <F extends { top: number; left: number }>(
  frames: F[],
  tolerance = 2,
) =>
  frames.length === 0
    ? frames
    : [...frames].sort((a, b) =>
        Math.abs(a.top - b.top) < tolerance ? a.left - b.left : a.top - b.top,
      );

export const isFamilyPlannerNameField = (name?: string | null) =>
  /^variabletext_family_planner_name_\d/.test(name ?? '');

/** The frames that take the family's names, in the order in which they are read. */
export const getFamilyMemberNameFields = (textFrames: LayoutFrame[]) =>
  sortFramesByPosition(textFrames.filter(({ name }) => isFamilyPlannerNameField(name))).map(
    ({ name }) => name as string,
  );

/** Such a page is printed as it is. */
export const isPageWithoutFrames = ({ layout }: Pick<PageRecord, 'layout'>) =>
  !layout?.frames?.length;
