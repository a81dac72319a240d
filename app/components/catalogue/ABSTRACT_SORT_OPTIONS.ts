import { CategorySortBy } from '../../products/CategorySortBy';

/** The orders to choose from; the studio's stock images have words of their own for them. */
export const ABSTRACT_SORT_OPTIONS = [
  {
    title: 'filters.sort.selling',
    value: CategorySortBy.MIX,
    valueStudioSelection: 'best_match',
  },
  {
    title: 'filters.sort.relevance',
    value: CategorySortBy.POPULARITY,
    valueStudioSelection: 'most_popular',
  },
  {
    title: 'filters.sort.recency',
    value: CategorySortBy.AGE,
    valueStudioSelection: 'newest',
  },
] as const;
