/*
 * Builds the state of a design page from the route's parameters. The family is found first, then
 * feeds the general design page, whose result is extended with the family's state, similar designs
 * and a joint retry.
 */
import { NO_CHOICES } from '../../components/designPage/DesignChoices';
import { type DesignPage, useDesignPage } from '../../components/designPage/useDesignPage';
import type { RouteParams } from '../../navigation/RouteParams';
import { ARTISTIC_POSTERS_CATEGORY_ID } from '../../products/categoryIds';
import {
  isArtisticPosterTypeId,
  isPhoneCaseTypeId,
  isPublicNonPersonalizedProductType,
} from '../../products/productTypePredicates';
import { useDesignFamily } from './useDesignFamily';
import { useSimilarDesigns } from './useSimilarDesigns';

/** The page of a design that its category lists in colours and formats. */
export function useFamilyPage(params: RouteParams['ViewDesignFamily']): DesignPage {
  const categoryId = Number(params.categoryId);
  const { family, designId, state, isIncomplete, retry } = useDesignFamily(params);
  // The first design of the family decides; the route's type only fills in when that has none. As
  // this can change when the family arrives, `isInVariants` waits for loading to end.
  const productTypeId = family[0]?.productTypeId ?? params.productTypeId;
  const page = useDesignPage({
    categoryId,
    designId,
    productTypeId: params.productTypeId,
    family,
    // What is sold as it is, and what fits one phone only.
    isInVariants:
      state !== 'loading' &&
      (categoryId === ARTISTIC_POSTERS_CATEGORY_ID ||
        isArtisticPosterTypeId(productTypeId) ||
        isPhoneCaseTypeId(productTypeId) ||
        isPublicNonPersonalizedProductType(productTypeId)),
    finishes: {
      spotFinishId: Number(params.spotFinishId ?? NO_CHOICES.spotFinishId),
      trimId: Number(params.trimId ?? NO_CHOICES.trimId),
    },
    firstPrices: params.prices,
  });
  // Similar designs wait for the first price rows, or for the end of price loading, so a page left
  // without prices isn't kept waiting.
  const isSettled = page.rows.length > 0 || !page.isPriceLoading;
  return {
    ...page,
    state,
    isIncomplete: isIncomplete || page.lists.hasFailed,
    similarDesigns: useSimilarDesigns(isSettled, categoryId, page),
    isReadyMade:
      page.isStudio ||
      (params.isPublicNonPersonalized ?? isPublicNonPersonalizedProductType(page.productTypeId)),
    // The family and the lists are asked for again only if they failed, the page in every case.
    // `isIncomplete` is the family's own flag here, not the merged one returned above.
    retry() {
      if (state === 'failed' || isIncomplete) retry();
      if (page.lists.hasFailed) page.lists.retry();
      page.retry();
    },
  };
}
