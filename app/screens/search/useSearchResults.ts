import { useEffect, useRef, useState } from 'react';
import { usePriceTerms } from '../../components/usePriceAnswer';
import { latestOnly } from '../../helpers/latestOnly';
import { BMAlert } from '../../platform/alert';
import { SORT_BY_RECENCY, SORT_BY_RELEVANCE } from '../../products/CategorySortBy';
import { describeFailure } from '../../services/api/describeFailure';
import { withPrices } from '../../services/prices/productPrices';
import type {
  FoundProduct,
  SearchAnswer,
  SelectedFacets,
} from '../../services/search/SearchAnswer';
import { searchV3Regular } from '../../services/search/searchRequests';
import { setToastParams } from '../../state/globalTemporary';
import { useDispatch } from '../../state/hooks';

export interface FoundItem extends Omit<FoundProduct, 'title' | 'subTitle' | 'image' | 'url'> {
  previewUrl?: string;
  price?: number;
  priceInitial?: number;
}

interface Wanted {
  text: string;
  sortBy: number;
  filters: SelectedFacets[];
}

interface Shown extends Wanted {
  /** Of the first page. */
  answer: SearchAnswer;
  items: FoundItem[];
}

/** What the customer waits for: a new list, one with other filters, or its next page. */
type Loading = 'list' | 'filters' | 'more';

async function listItems(products: readonly FoundProduct[] = []): Promise<FoundItem[]> {
  // Prices can be missing; what was found can't.
  const priced = await withPrices(products).catch(() => products);
  return priced.map(({ title, subTitle, image, url, ...product }) => ({
    ...product,
    previewUrl: image,
  }));
}

const search = ({ text, sortBy, filters }: Wanted, offset?: number) =>
  searchV3Regular({
    query: text,
    orderBy: sortBy === SORT_BY_RECENCY ? 'created_at' : '',
    filters,
    offset,
  });

/**
 * The results for a text, in the order and with the filters that the customer chose last. What the
 * shop answers to an earlier choice is dropped.
 */
export function useSearchResults(searchKeyword: string, found?: SearchAnswer) {
  const dispatch = useDispatch();
  const [begin] = useState(latestOnly);
  const [shown, setShown] = useState<Shown>();
  const [wanted, setWanted] = useState<Wanted>({
    text: searchKeyword,
    sortBy: SORT_BY_RELEVANCE,
    filters: [],
  });
  const [loading, setLoading] = useState<Loading | undefined>('list');
  const [failure, setFailure] = useState('');

  async function load(next: Wanted, kind: Loading, answered?: SearchAnswer) {
    const isLatest = begin();
    setWanted(next);
    setLoading(kind);
    setFailure('');
    try {
      const answer = answered ?? (await search(next));
      const items = await listItems(answer.products);
      if (!isLatest()) return;
      const current = { ...next, text: answer.query ?? next.text };
      setWanted(current);
      setShown({ ...current, answer, items });
    } catch (error) {
      if (!isLatest()) return;
      if (shown?.text === next.text) {
        // The list stays, with the order and the ticks that it has.
        setWanted({ text: shown.text, sortBy: shown.sortBy, filters: shown.filters });
        // On phones, the sheet with the ticks covers toasts.
        if (kind === 'filters') BMAlert(describeFailure(error));
        else tellFailure(error);
      } else {
        setFailure(describeFailure(error));
      }
    }
    setLoading(undefined);
  }

  async function showMore() {
    if (!shown || loading) return;
    const isLatest = begin();
    setLoading('more');
    try {
      const answer = await search(shown, shown.items.length);
      const items = await listItems(answer.products);
      if (!isLatest()) return;
      setShown({ ...shown, items: [...shown.items, ...items] });
    } catch (error) {
      if (!isLatest()) return;
      tellFailure(error);
    }
    setLoading(undefined);
  }

  const tellFailure = (error: unknown) =>
    dispatch(setToastParams({ type: 'error', text: describeFailure(error), dismissable: true }));

  const start = useRef({ load, found });
  start.current.load = load;
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another text begins anew
  useEffect(() => {
    const { found: given } = start.current;
    start.current.found = undefined;
    const isKnown = Boolean(given?.products?.length);
    start.current.load({ ...wanted, text: searchKeyword }, 'list', isKnown ? given : undefined);
  }, [searchKeyword]);

  const terms = usePriceTerms();
  // biome-ignore lint/correctness/useExhaustiveDependencies: only where prices may have changed
  useEffect(() => {
    if (!shown) return;
    const replace = (items: FoundItem[]) =>
      setShown((now) => (now === shown ? { ...shown, items } : now));
    withPrices(shown.items).then(replace, () => {});
  }, [terms]);

  return {
    answer: shown?.answer,
    items: shown?.items ?? [],
    sortBy: wanted.sortBy,
    filters: wanted.filters,
    loading,
    /** Why there is nothing to show. */
    failure,
    retry: () => load(wanted, 'list'),
    applySortBy: (sortBy: number) => load({ ...wanted, sortBy }, 'list'),
    applyFilters: (filters: SelectedFacets[]) => load({ ...wanted, filters }, 'filters'),
    showMore,
  };
}
