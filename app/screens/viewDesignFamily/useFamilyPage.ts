import { useMemo, useState } from 'react';
import { useIsLate } from '../../common/useIsLate';
import { NO_CHOICES } from '../../components/designPage/DesignChoices';
import type { DesignPage } from '../../components/designPage/DesignPage';
import { describeDesignPage, readVariants } from '../../components/designPage/describeDesignPage';
import { useDesignPrice } from '../../components/designPage/useDesignPrice';
import { useShopAnswer } from '../../components/useShopAnswer';
import type { RouteParams } from '../../navigation/RouteParams';
import { ARTISTIC_POSTERS_CATEGORY_ID } from '../../products/categoryIds';
import { isPublicNonPersonalizedProductType } from '../../products/productTypePredicates';
import { abstractProductPageGet } from '../../services/studio/studioRequests';
import { isTrimWithSpotEnabledSelector } from '../../state/abTests';
import { useSelector } from '../../state/hooks';
import { useDesignFamily } from './useDesignFamily';
import { useSimilarDesigns } from './useSimilarDesigns';

/** All that the page of a design knows, and how the customer's choices change it. */
export function useFamilyPage(params: RouteParams['ViewDesignFamily']) {
  const categoryId = Number(params.categoryId);
  const isTrimWithSpotEnabled = Boolean(useSelector(isTrimWithSpotEnabledSelector));
  const [choices, setChoices] = useState(() => ({
    ...NO_CHOICES,
    spotFinishId: Number(params.spotFinishId ?? NO_CHOICES.spotFinishId),
    trimId: Number(params.trimId ?? NO_CHOICES.trimId),
  }));
  const { family, designId, ...search } = useDesignFamily(params);

  // What is sold as it is comes in variants, each with a design of its own.
  const isInVariants =
    categoryId === ARTISTIC_POSTERS_CATEGORY_ID ||
    isPublicNonPersonalizedProductType(family[0]?.productTypeId ?? params.productTypeId);
  const [attempt, setAttempt] = useState(0);
  const [variantsOf, setVariantsOf] = useState<number | string>();
  const askedFor = variantsOf ?? designId;
  const variantsAnswer = useShopAnswer(
    isInVariants && !search.isLoading ? `${categoryId}/${askedFor}/${attempt}` : null,
    () => abstractProductPageGet(categoryId, String(askedFor)),
  );
  const page = useMemo(() => readVariants(variantsAnswer.result), [variantsAnswer.result]);
  const isLate = useIsLate(variantsAnswer.loading ? `${askedFor}/${attempt}` : null);
  const hasNoVariants = !!variantsAnswer.error || isLate;

  const description = useMemo(
    () =>
      describeDesignPage(
        { designId, productTypeId: params.productTypeId, page, family, isTrimWithSpotEnabled },
        choices,
      ),
    [designId, params.productTypeId, page, family, isTrimWithSpotEnabled, choices],
  );
  // Another colour may be a design with variants of its own.
  const wanted = choices.variant?.designId;
  if (page.variants.length > 0 && !description.variant && wanted && wanted !== askedFor) {
    setVariantsOf(wanted);
  }

  const price = useDesignPrice({ description, choices, categoryId, firstPrices: params.prices });
  const isSettled = price.rows.length > 0 || !price.isPriceLoading;
  const similarDesigns = useSimilarDesigns(isSettled, categoryId, description);

  const { content } = page;
  return {
    ...description,
    ...price,
    categoryId,
    /** The design that the page was opened with, whichever is shown now. */
    openedId: designId,
    family,
    page,
    content,
    choices,
    choose: setChoices,
    similarDesigns,
    isTrimWithSpotEnabled,
    isReadyMade:
      description.isStudio ||
      (params.isPublicNonPersonalized ??
        isPublicNonPersonalizedProductType(description.productTypeId)),
    search,
    /** Which size is sold isn't known before they are there. */
    variantsState: hasNoVariants ? 'failed' : variantsAnswer.loading ? 'loading' : 'settled',
    retry() {
      if (search.hasFailed) search.retry();
      if (hasNoVariants) setAttempt(attempt + 1);
      if (price.isPriceMissing) price.retryPrice();
    },
  } satisfies DesignPage & Record<string, unknown>;
}

export type FamilyPage = ReturnType<typeof useFamilyPage>;
