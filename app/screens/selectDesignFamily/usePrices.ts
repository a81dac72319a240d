import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { useLatest } from '../../helpers/useLatest';
import type { DesignFamily } from '../../products/CatalogueDesign';
import { getPrices, type PricesBundle } from '../../services/catalogue/cataloguePrices';
import { voucherCodesSelector } from '../../state/cart';
import { useSelector } from '../../state/hooks';

/**
 * What the designs cost, asked for again when others come, or another currency or code, on return to the
 * app, and by `refresh`. An answer that was overtaken by a later one is dropped.
 */
export function usePrices(families: DesignFamily[], categoryId: number, currency: string) {
  const [prices, setPrices] = useState<PricesBundle | null>(null);
  const [hasFailed, setHasFailed] = useState(false);
  const codes = useSelector(voucherCodesSelector);
  const pricedAt = useSelector(({ cart }) => cart.pricedAt);
  const latest = useLatest(families);
  const rounds = useRef({ asked: 0, shown: 0 });

  const refresh = useCallback(async () => {
    if (latest.current.length === 0) return;
    const round = ++rounds.current.asked;
    try {
      const answer = await getPrices(latest.current, categoryId);
      if (round < rounds.current.shown) return;
      rounds.current.shown = round;
      setPrices(answer);
      setHasFailed(false);
    } catch {
      // What is shown stays.
      if (round === rounds.current.asked) setHasFailed(true);
    }
  }, [categoryId]);

  /** Another order or selection of the same products costs the same. */
  const products = useMemo(
    () => [...new Set(families.flat().map(({ productId }) => productId))].sort().join(),
    [families],
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: these say that prices are others now
  useEffect(() => {
    refresh();
  }, [refresh, products, currency, codes, pricedAt]);

  return { prices, hasFailed, refresh };
}
