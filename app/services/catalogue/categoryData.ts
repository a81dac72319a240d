import { cacheGet, cacheSet, cacheValid } from '../../helpers/expiringCache';
import { DAY, HOUR, SECOND } from '../../helpers/timeUnits';
import { withoutNulls } from '../../helpers/withoutNulls';
import { getLocale } from '../../localisation/locale';
import type { CatalogueDesign, DesignFamily } from '../../products/CatalogueDesign';
import { SORT_BY_RELEVANCE } from '../../products/CategorySortBy';
import { isFramesCategoryId } from '../../products/productTypePredicates';
import { toCatalogueDesign } from '../../products/toCatalogueDesign';
import { keyOfShop } from '../api/cachedAnswer';
import { getShopData } from '../api/shopData';
import { isSpotFinishAllowed, isTrimAllowed } from '../configuration/abTests';
import {
  byKind,
  CATEGORY_FILTER_KINDS,
  type FilterEntry,
  type FilterKind,
  type Filters,
  getFilters,
} from './filters';

export interface CategoryData {
  filters: Filters;
  families: DesignFamily[];
}

type CategoryId = number | string;

/** Enough for the first screen of a category. */
const LIMITED = 12;

/** The designs of a category as the shop lists them now; a limit of 0 is none. */
export async function getDesigns(
  categoryId: CategoryId,
  sortBy: number,
  limit: number,
  allowSpotFinish: boolean,
  allowTrim: boolean,
): Promise<DesignFamily[]> {
  const answer = await getShopData<{ designFamilies?: { designs: CatalogueDesign[] }[] }>(
    'categoryDesignList',
    {
      categoryId,
      locale: getLocale(),
      isMobile: true,
      sortBy,
      limit,
      allowSpotFinish,
      allowTrim,
    },
  );
  // What is no list of designs, such as the page of a server that is down, must not be kept as one.
  if (!answer?.designFamilies) throw new Error();
  return withoutNulls(answer.designFamilies).map(({ designs }) => designs.map(toCatalogueDesign));
}

/** Which finishes may be shown decides which designs there are, so it is part of every key. */
async function readSwitches(categoryId: CategoryId, sortBy: number) {
  const spotFinish = await isSpotFinishAllowed();
  const trim = await isTrimAllowed();
  const scope = `(${categoryId}, ${sortBy}, ${spotFinish}, ${trim})`;
  return {
    spotFinish,
    trim,
    key: keyOfShop(`getDesigns${scope}`),
    limitedKey: keyOfShop(`getDesignsLimited${scope}`),
  };
}

const capitalised = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

/** The filters of one category that lead to a design. Its themes are offered among the styles. */
function filtersOf(
  categoryId: CategoryId,
  lists: Awaited<ReturnType<typeof getFilters>>,
  families: readonly DesignFamily[],
): Filters {
  const { theme, ...filters } = byKind((kind): FilterEntry[] => {
    if (!isCategoryKind(kind)) return lists[kind];
    const own = lists[kind].find((record) => String(record.categoryId) === String(categoryId));
    return own?.filters ?? [];
  });
  const styleTags = new Set(filters.style.map(({ tag }) => tag));
  filters.style = [...filters.style, ...theme.filter(({ tag }) => !styleTags.has(tag))].flatMap(
    (entry) => (entry.tagTr ? [{ ...entry, tagTr: capitalised(entry.tagTr) }] : []),
  );

  const tags = new Set(families.flatMap((family) => family.flatMap((design) => design.tags ?? [])));
  return Object.fromEntries(
    Object.entries(filters).map(([kind, entries]) => [
      kind,
      entries.filter(({ tag }) => tags.has(tag)),
    ]),
  );
}

const isCategoryKind = (kind: FilterKind): kind is (typeof CATEGORY_FILTER_KINDS)[number] =>
  (CATEGORY_FILTER_KINDS as readonly string[]).includes(kind);

/**
 * The category that was opened last. Large ones are several megabytes of text in the cache, too
 * much to read again each time that the customer comes back from a design.
 */
let last: { key: string; data: CategoryData; until: number } | undefined;

function remember(key: string, data: CategoryData) {
  last = { key, data, until: Date.now() + HOUR };
  return data;
}

/** All designs of a category, and the filters that lead to them. */
export async function loadCategoryData(
  categoryId: CategoryId,
  sortBy: number,
): Promise<CategoryData> {
  const { key, limitedKey, spotFinish, trim } = await readSwitches(categoryId, sortBy);
  // Frames go out of stock by the hour.
  if (!isFramesCategoryId(categoryId)) {
    if (last?.key === key && last.until > Date.now()) return last.data;
    const cached = await cacheGet<CategoryData>(key).catch(() => undefined);
    if (cached) return remember(key, cached);
  }
  const [families, lists] = await Promise.all([
    getDesigns(categoryId, sortBy, 0, spotFinish, trim),
    getFilters(),
  ]);
  const data = { filters: filtersOf(categoryId, lists, families), families };
  cacheSet(limitedKey, families.slice(0, LIMITED), 12 * HOUR).catch(() => {});
  whenUndisturbed(() => cacheSet(key, data, DAY).catch(() => {}));
  return remember(key, data);
}

/** The same for whoever has nothing to say about a failure: then there are none. */
export const getCategoryData = (categoryId: CategoryId, sortBy: number): Promise<CategoryData> =>
  loadCategoryData(categoryId, sortBy).catch(() => ({ filters: byKind(() => []), families: [] }));

/**
 * The text of a large category takes long enough to make a scroll stutter, so unlike the app's
 * `whenIdle` this waits as long as it must. Safari has no idle callback.
 */
const whenUndisturbed = (work: () => void) =>
  'requestIdleCallback' in globalThis ? requestIdleCallback(work) : setTimeout(work, SECOND);

/** The first designs of a category, if the app has met them lately. Never asks the shop. */
export async function getLimitedDesignList(
  categoryId: CategoryId,
  sortBy: number,
): Promise<DesignFamily[]> {
  const { limitedKey } = await readSwitches(categoryId, sortBy);
  return (await cacheGet<DesignFamily[]>(limitedKey)) ?? [];
}

async function preloadCategory(categoryId: CategoryId) {
  const { limitedKey, spotFinish, trim } = await readSwitches(categoryId, SORT_BY_RELEVANCE);
  if (await cacheValid(limitedKey)) return;
  const families = await getDesigns(categoryId, SORT_BY_RELEVANCE, LIMITED, spotFinish, trim);
  await cacheSet(limitedKey, families, 12 * HOUR);
}

/** Fetches the first designs of categories, a few categories at a time. */
export async function preloadCategories(categoryIds: readonly CategoryId[], batchSize = 4) {
  const ids = [...new Set(categoryIds)];
  for (let start = 0; start < ids.length; start += batchSize) {
    await Promise.all(ids.slice(start, start + batchSize).map(preloadCategory));
  }
}
