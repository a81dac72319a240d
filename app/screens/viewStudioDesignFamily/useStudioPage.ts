/*
 * Builds the state of a studio design page from two sources: the variants and price that
 * useDesignPage loads, and the category's families, fetched later. The family found in the
 * category flows back into useDesignPage, so a design without variants can still be shown. From
 * both sources it derives whether the page is loading, shown or failed, and it offers one retry
 * for them.
 */
import { useEffect, useMemo, useState } from 'react';
import { useIsLate } from '../../common/useIsLate';
import { findDesign } from '../../components/designPage/describeDesignPage';
import { type DesignPage, useDesignPage } from '../../components/designPage/useDesignPage';
import { useShopAnswer } from '../../components/useShopAnswer';
import type { RouteParams } from '../../navigation/RouteParams';
import type { DesignFamily } from '../../products/CatalogueDesign';
import { SORT_BY_RELEVANCE } from '../../products/CategorySortBy';
import { isPublicNonPersonalizedProductType } from '../../products/productTypePredicates';
import { getCategoryData } from '../../services/catalogue/categoryData';
import { getSimilarDesigns } from '../../services/catalogue/getSimilarDesigns';
import { doDefaultVoucherCode } from '../../services/studio/studioVoucher';
import { useDispatch } from '../../state/hooks';

/** Nothing of the shop's answers: the same record for all pages. */
const NO_FAMILIES: DesignFamily[] = [];

/** The page of a design of the studio, which is known by its variants. */
export function useStudioPage(params: RouteParams['ViewStudioDesignFamily']): DesignPage {
  const dispatch = useDispatch();
  const categoryId = Number(params.categoryId);
  const { designId, productTypeId } = params;
  useEffect(() => {
    dispatch(doDefaultVoucherCode());
  }, [dispatch]);

  // A whole category is large: it waits until the price is there, where the page doesn't need it.
  const [isCategoryWanted, setIsCategoryWanted] = useState(false);
  // Part of the request key: a retry turns 12/0 into 12/1, which is a different request.
  const [attempt, setAttempt] = useState(0);
  // A null key stands for no request yet.
  const category = useShopAnswer(isCategoryWanted ? `${categoryId}/${attempt}` : null, () =>
    getCategoryData(categoryId, SORT_BY_RELEVANCE),
  );
  const families = category.result?.families ?? NO_FAMILIES;
  // Memoised so that the empty fallback array stays the same between renders, as do the inputs of
  // useDesignPage.
  const family = useMemo(
    () => families.find((each) => findDesign(each, designId)) ?? [],
    [families, designId],
  );
  const page = useDesignPage({ categoryId, designId, productTypeId, family, isInVariants: true });
  const hasVariants = page.page.variants.length > 0;
  // Missing means that loading has ended without a single variant, whether it failed or came back
  // empty.
  const isMissing = !hasVariants && page.variantsState !== 'loading';
  const isPriceSettled = hasVariants && !page.isPriceLoading;
  // Sets state during render, which React allows for a component's own state and answers with an
  // immediate new render. The check of isCategoryWanted stops that from looping; the flag is never
  // set back.
  if (!isCategoryWanted && (isMissing || isPriceSettled)) setIsCategoryWanted(true);

  const isKnown = hasVariants || family.length > 0;
  const isLate = useIsLate(isKnown ? null : String(attempt));
  // Having no variants is not yet a failure: the category must have been asked for and have
  // finished too, unless the wait has grown too long.
  const hasFailed = isLate || (isMissing && isCategoryWanted && !category.loading);
  const { design } = page;
  // The spread comes first, so the fields after it replace those of the same name from
  // useDesignPage.
  return {
    ...page,
    variantsState: isMissing ? 'failed' : page.variantsState,
    state: isKnown ? 'shown' : hasFailed ? 'failed' : 'loading',
    similarDesigns: useMemo(
      () => getSimilarDesigns(families, design.tags, design.designId),
      [families, design.tags, design.designId],
    ),
    isReadyMade: page.isStudio || isPublicNonPersonalizedProductType(page.productTypeId),
    // The category is asked again only while nothing can be shown; the page's own retry runs in
    // either case.
    retry() {
      if (!isKnown) setAttempt(attempt + 1);
      page.retry();
    },
  };
}
