import { ShopError } from '../types.ts';
import type { Voucher } from '../vouchers.ts';
import { type PriceRow, type Product, priceRows } from './products.ts';
import { type Word, wordOf } from './words.ts';

/** What can be added to a card. Every foil costs the same, and so does every trim. */
export const FINISHES = {
  foil: { productId: 8601, productTypeId: 86, price: 0.6 },
  trim: { productId: 8701, productTypeId: 87, price: 0.25 },
};
export type Finish = keyof typeof FINISHES;

const NAMES: Record<Finish, Partial<Record<number, Word>>> = {
  foil: { 2: 'gold', 3: 'silver', 4: 'copper' },
  trim: { 2: 'rounded' },
};

export const nameOfFinish = (finish: Finish, value: number, locale: string): string => {
  const word = NAMES[finish][value];
  if (!word) throw new ShopError('BAD_REQUEST', `There is no ${finish} ${value}`, 400);
  return wordOf(word, locale);
};

/** Plain paper and straight corners cost nothing. */
export const NO_FINISH = 1;

export const finishOfProduct = (productId: number): Finish | undefined =>
  (Object.keys(FINISHES) as Finish[]).find((finish) => FINISHES[finish].productId === productId);

/** What a finish adds to each quantity of a card. */
export const finishRows = (
  finish: Finish,
  card: Product,
  country: string,
  vouchers: Voucher[],
): PriceRow[] => priceRows({ ...card, price: FINISHES[finish].price }, country, vouchers);
