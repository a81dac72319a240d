import { useShopAnswer } from '../../components/useShopAnswer';
import { searchFallback, searchV3Regular } from '../../services/search/searchRequests';
import { useDebouncedSearchState } from './useDebouncedSearchState';

export function useGlobalSearchState() {
  const { retry: searchAgain, ...search } = useDebouncedSearchState({
    search: (query) => searchV3Regular({ query }),
    listOf: (answer) => answer?.products,
    wait: 200,
  });

  const fallback = useShopAnswer('fallback', searchFallback);

  return {
    ...search,
    fallbackResults: fallback.result ?? [],
    isFallbackAwaited: fallback.loading,
    /** Neither what was searched for nor where to begin. */
    hasFailed: search.searchResults.status === 'error' || fallback.error !== undefined,
    /** The connection is back, or the customer asks for it. */
    retry() {
      if (!fallback.result?.length) fallback.retry();
      if (search.searchResults.status === 'error') searchAgain();
    },
  };
}
