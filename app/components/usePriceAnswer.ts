import { voucherCodesSelector } from '../state/cart';
import { useSelector } from '../state/hooks';
import { useShopAnswer } from './useShopAnswer';

/** Changes when prices may have: with the codes in the basket, and on return to the app. */
export const usePriceTerms = () =>
  useSelector((state) => `${voucherCodesSelector(state)} ${state.cart.pricedAt}`);

/** `useShopAnswer` for prices: requests them again if the basket's codes change, and on return to the app. */
export function usePriceAnswer<Result>(key: string | null, ask: () => Promise<Result>) {
  const codes = useSelector(voucherCodesSelector);
  return useShopAnswer(key === null ? null : `${codes} ${key}`, ask, usePriceTerms());
}
