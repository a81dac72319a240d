/*
 * Searches clip-arts for the design that is being edited and shows them in a grid. The typed text
 * runs through useDebouncedSearchState; its outcome leads to the spinner, a message or
 * ClipArtsGrid, which also gets the onClose from the route's params.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { ClipArtsGrid } from '../../components/clipArts/ClipArtsGrid';
import { SearchMode } from '../../components/searchConfig';
import type { ScreenProps } from '../../navigation/ScreenProps';
import type { ClipArt } from '../../services/design/requests/clipArtRequests';
import { searchClipArtsAsync } from '../../services/search/searchRequests';
import { useStore } from '../../state/hooks';
import { FailedSearch } from './components/FailedSearch';
import { SearchFrame } from './components/SearchFrame';
import { SearchNoResults } from './components/SearchNoResults';
import { useDebouncedSearchState } from './useDebouncedSearchState';

export default function SearchClipArts({ route }: ScreenProps<'SearchClipArts'>) {
  const { getState } = useStore();
  const search = useDebouncedSearchState<ClipArt[] | undefined>({
    // The category is read from the store when the search runs, so the screen need not be redrawn
    // when the design changes.
    search: (text) => searchClipArtsAsync(text, getState().designStructure.categoryId),
    listOf: (clipArts) => clipArts,
  });
  const hasFailed = search.searchResults.status === 'error';

  function drawPanel() {
    if (search.isSpinnerShown) return <LoadingScreen />;
    if (search.hasNoResults || hasFailed) {
      return (
        <ScrollView contentContainerStyle={styles.nothing} keyboardShouldPersistTaps="handled">
          {search.hasNoResults ? <SearchNoResults query={search.inputText} isIconVisible /> : null}
          {hasFailed ? <FailedSearch onRetry={search.retry} /> : null}
        </ScrollView>
      );
    }
    // Without a result to show, as before the first answer, the grid gets an empty list.
    return <ClipArtsGrid clipArts={search.shownResult ?? []} onClose={route.params?.onClose} />;
  }

  return (
    <SearchFrame
      mode={SearchMode.clipArts}
      onChangeText={search.setInputText}
      onConnect={search.retry}
    >
      {drawPanel()}
    </SearchFrame>
  );
}

const styles = StyleSheet.create({ nothing: { paddingTop: 64 } });
