/*
 * Follows one drag from start through its moves to end. Each move passes the point on to moveTo
 * and looks for the target beneath it; when that changes, the old target hears that the item left
 * and the new one that it came.
 */
import type { ReactNode } from 'react';
import type { HostInstance } from 'react-native';
import { findDropTarget } from './findDropTarget';
import type { DragArguments, DropTargetProps } from './types';

export interface Target {
  view: HostInstance;
  props: DropTargetProps;
}

export interface DraggedItem {
  width: number;
  height: number;
  content: ReactNode;
}

/** Knows what is being dragged, and over which target. */
export class DragArea {
  readonly targets = new Set<Target>();
  #at = { x: 0, y: 0 };
  #over?: Target;
  #arguments: DragArguments;

  constructor(
    readonly show: (item: DraggedItem | null) => void,
    readonly moveTo: (x: number, y: number) => void,
  ) {}

  start(args: DragArguments, item: DraggedItem) {
    this.#arguments = args;
    this.#over = undefined;
    this.show(item);
  }

  move(x: number, y: number) {
    this.moveTo(x, y);
    this.#at = { x, y };
    this.#look();
  }

  /** Measures each time: what lies under the finger may have been scrolled meanwhile. */
  #look() {
    const places = [...this.targets].map((target) => {
      const { left, top, width, height } = target.view.getBoundingClientRect();
      const { priority, droppableFrameSize } = target.props;
      return { target, left, top, width, height, priority, droppableFrameSize };
    });
    const target = findDropTarget(places, this.#at.x, this.#at.y)?.target;
    // Without this the target would be told again at every move.
    if (target === this.#over) return;
    // #tell speaks to whatever #over holds, so the old target must hear of it before the new one
    // takes its place.
    this.#tell(false);
    this.#over = target;
    this.#tell(true);
  }

  /** Dropped where it is, or taken back. */
  end(isDropped: boolean) {
    if (isDropped) this.#look();
    this.show(null);
    // Kept aside, since #over is emptied before the drop is told: a target hears first that the
    // item left, then that it was dropped.
    const target = this.#over;
    this.#tell(false);
    this.#over = undefined;
    if (isDropped) {
      target?.props.onDroppedOnTarget?.({ nativeEvent: { arguments: this.#arguments } });
    }
  }

  #tell(draggedOver: boolean) {
    this.#over?.props.onDraggedOverTarget?.({
      nativeEvent: { draggedOver, arguments: this.#arguments },
    });
  }
}
