import { type CartState, cartStateSelector } from './cart';

/** The currency in which the basket counts, and with it the whole app. */
export const cartCurrencySelector = (state: { cart: CartState }) =>
  cartStateSelector(state).currency;
