/*
 * Finds designs to show beside the current one, in one of two ways chosen by product type. Either
 * the category's data are requested once `isWanted` is true and `getSimilarDesigns` picks from
 * them, or the list already in the store is reused without a request.
 */
import { useMemo, useState } from 'react';
import { type DesignPageDescription, keyOf } from '../../components/designPage/describeDesignPage';
import { useShopAnswer } from '../../components/useShopAnswer';
import type { DesignFamily } from '../../products/CatalogueDesign';
import { SORT_BY_RELEVANCE } from '../../products/CategorySortBy';
import { isApparelOrLaterTypeId } from '../../products/productTypePredicates';
import { getCategoryData } from '../../services/catalogue/categoryData';
import { getSimilarDesigns } from '../../services/catalogue/getSimilarDesigns';
import { sameId } from '../../services/catalogue/sameId';
import { useStore } from '../../state/hooks';

const MOST = 12;
const NONE: DesignFamily[] = [];

/**
 * Designs of the category that are like this one. A category may be large: it waits until there is
 * nothing more urgent. Of those that the shop filters, the customer has just seen the list.
 */
export function useSimilarDesigns(
  isWanted: boolean,
  categoryId: number,
  { design, productTypeId }: DesignPageDescription,
): DesignFamily[] {
  const { getState } = useStore();
  // Taken once, on the first render, so later changes to the store don't alter the row. A list of
  // another category is ignored. The defaults stand before the spread, so a design's own values
  // win over them.
  const [seen] = useState(() => {
    const list = getState().abstractCategory;
    if (list.categoryId !== categoryId) return NONE;
    return list.items.map((family) =>
      family.map((design) => ({ previewId: '', spotFinishes: [], ...design })),
    );
  });
  const isFilteredByShop = isApparelOrLaterTypeId(productTypeId);
  const { result } = useShopAnswer(isWanted && !isFilteredByShop ? String(categoryId) : null, () =>
    getCategoryData(categoryId, SORT_BY_RELEVANCE),
  );
  const { tags, designId } = design;
  const key = keyOf(design);
  return useMemo(() => {
    if (!isFilteredByShop) return getSimilarDesigns(result?.families ?? NONE, tags, designId);
    // One matching member makes the whole family the customer's own, so its other colours are left
    // out too. Of 15 families seen, one of them own, 14 remain and the first 12 are returned.
    const isOwn = (family: DesignFamily) =>
      family.some((each) => sameId(each.designId, designId) || sameId(keyOf(each), key));
    return seen.filter((family) => !isOwn(family)).slice(0, MOST);
  }, [isFilteredByShop, result, tags, designId, key, seen]);
}
