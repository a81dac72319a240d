/*
 * Searches stock images by phrase and shows them in two columns, with a heading for sorting and
 * filtering. The text and the refinement live in useDebouncedSearchState, which calls the search
 * with both; its state decides in drawPanel between spinner, images and the page for failures,
 * empty answers and recent items. Opening an image records it as viewed and goes to the product
 * choice. Leaving the field hands its text to addLastSearch, and the store's recent phrases come
 * back here as suggestions that fill the field when chosen.
 */
import { useCallback, useState } from 'react';
import { FlatList, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { AbstractFiltersButton } from '../../components/catalogue/AbstractFiltersButton';
import { SearchMode } from '../../components/searchConfig';
import { getLocale } from '../../localisation/locale';
import { tr } from '../../localisation/tr';
import type { RouteParams } from '../../navigation/RouteParams';
import type { ScreenProps } from '../../navigation/ScreenProps';
import type { AbstractFilters } from '../../products/AbstractDesign';
import { gettyImagesSearch, type StockImageAnswer } from '../../services/search/searchRequests';
import { useDispatch, useSelector } from '../../state/hooks';
import {
  addLastSearch,
  addRecentlyViewed,
  recentlyViewedSelector,
  recentSearchesSelector,
  type StockImage,
} from '../../state/studioSelection';
import { FailedSearch } from './components/FailedSearch';
import { SearchFrame } from './components/SearchFrame';
import { SearchNoResults } from './components/SearchNoResults';
import { StockImageRecents } from './components/StockImageRecents';
import { StockImageTile } from './components/StockImageTile';
import { printParamsOf } from './stockImages';
import { useDebouncedSearchState } from './useDebouncedSearchState';

const ORIENTATION = 'orientation';
const COLUMNS = 2;

type FiltersParams = NonNullable<RouteParams['AbstractDesignFamilyFilters']>;

/**
 * What the customer chose besides the phrase. It is spread into the request, so a field that was
 * not set is left out of it.
 */
interface Refinement {
  sortOrder?: NonNullable<FiltersParams['sortedBy']>;
  orientations?: string[];
}

/** The shop's filters with the ticks that its next answer will have. */
function tick(filters: AbstractFilters, orientations?: string[]): AbstractFilters {
  // Undefined means that no choice was made yet, so the shop's own ticks stand. An empty list is a
  // choice too: it goes on and clears every orientation.
  if (!orientations) return filters;
  return {
    ...filters,
    attributeFilters: filters.attributeFilters.map((group) =>
      group.typeName === ORIENTATION
        ? {
            ...group,
            options: group.options.map((option) => ({
              ...option,
              isSelected: orientations.includes(option.name),
            })),
          }
        : group,
    ),
  };
}

export default function GettyImagesResults({ navigation }: ScreenProps<'GettyImagesResults'>) {
  const dispatch = useDispatch();
  // The 30 is the room beside the tiles: a margin of 5 on both sides of two tiles, and 5 at both
  // ends of the row. A width of 390 gives (390 - 30) / 2 = 180; below 310 the minimum of 140
  // holds. Changing the margins in the styles means changing this too.
  const size = Math.max(140, (useWindowDimensions().width - 30) / COLUMNS);
  const search = useDebouncedSearchState<StockImageAnswer, Refinement>({
    search: (phrase, refinement) =>
      gettyImagesSearch({ phrase, locale: getLocale(), pageSize: 100, ...refinement }),
    listOf: ({ images }) => images,
  });
  const { inputText, setInputText, extraParams, setExtraParams, shownResult } = search;
  const hasFailed = search.searchResults.status === 'error';

  // What stands in the field would push the list down just when it is tapped.
  const searches = useSelector(recentSearchesSelector).filter(
    (phrase) => phrase && phrase !== inputText,
  );
  const viewed = useSelector(recentlyViewedSelector).filter(Boolean);
  // Holds the value of the first render, since the setter is not taken. Without it, removing the
  // last phrase before a search would take the viewed images off the screen as well.
  const [hadSearches] = useState(searches.length > 0);
  const recents = <StockImageRecents searches={searches} images={viewed} onSearch={setInputText} />;

  const open = useCallback(
    (image: StockImage) => {
      dispatch(addRecentlyViewed(image));
      navigation.navigate('StudioAbstractProductPickModal', printParamsOf(image));
    },
    [dispatch, navigation],
  );

  // Merged over the earlier choices, so a new sort order keeps the orientations and the other way
  // round.
  const refine = (change: Refinement) => setExtraParams((before) => ({ ...before, ...change }));
  const images = shownResult?.images ?? [];
  const heading = shownResult?.filters ? (
    <View style={styles.heading}>
      <BMText fontStyle="titleMedium" fontWeight="bold" role="heading" style={styles.title}>
        {tr('search_results')}
      </BMText>
      <AbstractFiltersButton
        filters={tick(shownResult.filters, extraParams?.orientations)}
        sortedBy={extraParams?.sortOrder ?? 'best_match'}
        hasDot={Boolean(extraParams?.orientations?.length)}
        onSortBy={({ valueStudioSelection }) => refine({ sortOrder: valueStudioSelection })}
        onFilterChanged={({ typeName, options }) => {
          // Refinement has room for orientations alone, so a change in another group sends
          // nothing.
          if (typeName !== ORIENTATION) return;
          const chosen = options.filter(({ isSelected }) => isSelected);
          // With the last tick taken away this is an empty list rather than undefined, which makes
          // tick clear the options and puts out the dot.
          refine({ orientations: chosen.map(({ name }) => name) });
        }}
      />
    </View>
  ) : null;

  // Asked in this order: a spinner replaces images that are still held, and the scrolling page is
  // reached with an empty list, be it before a search, after an empty answer or after a failure.
  function drawPanel() {
    if (search.isSpinnerShown) return <LoadingScreen />;
    if (images.length > 0) {
      return (
        <FlatList
          data={images}
          numColumns={COLUMNS}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item, index }) => (
            <View style={styles.tile}>
              <StockImageTile
                image={item}
                name={`${tr('search_results')} ${index + 1}`}
                size={size}
                height={Math.max(210, size)}
                onPress={open}
              />
            </View>
          )}
          ListHeaderComponent={heading ?? undefined}
          initialNumToRender={8}
          windowSize={7}
          keyboardDismissMode="on-drag"
          keyboardShouldPersistTaps="handled"
          columnWrapperStyle={styles.columns}
          testID="stock_images"
        />
      );
    }
    return (
      <ScrollView keyboardDismissMode="on-drag" keyboardShouldPersistTaps="handled">
        {/* Or nobody could take a filter back that leaves nothing. */}
        {extraParams?.orientations?.length ? heading : null}
        {search.hasNoResults ? <SearchNoResults query={inputText} isIconVisible /> : null}
        {hasFailed ? <FailedSearch onRetry={search.retry} /> : null}
        {search.hasNoResults || hadSearches || searches.length > 0 ? recents : null}
      </ScrollView>
    );
  }

  return (
    <SearchFrame
      mode={SearchMode.gettyImages}
      value={inputText}
      onChangeText={setInputText}
      endEditing={() => dispatch(addLastSearch(inputText))}
      onConnect={search.retry}
    >
      {drawPanel()}
    </SearchFrame>
  );
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', paddingLeft: 16 },
  title: { flex: 1 },
  columns: { marginHorizontal: 5 },
  tile: { margin: 5 },
});
