import { useCallback, useEffect, useMemo, useState } from 'react';
import { useIsLate } from '../../common/useIsLate';
import { latestOnly } from '../../helpers/latestOnly';
import type { DesignFamily } from '../../products/CatalogueDesign';
import { SORT_BY_RELEVANCE, SORT_BY_SELLING } from '../../products/CategorySortBy';
import { SORT_BY_SELLING_CATEGORIES } from '../../products/categoryIds';
import { type Category, getCategory, getSubcategories } from '../../services/catalogue/categories';
import { loadCategoryData } from '../../services/catalogue/categoryData';
import { filterFamilies, getSelectedFilters } from '../../services/catalogue/filterFamilies';
import type { FilterEntry, Filters } from '../../services/catalogue/filters';
import { isSpotFinishAllowed } from '../../services/configuration/abTests';

const NO_FILTERS: Filters = {};
const NONE: never[] = [];

const toggle = (list: readonly number[], id: number) =>
  list.includes(id) ? list.filter((each) => each !== id) : [...list, id];

const startsWithBestSellers = ({ categoryId, parentCategoryId }: Category) =>
  [categoryId, parentCategoryId].some((id) => SORT_BY_SELLING_CATEGORIES.includes(Number(id)));

interface Loaded {
  category: Category | null;
  subcategories: Category[];
  filters: Filters;
  /** All designs, in the order asked for last. */
  families: DesignFamily[];
  sortBy: number;
  allowsFoil: boolean;
}

async function load(categoryId: number): Promise<Loaded & { tags: number[] }> {
  // Without the list of categories there still are designs.
  const [category, subcategories] = await Promise.all([
    getCategory(categoryId),
    getSubcategories(categoryId),
  ]).catch(() => [null, null] as const);
  const sortBy = category && startsWithBestSellers(category) ? SORT_BY_SELLING : SORT_BY_RELEVANCE;
  const data = await loadCategoryData(categoryId, sortBy);
  return {
    ...data,
    category,
    subcategories: subcategories ?? [],
    sortBy,
    allowsFoil: await isSpotFinishAllowed(),
    tags: category?.defaultFilters?.map(({ tag }) => tag) ?? [],
  };
}

/** The designs of a category, filtered and sorted as the customer likes. `first` shows until then. */
export function useCategoryDesigns(categoryId: number, first: DesignFamily[] = NONE) {
  const [loaded, setLoaded] = useState<Loaded | null>(null);
  const [isRefused, setIsRefused] = useState(false);
  const [round, setRound] = useState(0);
  const isLate = useIsLate(loaded || isRefused ? null : String(round));
  const hasFailed = isRefused || isLate;
  const [sortBy, setSortBy] = useState(SORT_BY_RELEVANCE);
  const [isSorting, setIsSorting] = useState(false);
  const [selectedTags, setSelectedTags] = useState<number[]>(NONE);
  const [selectedSubcategoriesIds, setSelectedSubcategoriesIds] = useState<number[]>(NONE);
  const [beginLoad] = useState(latestOnly);

  const reload = useCallback(async () => {
    const isLatest = beginLoad();
    setIsRefused(false);
    setRound((before) => before + 1);
    try {
      const { tags, ...answer } = await load(categoryId);
      if (!isLatest()) return;
      setLoaded(answer);
      setSortBy(answer.sortBy);
      setSelectedTags(tags);
    } catch {
      if (isLatest()) setIsRefused(true);
    }
  }, [categoryId, beginLoad]);
  useEffect(() => {
    reload();
    return () => {
      beginLoad();
    };
  }, [reload, beginLoad]);

  /** Resolves with what went wrong, if anything did: then the order stays. */
  async function changeOrder(value: number) {
    if (!loaded || value === sortBy) return undefined;
    const isLatest = beginLoad();
    setSortBy(value);
    setIsSorting(true);
    try {
      const { families } = await loadCategoryData(categoryId, value);
      if (isLatest()) setLoaded({ ...loaded, families, sortBy: value });
      return undefined;
    } catch (failure) {
      if (!isLatest()) return undefined;
      setSortBy(loaded.sortBy);
      return failure;
    } finally {
      if (isLatest()) setIsSorting(false);
    }
  }

  const { filters = NO_FILTERS, families: all } = loaded ?? {};
  const { families, enabledTags } = useMemo(
    () =>
      all
        ? filterFamilies(all, getSelectedFilters(filters, selectedTags), selectedSubcategoriesIds)
        : { families: first, enabledTags: NONE },
    [all, first, filters, selectedTags, selectedSubcategoriesIds],
  );
  const selectedFinishes = useMemo(() => {
    const selected = (options: FilterEntry[] = []) =>
      options.filter(({ tag }) => selectedTags.includes(tag));
    return { foils: selected(filters.foil), trims: selected(filters.trim) };
  }, [filters, selectedTags]);
  const showsFoil = useMemo(
    () =>
      !!loaded?.allowsFoil &&
      loaded.families.some((family) => family.some(({ spotFinishes }) => spotFinishes.length > 1)),
    [loaded],
  );

  return {
    analyticsName: loaded?.category?.dbName ?? null,
    isLoading: !loaded && !hasFailed,
    hasFailed,
    reload,
    filters,
    subcategories: loaded?.subcategories ?? NONE,
    /** Whatever is selected. */
    allFamilies: all ?? first,
    families,
    enabledTags,
    showsFoil,
    selectedFinishes,
    sortBy,
    isSorting,
    changeOrder,
    selectedTags,
    selectedSubcategoriesIds,
    isFiltered: selectedTags.length + selectedSubcategoriesIds.length > 0,
    toggleTag: (tag: number) => setSelectedTags((tags) => toggle(tags, tag)),
    toggleSubcategory: (id: number) => setSelectedSubcategoriesIds((ids) => toggle(ids, id)),
    resetFilters() {
      setSelectedTags(NONE);
      setSelectedSubcategoriesIds(NONE);
    },
  };
}
