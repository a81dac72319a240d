import { useCallback, useEffect, useState } from 'react';
import { useIsLate } from '../../common/useIsLate';
import {
  type SearchCategory,
  type SearchSection,
  searchFallback,
  searchV3Regular,
} from '../../services/search/searchRequests';
import { useDebouncedSearchState } from './useDebouncedSearchState';

/** Searches all that the shop sells, and knows where to begin without a text. */
export function useGlobalSearchState() {
  const { retry: searchAgain, ...search } = useDebouncedSearchState({
    search: (query) => searchV3Regular({ query }),
    listOf: (answer) => answer?.products,
    wait: 200,
  });

  const [fallback, setFallback] = useState<SearchSection<SearchCategory>[]>();
  const [hasNoFallback, setHasNoFallback] = useState(false);
  const [round, setRound] = useState(0);
  const loadFallback = useCallback(() => {
    setRound((before) => before + 1);
    setHasNoFallback(false);
    searchFallback().then(setFallback, () => setHasNoFallback(true));
  }, []);
  useEffect(loadFallback, [loadFallback]);
  const isWaiting = !fallback && !hasNoFallback;
  const isLate = useIsLate(isWaiting ? String(round) : null);

  return {
    ...search,
    fallbackResults: fallback ?? [],
    isFallbackAwaited: isWaiting && !isLate,
    /** Neither what was searched for nor where to begin. */
    hasFailed: search.searchResults.status === 'error' || (hasNoFallback && !fallback) || isLate,
    /** The connection is back, or the customer asks for it. */
    retry() {
      if (!fallback?.length) loadFallback();
      if (search.searchResults.status === 'error') searchAgain();
    },
  };
}
