import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** What a dragged item carries; the views only pass it on. */
export type DragArguments = object | null | undefined;

export interface DragEvent {
  nativeEvent: {
    /** True when the item came over the target, false when it left. Not told with a drop. */
    draggedOver?: boolean;
    arguments: DragArguments;
  };
}

export interface DragAndDropContextProps {
  /** Shown on the dragged item: "add", "swap" or "remove". */
  dragBadge?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A finger drags it after a short press, so that lists still scroll; a mouse at once. */
export interface DraggableProps {
  arguments?: DragArguments;
  isEnabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export interface DropTargetProps {
  /** Of the targets under the finger, the one with the highest gets the item. */
  priority: number;
  /**
   * Of a target that has others in it: the share of its size that is its own, along its edges. With
   * 0 it leaves every item to the others; without a value all of it counts.
   */
  droppableFrameSize?: number;
  style?: StyleProp<ViewStyle>;
  onDraggedOverTarget?: (event: DragEvent) => void;
  onDroppedOnTarget?: (event: DragEvent) => void;
  children?: ReactNode;
}
