/*
 * Loads a category with its designs and keeps what the customer selects and sorts by. The first
 * load brings the category, filters, default tags and designs together; a later change of order
 * fetches the designs again and lays them over that first result. Filtering happens on the device,
 * over whichever designs are current, so toggling a tag needs no request. Until something is
 * loaded, the families handed in are shown unfiltered.
 */
import { useMemo, useState } from 'react';
import { useShopAnswer } from '../../components/useShopAnswer';
import { latestOnly } from '../../helpers/latestOnly';
import { PATIENCE, within } from '../../helpers/within';
import type { DesignFamily } from '../../products/CatalogueDesign';
import { SORT_BY_RELEVANCE, SORT_BY_SELLING } from '../../products/CategorySortBy';
import { SORT_BY_SELLING_CATEGORIES } from '../../products/categoryIds';
import { type Category, getCategory, getSubcategories } from '../../services/catalogue/categories';
import { loadCategoryData } from '../../services/catalogue/categoryData';
import { filterFamilies, getSelectedFilters } from '../../services/catalogue/filterFamilies';
import type { FilterEntry, Filters } from '../../services/catalogue/filters';
import { isSpotFinishAllowed } from '../../services/configuration/abTests';

const NO_FILTERS: Filters = {};
/**
 * One shared array, because a fresh [] at each render would make the memos below run again.
 */
const NONE: never[] = [];

const toggle = (list: readonly number[], id: number) =>
  list.includes(id) ? list.filter((each) => each !== id) : [...list, id];

/**
 * The category's own id or its parent's is enough. Number() is needed because includes doesn't
 * convert, so an id held as a string would never match.
 */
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
  /** The filters that are selected at first. */
  tags: number[];
}

/**
 * If either category request fails, both results count as missing: no subcategories, no default
 * tags, order by relevance. A failure of the designs themselves rejects the whole load.
 */
async function load(categoryId: number): Promise<Loaded> {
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
  const {
    loading,
    result: loaded,
    error,
    retry,
  } = useShopAnswer(String(categoryId), () => load(categoryId));
  // Once set, this takes precedence over the families and order of the first load.
  const [sorted, setSorted] = useState<Pick<Loaded, 'families' | 'sortBy'>>();
  /** Set while the designs are loaded in this order. */
  const [nextOrder, setNextOrder] = useState<number>();
  // latestOnly is passed as the initialiser, so React calls it once and all renders share the same
  // guard.
  const [beginSorting] = useState(latestOnly);
  const { families: all, sortBy: shownOrder } = sorted ?? loaded ?? {};
  // The order being loaded comes first, so the new choice shows at once and falls back to the old
  // one if loading fails.
  const sortBy = nextOrder ?? shownOrder ?? SORT_BY_RELEVANCE;
  const firstTags = loaded?.tags ?? NONE;
  // Undefined means that the customer hasn't touched the tags, so the defaults apply. An empty
  // array is a choice of its own: no tags.
  const [selectedTags = firstTags, setSelectedTags] = useState<number[]>();
  const [selectedSubcategoriesIds, setSelectedSubcategoriesIds] = useState<number[]>(NONE);

  /** Resolves with what went wrong, if anything did: then the order stays. */
  async function changeOrder(value: number) {
    // sortBy already includes an order that is on its way, so asking for that one twice sends no
    // second request.
    if (!loaded || value === sortBy) return undefined;
    const isLatest = beginSorting();
    setNextOrder(value);
    try {
      const { families } = await within(PATIENCE, loadCategoryData(categoryId, value));
      // Filters, default tags and showsFoil stay as the first load gave them.
      if (isLatest()) setSorted({ families, sortBy: value });
      return undefined;
    } catch (failure) {
      // A failure of an order that has since been replaced is kept quiet.
      return isLatest() ? failure : undefined;
    } finally {
      // Without this check, an older request that ends would clear the mark of the newer one still
      // loading.
      if (isLatest()) setNextOrder(undefined);
    }
  }

  const { filters = NO_FILTERS } = loaded ?? {};
  const { families, enabledTags } = useMemo(
    () =>
      all
        ? filterFamilies(all, getSelectedFilters(filters, selectedTags), selectedSubcategoriesIds)
        : { families: first, enabledTags: NONE },
    [all, first, filters, selectedTags, selectedSubcategoriesIds],
  );
  // The options come in the order of the filters, not in the order they were tapped.
  const selectedFinishes = useMemo(() => {
    const selected = (options: FilterEntry[] = []) =>
      options.filter(({ tag }) => selectedTags.includes(tag));
    return { foils: selected(filters.foil), trims: selected(filters.trim) };
  }, [filters, selectedTags]);
  // It takes one design with at least two spot finishes. The first load's families will do, as
  // sorting has no bearing on this.
  const showsFoil = useMemo(
    () =>
      !!loaded?.allowsFoil &&
      loaded.families.some((family) => family.some(({ spotFinishes }) => spotFinishes.length > 1)),
    [loaded],
  );

  return {
    analyticsName: loaded?.category?.dbName ?? null,
    isLoading: loading,
    hasFailed: error !== undefined,
    retry,
    filters,
    subcategories: loaded?.subcategories ?? NONE,
    /** Whatever is selected. */
    allFamilies: all ?? first,
    families,
    enabledTags,
    showsFoil,
    selectedFinishes,
    sortBy,
    isSorting: nextOrder !== undefined,
    changeOrder,
    selectedTags,
    selectedSubcategoriesIds,
    isFiltered: selectedTags.length + selectedSubcategoriesIds.length > 0,
    // The first tap starts from the defaults: with [5], tapping 8 gives [5, 8] and tapping 5 gives
    // []. The updater form lets two quick taps both count.
    toggleTag: (tag: number) => setSelectedTags((tags = firstTags) => toggle(tags, tag)),
    toggleSubcategory: (id: number) => setSelectedSubcategoriesIds((ids) => toggle(ids, id)),
    resetFilters() {
      // NONE rather than undefined, which would bring the default tags back.
      setSelectedTags(NONE);
      setSelectedSubcategoriesIds(NONE);
    },
  };
}
