import type { PageRecord } from '../record/DesignStructure';
import { getImageFrames, getTextFrames, layoutFrameIndexOfType } from '../record/frames';
import { getTextHeight } from './getTextHeight';
import { updatePageLayoutFrame } from './pageUpdates';
import { keepOnPage } from './textFrames';
import { updatePageFrameText } from './updateFrameText';

const SMALLEST = 16;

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

/** Lifts a title off the photos below it, and makes it smaller where the page ends above. */
function clearPhotos(page: PageRecord, textFrameIndex: number): PageRecord {
  const frame = getTextFrames(page)[textFrameIndex];
  const text = page.frameTextMap[textFrameIndex];
  const photosTop = Math.min(...getImageFrames(page).map(({ top }) => top));
  if (!frame || !text?.content || !Number.isFinite(photosTop) || frame.top >= photosTop)
    return page;
  const edge = keepOnPage(0, 0, page.format);
  let { fontSize = 0 } = text;
  const getHeight = () => getTextHeight({ ...text, fontSize }, frame.width);
  if (frame.top + getHeight() <= photosTop) return page;
  while (fontSize > SMALLEST && getHeight() > photosTop - edge) fontSize -= 1;
  const height = getHeight();
  const at = layoutFrameIndexOfType(page, textFrameIndex);
  const lifted = updatePageLayoutFrame(page, at, {
    top: Math.max(edge, photosTop - height),
    height,
  });
  return fontSize === text.fontSize
    ? lifted
    : updatePageFrameText(lifted, textFrameIndex, { fontSize });
}

/** Makes room on a cover for titles that nobody has measured yet. */
export function fitTitles(cover: PageRecord): PageRecord {
  const makeRoom = cover.groups ? fitTitle : clearPhotos;
  return cover.frameTextMap.reduce((page, _text, index) => makeRoom(page, index), cover);
}
