/*
 * Shows the customer's drafts as a list of two tiles per row. The items come from useDraftList,
 * and useDraftItemActions supplies what a tap does, the keys of designs being deleted, and the
 * overlays drawn over the list. Items are cut into rows of a height worked out beforehand, so tile
 * width and letter scale must be known before the rows are built. The body is a loading screen,
 * the list, an empty page or a failure page, depending on the state of the loading.
 */
import { useCallback, useMemo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { PullToRefresh } from '../../common/lists/PullToRefresh';
import { type VirtualRow, VirtualRows } from '../../common/lists/VirtualRows';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { useIsLate } from '../../common/useIsLate';
import { useLetterScale } from '../../common/useLetterScale';
import { AbstractListFooter } from '../../components/catalogue/AbstractListFooter';
import { LoadFailed } from '../../components/LoadFailed';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import type { DraftItem } from '../../state/draftItems';
import { DraftItemCard, getCardHeight } from './components/DraftItemCard';
import { tellApart } from './components/describeDraft';
import { EmptyDrafts } from './components/EmptyDrafts';
import { keyOf } from './draftItemRules';
import { useDraftItemActions } from './useDraftItemActions';
import { useDraftList } from './useDraftList';

const COLUMNS = 2;
const EDGE = 16;
const GAP = 14;
const ROW_GAP = 20;

/**
 * A row holds one or two items, and first is the place of its left item in the whole list.
 */
interface DraftRow extends VirtualRow {
  first: number;
  items: DraftItem[];
}

export default function Drafts({ route }: ScreenProps<'Drafts'>) {
  const list = useDraftList();
  const { items } = list;
  const { leaving, open, offerActions, isOrdering, overlays } = useDraftItemActions();
  const { width } = useWindowDimensions();
  // Two edges and the gap between the columns come off first: a window 390 wide gives (390 - 32 -
  // 14) / 2 = 172. Rounding down keeps both tiles within the window.
  const cardWidth = Math.floor((width - 2 * EDGE - GAP) / COLUMNS);
  const rowHeight = getCardHeight(cardWidth, useLetterScale()) + ROW_GAP;
  // The key changes with each restart, and is null when nothing is loading.
  const isLate = useIsLate(list.isLoading ? String(list.round) : null);

  useScreenFrame({
    title: tr('drafts.drafts_title'),
    ...(!route.params?.hasBackButton && { left: null }),
    tabBar: 'shown',
  });

  // Five items give three rows, which start at 0, 2 and 4, and the last holds a single item.
  const rows = useMemo(
    () =>
      Array.from({ length: Math.ceil(items.length / COLUMNS) }, (_, row): DraftRow => {
        const first = row * COLUMNS;
        return {
          key: `${row}`,
          height: rowHeight,
          first,
          items: items.slice(first, first + COLUMNS),
        };
      }),
    [items, rowHeight],
  );
  // The map is keyed by the item objects themselves, so it must be built from the same array that
  // the rows are sliced from.
  const changes = useMemo(() => tellApart(items), [items]);
  const renderRow = useCallback(
    (row: DraftRow) =>
      row.items.map((item, column) => (
        <View key={keyOf(item)} style={column === 0 ? styles.first : styles.other}>
          <DraftItemCard
            item={item}
            changedAt={changes.get(item)}
            index={row.first + column}
            width={cardWidth}
            isLeaving={leaving.includes(keyOf(item))}
            onPressEdit={open}
            onPressMore={offerActions}
          />
        </View>
      )),
    [cardWidth, leaving, open, offerActions, changes],
  );

  function renderBody() {
    // What is on this phone can be had without the shop.
    if (list.isLoading && !isLate) return <LoadingScreen />;
    // Reached also when loading is late or has failed, so that items at hand are still shown, with
    // the footer offering the retry.
    if (items.length > 0) {
      return (
        <VirtualRows
          rows={rows}
          renderRow={renderRow}
          onEndReached={list.loadMore}
          endReachedThreshold={6}
          showsVerticalScrollIndicator={false}
          refreshControl={<PullToRefresh refreshing={list.isPulled} onRefresh={list.pull} />}
          ListHeaderComponent={<View style={styles.top} />}
          ListFooterComponent={<AbstractListFooter list={list} onRetry={list.retry} />}
          testID="drafts.list"
        />
      );
    }
    // Emptiness is claimed only once loading has ended without a failure. A late or failed load
    // with no items falls through to the retry page.
    if (!list.hasFailed && !list.isLoading) return <EmptyDrafts />;
    return <LoadFailed onRetry={list.restart} testID="drafts.failed" />;
  }

  return (
    <OfflineBannerContainer isBelowHeader onConnect={list.restart}>
      {renderBody()}
      {isOrdering ? <LoadingScreen veil="rgba(0,0,0,0.4)" /> : null}
      {overlays}
    </OfflineBannerContainer>
  );
}

const styles = StyleSheet.create({
  top: { height: EDGE },
  first: { marginLeft: EDGE },
  other: { marginLeft: GAP },
});
