import { useMemo, useState } from 'react';
import type { DesignFamily } from '../../products/CatalogueDesign';
import type { PricesBundle } from '../../services/catalogue/cataloguePrices';
import { abstractProductPageGet } from '../../services/studio/studioRequests';
import { isTrimWithSpotEnabledSelector } from '../../state/abTests';
import { useSelector } from '../../state/hooks';
import { useShopAnswer } from '../useShopAnswer';
import { type DesignChoices, NO_CHOICES } from './DesignChoices';
import { describeDesignPage, readVariants } from './describeDesignPage';
import { useDesignPrice } from './useDesignPrice';
import { useFinishLists } from './useFinishLists';

interface OpenedDesign {
  categoryId: number;
  designId: number | string;
  productTypeId?: number;
  /** The design in its colours and formats, as far as the category lists it. */
  family: DesignFamily;
  /** It comes in variants, each with a design of its own. */
  isInVariants: boolean;
  finishes?: Pick<DesignChoices, 'spotFinishId' | 'trimId'>;
  /** Known from the list that led here. */
  firstPrices?: PricesBundle | null;
}

/** A design on its page, as the customer has chosen it: what it is, and what it costs. */
export function useDesignPage({
  categoryId,
  designId,
  productTypeId,
  family,
  isInVariants,
  finishes,
  firstPrices,
}: OpenedDesign) {
  const isTrimWithSpotEnabled = Boolean(useSelector(isTrimWithSpotEnabledSelector));
  const [choices, choose] = useState<DesignChoices>(() => ({ ...NO_CHOICES, ...finishes }));
  const [variantsOf, setVariantsOf] = useState<number | string>();
  const askedFor = variantsOf ?? designId;
  const variants = useShopAnswer(isInVariants ? `${categoryId}/${askedFor}` : null, () =>
    abstractProductPageGet(categoryId, String(askedFor)),
  );
  const page = useMemo(() => readVariants(variants.result), [variants.result]);

  const description = useMemo(() => {
    const source = { designId, productTypeId, page, family, isTrimWithSpotEnabled };
    return describeDesignPage(source, choices);
  }, [designId, productTypeId, page, family, isTrimWithSpotEnabled, choices]);
  // Another colour may be a design with variants of its own.
  const wanted = choices.variant?.designId;
  if (page.variants.length > 0 && !description.variant && wanted && wanted !== askedFor) {
    setVariantsOf(wanted);
  }

  const price = useDesignPrice({ description, choices, categoryId, firstPrices });
  return {
    ...description,
    ...price,
    categoryId,
    /** The design that the page was opened with, whichever is shown now. */
    openedId: designId,
    family,
    page,
    content: page.content,
    choices,
    choose,
    isTrimWithSpotEnabled,
    lists: useFinishLists(family.length > 0),
    /** Which size is sold isn't known before they are there. */
    variantsState: variants.error ? 'failed' : variants.loading ? 'loading' : 'settled',
    retry() {
      if (page.variants.length === 0) variants.retry();
      if (price.isPriceMissing) price.retryPrice();
    },
  } as const;
}

/** All that the page of a design knows, and how the customer's choices change it. */
export interface DesignPage extends ReturnType<typeof useDesignPage> {
  state: 'loading' | 'failed' | 'shown';
  /** Its name or its options failed to load. */
  isIncomplete?: boolean;
  similarDesigns: DesignFamily[];
  /** Bought as it is: nobody puts photos into it. */
  isReadyMade: boolean;
}
