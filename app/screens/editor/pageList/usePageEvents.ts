/*
 * Turns what the customer does on the pages into changes of the store. The handlers read the state
 * at the moment of the event, so an index is looked up in the design as it is then, not as it was
 * when the screen was drawn. Presses select their page before they open a frame, taps beside the
 * frames look for a near text first, and moved or scaled frames go through one helper that
 * replaces their page. Drags and removals are left to thunks, and the answer of a removal decides
 * whether the customer is told of it.
 */
import { findTextNear } from '../../../canvas/page/findTextNear';
import { isFixedTextFrame } from '../../../design/layouts/isFixedTextFrame';
import {
  resizeImageFrame,
  resizeTextFrame,
  scaleImageFrame,
  scaleTextFrame,
} from '../../../design/structure/pages/frameChanges';
import type { PageRecord } from '../../../design/structure/record/DesignStructure';
import { getTextFrames, isFamilyPlannerNameField } from '../../../design/structure/record/frames';
import type { DragEvent } from '../../../platform/dragAndDrop';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import {
  addTrayPhotoToPage,
  dragOverPhotoFrame,
  dragOverRemovalArea,
  dropPhotoOnFrame,
  removeDraggedPagePhoto,
  setPagePreviewDragBadge,
} from '../../../services/design/editing/dragThunks';
import { removeImageFrame } from '../../../services/design/editing/imageFrameThunks';
import { selectEditorPage } from '../../../services/design/editing/selectEditorPage';
import { removeTextFrame } from '../../../services/design/removeTextFrame';
import { updateTextFrameDimensions } from '../../../services/design/updateTextFrameDimensions';
import { openFramePhotoSelection } from '../../../services/photoSelection/startAddMorePhotos';
import { maskUrlSelector } from '../../../state/designOptionSelectors';
import { setPage } from '../../../state/designStructure';
import { pagesSelector, productTypeIdSelector } from '../../../state/designStructureSelectors';
import * as editor from '../../../state/editor';
import { EditorMode, type PhotoExchangeEvent, textFramePressed } from '../../../state/editor';
import { currentPageIndexSelector, isStylingTextSelector } from '../../../state/editorSelectors';
import { useStore } from '../../../state/hooks';
import {
  areImageFramesEditableSelector,
  areTextFramesEditableSelector,
  shouldShowFoldedAreaSelector,
} from '../../../state/textEditingSelectors';
import { useEditor } from '../EditorContext';
import { fitPage } from './EditorPage';
import type { PageEvents } from './PageEvents';

/**
 * What is dragged travels in the arguments of the event; the drag thunks need it typed as a photo
 * exchange.
 */
const getDragged = (event: DragEvent['nativeEvent']) => event.arguments as PhotoExchangeEvent;

export function usePageEvents(): PageEvents {
  const { dispatch, getState } = useStore();
  const { resetMode, tellRemoved, returnRoute, onTextFramePress } = useEditor();

  // Takes the page afresh from the store for each change, so that changes in quick succession
  // build on one another. An index that no longer has a page changes nothing.
  const changePage = (pageIndex: number, change: (page: PageRecord) => PageRecord) => {
    const page = pagesSelector(getState())[pageIndex];
    if (page) dispatch(setPage(pageIndex, change(page)));
  };

  // Serves a press on a text and a tap near one alike. The page is selected first, since
  // textFramePressed names only the frame. A screen with its own onTextFramePress takes over after
  // that, and textFramePressed is not dispatched.
  function pressText(pageIndex: number, frameIndex: number) {
    if (!areTextFramesEditableSelector(getState())) return;
    dispatch(selectEditorPage(pageIndex));
    if (onTextFramePress) return onTextFramePress(pageIndex, frameIndex);
    dispatch(textFramePressed(frameIndex));
  }

  return {
    onPhotoFramePress(pageIndex, frameIndex) {
      const state = getState();
      if (!areImageFramesEditableSelector(state)) return;
      const page = pagesSelector(state)[pageIndex];
      // A frame finds its photo through frameImageMap. Without an entry there the index becomes
      // -1, which gives undefined, and the press ends on the next line.
      const image = page?.images[page.frameImageMap[frameIndex]?.imageIdx ?? -1];
      if (!image) return;
      // A sample only holds the place of a photo, so the press leads to the selection and returns
      // before the crop mode is set.
      if (image.isSample) {
        trackAnalyticsEvent(AnalyticsEvent.ADD_PHOTO_FRAME);
        dispatch(openFramePhotoSelection(pageIndex, frameIndex, returnRoute));
        return;
      }
      // The frame index counts within one page, so that page has to be the selected one when
      // cropping starts.
      dispatch(selectEditorPage(pageIndex));
      dispatch(editor.setPartialState({ imageFrameIndex: frameIndex, mode: EditorMode.CROP }));
    },
    onEditTextFramePressed: pressText,
    // ZoomablePage gives a place only while the page is whole. Without one no text is looked for,
    // and the tap can only end the styling of text.
    onTap(pageIndex, room, fromMiddle) {
      const state = getState();
      const page = pagesSelector(state)[pageIndex];
      // Below a mask, fingers reach no text.
      if (page && fromMiddle && !maskUrlSelector(state)) {
        const productTypeId = productTypeIdSelector(state);
        // The scale at which the page fits its room lets the search relate a place on the screen
        // to frames in the design.
        const { scale } = fitPage(page, room);
        const isFoldedAreaVisible = shouldShowFoldedAreaSelector(state);
        const options = { productTypeId, isFoldedAreaVisible };
        const text = findTextNear(page, scale, fromMiddle, options);
        // Index 0 is a found text too, so the test is for 0 and above. A find counts as a press on
        // that text and leaves the mode below alone.
        if (text >= 0) return pressText(pageIndex, text);
      }
      if (isStylingTextSelector(state)) resetMode();
    },

    onDraggedOverPhotoFrame(pageIndex, frameIndex, event) {
      dispatch(dragOverPhotoFrame(pageIndex, frameIndex, !!event.draggedOver, getDragged(event)));
    },
    onDroppedOnPhotoFrame(pageIndex, frameIndex, photo, event) {
      dispatch(dropPhotoOnFrame(pageIndex, frameIndex, photo, getDragged(event)));
    },
    onDraggedOverPagePreview(event) {
      dispatch(setPagePreviewDragBadge(!!event.draggedOver, getDragged(event)));
    },
    onDroppedOnPagePreview(event, scale) {
      // This event names no page, so the photo goes to the one that is current at the drop.
      const pageIndex = currentPageIndexSelector(getState());
      dispatch(addTrayPhotoToPage(getDragged(event), pageIndex, scale));
    },
    onDraggedOverRemovalArea(event) {
      dispatch(dragOverRemovalArea(!!event.draggedOver, getDragged(event)));
    },
    async onDroppedOnRemovalArea(event) {
      // The thunk answers later, so the message waits for it and comes only if a photo was
      // removed.
      if (await dispatch(removeDraggedPagePhoto(getDragged(event)))) tellRemoved('photo');
    },

    // The index counts among the text frames here and in the next handler, but among the image
    // frames in the two after them.
    onFrameChange: (pageIndex, index, box) =>
      changePage(pageIndex, (page) => resizeTextFrame(page, index, box)),
    onFrameScaled: (pageIndex, index, factor) =>
      changePage(pageIndex, (page) => scaleTextFrame(page, index, factor)),
    onImageFrameChange: (pageIndex, index, box) =>
      changePage(pageIndex, (page) => resizeImageFrame(page, index, box)),
    onImageFrameScaled: (pageIndex, index, factor) =>
      changePage(pageIndex, (page) => scaleImageFrame(page, index, factor)),
    onTextFrameDeleted(pageIndex, index) {
      const isRemoved = dispatch(removeTextFrame(pageIndex, index));
      // The mode is reset even if nothing was removed; only the message depends on that.
      resetMode();
      if (isRemoved) tellRemoved('text');
    },
    onFrameDeleted(pageIndex, index) {
      const isRemoved = dispatch(removeImageFrame(pageIndex, index));
      resetMode();
      if (isRemoved) tellRemoved('photo');
    },
    onTextFrameLayout(pageIndex, textFrameIndex, size, scale) {
      const state = getState();
      const frame = getTextFrames(pagesSelector(state)[pageIndex])[textFrameIndex];
      const { productTypeId } = state.designStructure;
      // A fixed frame does not take over the measured size of its text. Name fields of the family
      // planner do, even where isFixedTextFrame counts them as fixed.
      const isFixed =
        isFixedTextFrame(frame?.name, productTypeId) && !isFamilyPlannerNameField(frame?.name);
      if (!frame || isFixed) return;
      dispatch(updateTextFrameDimensions(pageIndex, textFrameIndex, size, scale));
    },
  };
}
