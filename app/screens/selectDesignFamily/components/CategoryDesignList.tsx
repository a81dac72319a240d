/*
 * Renders design families as a virtualised list in two columns, taking them either from the caller
 * or from the store. It dispatches a fetch for the category on mounting and whenever the end comes
 * near, and the result reaches it through props or the selector, not through the dispatch. Row
 * positions are translated to family indices in both directions, for drawing and for reporting.
 */
import {
  type ReactElement,
  type ReactNode,
  type Ref,
  useCallback,
  useEffect,
  useMemo,
} from 'react';
import { StyleSheet } from 'react-native';
import { VirtualRows, type VirtualRowsHandle } from '../../../common/lists/VirtualRows';
import type { DesignFamily } from '../../../products/CatalogueDesign';
import { fetchCategoryDesigns } from '../../../services/catalogue/fetchCategoryDesigns';
import { categoryListSelector } from '../../../state/category';
import { useDispatch, useSelector } from '../../../state/hooks';

const COLUMNS = 2;
/**
 * Kept outside the component so that its reference never changes between selector calls.
 */
const NONE: DesignFamily[] = [];

interface CategoryDesignListProps {
  ref?: Ref<VirtualRowsHandle>;
  categoryId: number;
  data: DesignFamily[];
  /** `data` is shown; otherwise the pages that the state holds. */
  isFiltered: boolean;
  rowHeight: number;
  ListHeaderComponent?: ReactElement;
  ListFooterComponent?: ReactElement;
  /** Only another function draws the cards in view anew. */
  renderItem: (family: DesignFamily, index: number) => ReactNode;
  /** The indices of the first and the last family in view. */
  onViewableItemsChanged: (first: number, last: number) => void;
}

/** Two cards in a row, however many there are. */
export function CategoryDesignList({
  categoryId,
  data,
  isFiltered,
  rowHeight,
  renderItem,
  onViewableItemsChanged,
  ...list
}: CategoryDesignListProps) {
  const dispatch = useDispatch();
  const pages = useSelector((state) => (isFiltered ? NONE : categoryListSelector(state)));
  const families = isFiltered ? data : pages;

  // Serves both the first load and onEndReached; memoised, since the effect below would otherwise
  // dispatch after every render.
  const fetchPage = useCallback(
    () => dispatch(fetchCategoryDesigns(categoryId)),
    [dispatch, categoryId],
  );
  useEffect(() => {
    fetchPage();
  }, [fetchPage]);

  const rows = useMemo(
    () =>
      Array.from({ length: Math.ceil(families.length / COLUMNS) }, (_, row) => {
        // Family index of the row's left card: row 3 starts at 6. An odd total leaves one cell in
        // the last row, never an empty row.
        const first = row * COLUMNS;
        const cells = families.slice(first, first + COLUMNS);
        return { key: String(cells[0]![0]!.designId), height: rowHeight, first, cells };
      }),
    [families, rowHeight],
  );
  // With first 6, the cells get the indices 6 and 7.
  const renderRow = useCallback(
    ({ first, cells }: (typeof rows)[number]) =>
      cells.map((family, column) => renderItem(family, first + column)),
    [renderItem],
  );

  // Remaining props, among them the ref, header and footer, pass straight through. For 5 families
  // with rows 1 to 2 in view, the report is 2 to min(6, 5) - 1 = 4, so it stays inside the list.
  return (
    <VirtualRows
      {...list}
      rows={rows}
      renderRow={renderRow}
      onEndReached={fetchPage}
      endReachedThreshold={4}
      onRowsViewed={(first, last) =>
        onViewableItemsChanged(
          first * COLUMNS,
          Math.min(last * COLUMNS + COLUMNS, families.length) - 1,
        )
      }
      style={styles.list}
      testID="select_design.list"
    />
  );
}

const styles = StyleSheet.create({ list: { flex: 1 } });
