import { useCallback, useEffect, useState } from 'react';
import {
  type SearchCategory,
  type SearchSection,
  searchFallback,
  searchV3Regular,
} from '../../services/search/searchRequests';
import { useDebouncedSearchState } from './useDebouncedSearchState';

/** Searches all that the shop sells, and knows where to begin without a text. */
export function useGlobalSearchState() {
  const [fallbackResults, setFallbackResults] = useState<SearchSection<SearchCategory>[]>([]);
  const { retry: searchAgain, ...search } = useDebouncedSearchState({
    search: (query) => searchV3Regular({ query }),
    listOf: (answer) => answer?.products,
    wait: 200,
  });

  const loadFallback = useCallback(() => {
    searchFallback().then(setFallbackResults, () => {});
  }, []);
  useEffect(loadFallback, [loadFallback]);

  return {
    ...search,
    fallbackResults,
    /** The connection is back. */
    retry() {
      if (fallbackResults.length === 0) loadFallback();
      if (search.searchResults.status === 'error') searchAgain();
    },
  };
}
