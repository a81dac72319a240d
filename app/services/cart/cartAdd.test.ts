/*
 * Runs the add-to-basket thunk against stubbed shop answers and checks what the caller gets and
 * which requests went out. The basket is seeded first where an order may fail, since an item
 * counts as newly added only by comparison with what was there before.
 */
import { cartSetData } from '../../state/cart';
import { openShopWith } from '../testing/openShopWith';
import { cartAddPublicDesign } from './cartAdd';

const poster = { encPublicDesignId: 'lake', categoryId: 2950, quantity: 2 };
const line = (orderItemId: number) => ({
  orderItemId,
  encPublicDesignId: 'lake',
  productTypeId: 173,
  quantity: 2,
});
const cartOf = (...ids: number[]) => ({
  currency: 'EUR',
  carts: [{ orderId: 1, items: ids.map(line) }],
});

/**
 * An error without a `code`, unlike the gateway's below; both leave open whether the shop carried
 * out the order.
 */
const offline = () => {
  throw new TypeError('Network request failed');
};

const gateway = () => {
  throw { code: 'HTTP_504' };
};

test.each([
  ['got lost', offline, 8],
  ['took a gateway too long', gateway, 10],
])('an order whose answer %s is found in the basket, and not sent again', async (_, answer, id) => {
  const { store, asked } = openShopWith({
    cartPublicDesignAdd: answer,
    productAdd: () => ({ orderItemId: 9 }),
    cartGet: () => cartOf(7, id),
  });
  // Item 7 is the same design in the same quantity, so matching by design alone could return it.
  // With 7 known beforehand, only 8 (or 10) can be the new one.
  store.dispatch(cartSetData(cartOf(7)));
  const added = await store.dispatch(cartAddPublicDesign({ ...poster, bundleProductId: 3001 }));
  expect(added).toMatchObject({ orderItemId: id, isBundleMissing: false });
  expect(asked('cartPublicDesignAdd')).toHaveLength(1);
  expect(asked('productAdd')[0]?.json).toMatchObject({
    productId: 3001,
    quantity: 2,
    bundleOwnerOrderItemId: id,
  });
});

// In the second case item 8 is in the basket, yet the order must still fail: a refusal is a
// definite answer, and 8 must not pass for its result.
test.each([
  ['never arrived', offline, cartOf(7)],
  [
    'was refused',
    () => {
      throw { code: 'DESIGN_NOT_FOUND', message: 'Gone' };
    },
    cartOf(7, 8),
  ],
])('an order that %s fails', async (_, answer, cart) => {
  const { store } = openShopWith({ cartPublicDesignAdd: answer, cartGet: () => cart });
  store.dispatch(cartSetData(cartOf(7)));
  await expect(store.dispatch(cartAddPublicDesign(poster))).rejects.toBeTruthy();
});

test('a frame that could not be added is reported; finishes are sent', async () => {
  const { store, asked } = openShopWith({
    cartPublicDesignAdd: () => ({ orderItemId: 8 }),
    cartGet: () => cartOf(8),
  });
  const added = await store.dispatch(
    cartAddPublicDesign({ ...poster, spotFinishId: 2, bundleProductId: 3001 }),
  );
  expect(added.isBundleMissing).toBe(true);
  expect(asked('cartPublicDesignAdd')[0]?.json).toMatchObject({
    spotFinishId: 2,
    trimId: null,
    extraParams: null,
    productId: null,
  });
});
