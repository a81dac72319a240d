import { useMemo } from 'react';
import { getCategoryDetails } from '../../products/categoriesOfLanding';
import { getCategory } from '../../services/catalogue/categories';
import { useStore } from '../../state/hooks';
import { useShopAnswer } from '../useShopAnswer';

/** As the list was called from which the customer came, else as the shop's lists call it. */
export function useCategoryTitle(categoryId: number, given: string | null | undefined) {
  const { getState } = useStore();
  const listed = useMemo(
    () => getCategoryDetails(categoryId, getState().appLanding)?.title,
    [categoryId, getState],
  );
  const known = given || listed;
  const { result } = useShopAnswer(known ? null : String(categoryId), () =>
    getCategory(categoryId),
  );
  return known || ((result?.translatedName as string | undefined) ?? '');
}
