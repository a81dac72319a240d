/*
 * Draws the scrolling page grid and reports presses, drops, the range of pages in view and the end
 * of scrolling. The grid component creates one mutable `grid` object and hands it down by context;
 * the items view and the pages write their positions into it, and the drag code gets the same
 * object. Because scrolling changes that object and not React state, it causes no render here.
 * Items and pages must be rendered inside the grid, as they read its context without a fallback.
 */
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
import Animated from 'react-native-reanimated';
import { clamp } from '../../helpers/clamp';
import { useLatest } from '../../helpers/useLatest';
import { isMotionReduced } from '../isMotionReduced';
import type { GridItemsProps, GridPageProps, PageGridProps } from './types';
import { Dragged, DragMarks, type Grid, useGridDrag } from './useGridDrag';

/** Without a scroll event for so long, the grid rests. */
const REST = 150;
/**
 * Milliseconds a page takes to move to a new `left` and `top`.
 */
const GLIDE = 200;

interface GridContent {
  grid: Grid;
  isEnabled: boolean;
  press(index: number): void;
  /** The pages have found their place below the header. */
  tellBlock(): void;
}

const GridContext = createContext<GridContent | null>(null);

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
  // Lets callbacks that are created once reach the current handlers and measures without depending
  // on them.
  const latest = useLatest({ handlers, measures });
  const root = useRef<HostInstance>(null);
  const content = useRef<HostInstance>(null);
  const scrollView = useRef<ComponentRef<typeof ScrollView>>(null);
  const [grid] = useState<Grid>(() => ({
    pages: new Map(),
    items: { view: null, top: 0 },
    dragListeners: new Set(),
    scroll: { top: initialScrollY, height: 0, length: 0 },
  }));

  const scrollTo = useCallback((top: number) => {
    scrollView.current?.scrollTo({ y: top, animated: false });
  }, []);
  // Browsers don't know `contentOffset`.
  useLayoutEffect(() => {
    const { top } = grid.scroll;
    if (top) scrollTo(top);
  }, [grid, scrollTo]);
  useImperativeHandle(ref, () => ({
    scrollToPage(page) {
      const { rowHeight, itemsPerRow } = latest.current.measures;
      // With two items a row and rows of 282, page 3 lies in row floor(4 / 2) = 2, which starts
      // 564 below the top of the items.
      const row = grid.items.top + Math.floor((page + 1) / itemsPerRow) * rowHeight;
      const { top, height } = grid.scroll;
      // A row that is already wholly in view is left where it is.
      if (row < top || row + rowHeight > top + height) scrollTo(row);
    },
  }));

  // No real range has -1, so the first one found is always reported.
  const block = useRef({ upper: -1, lower: -1 });
  const tellBlock = useCallback(() => {
    const { top, height } = grid.scroll;
    const { rowHeight, rowsCount, itemsPerRow } = latest.current.measures;
    // Before the scroll view is laid out, its height is 0 and the range would be wrong.
    if (height === 0) return;
    const rowAt = (y: number) =>
      clamp(Math.floor((y - grid.items.top) / rowHeight), 0, rowsCount - 1);
    const upper = rowAt(top) * itemsPerRow;
    // The last item of the lowest row in view. With items at 0, rows of 282, two a row, four rows,
    // top 300 and height 600, rows 1 to 3 are in view: items 2 to 7.
    const lower = (rowAt(top + height) + 1) * itemsPerRow - 1;
    // Scroll events come far more often than the range changes, so an unchanged range is not
    // reported again.
    if (upper === block.current.upper && lower === block.current.lower) return;
    block.current = { upper, lower };
    latest.current.handlers.onRenderBlock?.({ nativeEvent: block.current });
  }, [grid]);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  // A timer still running when the grid goes away must not call its handler.
  useEffect(() => () => clearTimeout(rest.current), []);

  const { pan, ...finger } = useGridDrag(grid, root, content, {
    isEnabled: interactionEnabled,
    allowed: { isAdditionAllowed: allowFrameAddition, isRemovalAllowed: allowFrameRemoval },
    measures,
    speed: dragScrollSpeed / PixelRatio.get(),
    scrollTo,
    onDrop: ({ name, event }) => handlers[name]?.({ nativeEvent: event as never }),
  });

  // A new value renders every page that reads the context, so it is rebuilt only when one of its
  // parts changes.
  const context = useMemo<GridContent>(
    () => ({
      grid,
      isEnabled: interactionEnabled,
      press: (index) => latest.current.handlers.onPressItem?.({ nativeEvent: { index } }),
      tellBlock,
    }),
    [grid, interactionEnabled, tellBlock],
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
            grid.scroll.height = nativeEvent.layout.height;
            tellBlock();
          }}
          onContentSizeChange={(_width, height) => {
            grid.scroll.length = height;
            tellBlock();
          }}
          onScroll={({ nativeEvent }) => {
            grid.scroll.top = nativeEvent.contentOffset.y;
            tellBlock();
            // Each event starts the wait anew, so only the last one of a movement is followed by
            // `onScrollStop`.
            clearTimeout(rest.current);
            rest.current = setTimeout(() => {
              const scrollY = grid.scroll.top;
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
        <Dragged grid={grid} {...finger} />
      </View>
    </GestureHandlerRootView>
  );
}

export function OwnGridItems({ style, nativeID, children }: GridItemsProps) {
  const { grid, tellBlock } = useContext(GridContext)!;
  return (
    <View
      ref={(view) => {
        grid.items.view = view;
      }}
      nativeID={nativeID}
      onLayout={({ nativeEvent }) => {
        // The height of what lies above the items. Rows are counted from here, so the range is
        // worked out again when it changes.
        grid.items.top = nativeEvent.layout.y;
        tellBlock();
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
  const { grid, isEnabled, press } = useContext(GridContext)!;
  // An empty object that serves as this page's key for as long as it is mounted. The index would
  // not do, since it can change when pages are moved.
  const [id] = useState(() => ({}));
  const gliding = { transitionDuration: isMotionReduced() ? 1 : GLIDE } as object;
  // Runs after every render, so that the entry in `grid.pages` keeps up with the page's current
  // box, photos and content.
  useEffect(() => {
    grid.pages.set(id, { index, allowFrameAddition, photos, box, content: children });
  });
  // Kept apart from the effect above: a cleanup there would remove and add the entry at every
  // render.
  useEffect(() => () => void grid.pages.delete(id), [grid, id]);
  return (
    <Animated.View nativeID={nativeID} testID={testID} style={[style, styles.page, gliding, box]}>
      <Pressable
        role="button"
        accessibilityLabel={accessibilityLabel}
        disabled={!isEnabled}
        onPress={() => press(index)}
      >
        {children}
      </Pressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  grid: { flex: 1 },
  page: {
    position: 'absolute',
    transitionProperty: ['left', 'top'],
  } as object,
});
