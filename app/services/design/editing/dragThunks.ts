/*
 * Turns the events of a dragged photo into highlights and badges, and its drop into a change of
 * the design. While the photo hovers, only editor state is written; a drop hands over to the photo
 * exchange or image frame thunks, which do the actual editing. The type of the dragged photo, from
 * the tray or from a page, decides which of these applies.
 */
import { Platform } from 'react-native';
import { getSeenArea } from '../../../design/structure/pages/addImageWithFrameToPage';
import { findPhotoByUri, getFrameKey } from '../../../design/structure/pages/photoExchange';
import type { DesignImage } from '../../../design/structure/record/DesignStructure';
import { pagesSelector, photosSelector } from '../../../state/designStructureSelectors';
import {
  DEFAULT_HIGHLIGHTED_PHOTO_FRAME_INDEX,
  DragBadge,
  type PhotoExchangeEvent,
  setCurrentDragBadge,
  setHighlightedPhotoFrameIndex,
} from '../../../state/editor';
import { currentPageIndexSelector } from '../../../state/editorSelectors';
import type { AppThunk } from '../../../state/types';
import { addImageToPage } from './imageFrameThunks';
import { applyPhotoExchange, clearPhotoFrame } from './photoExchangeThunks';

// What follows when a photo of the tray or of a page is dragged over something, and dropped there.

/** Of the shorter side of what is printed, the share that a new photo takes. */
const NEW_PHOTO_SHARE = 1 / 1.5;

export const dragOverPhotoFrame =
  (
    pageIndex: number,
    frameIndex: number,
    draggedOver: boolean,
    dragged: PhotoExchangeEvent,
  ): AppThunk =>
  (dispatch, getState) => {
    // The frame that the photo was taken from is no target, so it gets neither highlight nor
    // badge.
    const isTarget = draggedOver && dragged.frameIndex !== frameIndex;
    dispatch(
      setHighlightedPhotoFrameIndex(isTarget ? frameIndex : DEFAULT_HIGHLIGHTED_PHOTO_FRAME_INDEX),
    );
    // Leaving a frame clears the highlight but not the badge, which stays until something else
    // sets it.
    if (!draggedOver) return;
    const page = pagesSelector(getState())[pageIndex];
    const image = page?.images[page.frameImageMap[frameIndex]?.imageIdx ?? -1];
    // A sample counts as a free place. Any other frame, even one without an image, gets the swap
    // badge.
    const badge = image?.isSample ? DragBadge.Add : DragBadge.Swap;
    dispatch(setCurrentDragBadge(isTarget ? badge : DragBadge.None));
  };

export const dropPhotoOnFrame =
  (
    pageIndex: number,
    frameIndex: number,
    shown: DesignImage,
    dragged: PhotoExchangeEvent,
  ): AppThunk =>
  (dispatch) => {
    const target = { [getFrameKey(pageIndex, frameIndex)]: dragged.uri };
    if (dragged.type === 'TrayPhoto') dispatch(applyPhotoExchange(target));
    else if (dragged.type === 'PagePhoto' && dragged.frameIndex !== frameIndex) {
      // Both frames go into one exchange, so the swap is a single edit. Dragging from frame 0 to
      // frame 1 sends the dragged uri to 1 and the shown one to 0.
      const source = { [getFrameKey(pageIndex, dragged.frameIndex)]: shown.uri };
      dispatch(applyPhotoExchange({ ...target, ...source }));
    }
  };

export const dragOverRemovalArea =
  (draggedOver: boolean, dragged: PhotoExchangeEvent): AppThunk =>
  (dispatch) => {
    if (!draggedOver) return;
    const isOfPage = dragged.type === 'PagePhoto';
    dispatch(setCurrentDragBadge(isOfPage ? DragBadge.Remove : DragBadge.None));
  };

/** Answers whether a photo left the page. */
export const removeDraggedPagePhoto =
  (dragged: PhotoExchangeEvent): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) =>
    dragged.type === 'PagePhoto' &&
    dispatch(clearPhotoFrame(currentPageIndexSelector(getState()), dragged.frameIndex));

/** On products whose photos lie freely on the page. */
export const setPagePreviewDragBadge =
  (draggedOver: boolean, dragged: PhotoExchangeEvent): AppThunk =>
  (dispatch) => {
    if (!draggedOver) return;
    // A photo that is already on the page would not be added by a drop, so it gets no badge.
    const isNew = dragged.type === 'TrayPhoto';
    dispatch(setCurrentDragBadge(isNew ? DragBadge.Add : DragBadge.None));
  };

/** `scale` is the page's, in pixels per millimetre. */
export const addTrayPhotoToPage =
  (dragged: PhotoExchangeEvent, pageIndex: number, scale: number): AppThunk =>
  (dispatch, getState) => {
    const photo = findPhotoByUri(photosSelector(getState()), dragged.uri);
    const page = pagesSelector(getState())[pageIndex];
    if (dragged.type !== 'TrayPhoto' || !photo || !page) return;
    const { left, top, width, height } = getSeenArea(page);
    // Only iPhones put it where it was dropped.
    const place =
      Platform.OS === 'ios'
        ? { x: dragged.x / scale, y: dragged.y / scale }
        : { x: left + width / 2, y: top + height / 2 };
    // For a seen area of 210 by 100 mm this is 100 / 1.5, about 66.7 mm.
    const size = Math.min(width, height) * NEW_PHOTO_SHARE;
    dispatch(addImageToPage(pageIndex, photo, { ...place, size }));
  };
