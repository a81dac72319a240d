import isEqual from 'fast-deep-equal';
import {
  type ComponentRef,
  createContext,
  useCallback,
  useContext,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import {
  type HostInstance,
  PixelRatio,
  Pressable,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated, { type SharedValue, useSharedValue } from 'react-native-reanimated';
import { useLatest } from '../../helpers/useLatest';
import type { DraggedItem } from '../dragAndDrop/DragArea';
import { DraggedCopy } from '../dragAndDrop/DraggedCopy';
import { useDragGesture } from '../dragAndDrop/useDragGesture';
import { haptics } from '../haptics';
import { boxOf, type Drop, findDrop, findGrabbed, type Grabbed, type PlacedPage } from './findDrop';
import type { GridItemsProps, GridPageProps, PageGridProps } from './types';
import { useEdgeScroll } from './useEdgeScroll';

/** Without a scroll event for so long, the grid rests. */
const REST = 150;
const GLIDE = 200;
/** Of what is dragged, on both sides of its middle. */
const SEEN = 80;

interface DrawnPage extends PlacedPage {
  content: GridPageProps['children'];
}

/** What the views of one grid know of each other. */
interface Grid {
  pages: Map<object, DrawnPage>;
  items: { view: HostInstance | null; top: number };
  press(index: number): void;
  tellBlock(): void;
  drag?: Drag;
  /** The grid itself doesn't draw while something is dragged: they do. */
  dragListeners: Set<() => void>;
}

interface Drag {
  grabbed: Grabbed;
  item: DraggedItem;
  drop?: Drop;
}

const GridContext = createContext<{ grid: Grid; isEnabled: boolean } | null>(null);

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

const clamp = (value: number, min: number, max: number) => Math.max(min, Math.min(max, value));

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

/** Scrolls through a book's pages, and lets them and their photos be dragged. */
export function OwnPageGrid({
  ref,
  style,
  initialScrollY = 0,
  paddingBottom = 0,
  dragScrollSpeed = 0,
  interactionEnabled = true,
  allowFrameAddition = true,
  allowFrameRemoval = true,
  measures,
  testID,
  children,
  ...handlers
}: PageGridProps) {
  const latest = useLatest({ handlers, measures });
  const root = useRef<HostInstance>(null);
  const content = useRef<HostInstance>(null);
  const scrollView = useRef<ComponentRef<typeof ScrollView>>(null);
  const [grid] = useState<Grid>(() => ({
    pages: new Map(),
    items: { view: null, top: 0 },
    dragListeners: new Set(),
    tellBlock: () => {},
    press: (index) => latest.current.handlers.onPressItem?.({ nativeEvent: { index } }),
  }));
  const scroll = useRef({ top: initialScrollY, height: 0, length: 0 });

  const scrollTo = useCallback((top: number) => {
    scrollView.current?.scrollTo({ y: top, animated: false });
  }, []);
  // Browsers don't know `contentOffset`.
  useLayoutEffect(() => {
    if (scroll.current.top) scrollTo(scroll.current.top);
  }, [scrollTo]);
  useImperativeHandle(ref, () => ({
    scrollToPage(page) {
      const { rowHeight, itemsPerRow } = latest.current.measures;
      const row = grid.items.top + Math.floor((page + 1) / itemsPerRow) * rowHeight;
      const { top, height } = scroll.current;
      if (row < top || row + rowHeight > top + height) scrollTo(row);
    },
  }));

  const block = useRef({ upper: -1, lower: -1 });
  const tellBlock = () => {
    const { top, height } = scroll.current;
    const { rowHeight, rowsCount, itemsPerRow } = latest.current.measures;
    if (height === 0) return;
    const rowAt = (y: number) =>
      clamp(Math.floor((y - grid.items.top) / rowHeight), 0, rowsCount - 1);
    const upper = rowAt(top) * itemsPerRow;
    const lower = (rowAt(top + height) + 1) * itemsPerRow - 1;
    if (upper === block.current.upper && lower === block.current.lower) return;
    block.current = { upper, lower };
    latest.current.handlers.onRenderBlock?.({ nativeEvent: block.current });
  };
  grid.tellBlock = tellBlock;
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(rest.current), []);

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
    [
      windowX - corner.current.itemsX,
      windowY - corner.current.itemsY + scroll.current.top,
    ] as const;

  const look = () => {
    const before = grid.drag;
    if (!before) return;
    const drop = findDrop(
      before.grabbed,
      [...grid.pages.values()],
      { ...latest.current.measures, width: corner.current.width },
      { isAdditionAllowed: allowFrameAddition, isRemovalAllowed: allowFrameRemoval },
      ...pointAt(finger.current.x, finger.current.y),
    );
    if (isEqual(drop, before.drop)) return;
    if (drop) haptics.impactLight();
    show({ ...before, drop });
  };

  const atEdge = useEdgeScroll((frames) => {
    const { top, height, length } = scroll.current;
    const step = (frames * dragScrollSpeed) / PixelRatio.get();
    const next = clamp(top + step, 0, Math.max(0, length - height));
    if (next === top) return false;
    scroll.current.top = next;
    scrollTo(next);
    look();
    return true;
  });

  const touched = useRef<Grabbed>(undefined);
  const pan = useDragGesture(content, {
    isEnabled: interactionEnabled,
    onTouch(windowX, windowY) {
      const box = root.current?.getBoundingClientRect();
      const items = grid.items.view?.getBoundingClientRect();
      if (!box || !items) return undefined;
      const itemsY = items.top + scroll.current.top;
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
      atEdge.follow(windowY - corner.current.y, scroll.current.height);
    },
    onEnd(isDropped) {
      atEdge.stop();
      const drop = grid.drag?.drop;
      show();
      if (!isDropped || !drop) return;
      latest.current.handlers[drop.name]?.({ nativeEvent: drop.event as never });
    },
  });

  const context = useMemo(
    () => ({ grid, isEnabled: interactionEnabled }),
    [grid, interactionEnabled],
  );
  return (
    <GestureHandlerRootView style={style}>
      <View ref={root} style={styles.grid}>
        <ScrollView
          ref={scrollView}
          testID={testID}
          scrollEventThrottle={1}
          contentOffset={{ x: 0, y: initialScrollY }}
          contentContainerStyle={{ paddingBottom: paddingBottom / PixelRatio.get() }}
          onLayout={({ nativeEvent }) => {
            scroll.current.height = nativeEvent.layout.height;
            tellBlock();
          }}
          onContentSizeChange={(_width, height) => {
            scroll.current.length = height;
            tellBlock();
          }}
          onScroll={({ nativeEvent }) => {
            scroll.current.top = nativeEvent.contentOffset.y;
            tellBlock();
            clearTimeout(rest.current);
            rest.current = setTimeout(() => {
              const scrollY = scroll.current.top;
              latest.current.handlers.onScrollStop?.({ nativeEvent: { scrollY } });
            }, REST);
          }}
        >
          <GestureDetector gesture={pan} touchAction="manipulation">
            <View ref={content}>
              <GridContext value={context}>{children}</GridContext>
            </View>
          </GestureDetector>
        </ScrollView>
        <Dragged grid={grid} x={x} y={y} />
      </View>
    </GestureHandlerRootView>
  );
}

function Dragged({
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
function DragMarks({ grid }: { grid: Grid }) {
  const drag = useDrag(grid);
  const mark = drag?.drop?.mark;
  return (
    <>
      {drag && <View style={[styles.source, boxOf(drag.grabbed)]} />}
      {mark && <View style={[styles.mark, mark]} testID="photobook.drop" />}
    </>
  );
}

export function OwnGridItems({ style, nativeID, children }: GridItemsProps) {
  const { grid } = useContext(GridContext)!;
  return (
    <View
      ref={(view) => {
        grid.items.view = view;
      }}
      nativeID={nativeID}
      onLayout={({ nativeEvent }) => {
        grid.items.top = nativeEvent.layout.y;
        grid.tellBlock();
      }}
      style={style}
    >
      {children}
      <DragMarks grid={grid} />
    </View>
  );
}

export function OwnGridPage({
  index,
  allowFrameAddition,
  photos,
  box,
  style,
  nativeID,
  accessibilityLabel,
  testID,
  children,
}: GridPageProps) {
  const { grid, isEnabled } = useContext(GridContext)!;
  const [id] = useState(() => ({}));
  useEffect(() => {
    grid.pages.set(id, { index, allowFrameAddition, photos, box, content: children });
  });
  useEffect(() => () => void grid.pages.delete(id), [grid, id]);
  return (
    <Animated.View nativeID={nativeID} testID={testID} style={[style, styles.page, box]}>
      <Pressable
        role="button"
        accessibilityLabel={accessibilityLabel}
        disabled={!isEnabled}
        onPress={() => grid.press(index)}
      >
        {children}
      </Pressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  grid: { flex: 1 },
  photo: { flex: 1, overflow: 'hidden' },
  inPhoto: { position: 'absolute' },
  page: {
    position: 'absolute',
    transitionProperty: ['left', 'top'],
    transitionDuration: GLIDE,
  } as object,
  source: { position: 'absolute', backgroundColor: 'white', opacity: 0.7, pointerEvents: 'none' },
  mark: {
    position: 'absolute',
    borderWidth: 2,
    borderColor: '#ff0005',
    backgroundColor: 'rgba(255, 0, 5, 0.12)',
    pointerEvents: 'none',
  },
});
