import isEqual from 'fast-deep-equal';
import { type RefObject, useCallback, useRef, useSyncExternalStore } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';
import { type SharedValue, useSharedValue } from 'react-native-reanimated';
import { clamp } from '../../helpers/clamp';
import type { DraggedItem } from '../dragAndDrop/DragArea';
import { DraggedCopy } from '../dragAndDrop/DraggedCopy';
import { useDragGesture } from '../dragAndDrop/useDragGesture';
import { haptics } from '../haptics';
import {
  type Allowed,
  boxOf,
  type Drop,
  findDrop,
  findGrabbed,
  type Grabbed,
  type PlacedPage,
} from './findDrop';
import type { GridMeasures, GridPageProps } from './types';
import { useEdgeScroll } from './useEdgeScroll';

/** Of what is dragged, on both sides of its middle. */
const SEEN = 80;

export interface DrawnPage extends PlacedPage {
  content: GridPageProps['children'];
}

/** What the views of one grid know of each other. */
export interface Grid {
  pages: Map<object, DrawnPage>;
  items: { view: HostInstance | null; top: number };
  /** How far it is scrolled, how much of it one sees, and how long it is. */
  scroll: { top: number; height: number; length: number };
  drag?: Drag;
  /** The grid itself doesn't draw while something is dragged: they do. */
  dragListeners: Set<() => void>;
}

interface Drag {
  grabbed: Grabbed;
  item: DraggedItem;
  drop?: Drop;
}

const useDrag = (grid: Grid) =>
  useSyncExternalStore(
    useCallback(
      (listener) => {
        grid.dragListeners.add(listener);
        return () => grid.dragListeners.delete(listener);
      },
      [grid],
    ),
    () => grid.drag,
  );

/** The picture of a page, or the part of it that shows the photo. */
function getItem(grabbed: Grabbed, content: GridPageProps['children']): DraggedItem {
  const { width, height, left, top } = boxOf(grabbed);
  if (grabbed.photo === undefined) return { width, height, content };
  const { box } = grabbed.page;
  const page = { ...box, left: box.left - left, top: box.top - top };
  return {
    width,
    height,
    content: (
      <View style={styles.photo}>
        <View style={[styles.inPhoto, page]}>{content}</View>
      </View>
    ),
  };
}

interface GridDragOptions {
  isEnabled: boolean;
  allowed: Allowed;
  measures: GridMeasures;
  /** Pixels for each frame at the very edge. */
  speed: number;
  scrollTo(top: number): void;
  onDrop(drop: Drop): void;
}

/** Pages and photos come along with the finger, and the grid scrolls at its edges. */
export function useGridDrag(
  grid: Grid,
  /** What stands still, and what scrolls in it. */
  root: RefObject<HostInstance | null>,
  content: RefObject<HostInstance | null>,
  { isEnabled, allowed, measures, speed, scrollTo, onDrop }: GridDragOptions,
) {
  const finger = useRef({ x: 0, y: 0 });
  /** In the window: of the grid, and of its items when it is not scrolled. */
  const corner = useRef({ x: 0, y: 0, width: 0, itemsX: 0, itemsY: 0 });
  const x = useSharedValue(0);
  const y = useSharedValue(0);

  const show = (next?: Drag) => {
    grid.drag = next;
    for (const listener of grid.dragListeners) listener();
  };
  const pointAt = (windowX: number, windowY: number) =>
    [windowX - corner.current.itemsX, windowY - corner.current.itemsY + grid.scroll.top] as const;

  const look = () => {
    const before = grid.drag;
    if (!before) return;
    const drop = findDrop(
      before.grabbed,
      [...grid.pages.values()],
      { ...measures, width: corner.current.width },
      allowed,
      ...pointAt(finger.current.x, finger.current.y),
    );
    if (isEqual(drop, before.drop)) return;
    if (drop) haptics.impactLight();
    show({ ...before, drop });
  };

  const atEdge = useEdgeScroll((frames) => {
    const { top, height, length } = grid.scroll;
    const next = clamp(top + speed * frames, 0, Math.max(0, length - height));
    if (next === top) return false;
    grid.scroll.top = next;
    scrollTo(next);
    look();
    return true;
  });

  const touched = useRef<Grabbed>(undefined);
  const pan = useDragGesture(content, {
    isEnabled,
    onTouch(windowX, windowY) {
      const box = root.current?.getBoundingClientRect();
      const items = grid.items.view?.getBoundingClientRect();
      if (!box || !items) return undefined;
      const itemsY = items.top + grid.scroll.top;
      corner.current = { x: box.left, y: box.top, width: box.width, itemsX: items.left, itemsY };
      touched.current = findGrabbed([...grid.pages.values()], ...pointAt(windowX, windowY));
      if (!touched.current) return undefined;
      return touched.current.photo === undefined ? 'at once' : 'after a press';
    },
    onStart() {
      const grabbed = touched.current;
      if (!grabbed) return;
      show({ grabbed, item: getItem(grabbed, (grabbed.page as DrawnPage).content) });
    },
    onMove(windowX, windowY) {
      finger.current = { x: windowX, y: windowY };
      // One sees what will happen also where the finger leaves the screen.
      x.value = clamp(windowX - corner.current.x, SEEN, corner.current.width - SEEN);
      y.value = windowY - corner.current.y;
      look();
      atEdge.follow(windowY - corner.current.y, grid.scroll.height);
    },
    onEnd(isDropped) {
      atEdge.stop();
      const drop = grid.drag?.drop;
      show();
      if (isDropped && drop) onDrop(drop);
    },
  });
  return { pan, x, y };
}

export function Dragged({
  grid,
  ...finger
}: {
  grid: Grid;
  x: SharedValue<number>;
  y: SharedValue<number>;
}) {
  const drag = useDrag(grid);
  return drag && <DraggedCopy item={drag.item} {...finger} badge={drag.drop?.badge} />;
}

/** Where it was, and what would receive it. */
export function DragMarks({ grid }: { grid: Grid }) {
  const drag = useDrag(grid);
  const mark = drag?.drop?.mark;
  return (
    <>
      {drag && <View style={[styles.source, boxOf(drag.grabbed)]} />}
      {mark && <View style={[styles.mark, mark]} testID="photobook.drop" />}
    </>
  );
}

const styles = StyleSheet.create({
  photo: { flex: 1, overflow: 'hidden' },
  inPhoto: { position: 'absolute' },
  source: { position: 'absolute', backgroundColor: 'white', opacity: 0.7, pointerEvents: 'none' },
  mark: {
    position: 'absolute',
    borderWidth: 2,
    borderColor: '#ff0005',
    backgroundColor: 'rgba(255, 0, 5, 0.12)',
    pointerEvents: 'none',
  },
});
