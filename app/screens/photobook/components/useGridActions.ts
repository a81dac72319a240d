/*
 * Turns presses and drags in the book's grid into changes of the design and keeps track of the
 * page touched last. Work that may take a while goes through `change`, which lets one run at a
 * time and reports back only on success; exchanges, photo swaps and layout steps are dispatched at
 * once. Buttons reach the hook through a ref, the native grid through the handlers, and both end
 * in the same helpers.
 */
import { type RefObject, useRef, useState } from 'react';
import { isLastPicture } from '../../../design/structure/pages/innerPages';
import { useLatest } from '../../../helpers/useLatest';
import type { PageGridProps } from '../../../platform/photobookGrid';
import { swapPhotos } from '../../../services/design/photoThunks';
import {
  addBookPage,
  exchangeBookPages,
  movePhotoBetweenPages,
  movePhotoToPage,
  removeFromBook,
  stepPageLayout,
} from '../../../services/photobook/gridThunks';
import { requestSaveToBackend } from '../../../state/designStructure';
import { isLayflatDesignStructure } from '../../../state/designStructureSelectors';
import { useStore } from '../../../state/hooks';
import type { AppThunk } from '../../../state/types';
import { showsPage } from './gridGeometry';

/** After a press on a button that lies on a page, the shell's grid tells of the page, too. */
const ECHO = 500;

interface PageActions {
  removePage(pageIndex: number): void;
  addPage(nextIndex: number): void;
  stepLayout(pageIndex: number, step: 1 | -1): void;
  /** Exchanges it with its neighbour, if there is one. */
  movePage(pageIndex: number, step: 1 | -1): void;
}
/** Of the grid's buttons, which aren't drawn anew for them. */
export type GridActions = RefObject<PageActions>;

interface Told {
  /** With the page's place in the design. */
  onPressItem: (pageIndex: number) => void;
  /** Something went, and an undo brings it back. */
  onRemoved?: () => void;
  /**
   * Called once the page is in, just before it becomes the active one.
   */
  onAdded?: () => void;
}

/** What the customer does to the book in its grid, and which page was touched last. */
export function useGridActions({ onPressItem, onRemoved, onAdded }: Told) {
  const { dispatch, getState } = useStore();
  // -1 until a page has been touched.
  const [activePageIndex, setActivePageIndex] = useState(-1);
  // Minus infinity lets the very first press through: the time since then is infinite, never below
  // `ECHO`.
  const pressedButtonAt = useRef(Number.NEGATIVE_INFINITY);

  // A ref and not state, since a second press can come before the next render and must already see
  // it.
  const isWorking = useRef(false);
  /** A layflat book waits for the shop; a second press meanwhile would mean another page. */
  async function change(work: AppThunk<Promise<boolean>>, onDone: () => void) {
    // The press is dropped, not queued.
    if (isWorking.current) return;
    isWorking.current = true;
    try {
      if (await dispatch(work)) onDone();
    } finally {
      // Also after an error; otherwise the grid would refuse each later change of this kind.
      isWorking.current = false;
    }
  }

  // `removePage` passes -1 as the frame, since it means no single picture.
  const remove = (pageIndex: number, frameIndex: number) =>
    change(removeFromBook(pageIndex, frameIndex), () => {
      onRemoved?.();
      dispatch(requestSaveToBackend());
    });

  function movePhoto(
    from: number,
    frameIndex: number,
    to: number,
    move: AppThunk<Promise<boolean>>,
  ) {
    // Looked up before the move, because afterwards another page may stand at this index.
    const page = getState().designStructure.pages[from];
    const isPageGone = !!page && isLastPicture(page, frameIndex);
    // A page that loses its last picture goes, and those behind it slide down. From 3 to 5 the
    // target ends up at 4; from 3 to 2 it stays at 2.
    change(move, () => setActivePageIndex(isPageGone && from < to ? to - 1 : to));
  }

  function exchangePages(from: number, to: number) {
    dispatch(exchangeBookPages(from, to));
    setActivePageIndex(to);
  }

  const actions = useLatest<PageActions>({
    removePage(pageIndex) {
      // Stamped before the removal starts, so that the grid's own report of the same press is
      // ignored in `onPressItem`.
      pressedButtonAt.current = performance.now();
      remove(pageIndex, -1);
    },
    addPage: (nextIndex) =>
      change(addBookPage(nextIndex), () => {
        onAdded?.();
        setActivePageIndex(nextIndex);
      }),
    stepLayout(pageIndex, step) {
      dispatch(stepPageLayout(pageIndex, step));
      setActivePageIndex(pageIndex);
    },
    movePage(pageIndex, step) {
      // Read at the time of the press, so the neighbour is judged by the pages as they are now.
      const state = getState();
      const isLayflat = isLayflatDesignStructure(state);
      const target = pageIndex + step;
      if (showsPage(state.designStructure.pages, target, isLayflat))
        exchangePages(pageIndex, target);
    },
  });

  const handlers = {
    onPressItem({ nativeEvent: { index } }) {
      // With a button pressed at 1000 ms, a report at 1200 is dropped and one at 1600 opens the
      // page.
      if (performance.now() - pressedButtonAt.current < ECHO) return;
      setActivePageIndex(index);
      onPressItem(index);
    },
    onSwapItems: ({ nativeEvent: { source, destination } }) => exchangePages(source, destination),
    onSwapImages({ nativeEvent: event }) {
      const { sourcePageIndex: from, destinationPageIndex: to } = event;
      dispatch(swapPhotos(from, event.sourceImageIndex, to, event.destinationImageIndex));
      setActivePageIndex(to);
    },
    onAddImage({ nativeEvent: event }) {
      const { sourcePageIndex: from, sourceImageIndex: frame, destinationPageIndex: to } = event;
      movePhoto(from, frame, to, movePhotoToPage(from, frame, to));
    },
    onAddNewPage({ nativeEvent: { pageIndexFrom: from, pageIndexTo: to, imageIndex: frame } }) {
      movePhoto(from, frame, to, movePhotoBetweenPages(from, frame, to));
    },
    onRemoveItem({ nativeEvent: { pageIndex, imageIndex } }) {
      remove(pageIndex, imageIndex);
    },
  } satisfies Partial<PageGridProps>;

  return { activePageIndex, actions, handlers };
}
