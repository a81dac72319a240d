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

  const [hasNoFallback, setHasNoFallback] = useState(false);
  const loadFallback = useCallback(() => {
    setHasNoFallback(false);
    searchFallback().then(setFallbackResults, () => setHasNoFallback(true));
  }, []);
  useEffect(loadFallback, [loadFallback]);

  return {
    ...search,
    fallbackResults,
    /** Neither what was searched for nor where to begin. */
    hasFailed: search.searchResults.status === 'error' || hasNoFallback,
    /** The connection is back, or the customer asks for it. */
    retry() {
      if (fallbackResults.length === 0) loadFallback();
      if (search.searchResults.status === 'error') searchAgain();
    },
  };
}
