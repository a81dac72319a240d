import { exchangePages } from '../../design/structure/pages/exchangePages';
import {
  FIXED_PAGES,
  insertNewPage,
  isLastPicture,
  maxInnerPagesCountLimitReached,
  normalizeInnerPagesCount,
} from '../../design/structure/pages/innerPages';
import { getNextLayoutForPage } from '../../design/structure/pages/validLayouts';
import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { getFilledInnerPages } from '../../design/structure/record/photoIdentity';
import { tr } from '../../localisation/tr';
import { trCount } from '../../localisation/trCount';
import { BMAlert } from '../../platform/alert';
import { MAX_PAGES_AMOUNT } from '../../products/pageCounts';
import { setPages } from '../../state/designStructure';
import { isLayflatDesignStructure } from '../../state/designStructureSelectors';
import type { AppThunk } from '../../state/types';
import { describeFailure } from '../api/describeFailure';
import { changeDesign } from '../design/changeDesign';
import { rememberPage } from '../design/findAgain';
import { applyLayoutToCanvas, applyLayoutToPage } from '../design/layoutThunks';
import { insertLayflatPageWithPhoto } from '../design/movePhotoFrames';
import {
  movePhotoFrameToExistingPage,
  movePhotoFrameToNewPage,
  removePhotoFrameFromPage,
} from '../design/photoThunks';

/*
 * What the customer does in the grid of a book's pages. Pages stand where they do in the design, and
 * all promises tell whether the book has changed.
 */

/**
 * A layflat book gets its pages from the shop, and stays as it is when that gives none: the customer
 * is told, or would press again and again.
 */
const orTell =
  (change: AppThunk<Promise<boolean>>, needsShop: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    let failure: unknown;
    const isDone = await dispatch(change).catch((reason) => {
      failure = reason;
      return false;
    });
    if (!isDone && (needsShop || failure)) BMAlert(describeFailure(failure));
    return isDone;
  };

/** Unlike `swapPages`, with an undo of its own. */
export const exchangeBookPages =
  (from: number, to: number): AppThunk =>
  (dispatch, getState) => {
    dispatch(setPages(exchangePages(getState().designStructure.pages, from, to)));
  };

/**
 * Returns why an empty spread of a layflat book can't go: the book would get it back to have a number of
 * pages that can be printed. Returns undefined for all other pages.
 */
function describeNeededSpread({ pages, pageCountLimit }: DesignStructure, pageIndex: number) {
  const page = pages[pageIndex];
  const filled = getFilledInnerPages(pages);
  if (!page || filled.includes(page)) return undefined;
  const { max, increment } = pageCountLimit ?? {};
  const needed = normalizeInnerPagesCount(filled, page, max, increment);
  if (needed.length < pages.filter(({ type }) => type === 'inner').length) return undefined;
  const missingCount = 2 * (needed.length - filled.length);
  return trCount('card_preview.design_issues_modal.four_pages_multiple', missingCount, {
    missingCount,
    pagesCount: 2 * filled.length,
  });
}

/** With `frameIndex` -1 the page goes. */
export const removeFromBook =
  (pageIndex: number, frameIndex: number): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isLayflat = isLayflatDesignStructure(getState());
    const reason = isLayflat && describeNeededSpread(getState().designStructure, pageIndex);
    if (reason) {
      BMAlert(reason);
      return false;
    }
    return dispatch(orTell(removePhotoFrameFromPage(pageIndex, frameIndex), isLayflat));
  };

/** Adds the photo to another page. The last photo of a spread takes the spread along. */
export const movePhotoToPage =
  (pageIndex: number, frameIndex: number, toPageIndex: number): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const page = getState().designStructure.pages[pageIndex];
    const needsShop =
      isLayflatDesignStructure(getState()) && !!page && isLastPicture(page, frameIndex);
    const move = movePhotoFrameToExistingPage(pageIndex, toPageIndex, frameIndex);
    return dispatch(orTell(move, needsShop));
  };

/** Gives the photo a page of its own, before the one at `nextIndex`. */
export const movePhotoBetweenPages =
  (pageIndex: number, frameIndex: number, nextIndex: number): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const { pages } = getState().designStructure;
    const isLayflat = isLayflatDesignStructure(getState());
    const fixed = isLayflat ? 1 : FIXED_PAGES;
    const next = Math.max(fixed, Math.min(nextIndex, pages.length - fixed));
    const page = pages[pageIndex];
    if (!page) return Promise.resolve(false);
    // A new spread lands one place before the one given; a page that moves as a whole does not.
    const needsSpread = isLayflat && !isLastPicture(page, frameIndex);
    const move = movePhotoFrameToNewPage(pageIndex, needsSpread ? next + 1 : next, frameIndex);
    return dispatch(orTell(move, needsSpread));
  };

/** Adds a page for photos to come, before the one at `nextIndex`. */
export const addBookPage =
  (nextIndex: number): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { designStructure: design } = getState();
    const isLayflat = isLayflatDesignStructure(getState());
    const maxPagesCount = design.pageCountLimit?.max ?? MAX_PAGES_AMOUNT;
    if (maxInnerPagesCountLimitReached(design, isLayflat ? maxPagesCount / 2 + 1 : maxPagesCount)) {
      BMAlert(tr('change_photos.included_photos_limit_exceeded.message', { maxPagesCount }));
      return false;
    }
    const findNext = rememberPage(design, nextIndex);
    const add = changeDesign(async (book) => {
      const next = findNext(book);
      if (next < 0) return undefined;
      return isLayflat
        ? insertLayflatPageWithPhoto(book, undefined, next + 1)
        : insertNewPage(book, undefined, next);
    });
    return dispatch(orTell(add, isLayflat));
  };

/** Gives the page the layout that comes next, or the one before. */
export const stepPageLayout =
  (pageIndex: number, step: 1 | -1): AppThunk =>
  (dispatch, getState) => {
    const { pages, format } = getState().designStructure;
    const isLayflat = isLayflatDesignStructure(getState());
    const page = pages[pageIndex];
    const layout =
      page && format && getNextLayoutForPage(format.formatObject, page, step, isLayflat);
    if (!layout) return;
    dispatch(
      isLayflat ? applyLayoutToCanvas(layout, pageIndex) : applyLayoutToPage(pageIndex, layout),
    );
  };
