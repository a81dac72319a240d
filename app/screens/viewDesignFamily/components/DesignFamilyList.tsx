/*
 * Shows families of designs either as a sideways scrolling row or as a grid, with the same card
 * settings for both. In the row, a family that comes at least half into view is reported to
 * analytics once, under its first design. The handler for this is created a single time, so it
 * reads the current prices, currency and category through a ref. The set of reported ids lives as
 * long as the mounted list.
 */
import { useRef } from 'react';
import { FlatList, type ListViewToken, StyleSheet, View } from 'react-native';
import type { CardDesign } from '../../../components/catalogue/DesignFamilyCard';
import { useLatest } from '../../../helpers/useLatest';
import type { CatalogueDesign } from '../../../products/CatalogueDesign';
import { trackDesignContentView } from '../../../services/catalogue/trackDesignContentView';
import { DesignFamilyListItem, type DesignFamilyListItemProps } from './DesignFamilyListItem';

type Family = readonly CardDesign[];
type Seen = { item: Family; index?: number | null; isViewable: boolean };

export interface DesignFamilyListProps
  extends Omit<
    DesignFamilyListItemProps,
    'family' | 'productTypeId' | 'numberOnScreen' | 'showSpotFinish'
  > {
  /** The one on whose page the list stands. */
  design?: Pick<CatalogueDesign, 'productTypeId'> | null;
  list: readonly Family[];
  /** One row to scroll, else a grid of two columns. */
  isHorizontal?: boolean;
  categoryAnalyticsName?: string | null;
}

/** Other designs at the end of a product page. */
export function DesignFamilyList({
  design,
  list,
  isHorizontal = false,
  categoryAnalyticsName,
  ...item
}: DesignFamilyListProps) {
  // Kept in a ref because a change to it must not cause a render. Scrolling back to a card finds
  // its id here and sends nothing.
  const seen = useRef(new Set<number | string>());
  // Without this the handler below would go on using the values of the first render, when prices
  // may not have arrived.
  const latest = useLatest({ ...item, categoryAnalyticsName });

  // A list takes these once.
  const viewability = useRef([
    {
      viewabilityConfig: { itemVisiblePercentThreshold: 50 },
      onViewableItemsChanged: ({ changed }: { changed: ListViewToken[] }) => {
        const { prices, currency, categoryAnalyticsName: category } = latest.current;
        // The changed items include those that have just left the view, hence the test of
        // isViewable. An empty family has no first design and is passed over.
        for (const { item: family, index, isViewable } of changed as Seen[]) {
          const [first] = family;
          if (!isViewable || !first || seen.current.has(first.designId)) continue;
          seen.current.add(first.designId);
          trackDesignContentView(
            'view_search_results',
            first,
            prices,
            currency,
            index ?? 0,
            category,
          );
        }
      },
    },
  ]).current;

  // Has to stay below the hooks, so that their number is the same for an empty and a filled list.
  if (list.length === 0) return null;
  // One design with two or more foils makes all cards leave room for them, which keeps the cards
  // alike in height. A width of 2.5 cards leaves the third cut off, a hint that the row scrolls.
  const shared = {
    ...item,
    productTypeId: design?.productTypeId,
    numberOnScreen: isHorizontal ? 2.5 : 2,
    showSpotFinish: list.some((family) =>
      family.some(({ spotFinishes }) => spotFinishes?.length > 1),
    ),
  };
  const renderFamily = (family: Family) => <DesignFamilyListItem {...shared} family={family} />;
  // Falls back to the position for an empty family, which has no design id to offer.
  const keyOf = (family: Family, index: number) => String(family[0]?.designId ?? index);

  // The grid draws all of its cards at once and does no view reporting, as only the FlatList
  // receives the handler.
  return isHorizontal ? (
    <FlatList
      horizontal
      data={list}
      keyExtractor={keyOf}
      renderItem={({ item: family }) => renderFamily(family)}
      viewabilityConfigCallbackPairs={viewability}
      initialNumToRender={4}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.row}
    />
  ) : (
    <View style={styles.grid}>
      {list.map((family, index) => (
        <View key={keyOf(family, index)}>{renderFamily(family)}</View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 10, paddingHorizontal: 10 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, paddingHorizontal: 10 },
});
