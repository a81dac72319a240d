import { useCallback, useEffect, useMemo, useState } from 'react';
import { useAnswer } from '../../common/useAnswer';
import { useIsLate } from '../../common/useIsLate';
import { NO_CHOICES } from '../../components/designPage/DesignChoices';
import type { DesignPage } from '../../components/designPage/DesignPage';
import { describeDesignPage, readVariants } from '../../components/designPage/describeDesignPage';
import { useDesignPrice } from '../../components/designPage/useDesignPrice';
import { getLocale } from '../../localisation/locale';
import type { RouteParams } from '../../navigation/RouteParams';
import { SORT_BY_RELEVANCE } from '../../products/CategorySortBy';
import { isBookTypeId, isSpreadDesignTypeId } from '../../products/productTypePredicates';
import { cartGet } from '../../services/cart/cartGet';
import { getCategoryData } from '../../services/catalogue/categoryData';
import { getSimilarDesigns } from '../../services/catalogue/getSimilarDesigns';
import { sameId } from '../../services/catalogue/sameId';
import { shipmentPriceRequest } from '../../services/relatedProducts/relatedProductRequests';
import { abstractProductPageGet } from '../../services/studio/studioRequests';
import { doDefaultVoucherCode } from '../../services/studio/studioVoucher';
import { isTrimWithSpotEnabledSelector } from '../../state/abTests';
import { useDispatch, useSelector } from '../../state/hooks';

/** Nothing of the shop's answers: the same record for all pages. */
const NO_FAMILIES: Awaited<ReturnType<typeof getCategoryData>>['families'] = [];

/** All that a studio design's page knows, and how the customer's choices change it. */
export function useStudioPage(params: RouteParams['ViewStudioDesignFamily']) {
  const dispatch = useDispatch();
  const categoryId = Number(params.categoryId);
  const { designId: openedId, productTypeId: openedType } = params;
  const [choices, setChoices] = useState(NO_CHOICES);
  const [attempts, setAttempts] = useState({ page: 0, category: 0 });
  const isTrimWithSpotEnabled = Boolean(useSelector(isTrimWithSpotEnabledSelector));

  useEffect(() => {
    dispatch(doDefaultVoucherCode()).then((isSent) => {
      if (isSent) dispatch(cartGet());
    });
  }, [dispatch]);

  const pageAnswer = useAnswer(`${categoryId}/${openedId}/${attempts.page}`, () =>
    abstractProductPageGet(categoryId, String(openedId)),
  );
  const page = useMemo(() => readVariants(pageAnswer.result), [pageAnswer.result]);
  const isPageLate = useIsLate(pageAnswer.loading ? `${openedId}/${attempts.page}` : null);
  const isPageMissing = (!pageAnswer.loading || isPageLate) && page.variants.length === 0;

  // A whole category is large: it waits until the price is there, where the page doesn't need it.
  const [isPriceSettled, setIsPriceSettled] = useState(false);
  const isCategoryWanted = isPageMissing || (!pageAnswer.loading && isPriceSettled);
  const category = useAnswer(isCategoryWanted ? `${categoryId}/${attempts.category}` : null, () =>
    getCategoryData(categoryId, SORT_BY_RELEVANCE),
  );
  const families = category.result?.families ?? NO_FAMILIES;
  const family = useMemo(
    () => families.find((each) => each.some(({ designId }) => sameId(designId, openedId))) ?? [],
    [families, openedId],
  );

  const description = useMemo(() => {
    const source = { designId: openedId, productTypeId: openedType, page, family };
    return describeDesignPage({ ...source, isTrimWithSpotEnabled }, choices);
  }, [openedId, openedType, page, family, isTrimWithSpotEnabled, choices]);
  const { design, productId, productTypeId } = description;
  const { designId } = design;

  const price = useDesignPrice({ description, choices, categoryId });
  const { row, isPriceLoading, isPriceMissing, retryPrice } = price;
  useEffect(() => {
    if (productId && !isPriceLoading) setIsPriceSettled(true);
  }, [productId, isPriceLoading]);

  const delivery = useAnswer(productId ? `${productId}/${designId}` : null, () =>
    shipmentPriceRequest({
      productIds: [productId],
      categoryId,
      encPublicDesignId: designId,
      locale: getLocale(),
    }),
  );
  const similarDesigns = useMemo(
    () => getSimilarDesigns(families, design.tags, designId),
    [families, design.tags, designId],
  );

  const isKnown = page.variants.length > 0 || family.length > 0;
  const isCategoryLate = useIsLate(category.loading ? `${categoryId}/${attempts.category}` : null);
  const isCategoryMissing = families.length === 0 && (!!category.result || isCategoryLate);
  /** Asks again for what didn't come. */
  const retry = useCallback(() => {
    setAttempts((count) => ({
      page: count.page + Number(isPageMissing),
      category: count.category + Number(isCategoryMissing),
    }));
    if (isPriceMissing) retryPrice();
  }, [isPageMissing, isCategoryMissing, isPriceMissing, retryPrice]);

  return {
    ...description,
    ...price,
    categoryId,
    content: page.content,
    page,
    family,
    choices,
    choose: setChoices,
    isReadyMade: description.isStudio,
    isQuantityShown: !!row && !isBookTypeId(productTypeId) && !isSpreadDesignTypeId(productTypeId),
    deliveryMethods:
      delivery.result?.products?.find((each) => each.productId === productId)?.details?.delivery ??
      [],
    similarDesigns,
    isTrimWithSpotEnabled,
    isKnown,
    isPageMissing,
    hasFailed: isPageMissing && (isCategoryMissing || isPageLate),
    retry,
  } satisfies DesignPage & Record<string, unknown>;
}

export type StudioPage = ReturnType<typeof useStudioPage>;
