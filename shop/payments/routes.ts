/*
 * Ties the paths for locking, charging and keeping cards to their handlers, and makes each a POST
 * for customers. Both kinds of charge go through `charge`, and differ in when the card is read and
 * whether it may be kept.
 */
import { requiredText } from '../server/input.ts';
import { customerIdOf, type Route, type ShopRequest } from '../types.ts';
import { readCard } from './cards.ts';
import { charge, lockCart, payableCart, unlockCart } from './charge.ts';
import { referenceTables } from './references.ts';
import {
  findStoredCard,
  listStoredCards,
  removeStoredCard,
  storeCard,
  storedCardTables,
} from './storedCards.ts';

export const tables = referenceTables + storedCardTables;

/**
 * The card is read before the basket is looked at, so unreadable data ends the request first.
 * Storing it happens in the same transaction as the orders: if either fails, neither stays.
 */
function chargeNewCard(request: ShopRequest) {
  const { db, body } = request;
  const card = readCard(body.encryptedCreditCardData);
  return charge(
    request,
    () => card,
    () => body.keepReference === true && storeCard(db, customerIdOf(request), card),
  );
}

/**
 * Here the card is looked up inside `charge`, after the basket has passed its checks.
 */
const chargeStoredCard = (request: ShopRequest) =>
  charge(request, () =>
    findStoredCard(request.db, customerIdOf(request), requiredText(request.body, 'reference')),
  );

/**
 * Charges nothing. A card whose answer gets lost is stored all the same.
 */
function addCard(request: ShopRequest) {
  const card = readCard(request.body.encryptedCreditCardData);
  const isSuccessful = card.behaviour !== 'refused';
  if (isSuccessful) storeCard(request.db, customerIdOf(request), card);
  return { data: { isSuccessful }, isLost: card.behaviour === 'lost' };
}

const paths: Omit<Route, 'method' | 'access'>[] = [
  { path: '/api/customer/cart/v1/lock', handle: lockCart },
  { path: '/api/customer/cart/v1/unlock', handle: unlockCart },
  { path: '/api/payment/credit-card/v2/charge', handle: chargeNewCard },
  { path: '/api/payment/credit-card/v2/charge-stored-card', handle: chargeStoredCard },
  { path: '/api/payment/credit-card/v1/add', handle: addCard },
  {
    path: '/api/payment/credit-card/v1/list',
    handle: (request) => ({ data: listStoredCards(request.db, customerIdOf(request)) }),
  },
  {
    path: '/api/payment/credit-card/v1/remove',
    handle: (request) => {
      removeStoredCard(
        request.db,
        customerIdOf(request),
        requiredText(request.body, 'reference', 100),
      );
      return { data: {} };
    },
  },
  {
    // What the payment sheet asks first: whether there is anything to pay, and where.
    path: '/api/payment/adyen-payment-session/v2/create',
    handle: (request) => {
      // Called for its errors alone: an unlocked or changed basket, or a wrong amount, ends the
      // request here.
      payableCart(request);
      return { data: { payAt: 'pay' } };
    },
  },
  { path: '/api/payment/adyen-payment-session/v2/pay', handle: chargeNewCard },
];

export const routes = paths.map(
  (route): Route => ({ ...route, method: 'POST', access: 'customer' }),
);
