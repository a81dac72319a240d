import {
  memo,
  type ReactElement,
  type Ref,
  startTransition,
  useDeferredValue,
  useEffect,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from 'react';
import { PixelRatio, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { LayoutSelector } from '../../../components/LayoutSelector';
import { isLastPicture } from '../../../design/structure/pages/innerPages';
import type { FormatObject, PageRecord } from '../../../design/structure/record/DesignStructure';
import { useLatest } from '../../../helpers/useLatest';
import { tr } from '../../../localisation/tr';
import {
  GridItems,
  PageGrid,
  type PageGridHandle,
  scrollToPage,
} from '../../../platform/photobookGrid';
import { movePhotoFrameToExistingPage, swapPhotos } from '../../../services/design/photoThunks';
import {
  addBookPage,
  exchangeBookPages,
  movePhotoBetweenPages,
  removeFromBook,
  stepPageLayout,
} from '../../../services/photobook/gridThunks';
import { requestSaveToBackend } from '../../../state/designStructure';
import {
  isLayflatDesignStructure,
  productTypeIdSelector,
} from '../../../state/designStructureSelectors';
import { useDispatch, useSelector, useStore } from '../../../state/hooks';
import { AddNewPageButton } from './AddNewPageButton';
import { AnimatedPhotobookPage } from './AnimatedPhotobookPage';
import { getPageKeys, type KeyedPages } from './getPageKeys';
import {
  type GridGeometry,
  getGridGeometry,
  getPageNumber,
  getPageRatio,
  getRow,
  getRowsCount,
  MAX_BOOK_WIDTH,
  PAGE_PADDING,
  pageItemPosition,
  VERTICAL_MARGIN,
} from './gridGeometry';
import { PageWrapper } from './PageWrapper';

/** Of a phone's layout, for each frame. */
const DRAG_SCROLL_SPEED = 16;
/** Items that are drawn above and below those in view. */
const BLOCK = 6;
/** The cover and what belongs to it, until its height is known. */
const USUAL_HEADER = 530;
/** After a press on a button that lies on a page, the shell's grid tells of the page, too. */
const ECHO = 500;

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

interface PageActions {
  remove(pageIndex: number): void;
  add(nextIndex: number): void;
  stepLayout(pageIndex: number, step: 1 | -1): void;
}
type Actions = { readonly current: PageActions };

interface DeleteButtonProps {
  pageIndex: number;
  isLayflat: boolean;
  side: 'left' | 'right';
  top: number;
  actions: Actions;
}

const DeleteButton = ({ pageIndex, isLayflat, side, top, actions }: DeleteButtonProps) => (
  <Pressable
    role="button"
    aria-label={tr('view_book.remove_page', { page: getPageNumber(pageIndex - 1, isLayflat) })}
    onPress={() => actions.current.remove(pageIndex)}
    style={[styles.delete, { top, [side]: 6 }]}
  >
    <View style={styles.deleteIcon}>
      <MaterialIcon name="close" size={18} color={colors.white} />
    </View>
  </Pressable>
);

interface RowButtonsProps {
  row: number;
  geometry: GridGeometry;
  /** Places in the design of the pages that can go. */
  left?: number;
  right?: number;
  isLast: boolean;
  actions: Actions;
}

/** What adds and removes pages around a row. */
const RowButtons = memo(({ row, geometry, left, right, isLast, actions }: RowButtonsProps) => {
  const { rowHeight, isLayflat } = geometry;
  const shared = { isLayflat, actions, top: rowHeight * row + VERTICAL_MARGIN - 22 };
  return (
    <>
      {left !== undefined && <DeleteButton pageIndex={left} side="left" {...shared} />}
      {right !== undefined && <DeleteButton pageIndex={right} side="right" {...shared} />}
      {!isLast && (
        <AddNewPageButton
          top={rowHeight * (row + 1) + 10}
          onPress={() => actions.current.add(isLayflat ? row + 2 : 2 * row + 3)}
        />
      )}
    </>
  );
});

interface PageLayoutsProps {
  page: PageRecord;
  item: number;
  geometry: GridGeometry;
  format: FormatObject;
  isActive: boolean;
  actions: Actions;
}

const PageLayouts = memo(
  ({ page, item, geometry, format, isActive, actions }: PageLayoutsProps) => {
    const { isLayflat, pageWidth, pageHeight } = geometry;
    const { left, top } = pageItemPosition(geometry, item);
    return (
      <LayoutSelector
        page={page}
        format={format}
        isEnabled={isActive}
        isLayflat={isLayflat}
        onPressLeft={() => actions.current.stepLayout(item + 1, -1)}
        onPressRight={() => actions.current.stepLayout(item + 1, 1)}
        style={{
          position: 'absolute',
          left: isLayflat ? pageWidth / 2 + PAGE_PADDING - 1 : left,
          top: top + pageHeight + 4,
          width: pageWidth,
        }}
      />
    );
  },
);

/** The insides of the cover. */
const EmptyPagePlaceholder = memo(
  ({ item, geometry }: { item: number; geometry: GridGeometry }) => (
    <View
      style={[
        styles.empty,
        pageItemPosition(geometry, item),
        { width: geometry.pageWidth, height: geometry.pageHeight },
      ]}
    >
      <ThemeText center color={colors.fontPrimaryLight3} style={styles.emptyText}>
        {tr('view_book.empty_page')}
      </ThemeText>
    </View>
  ),
);

function getDrawnItems({ upper, lower }: { upper: number; lower: number }, count: number) {
  const first = Math.max(0, upper - BLOCK);
  const length = Math.max(0, Math.min(count, lower + 1 + BLOCK) - first);
  return Array.from({ length }, (_, index) => first + index);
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
  const { getState } = useStore();
  const width = Math.min(useWindowDimensions().width, MAX_BOOK_WIDTH);
  const pages = useSelector(({ designStructure }) => designStructure.pages);
  const format = useSelector(({ designStructure }) => designStructure.format);
  const productTypeId = useSelector(productTypeIdSelector) ?? undefined;
  const isLayflat = useSelector(isLayflatDesignStructure);

  const keyed = useRef<KeyedPages>({ pages: [], keys: [] });
  if (keyed.current.pages !== pages) keyed.current = getPageKeys(keyed.current, pages);
  const { keys } = keyed.current;

  const ratio = getPageRatio({ pages, format });
  const geometry = useMemo(
    () => getGridGeometry(ratio, width, isLayflat),
    [ratio, width, isLayflat],
  );

  const [activePageIndex, setActivePageIndex] = useState(-1);
  const itemsPerRow = isLayflat ? 1 : 2;
  const [block, setBlock] = useState(() => {
    // Drawn anew, the grid begins where it was left.
    const row = Math.max(0, Math.floor((scrollY - USUAL_HEADER) / geometry.rowHeight));
    return { upper: row * itemsPerRow, lower: row * itemsPerRow + BLOCK };
  });
  const grid = useRef<PageGridHandle>(null);
  useImperativeHandle(ref, () => ({ scrollToPage: (page) => scrollToPage(grid.current, page) }));
  useEffect(() => void dispatch(requestSaveToBackend()), [dispatch]);

  const pressedButtonAt = useRef(Number.NEGATIVE_INFINITY);
  const isWorking = useRef(false);
  /** A layflat book waits for the shop; a second press meanwhile would mean another page. */
  async function change(work: () => Promise<void>) {
    if (isWorking.current) return;
    isWorking.current = true;
    await work().finally(() => {
      isWorking.current = false;
    });
  }

  const remove = (pageIndex: number, frameIndex: number) =>
    change(async () => {
      if (!(await dispatch(removeFromBook(pageIndex, frameIndex)))) return;
      onRemoved?.();
      dispatch(requestSaveToBackend());
    });
  const goesWithPhoto = (pageIndex: number, frameIndex: number) => {
    const page = getState().designStructure.pages[pageIndex];
    return !!page && isLastPicture(page, frameIndex);
  };

  const actions = useLatest<PageActions>({
    remove(pageIndex) {
      pressedButtonAt.current = performance.now();
      remove(pageIndex, -1);
    },
    add: (nextIndex) =>
      change(async () => {
        if (!(await dispatch(addBookPage(nextIndex)))) return;
        setShowPostponedIssues?.(false);
        setActivePageIndex(nextIndex);
      }),
    stepLayout(pageIndex, step) {
      dispatch(stepPageLayout(pageIndex, step));
      setActivePageIndex(pageIndex);
    },
  });

  const items = pages.length - 2;
  const rows = getRowsCount(items, isLayflat);
  const drawn = getDrawnItems(block, items);
  // Pages first: the buttons around them come right after, in a piece of work of their own.
  const withButtons = getDrawnItems(useDeferredValue(block), items);
  const rowsOf = (list: number[]) => [...new Set(list.map((item) => getRow(item, isLayflat)))];
  const canGo = (pageIndex: number) => (pages[pageIndex]?.layout ? pageIndex : undefined);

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
        rowsCount: rows,
        itemsPerRow,
        margin: PAGE_PADDING,
      }}
      // In small pieces between the frames: the pages are not in view yet.
      onRenderBlock={({ nativeEvent }) => startTransition(() => setBlock(nativeEvent))}
      onScrollStop={({ nativeEvent }) => onScrollStop?.(nativeEvent)}
      onPressItem={({ nativeEvent: { index } }) => {
        if (performance.now() - pressedButtonAt.current < ECHO) return;
        setActivePageIndex(index);
        onPressItem(index);
      }}
      onSwapItems={({ nativeEvent: { source, destination } }) => {
        dispatch(exchangeBookPages(source, destination));
        setActivePageIndex(destination);
      }}
      onSwapImages={({ nativeEvent: event }) => {
        const { sourcePageIndex, sourceImageIndex } = event;
        const { destinationPageIndex, destinationImageIndex } = event;
        dispatch(
          swapPhotos(
            sourcePageIndex,
            sourceImageIndex,
            destinationPageIndex,
            destinationImageIndex,
          ),
        );
        setActivePageIndex(destinationPageIndex);
      }}
      onAddImage={({ nativeEvent: event }) =>
        change(async () => {
          const { sourcePageIndex: from, sourceImageIndex, destinationPageIndex: to } = event;
          const isGone = goesWithPhoto(from, sourceImageIndex);
          if (await dispatch(movePhotoFrameToExistingPage(from, to, sourceImageIndex))) {
            setActivePageIndex(isGone && from < to ? to - 1 : to);
          }
        })
      }
      onAddNewPage={({ nativeEvent: { pageIndexFrom: from, pageIndexTo: to, imageIndex } }) =>
        change(async () => {
          const isGone = goesWithPhoto(from, imageIndex);
          if (await dispatch(movePhotoBetweenPages(from, imageIndex, to))) {
            setActivePageIndex(isGone && from < to ? to - 1 : to);
          }
        })
      }
      onRemoveItem={({ nativeEvent: { pageIndex, imageIndex } }) => remove(pageIndex, imageIndex)}
    >
      <View nativeID="header">{header}</View>
      <GridItems nativeID="itemsView" style={{ height: geometry.rowHeight * rows + PAGE_PADDING }}>
        {rowsOf(drawn).flatMap((row) =>
          [0, 1].map((side) => {
            const item = 2 * row + side;
            const isInsideCover = !isLayflat && (item === 0 || item === items - 1);
            const number = isLayflat ? item + 1 : item;
            return (
              <PageWrapper
                key={item}
                row={row}
                isLeft={side === 0}
                geometry={geometry}
                number={isInsideCover ? undefined : number}
                isBare={!isLayflat && !pages[item + 1]?.layout?.name}
              />
            );
          }),
        )}
        {drawn.map((item) => {
          const page = pages[item + 1]!;
          if (format && (isLayflat || page.layout?.name)) {
            return (
              <AnimatedPhotobookPage
                key={keys[item + 1]}
                page={page}
                item={item}
                geometry={geometry}
                format={format.formatObject}
                productTypeId={productTypeId}
                showPostponedIssues={showPostponedIssues}
                shouldShowPageHolder={interactionEnabled}
              />
            );
          }
          return (
            page.type === 'cover' && (
              <EmptyPagePlaceholder key={keys[item + 1]} item={item} geometry={geometry} />
            )
          );
        })}
        {interactionEnabled &&
          rowsOf(withButtons).map((row) => (
            <RowButtons
              key={row}
              row={row}
              geometry={geometry}
              left={isLayflat || row === 0 ? undefined : canGo(2 * row + 1)}
              right={isLayflat ? row + 1 : row < rows - 1 ? canGo(2 * row + 2) : undefined}
              isLast={row === rows - 1}
              actions={actions}
            />
          ))}
        {interactionEnabled &&
          format &&
          withButtons.map((item) => {
            const page = pages[item + 1]!;
            return (
              (isLayflat || page.layout?.name) && (
                <PageLayouts
                  key={keys[item + 1]}
                  page={page}
                  item={item}
                  geometry={geometry}
                  format={format.formatObject}
                  isActive={activePageIndex === item + 1}
                  actions={actions}
                />
              )
            );
          })}
      </GridItems>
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
  delete: {
    position: 'absolute',
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  deleteIcon: {
    width: 24,
    height: 24,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.fontPrimaryLight3,
  },
  empty: { position: 'absolute', alignItems: 'center', justifyContent: 'center', padding: 8 },
  emptyText: { fontSize: 10, lineHeight: 15 },
});
