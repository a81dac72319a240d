import type { DesignImage, LayoutFrame } from '../../design/structure/record/DesignStructure';
import type { DragEvent } from '../../platform/dragAndDrop';
import type { Guideline } from './guidelines';

export interface Point {
  x: number;
  y: number;
}

/** What changed of a frame's place, in millimetres of the page's layout. */
export type FrameChange = Partial<Pick<LayoutFrame, 'left' | 'top' | 'width' | 'height'>>;

/** What a movable frame tells, once its gesture has ended. */
export interface MovableFrameEvents {
  /** Without the frame's own. Asked for when a drag begins. */
  getGuidelines?: (frameIndex: number) => Guideline[];
  onPress?: (frameIndex: number, centre?: Point) => void;
  onFrameChange?: (frameIndex: number, change: FrameChange) => void;
  onFrameScaled?: (frameIndex: number, factor: number) => void;
  onFrameDeleted?: (frameIndex: number) => void;
  onMoving?: (isMoving: boolean) => void;
  onMovingInDeletionArea?: (isInside: boolean) => void;
}

export interface PhotoFrameEvents extends MovableFrameEvents {
  /** Returns whether the frame shows itself as the target. */
  onDraggedOver?: (frameIndex: number, event: DragEvent['nativeEvent']) => boolean | undefined;
  onDroppedOnTarget?: (
    frameIndex: number,
    photo: DesignImage,
    event: DragEvent['nativeEvent'],
  ) => void;
  getDragArguments?: (frameIndex: number, uri?: string | null) => object | undefined;
}
