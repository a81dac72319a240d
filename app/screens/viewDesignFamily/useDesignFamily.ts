import { findDesign } from '../../components/designPage/describeDesignPage';
import { useShopAnswer } from '../../components/useShopAnswer';
import type { RouteParams } from '../../navigation/RouteParams';
import type { DesignFamily } from '../../products/CatalogueDesign';
import { SORT_BY_RELEVANCE } from '../../products/CategorySortBy';
import { isApparelOrLaterTypeId } from '../../products/productTypePredicates';
import { toCatalogueDesign } from '../../products/toCatalogueDesign';
import { loadCategoryData } from '../../services/catalogue/categoryData';
import { fetchDesignFamilyList } from '../../services/catalogue/designFamilyRequests';

type Id = number | string;

async function findFamily(categoryId: number, designId: Id): Promise<DesignFamily> {
  const { families } = await loadCategoryData(categoryId, SORT_BY_RELEVANCE);
  const listed = families.find((family) => findDesign(family, designId));
  if (listed) return listed;
  // Some designs are only found by their link.
  const answer = await fetchDesignFamilyList(categoryId, String(designId));
  const family = (answer?.designs ?? []).map(toCatalogueDesign);
  return findDesign(family, designId) ? family : [];
}

const NONE: DesignFamily = [];

/** The design in its colours and formats: as the list that led here gave it, else from the shop. */
export function useDesignFamily({
  designId,
  designs,
  prices,
  ...params
}: RouteParams['ViewDesignFamily']) {
  const categoryId = Number(params.categoryId);
  const given = (designs ?? NONE) as DesignFamily;
  // Recommendations hold one design of each family. Clothes and later products load their variants separately.
  const isWhole = !!prices && (given.length > 1 || isApparelOrLaterTypeId(given[0]?.productTypeId));
  const { loading, result, error, retry } = useShopAnswer(
    isWhole ? null : `${categoryId}/${designId}`,
    () => findFamily(categoryId, designId),
  );
  const family = result?.length ? result : given;
  return {
    family,
    /** The design to begin with. */
    designId: findDesign(family, designId)?.designId ?? family[0]?.designId ?? designId,
    state: family.length > 0 ? 'shown' : loading ? 'loading' : error ? 'failed' : 'shown',
    /** The list that led here knew the design, but the rest of its family failed to load. */
    isIncomplete: family.length > 0 && error !== undefined,
    retry,
  } as const;
}
