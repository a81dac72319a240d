import type { PageRecord } from '../record/DesignStructure';
import { getImageFrames, getTextFrames, layoutFrameIndexOfType } from '../record/frames';
import { getChosen, replaceAt, withFields } from '../record/records';
import { resizeText } from './adaptText';
import { keepOnPage } from './fitCaption';
import { getTextHeight } from './getTextHeight';
import { updatePageLayoutFrame } from './pageUpdates';

const SMALLEST = 16;

/** Makes room for a title, so that it lies on no photo below it, ends on the page, and keeps its words whole. */
function fitTitle(cover: PageRecord, textFrameIndex: number): PageRecord {
  const frame = getTextFrames(cover)[textFrameIndex];
  const text = cover.frameTextMap[textFrameIndex];
  if (!frame || !text?.content) return cover;

  const from = getChosen(text.adapted?.top, frame.top);
  const photosTop = Math.min(...getImageFrames(cover).map(({ top }) => top));
  // On the cover of a book that lies flat, titles stand in frames of their own.
  const isAbovePhotos = !cover.groups && from < photosTop;
  const edge = keepOnPage(0, 0, cover.format);
  const end = Math.min(
    keepOnPage(Number.MAX_VALUE, 0, cover.format),
    isAbovePhotos ? photosTop : Number.MAX_VALUE,
  );
  const room = { width: frame.width, height: end - (isAbovePhotos ? edge : from) };
  const resized = resizeText(text, room, SMALLEST);

  const height = getTextHeight(resized, frame.width);
  const to = Math.max(edge, Math.min(from, end - height));
  const moved = { ...resized, adapted: { ...resized.adapted, top: { from, to } } };
  const fitted = to === from ? resized : moved;
  const page = withFields(cover, {
    frameTextMap: replaceAt(cover.frameTextMap, textFrameIndex, fitted),
  });
  return to === frame.top && height <= frame.height
    ? page
    : updatePageLayoutFrame(page, layoutFrameIndexOfType(cover, textFrameIndex), {
        top: to,
        height,
      });
}

/**
 * Makes room on a cover for titles. The editor measures texts on the screen; a title that goes straight into
 * the basket was on none, so that its size is worked out here.
 */
export const fitTitles = (cover: PageRecord): PageRecord =>
  cover.frameTextMap.reduce((page, _text, index) => fitTitle(page, index), cover);
