import { COMMUNICATION, CUSTOMER_ROLE, findCustomer } from '../accounts/customers.ts';
import { findProduct } from '../catalogue/products.ts';
import { countryOf } from '../countries.ts';
import { customerIdOf, type ShopRequest } from '../types.ts';
import { cents } from './cartItems.ts';

/** Euros; what is large costs more, and from a certain sum on the standard way costs nothing. */
const PRICES = { small: 4.95, large: 7.95, express: 12.95, freeFrom: 75 };
const LARGE = 400;

/** Whether the customer gets the newsletter, which makes standard delivery free. Undefined for guests. */
export const lettersOf = (request: ShopRequest) => {
  const { roleId, communicationLevel } = findCustomer(request.db, customerIdOf(request)) ?? {};
  if (roleId !== CUSTOMER_ROLE) return undefined;
  const { email, emailAndSms } = COMMUNICATION;
  return communicationLevel === email || communicationLevel === emailAndSms;
};

export const deliveryPrices = (country: string): typeof PRICES => {
  const { rate } = countryOf(country);
  const { small, large, express, freeFrom } = PRICES;
  return {
    small: cents(small * rate),
    large: cents(large * rate),
    express: cents(express * rate),
    freeFrom: cents(freeFrom * rate),
  };
};

/** The price of standard delivery for these items. */
export function standardPriceOf(items: { productId: number }[], country: string): number {
  const isLarge = items.some(({ productId }) => {
    const { width = 0, height = 0 } = findProduct(productId) ?? {};
    return Math.max(width, height) > LARGE;
  });
  const { small, large } = deliveryPrices(country);
  return isLarge ? large : small;
}

/** Whether delivery is free: for large orders, and if a voucher pays for all products. */
export const isSentFree = (productTotal: number, country: string): boolean =>
  productTotal === 0 || productTotal > deliveryPrices(country).freeFrom;
