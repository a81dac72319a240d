import { isFixedTextFrame } from '../../../design/layouts/isFixedTextFrame';
import { getTextFrames, isFamilyPlannerNameField } from '../../../design/structure/record/frames';
import { selectEditorPage } from '../../../services/design/editing/selectEditorPage';
import { updateTextFrameDimensions } from '../../../services/design/updateTextFrameDimensions';
import { pagesSelector } from '../../../state/designStructureSelectors';
import * as editor from '../../../state/editor';
import { EditorMode, textFramePressed } from '../../../state/editor';
import { isStylingTextSelector } from '../../../state/editorSelectors';
import { useStore } from '../../../state/hooks';
import {
  areImageFramesEditableSelector,
  areTextFramesEditableSelector,
} from '../../../state/textEditingSelectors';
import { useEditor } from '../EditorContext';
import type { PageEvents } from './PageEvents';

/** What follows from what the customer does on the pages. */
export function usePageEvents(): PageEvents {
  const { dispatch, getState } = useStore();
  const { resetMode } = useEditor();

  return {
    onPhotoFramePress(pageIndex, frameIndex) {
      const state = getState();
      if (!areImageFramesEditableSelector(state)) return;
      const page = pagesSelector(state)[pageIndex];
      const image = page?.images[page.frameImageMap[frameIndex]?.imageIdx ?? -1];
      if (!image || image.isSample) return;
      dispatch(selectEditorPage(pageIndex));
      dispatch(editor.setPartialState({ imageFrameIndex: frameIndex, mode: EditorMode.CROP }));
    },
    onEditTextFramePressed(pageIndex, frameIndex) {
      if (!areTextFramesEditableSelector(getState())) return;
      dispatch(selectEditorPage(pageIndex));
      dispatch(textFramePressed(frameIndex));
    },
    onTap() {
      if (isStylingTextSelector(getState())) resetMode();
    },
    onTextFrameLayout(pageIndex, textFrameIndex, size, scale) {
      const state = getState();
      const frame = getTextFrames(pagesSelector(state)[pageIndex])[textFrameIndex];
      const { productTypeId } = state.designStructure;
      const isFixed =
        isFixedTextFrame(frame?.name, productTypeId) && !isFamilyPlannerNameField(frame?.name);
      if (!frame || isFixed) return;
      dispatch(updateTextFrameDimensions(pageIndex, textFrameIndex, size, scale));
    },
  };
}
