/*
 * Lays the items of all rows out as one list, in as many columns as the window has room for. Each
 * item becomes a `HomeProductTile`, and a tap hands the whole item back to the caller. Header,
 * footer and refresh control pass straight through to the `FlatList`.
 */
import { type ComponentProps, useMemo } from 'react';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { formatPercent } from '../../../localisation/formatNumber';
import {
  type CreateRow,
  type CreateRowItem,
  flattenRowItems,
} from '../../../state/contentfulCreate';
import { HomeProductTile } from './HomeProductTile';

type ListProps = ComponentProps<typeof FlatList<CreateRowItem>>;

interface HomeCatalogueListProps
  extends Pick<ListProps, 'ListHeaderComponent' | 'ListFooterComponent' | 'refreshControl'> {
  rows: readonly CreateRow[];
  onPress: (item: CreateRowItem) => void;
  isPlus?: boolean;
}

/** Below it, a tile has no room for its title. */
const NARROWEST_TILE = 350;
/** As many rows as fit below the promotions; the others follow once these are seen. */
const FIRST_DRAWN = 7;
const MARGIN = 16;
/**
 * Stands between columns and also below each tile.
 */
const GAP = 8;

export function HomeCatalogueList({ rows, onPress, isPlus, ...list }: HomeCatalogueListProps) {
  const { width } = useWindowDimensions();
  const columns = Math.max(Math.floor(width / NARROWEST_TILE), 1);
  // A window of 390 has one column and a tile of 390 - 32 = 358. One of 800 has two, each (800 -
  // 32 - 8) / 2 = 380. Index 1 then gets `GAP` on its left, while index 2 starts a row and gets
  // `MARGIN`.
  const tileWidth = (width - 2 * MARGIN - (columns - 1) * GAP) / columns;
  // Keeps the same array while `rows` is the same, so other renders don't give the list new data.
  const items = useMemo(() => flattenRowItems(rows), [rows]);
  return (
    <FlatList
      {...list}
      // A list can't change its number of columns.
      key={columns}
      numColumns={columns}
      data={items}
      keyExtractor={({ name }, index) => `${index} ${name}`}
      showsVerticalScrollIndicator={false}
      initialNumToRender={FIRST_DRAWN}
      renderItem={({ item, index }) => (
        <View
          style={[styles.place, { width: tileWidth, marginLeft: index % columns ? GAP : MARGIN }]}
        >
          <HomeProductTile
            image={item.imageUrl}
            title={item.title}
            salesTagTitle={item.badgeText}
            salesPlusTagTitle={
              item.plusVoucher ? `-${formatPercent(item.plusVoucher.discount)}` : ''
            }
            salesTagColor={item.badgeColor}
            isPlus={isPlus}
            onPress={() => onPress(item)}
            testID={`create.rows.${index}`}
          />
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({ place: { marginBottom: GAP } });
