import { createSelector } from '@reduxjs/toolkit';
import { cartStateSelector } from './cart';

/** The currency in which the basket counts, and with it the whole app. */
export const cartCurrencySelector = createSelector([cartStateSelector], (cart) => cart.currency);
