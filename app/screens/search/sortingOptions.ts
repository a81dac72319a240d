/*
 * The orders to choose from: a text key, still to be translated, with the number that stands for
 * it.
 */
import { SORT_BY_RECENCY, SORT_BY_RELEVANCE } from '../../products/CategorySortBy';
import type { TextKey } from '../../translations/en-XX';

export const sortingOptions = [
  { title: 'search.sorting.relevant', value: SORT_BY_RELEVANCE },
  { title: 'search.sorting.newest', value: SORT_BY_RECENCY },
] satisfies { title: TextKey; value: number }[];
