import {
  type ReactElement,
  type Ref,
  startTransition,
  useEffect,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from 'react';
import { PixelRatio, StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '../../../common/theme/colors';
import { PageGrid, type PageGridHandle, scrollToPage } from '../../../platform/photobookGrid';
import { requestSaveToBackend } from '../../../state/designStructure';
import { isLayflatDesignStructure } from '../../../state/designStructureSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';
import { BookRows } from './BookRows';
import {
  getGridGeometry,
  getPageRatio,
  getRowsCount,
  guessRowsInView,
  MAX_BOOK_WIDTH,
  PAGE_PADDING,
  rowsOfBlock,
} from './gridGeometry';
import { useGridActions } from './useGridActions';

/** Of a phone's layout, for each frame. */
const DRAG_SCROLL_SPEED = 16;

export interface PhotobookNativeHandle {
  /** Counted from the first inner page. */
  scrollToPage(page: number): void;
}

interface PhotobookNativeProps {
  ref?: Ref<PhotobookNativeHandle>;
  header?: ReactElement;
  /** Without it, the book is there to be looked at. */
  interactionEnabled?: boolean;
  showPostponedIssues?: boolean;
  setShowPostponedIssues?: (areShown: boolean) => void;
  paddingBottom?: number;
  /** Where the grid begins. */
  scrollY?: number;
  onScrollStop?: (event: { scrollY: number }) => void;
  /** With the page's place in the design. */
  onPressItem: (pageIndex: number) => void;
  /** Something went, and an undo brings it back. */
  onRemoved?: () => void;
}

/** All pages of a photo book, to be moved, removed, added and laid out. */
export function PhotobookNative({
  ref,
  header,
  interactionEnabled = true,
  showPostponedIssues = false,
  setShowPostponedIssues,
  paddingBottom = 0,
  scrollY = 0,
  onScrollStop,
  onPressItem,
  onRemoved,
}: PhotobookNativeProps) {
  const dispatch = useDispatch();
  useEffect(() => void dispatch(requestSaveToBackend()), [dispatch]);
  const { activePageIndex, actions, handlers } = useGridActions({
    onPressItem,
    onRemoved,
    onAdded: () => setShowPostponedIssues?.(false),
  });

  const width = Math.min(useWindowDimensions().width, MAX_BOOK_WIDTH);
  const ratio = useSelector(({ designStructure }) => getPageRatio(designStructure));
  const isLayflat = useSelector(isLayflatDesignStructure);
  const geometry = useMemo(
    () => getGridGeometry(ratio, width, isLayflat),
    [ratio, width, isLayflat],
  );
  const rowsCount = useSelector(({ designStructure }) =>
    getRowsCount(designStructure.pages, isLayflat),
  );
  // Drawn anew, the grid begins where it was left.
  const [inView, setInView] = useState(() => guessRowsInView(geometry, scrollY));

  const grid = useRef<PageGridHandle>(null);
  useImperativeHandle(ref, () => ({ scrollToPage: (page) => scrollToPage(grid.current, page) }));

  return (
    <PageGrid
      ref={grid}
      testID="photobook.grid"
      style={styles.grid}
      initialScrollY={scrollY}
      paddingBottom={PixelRatio.getPixelSizeForLayoutSize(paddingBottom)}
      dragScrollSpeed={PixelRatio.getPixelSizeForLayoutSize(DRAG_SCROLL_SPEED)}
      interactionEnabled={interactionEnabled}
      allowFrameAddition
      allowFrameRemoval
      measures={{
        rowHeight: geometry.rowHeight,
        rowsCount,
        itemsPerRow: isLayflat ? 1 : 2,
        margin: PAGE_PADDING,
      }}
      // In small pieces between the frames: the pages are not in view yet.
      onRenderBlock={({ nativeEvent }) =>
        startTransition(() => setInView(rowsOfBlock(nativeEvent, isLayflat)))
      }
      onScrollStop={({ nativeEvent }) => onScrollStop?.(nativeEvent)}
      {...handlers}
    >
      <View nativeID="header">{header}</View>
      <BookRows
        inView={inView}
        geometry={geometry}
        isEditable={interactionEnabled}
        activePageIndex={activePageIndex}
        actions={actions}
        showPostponedIssues={showPostponedIssues}
      />
    </PageGrid>
  );
}

const styles = StyleSheet.create({
  grid: {
    flex: 1,
    width: '100%',
    maxWidth: MAX_BOOK_WIDTH,
    alignSelf: 'center',
    backgroundColor: colors.white,
  },
});
