/*
 * Lays the families of a category out in rows of two and feeds them to a virtualised list. The
 * grid first derives a single card height from the prices, the card width and the letter scale,
 * since the list is told the height of each row instead of measuring it. The list part then cuts
 * the families into rows, asks for a page of designs on mounting and near the end, and turns rows
 * in view back into family indices for reportSeen.
 */
import { useNavigation } from '@react-navigation/native';
import {
  type ReactElement,
  type ReactNode,
  type Ref,
  useCallback,
  useEffect,
  useMemo,
} from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { VirtualRows, type VirtualRowsHandle } from '../../../common/lists/VirtualRows';
import { useLetterScale } from '../../../common/useLetterScale';
import {
  designFamilyCardHeight,
  designFamilyCardStyles,
} from '../../../components/catalogue/designFamilyCardStyles';
import { DeliveryInfoLink } from '../../../components/DeliveryInfoLink';
import { getCountry } from '../../../localisation/locale';
import type { DesignFamily } from '../../../products/CatalogueDesign';
import { isDesignNameShownForProductType } from '../../../products/productTypePredicates';
import { fetchCategoryDesigns } from '../../../services/catalogue/fetchCategoryDesigns';
import { cartCurrencySelector } from '../../../state/cartCurrencySelector';
import { categoryListSelector } from '../../../state/category';
import { useDispatch, useSelector } from '../../../state/hooks';
import { countPriceLines } from '../countPriceLines';
import type { useCategoryDesigns } from '../useCategoryDesigns';
import type { useDesignPage } from '../useDesignPage';
import type { usePrices } from '../usePrices';
import { CategoryDesignCell } from './CategoryDesignCell';

const COLUMNS = 2;
/**
 * One shared array, so the selector below returns the same reference each time; a fresh [] would
 * look like a change after each store update.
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

function CategoryDesignList({
  categoryId,
  data,
  isFiltered,
  rowHeight,
  renderItem,
  onViewableItemsChanged,
  ...list
}: CategoryDesignListProps) {
  const dispatch = useDispatch();
  // While `data` is shown, the selector yields a constant and store updates cause no render here.
  const pages = useSelector((state) => (isFiltered ? NONE : categoryListSelector(state)));
  const families = isFiltered ? data : pages;

  const fetchPage = useCallback(
    () => dispatch(fetchCategoryDesigns(categoryId)),
    [dispatch, categoryId],
  );
  // fetchPage changes only with the category or dispatch, so this runs on mounting and again for
  // another category.
  useEffect(() => {
    fetchPage();
  }, [fetchPage]);

  // Five families give ceil(5 / 2) = 3 rows, starting at 0, 2 and 4, the last with a single cell.
  // The key is the first design's id in the row, so each family must be non-empty and those ids
  // must differ between rows.
  const rows = useMemo(
    () =>
      Array.from({ length: Math.ceil(families.length / COLUMNS) }, (_, row) => {
        const first = row * COLUMNS;
        const cells = families.slice(first, first + COLUMNS);
        return { key: String(cells[0]![0]!.designId), height: rowHeight, first, cells };
      }),
    [families, rowHeight],
  );
  // Its identity follows renderItem, which is how a change of prices or finishes reaches rows that
  // are already drawn.
  const renderRow = useCallback(
    ({ first, cells }: (typeof rows)[number]) =>
      cells.map((family, column) => renderItem(family, first + column)),
    [renderItem],
  );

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

interface CategoryDesignGridProps {
  ref: Ref<VirtualRowsHandle>;
  categoryId: number;
  shown: ReturnType<typeof useCategoryDesigns>;
  pricing: ReturnType<typeof usePrices>;
  page: ReturnType<typeof useDesignPage>;
  header: ReactElement;
  children?: ReactNode;
}

export function CategoryDesignGrid({
  ref,
  categoryId,
  shown: { families, showsFoil, selectedFinishes },
  pricing: { prices, hasFailed: hasNoPrices },
  page: { goToViewFamily, reportSeen },
  header,
  children,
}: CategoryDesignGridProps) {
  const navigation = useNavigation();
  const { width } = useWindowDimensions();
  const letterScale = useLetterScale();
  const currency = useSelector(cartCurrencySelector);

  const isGermany = getCountry() === 'DE';
  const { side } = designFamilyCardStyles(width);
  // The width is divided by the letter scale, so enlarged letters leave less room: a side of 180
  // at scale 1.5 counts as 120. In Germany the ' *' takes up room as well.
  const priceLines = useMemo(
    () => countPriceLines(prices, currency, side / letterScale, isGermany ? ' *' : ''),
    [prices, currency, side, letterScale, isGermany],
  );
  // The first family decides for all cards, because every row gets the same height.
  const showDesignName = isDesignNameShownForProductType(families[0]?.[0]?.productTypeId);
  const lines = { showDesignName, showSpotFinish: showsFoil, showColors: !showDesignName };
  // These lines must agree with what the cell really draws; a line added there but not here would
  // outgrow its row.
  const cardHeight = designFamilyCardHeight({ ...lines, priceLines }, side, letterScale);

  // Every value the cell draws from is a dependency. Leaving one out would keep old cards on
  // screen, while an unstable one would redraw them needlessly.
  const renderItem = useCallback(
    (family: DesignFamily, index: number) => (
      <CategoryDesignCell
        key={family[0]!.designId}
        family={family}
        index={index}
        prices={prices}
        hasNoPrices={hasNoPrices}
        currency={currency}
        showSpotFinish={showsFoil}
        selectedFinishes={selectedFinishes}
        onPress={goToViewFamily}
      />
    ),
    [prices, hasNoPrices, currency, showsFoil, selectedFinishes, goToViewFamily],
  );

  return (
    <CategoryDesignList
      ref={ref}
      isFiltered
      categoryId={categoryId}
      data={families}
      rowHeight={cardHeight + ROW_GAP}
      renderItem={renderItem}
      onViewableItemsChanged={(first, last) => reportSeen(families, first, last)}
      ListHeaderComponent={header}
      ListFooterComponent={
        <View style={styles.footer}>
          {children}
          {isGermany ? <DeliveryInfoLink navigation={navigation} /> : null}
        </View>
      }
    />
  );
}

/**
 * Matches the cell's marginBottom; change both together. The constant is read only when the grid
 * renders, so it may stand below the component.
 */
const ROW_GAP = 10;

/**
 * The bottom padding leaves space to scroll the last cards well clear of the screen's lower edge.
 */
const styles = StyleSheet.create({
  footer: { paddingBottom: 200, alignItems: 'center' },
  list: { flex: 1 },
});
