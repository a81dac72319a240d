/*
 * Answers until when something must be ordered, for one product named in the query or for a batch
 * of categories named in the body. Both handlers first check the name, then hand the request to
 * `lastOrderDates`; in a batch the category itself only chooses the localized name beside the
 * dates.
 */
import { findProduct } from '../catalogue/products.ts';
import { type Word, wordOf } from '../catalogue/words.ts';
import { badField, requiredList } from '../server/input.ts';
import { type Route, ShopError, type ShopRequest } from '../types.ts';
import { lastOrderDates } from './lastOrderDates.ts';

function getLastOrderDates(request: ShopRequest) {
  if (!findProduct(Number(request.query.get('productId')))) {
    throw new ShopError('PRODUCT_NOT_FOUND', 'The shop has no such product');
  }
  return { data: { dates: lastOrderDates(request) } };
}

const CATEGORIES = new Map<unknown, Word>([
  ['Cards', 'cards'],
  ['Calendars', 'calendars'],
  ['Photo Books', 'photobooks'],
  ['Posters', 'posters'],
  ['Wall-Art', 'wallArt'],
  ['Apparel', 'apparel'],
  ['Mugs', 'mugs'],
]);

function listLastOrderDates(request: ShopRequest) {
  const categories = requiredList(request.body, 'categoryUid', 20).map((uid) => {
    const word = CATEGORIES.get(uid);
    // One unknown spelling refuses the whole batch: 'Mugs' is found, 'mugs' is not.
    if (!word) throw badField('categoryUid', 'must name categories with last order dates');
    return { localizedCategory: wordOf(word, request.locale), dates: lastOrderDates(request) };
  });
  return { data: { categories } };
}

const path = '/api/logistics/lastOrderDate/v1';

export const routes: Route[] = [
  { method: 'GET', path: `${path}/product`, handle: getLastOrderDates },
  { method: 'POST', path: `${path}/category:batch`, handle: listLastOrderDates },
];
