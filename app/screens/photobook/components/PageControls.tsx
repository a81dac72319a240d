/*
 * Lays the controls of one page over the grid: a slider without a look of its own for moving the
 * page, a button that removes it, and the layout selector. Their places all derive from
 * `pageItemPosition`, so they follow the page when its index changes. Each control reads
 * `actions.current` only when it is used and passes the page's index, so the memoised component
 * need not be drawn anew for new callbacks.
 */
import { memo, useEffect, useRef } from 'react';
import { type HostInstance, Pressable, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { colors } from '../../../common/theme/colors';
import { LayoutSelector } from '../../../components/LayoutSelector';
import type { FormatObject, PageRecord } from '../../../design/structure/record/DesignStructure';
import { tr } from '../../../localisation/tr';
import { HANDLE } from '../../../platform/photobookGrid';
import {
  type GridGeometry,
  getOuterSide,
  getPageNumber,
  PAGE_PADDING,
  pageItemPosition,
} from './gridGeometry';
import type { GridActions } from './useGridActions';

interface PageControlsProps {
  page: PageRecord;
  pageIndex: number;
  geometry: GridGeometry;
  format: FormatObject;
  isActive: boolean;
  actions: GridActions;
}

interface PageMoverProps {
  pageIndex: number;
  /** As the customer counts. */
  page: string;
  /** Of the page, in the grid. */
  centre: number;
  /**
   * Of the page too; `HANDLE.top` is added when the mover is placed.
   */
  top: number;
  actions: GridActions;
}

/**
 * Keys of the keyboard and names of accessibility actions share one table, since `move` serves
 * both. Anything that is not listed is left alone.
 */
const STEPS: Record<string, 1 | -1 | undefined> = {
  ArrowRight: 1,
  ArrowDown: 1,
  increment: 1,
  ArrowLeft: -1,
  ArrowUp: -1,
  decrement: -1,
};
/**
 * Each name must also stand in `STEPS`, or `move` would ignore the action.
 */
const MOVES = [{ name: 'increment' }, { name: 'decrement' }];

/** Over the handle, which fingers drag: for those who move the page by keyboard or by ear. */
function PageMover({ pageIndex, page, centre, top, actions }: PageMoverProps) {
  const mover = useRef<HostInstance>(null);
  // Set by `move`, so that the effect, which also runs on mount, leaves the focus alone until this
  // mover has been used.
  const isMoved = useRef(false);
  // Browsers take the focus from what changes its place in the page.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the page has moved
  useEffect(() => {
    if (isMoved.current) mover.current?.focus();
    // Without this, one move would make each later change of the index pull the focus here,
    // whatever caused it.
    isMoved.current = false;
  }, [pageIndex]);

  // Tells whether the input was one of `STEPS`. The key handler then stops the browser's own
  // response, such as scrolling with the arrows, for those keys alone; Tab still leads on to the
  // next control.
  function move(name: string) {
    const step = STEPS[name];
    if (!step) return false;
    isMoved.current = true;
    actions.current.movePage(pageIndex, step);
    return true;
  }
  return (
    <View
      ref={mover}
      accessible
      tabIndex={0}
      role="slider"
      aria-label={tr('view_book.move_page', { page })}
      aria-valuenow={pageIndex}
      aria-valuetext={tr('view_book.page', { page })}
      accessibilityActions={MOVES}
      onAccessibilityAction={({ nativeEvent }) => move(nativeEvent.actionName)}
      onKeyDown={(event) => {
        if (move(event.nativeEvent.key)) event.preventDefault();
      }}
      style={[styles.mover, { left: centre - HANDLE.width / 2, top: top + HANDLE.top }]}
    />
  );
}

/** Around a page: the button that removes it, and below it the layouts that it can take. */
export const PageControls = memo(
  ({ page, pageIndex, geometry, format, isActive, actions }: PageControlsProps) => {
    const { isLayflat, pageWidth, pageHeight } = geometry;
    // In a layflat book `left` is the edge of a spread two pages wide, so the centre for the mover
    // lies a whole `pageWidth` from it, else half of one. The layout selector is one page wide and
    // starts half a page further in, to stand in the middle below the spread.
    const { left, top } = pageItemPosition(geometry, pageIndex);
    // Index 3 gives "2" with two pages a row, and "5–6" in a layflat book.
    const number = getPageNumber(pageIndex, isLayflat);
    return (
      <>
        <PageMover
          pageIndex={pageIndex}
          page={number}
          centre={left + (isLayflat ? pageWidth : pageWidth / 2)}
          top={top}
          actions={actions}
        />
        {page.type !== 'cover' && (
          <Pressable
            role="button"
            aria-label={tr('view_book.remove_page', { page: number })}
            onPress={() => actions.current.removePage(pageIndex)}
            style={[styles.delete, { top: top - 22, [getOuterSide(pageIndex, isLayflat)]: 6 }]}
          >
            <View style={styles.deleteIcon}>
              <MaterialIcon name="close" size={18} color={colors.white} />
            </View>
          </Pressable>
        )}
        <LayoutSelector
          page={page}
          pageNumber={number}
          format={format}
          isEnabled={isActive}
          isLayflat={isLayflat}
          onPressLeft={() => actions.current.stepLayout(pageIndex, -1)}
          onPressRight={() => actions.current.stepLayout(pageIndex, 1)}
          style={{
            position: 'absolute',
            left: isLayflat ? pageWidth / 2 + PAGE_PADDING - 1 : left,
            top: top + pageHeight + 4,
            width: pageWidth,
          }}
        />
      </>
    );
  },
);

/**
 * The mover takes no pointer events, so that touches reach the handle below it. The remove button
 * is 44 high and starts 22 above the page: its visible circle is centred on the page's top edge,
 * while the area to press is larger.
 */
const styles = StyleSheet.create({
  mover: {
    position: 'absolute',
    width: HANDLE.width,
    height: HANDLE.height,
    pointerEvents: 'none',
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
});
