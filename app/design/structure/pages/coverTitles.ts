import type { PageRecord } from '../record/DesignStructure';
import { getTextFrames, layoutFrameIndexOfType } from '../record/frames';
import { getTextHeight } from './getTextHeight';
import { updatePageLayoutFrame } from './pageUpdates';
import { keepOnPage } from './textFrames';

/*
 * The cover of a book that lies flat is kept as a spread, where a text stands in the middle of its frame
 * and grows out of one that is too low. The editor measures texts on the screen; a title that goes
 * straight into the basket was on none, so that its size is worked out here.
 */

/** Makes the text's frame as high as the text, from the frame's top on and within the page. */
function fitTitle(page: PageRecord, textFrameIndex: number): PageRecord {
  const frame = getTextFrames(page)[textFrameIndex];
  const text = page.frameTextMap[textFrameIndex];
  const height = frame && text ? getTextHeight(text, frame.width) : 0;
  if (!frame || height <= frame.height) return page;
  const top = keepOnPage(frame.top, height, page.format);
  const at = layoutFrameIndexOfType(page, textFrameIndex);
  return updatePageLayoutFrame(page, at, { top, height });
}

/** Titles that nobody has measured yet. Covers that are no spread have room for theirs. */
export const fitTitles = (cover: PageRecord): PageRecord =>
  cover.groups
    ? cover.frameTextMap.reduce((page, _text, index) => fitTitle(page, index), cover)
    : cover;

/** Titles that were saved in a frame of one line, so that their first lines are cut off. */
export const mendTitles = (cover: PageRecord): PageRecord =>
  cover.frameTextMap.reduce((page, text, index) => {
    const frame = getTextFrames(page)[index];
    if (!frame) return page;
    const surplus = getTextHeight(text, frame.width) - frame.height;
    const isCut = surplus > frame.height && frame.top - surplus / 2 < (page.format.bleed ?? 0);
    return isCut ? fitTitle(page, index) : page;
  }, cover);
