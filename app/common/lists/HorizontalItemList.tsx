/*
 * Draws a row whose geometry follows from `itemWidth` alone, so `FlatList` can place an item
 * without measuring it. On layout it scrolls to the first item with a truthy `selected`, at most
 * once while mounted. The `memo` comparison looks only at `items`, `extraData` and
 * `initialScrollIndex`, the first two by deep equality, so a change of another prop alone draws
 * nothing anew.
 */
import isEqual from 'fast-deep-equal/es6/react';
import { memo, useRef } from 'react';
import { FlatList, type FlatListProps, StyleSheet, View } from 'react-native';
import { isMotionReduced } from '../../platform/isMotionReduced';
import { colors } from '../theme/colors';

/** Of the row, for screens that keep room for it. */
export const height = 95;

export interface HorizontalItemListProps<Item> {
  items: readonly Item[];
  /**
   * Whatever it reads from outside the item belongs in `extraData`: a new function alone doesn't
   * redraw the row.
   */
  renderItem: FlatListProps<Item>['renderItem'];
  itemWidth: number;
  /** Read once. */
  height?: number;
  extraData?: unknown;
  initialScrollIndex?: number;
}

type Selectable = { selected?: unknown };

/** A row of equally wide items that brings the selected one into view when it first appears. */
export const HorizontalItemList = memo(
  ({
    items,
    renderItem,
    itemWidth,
    height: givenHeight = height,
    extraData,
    initialScrollIndex,
  }: HorizontalItemListProps<Selectable>) => {
    const list = useRef<FlatList<Selectable>>(null);
    const rowHeight = useRef(givenHeight).current;
    const hasScrolled = useRef(false);

    // Stays below the hooks, which must run in the same order when items arrive later.
    if (items.length === 0) return <View />;

    return (
      <FlatList
        ref={list}
        horizontal
        bounces={false}
        showsHorizontalScrollIndicator={false}
        data={items}
        renderItem={renderItem}
        extraData={extraData}
        initialScrollIndex={initialScrollIndex}
        keyExtractor={(_item, index) => String(index)}
        getItemLayout={(_items, index) => ({ index, length: itemWidth, offset: index * itemWidth })}
        onLayout={({ nativeEvent }) => {
          const index = items.findIndex(({ selected }) => selected);
          // The index is -1 without a selected item, and item 0 is already at the start. Neither
          // uses up the one scroll, so a later layout can still do it.
          if (hasScrolled.current || index <= 0) return;
          hasScrolled.current = true;
          // Ten items of 80 in a view of 300 give an end of 500, so index 8 goes to 500 instead of
          // 640. A row shorter than the view gives a negative end, raised to 0 below.
          const end = items.length * itemWidth - nativeEvent.layout.width;
          list.current?.scrollToOffset({
            offset: Math.min(index * itemWidth, Math.max(end, 0)),
            animated: !isMotionReduced(),
          });
        }}
        style={styles.list}
        contentContainerStyle={[styles.content, { height: rowHeight }]}
      />
    );
  },
  (before, after) =>
    before.initialScrollIndex === after.initialScrollIndex &&
    isEqual(before.items, after.items) &&
    isEqual(before.extraData, after.extraData),
) as <Item extends Selectable>(props: HorizontalItemListProps<Item>) => React.ReactNode;

const styles = StyleSheet.create({
  list: {
    minWidth: '100%',
    flexGrow: 0,
    backgroundColor: colors.white,
    shadowColor: colors.shadow,
    shadowOffset: { width: 0, height: -1 },
    shadowRadius: 1,
    shadowOpacity: 0.2,
  },
  content: { paddingBottom: 5, paddingRight: 10 },
});
