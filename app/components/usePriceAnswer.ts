import { voucherCodesSelector } from '../state/cart';
import { useSelector } from '../state/hooks';
import { useShopAnswer } from './useShopAnswer';

/** `useShopAnswer` for prices: with other codes in the basket they are asked for anew. */
export function usePriceAnswer<Result>(key: string | null, ask: () => Promise<Result>) {
  const codes = useSelector(voucherCodesSelector);
  return useShopAnswer(key === null ? null : `${codes} ${key}`, ask);
}
