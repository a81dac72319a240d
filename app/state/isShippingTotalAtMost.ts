import type { CartState } from './cart';

/** Whether delivery costs no more than that. A price that isn't known counts as nothing. */
export const isShippingTotalAtMost = (
  cart: Partial<Pick<CartState, 'totals'>> | undefined,
  amount: number | null,
) => (cart?.totals?.shippingTotal ?? 0) <= (amount ?? 0);
