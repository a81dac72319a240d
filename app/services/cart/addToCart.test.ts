/*
 * Puts a design into the basket of a fake shop that keeps a real list of items, so that what lies
 * there can be compared with what the app answers. The cases differ in how the shop takes the
 * adding: it may do the work and lose the answer, refuse once, or refuse for good. Saving is
 * replaced by a thunk that gives the id 7, and alerts are only counted.
 */
import { BMAlert } from '../../platform/alert';
import { type CartItem, cartSetData } from '../../state/cart';
import * as designStructure from '../../state/designStructure';
import { openShopWith } from '../testing/openShopWith';
import { addToCart } from './addToCart';

jest.mock('../../platform/alert', () => ({ BMAlert: jest.fn() }));
jest.mock('../design/saving/saveDesignToBackendSaga', () => ({
  saveDesignToBackendSaga: () => async () => 7,
}));

beforeEach(() => jest.mocked(BMAlert).mockClear());

/** The shop gives no id twice. */
let lastId = 50;

/** A shop whose answer to an added design is lost or refused. */
function openPhone(answerAdd: (add: () => object) => object = (add) => add()) {
  const items: CartItem[] = [];
  const shop = openShopWith({
    cartDesignAdd: ({ json }) =>
      answerAdd(() => {
        const { customerDesignId, quantity } = json as {
          customerDesignId: number;
          quantity: number;
        };
        // `addOnce` remembers the ids it has added beyond a single store. One used again in a
        // later test would be passed over in the search for an item whose answer got lost.
        items.push({
          orderItemId: ++lastId,
          productTypeId: 54,
          customerDesignId,
          quantity,
        });
        return { orderItemId: items.at(-1)!.orderItemId };
      }),
    productAdd: () => ({ orderItemId: 1000 }),
    cartGet: () => ({ currency: 'EUR', carts: [{ orderId: 1, items: [...items] }] }),
    plusAccountLimits: () => ({}),
    crossSellList: () => ({}),
  });
  // Without a currency the basket counts as unknown, and `addOnce` would throw the failure on
  // instead of looking for the item.
  shop.store.dispatch(cartSetData({ currency: 'EUR' }));
  shop.store.dispatch(designStructure.setData({ draftId: 'draft-1' }));
  return { ...shop, items };
}

test('a second tap adds nothing; the frame goes to the poster', async () => {
  const { store, asked, items } = openPhone();
  const add = () => store.dispatch(addToCart({ quantity: 2, posterBindingProductId: 3001 }));
  // The second tap finds the first under way and shares its promise: one marker, one item, the
  // same answer twice.
  const taps = [add(), add()];
  expect(store.getState().cart.adding).toHaveLength(1);
  expect(await Promise.all(taps)).toEqual([{}, {}]);
  expect(items).toHaveLength(1);
  expect(asked('productAdd').map(({ json }) => json)).toEqual([
    expect.objectContaining({ productId: 3001, quantity: 2, bundleOwnerOrderItemId: lastId }),
  ]);
  expect(store.getState().cart).toMatchObject({ adding: null, carts: [{ items }] });
});

/**
 * The flag belongs to the returned function: the first adding is refused, and the one after the
 * design was saved anew goes through.
 */
function refuseOnce(refusal: object) {
  let isRefused = false;
  return (add: () => object) => {
    if (isRefused) return add();
    isRefused = true;
    throw refusal;
  };
}

test.each<[string, (add: () => object) => object, { isAdded: boolean; alerts: number }]>([
  [
    'whose answer got lost lies there',
    (add) => {
      // The item is put down before the failure, so the basket fetched afterwards holds an id that
      // was not known before.
      add();
      throw new TypeError('Network request failed');
    },
    { isAdded: true, alerts: 0 },
  ],
  [
    'that the shop refuses is said not to',
    () => {
      throw { code: 'BAD_REQUEST', message: 'No' };
    },
    { isAdded: false, alerts: 1 },
  ],
  [
    'that is gone for good is not spoken of',
    () => {
      // The second attempt is refused as well, and there is no third: it ends in an error without
      // an alert.
      throw { code: 'DESIGN_NOT_FOUND', message: 'Gone' };
    },
    { isAdded: false, alerts: 0 },
  ],
  [
    'that was deleted on another phone is saved anew, and lies there',
    refuseOnce({ code: 'DESIGN_NOT_FOUND', message: 'Gone' }),
    { isAdded: true, alerts: 0 },
  ],
])('a design %s', async (_, answerAdd, { isAdded, alerts }) => {
  const { store, items } = openPhone(answerAdd);
  const answer = await store.dispatch(addToCart({ quantity: 1 }));
  expect(!answer?.error).toBe(isAdded);
  expect(items).toHaveLength(isAdded ? 1 : 0);
  expect(BMAlert).toHaveBeenCalledTimes(alerts);
  expect(store.getState().cart.adding).toBeNull();
});
