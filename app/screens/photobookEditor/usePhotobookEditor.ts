import { useRef, useState } from 'react';
import type { RemovalToastHandle } from '../../components/pages/RemovalToast';
import type { DesignIssue, DesignIssueSummary } from '../../design/structure/issues/DesignIssue';
import { withFields } from '../../design/structure/record/records';
import type { DragBadge } from '../../state/editor';
import { useStore } from '../../state/hooks';
import type { PhotobookEditorMode, PhotobookEditorState } from '../../state/photobookEditor';
import * as photobookEditor from '../../state/photobookEditor';
import type { AppDispatch, RootState } from '../../state/types';
import { BOTTOM_TRAY_MODES, type BottomTrayMode } from './tray/BOTTOM_TRAY_MODES';

/** What only the screen knows. The page, the mode and the frames being worked on are in the store. */
interface ScreenState {
  trayMode: BottomTrayMode;
  isZoomed: boolean;
  /** How much larger the page in front is. */
  zoomScale: number;
  /** Of the text that was tapped last. */
  currentTextFrameIssue?: DesignIssue;
  /** The caption that the layout just chosen does not show. */
  captionLayoutIssue?: DesignIssueSummary;
}

/** What the functions of the screen work with. It stays the same object as long as the screen stands. */
export interface PhotobookEditor {
  dispatch: AppDispatch;
  getState: () => RootState;
  /** Changes what is being worked on. */
  edit: (change: Partial<PhotobookEditorState>) => void;
  setState: (change: Partial<ScreenState>) => void;
  /** Says what a drop would do. */
  showBadge: (badge: DragBadge) => void;
  /** Offers to bring back the photo that was just removed. */
  tellRemoved: () => void;
  /** To which the crop dialog returns. */
  previousMode?: PhotobookEditorMode;
  /** To which an undo leads back. */
  previousPageIndex?: number;
}

export function usePhotobookEditor() {
  const { dispatch, getState } = useStore();
  const toast = useRef<RemovalToastHandle>(null);
  const [state, setState] = useState<ScreenState>({
    trayMode: BOTTOM_TRAY_MODES.photos,
    isZoomed: false,
    zoomScale: 1,
  });
  const [editor] = useState<PhotobookEditor>(() => ({
    dispatch,
    getState,
    edit: (change) => dispatch(photobookEditor.setData(change)),
    setState: (change) => setState((before) => withFields(before, change)),
    showBadge() {},
    tellRemoved: () => toast.current?.tellRemoved('photo'),
  }));
  return { editor, state, toast };
}
