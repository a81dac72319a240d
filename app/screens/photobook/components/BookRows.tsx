import { memo, useDeferredValue } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { LayoutSelector } from '../../../components/LayoutSelector';
import type { FormatObject, PageRecord } from '../../../design/structure/record/DesignStructure';
import { tr } from '../../../localisation/tr';
import { GridItems } from '../../../platform/photobookGrid';
import { productTypeIdSelector } from '../../../state/designStructureSelectors';
import { useSelector } from '../../../state/hooks';
import { AddNewPageButton } from './AddNewPageButton';
import { AnimatedPhotobookPage } from './AnimatedPhotobookPage';
import {
  type GridGeometry,
  type GridRow,
  getDrawnRows,
  getOuterSide,
  getPageNumber,
  getRowsCount,
  PAGE_PADDING,
  pageItemPosition,
  type RowsInView,
} from './gridGeometry';
import { PageWrapper } from './PageWrapper';
import type { GridActions } from './useGridActions';
import { usePageKeys } from './usePageKeys';

interface EmptyPagePlaceholderProps {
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

interface PageControlsProps {
  page: PageRecord;
  pageIndex: number;
  geometry: GridGeometry;
  format: FormatObject;
  isActive: boolean;
  actions: GridActions;
}

/** Around a page: the button that removes it, and below it the layouts that it can take. */
const PageControls = memo(
  ({ page, pageIndex, geometry, format, isActive, actions }: PageControlsProps) => {
    const { isLayflat, pageWidth, pageHeight } = geometry;
    const { left, top } = pageItemPosition(geometry, pageIndex);
    return (
      <>
        {page.type !== 'cover' && (
          <Pressable
            role="button"
            aria-label={tr('view_book.remove_page', { page: getPageNumber(pageIndex, isLayflat) })}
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

const pagesOf = (rows: GridRow[]) => rows.flatMap(({ filled }) => filled);

interface BookRowsProps {
  inView: RowsInView;
  geometry: GridGeometry;
  isEditable: boolean;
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
  const pages = useSelector(({ designStructure }) => designStructure.pages);
  const format = useSelector(({ designStructure }) => designStructure.format?.formatObject);
  const productTypeId = useSelector(productTypeIdSelector) ?? undefined;
  const keys = usePageKeys(pages);
  const rows = getDrawnRows(pages, inView, isLayflat);
  // Pages first: the buttons around them come right after, in a piece of work of their own.
  const rowsWithButtons = getDrawnRows(pages, useDeferredValue(inView), isLayflat);
  if (!format) return null;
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
      {pagesOf(rows).map((pageIndex) => (
        <AnimatedPhotobookPage
          key={keys[pageIndex]}
          page={pages[pageIndex]!}
          pageIndex={pageIndex}
          geometry={geometry}
          format={format}
          productTypeId={productTypeId}
          showPostponedIssues={showPostponedIssues}
          shouldShowPageHolder={isEditable}
        />
      ))}
      {isEditable &&
        pagesOf(rowsWithButtons).map((pageIndex) => (
          <PageControls
            key={keys[pageIndex]}
            page={pages[pageIndex]!}
            pageIndex={pageIndex}
            geometry={geometry}
            format={format}
            isActive={activePageIndex === pageIndex}
            actions={actions}
          />
        ))}
      {isEditable &&
        rowsWithButtons.map(
          ({ row, nextPageIndex }) =>
            nextPageIndex && (
              <AddNewPageButton
                key={row}
                row={row}
                rowHeight={rowHeight}
                nextPageIndex={nextPageIndex}
                actions={actions}
              />
            ),
        )}
    </GridItems>
  );
}

const styles = StyleSheet.create({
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
  text: { fontSize: 10, lineHeight: 15 },
});
