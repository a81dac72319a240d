/*
 * Runs selectMethod on a store whose shop answers are set here, then reads from the recorded
 * requests which delivery method was sent and whether the membership was added or removed.
 */
import type { CartOrder } from '../../state/cart';
import { cartSetData } from '../../state/cart';
import { openShopWith } from '../testing/openShopWith';
import { selectMethod } from './selectMethod';

const standard = { id: 1, serviceType: 'normal' };
const express = { id: 2, serviceType: 'express' };
const card = { orderItemId: 1, productTypeId: 5, quantity: 1 };
/**
 * findSubscription knows a membership by its product type alone, so this number has to equal the
 * constant it compares with.
 */
const membership = { orderItemId: 2, productTypeId: 179, quantity: 1 };

test.each([
  ['express takes the membership out', express, [standard, express], [card, membership], true, -1],
  ['standard puts it back', standard, [standard, express], [card], true, 1],
  ['standard leaves it in', standard, [standard, express], [card, membership], true, 0],
  ['express is the only way, and it stays', express, [express], [card, membership], true, 0],
  ['nobody had one', standard, [standard, express], [card], false, 0],
])('%s', async (_, method, shippingMethods, items, wasPlusInBasket, change) => {
  const order: CartOrder = { orderId: 4, items, shippingMethods };
  const { store, asked } = openShopWith({
    cartGet: () => ({ carts: [order] }),
    // An answer without an error lets selectMethod go on to the membership.
    cartShipmentMethodUpdate: () => ({}),
    cartItemRemove: () => ({}),
    bmPlusCartAdd: () => ({}),
    plusAccountAdd: () => ({}),
  });
  store.dispatch(cartSetData({ carts: [order] }));
  await store.dispatch(selectMethod(order, method, wasPlusInBasket));
  expect(asked('cartShipmentMethodUpdate')[0]?.json.carts).toEqual([
    { orderId: 4, shippingMethodId: method.id },
  ]);
  // Either request counts as an addition, so the test doesn't depend on which one addBmPlusToCart
  // sends.
  const added = asked('bmPlusCartAdd').length + asked('plusAccountAdd').length;
  // In the first case nothing is added and one item removed: 0 - 1 = -1.
  expect(added - asked('cartItemRemove').length).toBe(change);
});
