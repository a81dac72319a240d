import { useMemo } from 'react';
import { usePriceTerms } from '../../components/usePriceAnswer';
import { useShopAnswer } from '../../components/useShopAnswer';
import type { DesignFamily } from '../../products/CatalogueDesign';
import { getPrices } from '../../services/catalogue/cataloguePrices';

/** What the designs cost. With other designs, codes or another currency, prices stay until the new ones arrive. */
export function usePrices(families: DesignFamily[], categoryId: number, currency: string) {
  const terms = usePriceTerms();
  /** Another order or selection of the same products costs the same. */
  const products = useMemo(
    () => [...new Set(families.flat().map(({ productId }) => productId))].sort().join(),
    [families],
  );
  const { result, error } = useShopAnswer(
    products ? 'prices' : null,
    () => getPrices(families, categoryId),
    `${products} ${currency} ${terms}`,
  );
  return { prices: result ?? null, hasFailed: error !== undefined };
}
