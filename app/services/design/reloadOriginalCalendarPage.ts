/*
 * Fetches the template for the given start date, picks the page at the same index and merges it
 * with the customer's page. Artwork comes from the template, while text frames and texts come from
 * the page. Whether photos keep their places depends on the photo frames still being those of the
 * template.
 */
import isEqual from 'fast-deep-equal';
import { fillLayoutWithImages } from '../../design/structure/pages/pageUpdates';
import type { LayoutFrame, PageRecord } from '../../design/structure/record/DesignStructure';
import {
  getImageFrames,
  getTextFrames,
  sortFramesByPosition,
} from '../../design/structure/record/frames';
import { readCalendarTemplate } from './readCalendarTemplate';

const withoutNames = (frames: LayoutFrame[]) => frames.map(({ name, ...frame }) => frame);

/** Gives a page the template's artwork and photo frames back, and keeps its texts and photos. */
function restoreTemplate(page: PageRecord, original: PageRecord): PageRecord {
  const { layout, frameTextMap, images, frameImageMap } = page;
  const texts = getTextFrames({ layout });
  const frames = getImageFrames({ layout });
  const originalFrames = getImageFrames(original);
  // The page's own text frames go in, because the kept frameTextMap is matched to them by index.
  const restored = (imageFrames: LayoutFrame[]) =>
    original.layout && { ...original.layout, frames: [...texts, ...imageFrames] };

  // With equal frames in equal order, images and frameImageMap still fit; frames that differ only
  // in name count as equal.
  if (isEqual(withoutNames(frames), withoutNames(originalFrames))) {
    return { ...original, layout: restored(frames), images, frameImageMap, frameTextMap };
  }
  const sorted = sortFramesByPosition(originalFrames);
  return {
    ...original,
    layout: restored(sorted),
    ...fillLayoutWithImages(images, { ...original.layout, frames: sorted }),
    frameTextMap,
  };
}

/** The page as its template has it. Without the template the very same page comes back. */
export async function reloadOriginalCalendarPage(
  encPublicDesignId: string,
  pageIndex: number,
  page: PageRecord,
  calendarStartDate = '',
): Promise<PageRecord> {
  try {
    const { pages } = await readCalendarTemplate(encPublicDesignId, calendarStartDate);
    const original = pages[pageIndex];
    return original ? restoreTemplate(page, original) : page;
  } catch {
    return page;
  }
}
