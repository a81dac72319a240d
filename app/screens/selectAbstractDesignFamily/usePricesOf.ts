import { useEffect, useRef } from 'react';
import { usePriceTerms } from '../../components/usePriceAnswer';
import type { AbstractDesign } from '../../products/AbstractDesign';
import { getPrices, type PricesBundle } from '../../services/catalogue/cataloguePrices';

/**
 * What the products of these designs cost, with their frames and finishes, for the product page. Each
 * product is asked for once; one whose price did not come is asked for again with the next page.
 */
export function usePricesOf(families: readonly AbstractDesign[][], categoryId: number) {
  const prices = useRef<PricesBundle>(undefined);
  const asked = useRef(new Set<number>());
  const terms = usePriceTerms();
  const askedWith = useRef(terms);

  useEffect(() => {
    if (askedWith.current !== terms) {
      prices.current = undefined;
      asked.current = new Set();
      askedWith.current = terms;
    }
    const designs = new Map<number, AbstractDesign>();
    for (const design of families.flat()) {
      if (!asked.current.has(design.productId)) designs.set(design.productId, design);
    }
    if (designs.size === 0) return;
    for (const productId of designs.keys()) asked.current.add(productId);
    getPrices([[...designs.values()]], categoryId).then(
      ({ product, upsell }) => {
        if (askedWith.current !== terms) return;
        prices.current = {
          product: [...(prices.current?.product ?? []), ...product],
          upsell: [...(prices.current?.upsell ?? []), ...upsell],
        };
      },
      () => {
        for (const productId of designs.keys()) asked.current.delete(productId);
      },
    );
  }, [families, categoryId, terms]);

  return prices;
}
