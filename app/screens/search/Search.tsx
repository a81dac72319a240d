/*
 * Lets the customer search the shop and shows products while the text is typed.
 * useGlobalSearchState keeps the text, the results and the fallback content; drawPanel picks the
 * spinner, the products, or a page with history and suggested categories. A chosen product or
 * category is opened through its link, whereas submitting moves on to SearchResults with the text.
 */
import { useCallback, useEffect } from 'react';
import { FlatList, ScrollView, StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { colors } from '../../common/designSystem/colors';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { Spinner } from '../../common/loading/Spinner';
import { SearchMode } from '../../components/searchConfig';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { openContentLink } from '../../services/links/openContentLink';
import { FailedSearch } from './components/FailedSearch';
import { FoundProductRow } from './components/FoundProductRow';
import { SearchFrame } from './components/SearchFrame';
import { SearchHistoryList } from './components/SearchHistoryList';
import { SearchNoResults } from './components/SearchNoResults';
import { SuggestedCategories } from './components/SuggestedCategories';
import { useGlobalSearchState } from './useGlobalSearchState';

export default function Search({ navigation }: ScreenProps<'Search'>) {
  const search = useGlobalSearchState();
  const { inputText, setInputText, lastResult, shownResult, isSpinnerShown } = search;

  // With an empty dependency list this runs when the screen is mounted, not at each typed letter.
  useEffect(() => trackAnalyticsEvent(AnalyticsEvent.SEARCH_INITIATED), []);

  const open = useCallback(({ deepLink, url }: { deepLink?: string; url?: string }) => {
    // An empty deep link falls back to the url; with neither, a tap does nothing.
    const link = deepLink || url;
    if (link) openContentLink(link);
  }, []);

  // The last result goes along only if it belongs to the text as it stands. With results for
  // 'post' and 'poster' in the field, the keyword goes alone, so the next screen does not get
  // products for other words.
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
    // Each row gets the typed text besides its product, and extraData tells the list of it, since
    // data may stay the same while the text changes. The sticky index 0 is the header band.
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
          // On slow connections, the pictures of rows far below would hold up what the customer opens.
          windowSize={2}
          keyboardDismissMode="on-drag"
          keyboardShouldPersistTaps="handled"
        />
      );
    }
    // Reached without products, so also before anything is typed: history and suggestions stay
    // under a message about an empty answer or a failure. The first fallback section is undefined
    // while the list is empty.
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
});
