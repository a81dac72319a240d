import { useMemo } from 'react';
import { getCategory } from '../../services/catalogue/categories';
import { getCategoryDetails, getCategoryDetailsFromLanding } from '../../state/contentfulHome';
import { useStore } from '../../state/hooks';
import { useShopAnswer } from '../useShopAnswer';

/** As the list was called from which the customer came, else as the shop's menus or lists call it. */
export function useCategoryTitle(categoryId: number, given: string | null | undefined) {
  const { getState } = useStore();
  const listed = useMemo(() => {
    const { contentfulHome, appLanding } = getState();
    const details =
      getCategoryDetails(categoryId, contentfulHome.menuItems) ??
      getCategoryDetailsFromLanding(categoryId, appLanding);
    return details?.title;
  }, [categoryId, getState]);
  const known = given || listed;
  const { result } = useShopAnswer(known ? null : String(categoryId), () =>
    getCategory(categoryId),
  );
  return known || ((result?.translatedName as string | undefined) ?? '');
}
