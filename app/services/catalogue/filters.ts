import { DAY } from '../../helpers/timeUnits';
import { getLocale } from '../../localisation/locale';
import { cachedAnswer } from '../api/cachedAnswer';
import { getShopData } from '../api/shopData';

export interface FilterEntry {
  tag: number;
  /** As it is shown. */
  tagTr?: string;
  /** Foils and trims: which one it is. */
  value?: string;
  /** The same, where the shop's filters count it otherwise than its designs. */
  filterValue?: string;
  color?: string;
  icon?: string;
}

export const FILTER_KINDS = [
  'age',
  'color',
  'foil',
  'folded',
  'gender',
  'nfotos',
  'orient',
  'size',
  'trim',
  'style',
  'theme',
] as const;
export type FilterKind = (typeof FILTER_KINDS)[number];

export type Filters = Partial<Record<FilterKind, FilterEntry[]>>;

interface CategoryFilters {
  categoryId: number | string;
  filters: FilterEntry[];
}

export const CATEGORY_FILTER_KINDS = ['style', 'theme', 'age'] as const;
type CategoryFilterKind = (typeof CATEGORY_FILTER_KINDS)[number];

/** The filters of all categories: some kinds are the same everywhere, others differ. */
export type FilterLists = Record<Exclude<FilterKind, CategoryFilterKind>, FilterEntry[]> &
  Record<CategoryFilterKind, CategoryFilters[]>;

export const byKind = <T>(entriesOf: (kind: FilterKind) => T) =>
  Object.fromEntries(FILTER_KINDS.map((kind) => [kind, entriesOf(kind)])) as Record<FilterKind, T>;

export const getFilters = (force = false) =>
  cachedAnswer(
    'getFilters',
    DAY,
    async () => {
      const lists = await getShopData<Partial<FilterLists>>('categoryFilterList', {
        locale: getLocale(),
      });
      return byKind((kind) => lists[kind] ?? []) as FilterLists;
    },
    force,
  );
