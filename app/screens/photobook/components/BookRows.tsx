/*
 * Renders the part of the book that is near the screen: the sheets, the blank insides of the
 * cover, the pages, and the buttons for editing them. The rows to draw are worked out from the
 * pages and the range in view, and everything is placed absolutely inside a container as tall as
 * the whole book. The buttons follow a deferred copy of that range, so scrolling gets its pages
 * first. Page data comes from the store, the geometry and the actions from the parent.
 */
import { memo, useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { tr } from '../../../localisation/tr';
import { GridItems } from '../../../platform/photobookGrid';
import { productTypeIdSelector } from '../../../state/designStructureSelectors';
import { useSelector } from '../../../state/hooks';
import { AddNewPageButton } from './AddNewPageButton';
import { AnimatedPhotobookPage } from './AnimatedPhotobookPage';
import {
  type GridGeometry,
  getDrawnRows,
  getRowsCount,
  PAGE_PADDING,
  pageItemPosition,
  type RowsInView,
} from './gridGeometry';
import { PageControls } from './PageControls';
import { PageWrapper } from './PageWrapper';
import type { GridActions } from './useGridActions';
import { usePageKeys } from './usePageKeys';

interface EmptyPagePlaceholderProps {
  /**
   * Serves for the position alone; there is no page record to draw here.
   */
  pageIndex: number;
  geometry: GridGeometry;
}

/** The insides of the cover. */
const EmptyPagePlaceholder = memo(({ pageIndex, geometry }: EmptyPagePlaceholderProps) => (
  <View
    style={[
      styles.empty,
      pageItemPosition(geometry, pageIndex),
      { width: geometry.pageWidth, height: geometry.pageHeight },
    ]}
  >
    <ThemeText center color={colors.fontPrimaryLight3} style={styles.text}>
      {tr('view_book.empty_page')}
    </ThemeText>
  </View>
));

interface BookRowsProps {
  inView: RowsInView;
  geometry: GridGeometry;
  isEditable: boolean;
  /**
   * Compared with each page's index, so that at most one page's controls are active.
   */
  activePageIndex: number;
  actions: GridActions;
  showPostponedIssues: boolean;
}

/** The pages near the screen, on their sheets, and the buttons around them. */
export function BookRows({
  inView,
  geometry,
  isEditable,
  activePageIndex,
  actions,
  showPostponedIssues,
}: BookRowsProps) {
  const { rowHeight, isLayflat } = geometry;
  // Selected piece by piece, so that changes elsewhere in the design do not draw the rows again.
  const pages = useSelector(({ designStructure }) => designStructure.pages);
  const format = useSelector(({ designStructure }) => designStructure.format?.formatObject);
  const productTypeId = useSelector(productTypeIdSelector) ?? undefined;
  // The key goes with the page and not with its index. React then keeps the same component when a
  // page moves, and it can glide instead of being mounted anew.
  const keys = usePageKeys(pages);
  const rows = getDrawnRows(pages, inView, isLayflat);
  // Pages first: the buttons around them come right after, in a piece of work of their own.
  const withButtons = getDrawnRows(pages, useDeferredValue(inView), isLayflat);
  // Pages cannot be measured or drawn without a format. The check comes after the hooks, which
  // have to run on each render.
  if (!format) return null;
  // Counts all rows, not just the drawn ones, so the scroll length stays put while rows come and
  // go: 10 rows of 200 give 2000 plus PAGE_PADDING.
  const height = rowHeight * getRowsCount(pages, isLayflat) + PAGE_PADDING;
  return (
    <GridItems nativeID="itemsView" style={{ height }}>
      {rows.flatMap(({ row, sheets }) =>
        sheets.map((sheet, side) => (
          <PageWrapper
            key={`${row} ${side}`}
            row={row}
            isLeft={side === 0}
            geometry={geometry}
            {...sheet}
          />
        )),
      )}
      {rows.flatMap(({ empty }) =>
        empty.map((pageIndex) => (
          <EmptyPagePlaceholder key={pageIndex} pageIndex={pageIndex} geometry={geometry} />
        )),
      )}
      {/* Each page's buttons behind it, for those who go from one to the next. */}
      {rows.flatMap(({ row, filled, nextPageIndex }) => {
        // When the view moves from rows 0 to 3 on to rows 2 to 5, all four are drawn at once. Rows
        // 2 and 3 keep their buttons, and 4 and 5 get theirs when the deferred range catches up.
        const hasButtons = isEditable && withButtons.some((each) => each.row === row);
        // Each page is followed directly by its controls, as the reading order goes by the order
        // of the children. The button for a new page ends the row, if the row has a nextPageIndex.
        return [
          ...filled.flatMap((pageIndex) => [
            <AnimatedPhotobookPage
              key={keys[pageIndex]}
              page={pages[pageIndex]!}
              pageIndex={pageIndex}
              geometry={geometry}
              format={format}
              productTypeId={productTypeId}
              showPostponedIssues={showPostponedIssues}
              shouldShowPageHolder={isEditable}
            />,
            hasButtons && (
              <PageControls
                key={`${keys[pageIndex]} controls`}
                page={pages[pageIndex]!}
                pageIndex={pageIndex}
                geometry={geometry}
                format={format}
                isActive={activePageIndex === pageIndex}
                actions={actions}
              />
            ),
          ]),
          hasButtons && nextPageIndex && (
            <AddNewPageButton
              key={row}
              row={row}
              rowHeight={rowHeight}
              nextPageIndex={nextPageIndex}
              actions={actions}
            />
          ),
        ];
      })}
    </GridItems>
  );
}

const styles = StyleSheet.create({
  empty: { position: 'absolute', alignItems: 'center', justifyContent: 'center', padding: 8 },
  text: { fontSize: 10, lineHeight: 15 },
});
