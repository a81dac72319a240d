/*
 * Finds photo elements with no picture behind them and turns them into samples. An element
 * qualifies when it is an image, is neither background nor foreground, and has neither `pid` nor
 * `cpi`. Pages may come as an array or as an object keyed by index, and the result has the same
 * shape. Pages and elements are copied, so the caller's structure stays as it was.
 */
import { isBackgroundOrForegroundElement } from './elementKinds';
import type { ExportedPages } from './exportPages';
import { listElements, type ShortKeyElement, type ShortKeyPage } from './ShortKeyPage';

/**
 * Spread last over an element, so these values win, while the frame's own `x`, `y`, `w` and `h`
 * stay.
 */
const NO_PICTURE = {
  v: null,
  pw: null,
  ph: null,
  px: null,
  py: null,
  spt: null,
  spw: null,
  sph: null,
  it: null,
  is: true,
};

const isMissing = (element: ShortKeyElement) =>
  element.t === 'image' &&
  !isBackgroundOrForegroundElement(element) &&
  !element.cpi &&
  !element.pid;

/**
 * The elements are keyed by their `n` again; of two with the same `n`, the later one stays.
 */
const markPage = (page: ShortKeyPage): ShortKeyPage => ({
  ...page,
  elements: Object.fromEntries(
    listElements(page).map((element) => [
      element.n,
      isMissing(element) ? { ...element, ...NO_PICTURE } : element,
    ]),
  ),
});

/** Puts a sample in the place of each photo that the shop does not have yet. */
export const markNotUploadedImages = <S extends ExportedPages | ShortKeyPage[]>(structure: S): S =>
  (Array.isArray(structure)
    ? structure.map(markPage)
    : Object.fromEntries(
        Object.entries(structure).map(([index, page]) => [index, markPage(page)]),
      )) as S;
