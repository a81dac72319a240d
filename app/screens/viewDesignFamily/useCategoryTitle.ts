import { useState } from 'react';
import { useShopAnswer } from '../../components/useShopAnswer';
import { getCategory } from '../../services/catalogue/categories';
import { getCategoryDetails, getCategoryDetailsFromLanding } from '../../state/contentfulHome';
import { useStore } from '../../state/hooks';

/** As the list was called from which the customer came, else as the shop's menus or lists call it. */
export function useCategoryTitle(categoryId: number, given: string | null | undefined) {
  const { getState } = useStore();
  const [known] = useState(() => {
    const { contentfulHome, appLanding } = getState();
    const details =
      getCategoryDetails(categoryId, contentfulHome.menuItems) ??
      getCategoryDetailsFromLanding(categoryId, appLanding);
    return given || details?.title;
  });
  const { result } = useShopAnswer(known ? null : String(categoryId), () =>
    getCategory(categoryId),
  );
  return known ?? (result?.translatedName as string | undefined) ?? '';
}
