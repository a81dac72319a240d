import { useNavigation } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { FlatList, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { colors } from '../../common/designSystem/colors';
import { DesignSystemLinkText } from '../../common/designSystem/DesignSystemLinkText';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { Spinner } from '../../common/loading/Spinner';
import { SearchMode } from '../../components/searchConfig';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { openContentLink } from '../../services/links/openContentLink';
import type { SearchCategory, SearchSection } from '../../services/search/searchRequests';
import { clearSearchHistory, searchHistorySelector } from '../../state/globalTemporary';
import { useDispatch, useSelector } from '../../state/hooks';
import { CategoryTile } from './components/CategoryTile';
import { FailedSearch } from './components/FailedSearch';
import { FoundProductRow } from './components/FoundProductRow';
import { SearchFrame } from './components/SearchFrame';
import { SearchNoResults } from './components/SearchNoResults';
import { useGlobalSearchState } from './useGlobalSearchState';

interface SuggestedCategoriesProps {
  /** None before the shop has answered. */
  section?: SearchSection<SearchCategory>;
  onPress: (category: SearchCategory) => void;
}

const SuggestedCategories = ({ section, onPress }: SuggestedCategoriesProps) =>
  section?.data.length ? (
    <View>
      <BMText fontStyle="titleSmall" fontWeight="bold" role="heading" style={styles.title}>
        {tr(section.title)}
      </BMText>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.categories}
      >
        {section.data.map((category) => (
          <CategoryTile
            key={category.id}
            title={category.title}
            image={category.image}
            onPress={() => onPress(category)}
          />
        ))}
      </ScrollView>
    </View>
  ) : null;

/** What the customer searched for before, to search for it again. */
function SearchHistoryList() {
  const navigation = useNavigation();
  const dispatch = useDispatch();
  const history = useSelector(searchHistorySelector);
  if (!history?.length) return null;
  return (
    <View style={styles.block}>
      <DesignSystemLinkText
        text={tr('search.search_history_heading')}
        onPress={() => dispatch(clearSearchHistory())}
        style={styles.heading}
      />
      {history.map((entry) => (
        <Pressable
          key={entry}
          role="button"
          onPress={() =>
            navigation.navigate('SearchResults', { searchKeyword: entry, from: 'searchHistory' })
          }
          style={({ pressed }) => [styles.row, pressed && styles.pressed]}
        >
          <MaterialIcon name="search" size={24} color={colors.neutral70} />
          <BMText fontStyle="bodyMedium" fontWeight="bold" numberOfLines={1} style={styles.entry}>
            {entry}
          </BMText>
        </Pressable>
      ))}
    </View>
  );
}

/** Finds products and designs while the customer types. */
export default function Search({ navigation }: ScreenProps<'Search'>) {
  const search = useGlobalSearchState();
  const { inputText, setInputText, lastResult, shownResult, isSpinnerShown } = search;

  useEffect(() => trackAnalyticsEvent(AnalyticsEvent.SEARCH_INITIATED), []);

  const open = useCallback(({ deepLink, url }: { deepLink?: string; url?: string }) => {
    const link = deepLink || url;
    if (link) openContentLink(link);
  }, []);

  const submit = () =>
    navigation.navigate('SearchResults', {
      searchKeyword: inputText,
      ...(lastResult?.query === inputText && { searchResults: lastResult }),
    });

  const products = shownResult?.products ?? [];
  // After a failure nobody knows whether there is something.
  const hasNoResults = search.hasNoResults && search.searchResults.status !== 'error';

  function drawPanel() {
    if (isSpinnerShown) return <LoadingScreen />;
    if (products.length > 0) {
      return (
        <FlatList
          data={products}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => (
            <FoundProductRow product={item} typed={inputText} onPress={open} />
          )}
          extraData={inputText}
          ListHeaderComponent={
            <View style={styles.band}>
              <BMText fontStyle="bodyMedium" fontWeight="bold" role="heading">
                {tr('search.products')}
              </BMText>
            </View>
          }
          stickyHeaderIndices={[0]}
          keyboardDismissMode="on-drag"
          keyboardShouldPersistTaps="handled"
        />
      );
    }
    return (
      <ScrollView keyboardDismissMode="on-drag" keyboardShouldPersistTaps="handled">
        {hasNoResults ? <SearchNoResults query={inputText} /> : null}
        {search.hasFailed ? <FailedSearch onRetry={search.retry} /> : null}
        <SearchHistoryList />
        {search.isFallbackAwaited ? <Spinner style={styles.spinner} /> : null}
        <SuggestedCategories section={search.fallbackResults[0]} onPress={open} />
      </ScrollView>
    );
  }

  return (
    <SearchFrame
      mode={SearchMode.global}
      onChangeText={setInputText}
      submit={submit}
      onConnect={search.retry}
    >
      {drawPanel()}
    </SearchFrame>
  );
}

const styles = StyleSheet.create({
  spinner: { marginTop: 24 },
  band: { paddingVertical: 8, paddingHorizontal: 16, backgroundColor: colors.neutral10 },
  block: { paddingBottom: 16 },
  heading: { paddingHorizontal: 16, paddingVertical: 14 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 44,
    paddingHorizontal: 16,
    outlineOffset: -2,
  },
  pressed: { backgroundColor: colors.neutral10 },
  entry: { flexShrink: 1 },
  title: { paddingHorizontal: 16, paddingBottom: 12 },
  categories: { gap: 12, paddingHorizontal: 16, paddingBottom: 16 },
});
