import type { FrameChange, Point } from '../../../canvas/frames/FrameEvents';
import type { DesignImage, Size } from '../../../design/structure/record/DesignStructure';
import type { DragEvent } from '../../../platform/dragAndDrop';

type Dragged = DragEvent['nativeEvent'];

/** What the customer does on the pages. Pages and frames are named by their index in the design. */
export interface PageEvents {
  onPhotoFramePress(pageIndex: number, frameIndex: number): void;
  onEditTextFramePressed(pageIndex: number, frameIndex: number): void;
  /** A tap beside what can be pressed, on a page in a room of that size. */
  onTap(pageIndex: number, room: Size, fromMiddle?: Point): void;

  onDraggedOverPhotoFrame?(pageIndex: number, frameIndex: number, event: Dragged): void;
  onDroppedOnPhotoFrame?(
    pageIndex: number,
    frameIndex: number,
    photo: DesignImage,
    event: Dragged,
  ): void;
  /** Beside its frames. */
  onDraggedOverPagePreview?(event: Dragged): void;
  onDroppedOnPagePreview?(event: Dragged, scale: number): void;
  /** Beside the page. */
  onDraggedOverRemovalArea?(event: Dragged): void;
  onDroppedOnRemovalArea?(event: Dragged): void;

  /** A frame still glides to its place when the finger has left it; the page in front may be another by then. */
  onFrameChange?(pageIndex: number, textFrameIndex: number, change: FrameChange): void;
  onFrameScaled?(pageIndex: number, textFrameIndex: number, factor: number): void;
  onTextFrameDeleted?(pageIndex: number, textFrameIndex: number): void;
  onTextFrameLayout(
    pageIndex: number,
    textFrameIndex: number,
    size: { width: number; height: number },
    scale: number,
  ): void;
  onImageFrameChange?(pageIndex: number, imageFrameIndex: number, change: FrameChange): void;
  onImageFrameScaled?(pageIndex: number, imageFrameIndex: number, factor: number): void;
  onFrameDeleted?(pageIndex: number, imageFrameIndex: number): void;
}
