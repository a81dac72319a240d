import { voucherCodesSelector } from '../state/cart';
import { useSelector } from '../state/hooks';
import { useShopAnswer } from './useShopAnswer';

/** `useShopAnswer` for prices: requests them again if the basket's codes change, and on return to the app. */
export function usePriceAnswer<Result>(key: string | null, ask: () => Promise<Result>) {
  const codes = useSelector(voucherCodesSelector);
  const pricedAt = useSelector(({ cart }) => cart.pricedAt);
  return useShopAnswer(key === null ? null : `${codes} ${key}`, ask, pricedAt);
}
