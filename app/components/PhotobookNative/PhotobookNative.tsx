/*
 * Lays out the inner pages of the current design as a scrolling grid of buttons below an optional
 * header. Pages and format come from the store, and the geometry is worked out from them, the
 * window width and the layflat flag. Each button is placed absolutely by its position in the grid,
 * and a press reports the page's index to the parent.
 */
import type { ReactElement } from 'react';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { tr } from '../../localisation/tr';
import {
  isLayflatDesignStructure,
  productTypeIdSelector,
} from '../../state/designStructureSelectors';
import { useSelector } from '../../state/hooks';
import { getGridGeometry, getRowsCount, pageItemPosition } from './gridGeometry';
import { PagePreview } from './PagePreview';

interface PhotobookNativeProps {
  header?: ReactElement;
  /**
   * Gets the index in the full `pages` array, not the position in the grid.
   */
  onPressItem: (pageIndex: number) => void;
}

export function PhotobookNative({ header, onPressItem }: PhotobookNativeProps) {
  const { width } = useWindowDimensions();
  const pages = useSelector(({ designStructure }) => designStructure.pages);
  const format = useSelector(({ designStructure }) => designStructure.format);
  const productTypeId = useSelector(productTypeIdSelector) ?? undefined;
  const isLayflat = useSelector(isLayflatDesignStructure);
  // Follows the window width, so turning the phone lays the grid out anew.
  const geometry = getGridGeometry({ pages, format }, width, isLayflat);
  // Leaves out the first and last entries, so position 0 is `pages[1]`. Five pages give three
  // items, with indexes 1 to 3; two or fewer give none.
  const items = pages.slice(1, -1);
  // Absolutely placed children add no height, so the container must be given that of all its rows
  // to scroll. A page without a layout draws nothing but still keeps its place, because positions
  // are counted before it is skipped.
  return (
    <ScrollView style={styles.grid}>
      {header}
      <View style={{ height: geometry.rowHeight * getRowsCount(items.length, isLayflat) }}>
        {items.map(
          (page, item) =>
            page.layout && (
              <Pressable
                key={page.uuid}
                role="button"
                aria-label={tr('view_book.page', { page: item })}
                onPress={() => onPressItem(item + 1)}
                style={[styles.page, pageItemPosition(geometry, item)]}
              >
                <PagePreview
                  page={page}
                  pageIndex={item + 1}
                  width={geometry.pageWidth * (isLayflat ? 2 : 1)}
                  productTypeId={productTypeId}
                  showPostponedIssues={false}
                />
              </Pressable>
            ),
        )}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  grid: { flex: 1 },
  page: { position: 'absolute' },
});
