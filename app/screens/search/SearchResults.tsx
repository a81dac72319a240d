/*
 * Shows what a keyword search found as a two-column grid, with a sorting sheet, a filters sheet
 * and a footer that asks for more. The answer, items, sorting, filters and loading state all come
 * from useSearchResults. The sheets and buttons call its actions, and drawResults picks a view
 * from what it then returns. The screen itself keeps just which sheet is open and a ref to the
 * list, used to scroll back to the top. Pressing a tile goes through open, which tracks the choice
 * before following the item's link.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { Announcement } from '../../common/Announcement';
import { BMText } from '../../common/designSystem/BMText';
import { Button } from '../../common/designSystem/Button';
import { colors } from '../../common/designSystem/colors';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { EmptyListView } from '../../components/catalogue/EmptyListView';
import { FavouriteProductTile } from '../../components/FavouriteProductTile';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import { trCount } from '../../localisation/trCount';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { openContentLink } from '../../services/links/openContentLink';
import { recordSearch } from '../../services/search/recordSearch';
import { useDispatch } from '../../state/hooks';
import { SearchFiltersSheet } from './components/SearchFiltersSheet';
import { SearchNoResultsView } from './components/SearchNoResultsView';
import { SearchSortingSheet } from './components/SearchSortingSheet';
import { sortingOptions } from './sortingOptions';
import { countSelected } from './toggleFacet';
import { type FoundItem, useSearchResults } from './useSearchResults';

export default function SearchResults({ route }: ScreenProps<'SearchResults'>) {
  const { searchKeyword, searchResults, from } = route.params;
  // The route gives both the keyword and, optionally, results that are already at hand; both are
  // handed to the hook.
  const dispatch = useDispatch();
  const results = useSearchResults(searchKeyword, searchResults);
  const { answer, items, sortBy, filters, loading, failure } = results;
  // One value covers both sheets, so they can't be open together; undefined means neither is.
  const [sheet, setSheet] = useState<'sorting' | 'filters'>();
  const closeSheet = () => setSheet(undefined);

  // For a search by artist name the keyword alone is the title; otherwise it is set into a
  // translated phrase.
  useScreenFrame({
    title:
      from === 'artist_name'
        ? searchKeyword
        : tr('search.results.title', { searchTerm: searchKeyword }),
    tabBar: 'hidden',
  });

  // Tracked on opening and again if the keyword changes while the screen stays mounted.
  useEffect(() => {
    trackAnalyticsEvent(AnalyticsEvent.SEARCH_RESULT_PAGE, { search_term: searchKeyword });
  }, [searchKeyword]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: what the screen was opened for
  useEffect(() => {
    // Runs once, on mounting. A search that arrives with a from value, such as 'searchHistory'
    // from the history list, is not recorded here.
    if (!from) dispatch(recordSearch(searchKeyword));
  }, []);

  // An item without a link does nothing when pressed and isn't tracked either. The empty
  // dependency list keeps the same function between renders, which is fine because it reads
  // nothing but its argument.
  const open = useCallback((item: FoundItem) => {
    if (!item.deepLink) return;
    trackAnalyticsEvent(AnalyticsEvent.SELECT_SEARCH_ITEM, { ...item });
    openContentLink(item.deepLink);
  }, []);

  // The ref is null while the loading, failure or no-results view stands in place of the list,
  // hence the optional call in the effect below.
  const list = useRef<FlatList<FoundItem>>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another answer begins at its top
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [answer]);

  // The order of the checks matters: loading first, then failure, then an empty answer, and after
  // that the answer can be read without further checks.
  function drawResults() {
    // Just 'list' replaces the page. With 'more' the footer button shows the progress, and with
    // 'filters' the sheet does, so the present items stay visible.
    if (loading === 'list') return <LoadingScreen />;
    // A failure takes precedence over an answer that is still held, so the retry view replaces the
    // old list. Without a failure text the view is drawn with its button alone to act on.
    if (failure || !answer) {
      return (
        <EmptyListView
          infoText={failure}
          buttonText={tr('common.try_again')}
          onButtonPress={results.retry}
        />
      );
    }
    // With filters, the way out is to change them.
    if (answer.count === 0 && filters.length === 0) return <SearchNoResultsView results={answer} />;

    // The number of ticks goes into the button title: 3 ticks add " (3)", none add nothing.
    const ticks = countSelected(filters);
    // The assertion relies on sortBy being one of the values in sortingOptions; a value added
    // elsewhere but not there would make order undefined and order.title throw.
    const order = sortingOptions.find(({ value }) => value === sortBy)!;
    // A missing count is read as 0 for the heading. The footer compares answer.count with the
    // items loaded so far, and disappears once they are equal.
    const count = answer.count ?? 0;
    // The same text is drawn and passed to Announcement, so both say the same number.
    const found = trCount('search.results.count', count, { resultsCount: count });
    return (
      <>
        <Announcement words={found}>
          <BMText fontStyle="bodyMedium" fontWeight="regular" center>
            {found}
          </BMText>
        </Announcement>
        <View style={styles.choices}>
          <Button
            type="text"
            size="medium"
            leftIcon="filter-variant"
            leftIconSize={20}
            title={tr('filters.title') + (ticks > 0 ? ` (${ticks})` : '')}
            onPress={() => setSheet('filters')}
            style={styles.choice}
          />
          <Button
            type="text"
            size="medium"
            rightIcon="chevron-down"
            rightIconSize={20}
            title={tr(order.title)}
            onPress={() => setSheet('sorting')}
            style={styles.choice}
          />
        </View>
        <FlatList
          ref={list}
          numColumns={2}
          data={items}
          keyExtractor={({ id }, index) => `${id} ${index}`}
          renderItem={({ item, index }) => (
            <View style={styles.cell}>
              <FavouriteProductTile
                product={item}
                addToFavouritesEnabled
                onPress={open}
                testID={`search_results.${index}`}
              />
            </View>
          )}
          ListEmptyComponent={
            <BMText fontStyle="bodyMedium" fontWeight="regular" center style={styles.empty}>
              {tr('refine_results.no_designs')}
            </BMText>
          }
          ListFooterComponent={
            answer.count > items.length ? (
              <MoreResults
                shown={items.length}
                count={answer.count}
                isLoading={loading === 'more'}
                onPress={results.showMore}
              />
            ) : undefined
          }
          contentContainerStyle={styles.list}
        />
      </>
    );
  }

  // Both sheets stand outside drawResults, so they stay mounted when the list gives way to a
  // loading or failure view. Coming back online triggers a retry just when the last attempt
  // failed; otherwise the present results are left alone.
  return (
    <View style={styles.screen}>
      <OfflineBannerContainer isBelowHeader onConnect={failure ? results.retry : undefined}>
        {drawResults()}
      </OfflineBannerContainer>
      <SearchSortingSheet
        isShown={sheet === 'sorting'}
        sortBy={sortBy}
        onClose={closeSheet}
        applySortBy={results.applySortBy}
      />
      <SearchFiltersSheet
        isShown={sheet === 'filters'}
        showLoading={loading === 'filters'}
        filterOptions={answer?.filters}
        selectedFilters={filters}
        onClose={closeSheet}
        applyFilters={results.applyFilters}
      />
    </View>
  );
}

interface MoreResultsProps {
  shown: number;
  count: number;
  isLoading: boolean;
  onPress: () => void;
}

/**
 * Shared by the track, its filled part and the button, so they line up; the filled width is
 * computed from it too.
 */
const MORE_WIDTH = 152;

/**
 * The filled part is the share of items shown: 24 of 96 gives 152 * 24 / 96 = 38. The caller draws
 * this while count is greater than the number shown, so count is above 0 and the bar stays within
 * its track.
 */
const MoreResults = ({ shown, count, isLoading, onPress }: MoreResultsProps) => (
  <View style={styles.more}>
    <BMText fontStyle="bodySmall" fontWeight="regular">
      {tr('search.results.showing_items_count', { current_count: shown, total_count: count })}
    </BMText>
    <View style={styles.bar}>
      <View style={[styles.filled, { width: (MORE_WIDTH * shown) / count }]} />
    </View>
    <Button
      type="primary"
      size="medium"
      title={tr('search.results.show_more')}
      isLoading={isLoading}
      onPress={onPress}
      style={styles.moreButton}
    />
  </View>
);

/**
 * The cell width of 50% belongs to numColumns={2} on the list; changing one means changing the
 * other.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  choices: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 8 },
  choice: { flexGrow: 0, flexShrink: 1, minHeight: 44, paddingHorizontal: 12 },
  list: { paddingHorizontal: 8, paddingBottom: 24 },
  // Also the last one alone in its row.
  cell: { width: '50%', paddingHorizontal: 8, paddingTop: 4, paddingBottom: 20 },
  empty: { padding: 24 },
  more: { alignItems: 'center', gap: 12, paddingVertical: 12 },
  bar: { width: MORE_WIDTH, height: 4, borderRadius: 2, backgroundColor: colors.neutral20 },
  filled: { height: 4, borderRadius: 2, backgroundColor: colors.neutral90 },
  moreButton: { width: MORE_WIDTH, minHeight: 44 },
});
