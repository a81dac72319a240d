/*
 * Checks when confirmDesigns interrupts an order to ask about items that changed, and that it asks
 * only once. All tests share one store and the module's memory of what the orderer saw or was
 * told, so each sets up its drafts and its last look anew. The alert is mocked: its calls are
 * counted, and by default its last button is pressed, which places the order.
 */
import { BMAlert } from '../../platform/alert';
import { alertStack } from '../../platform/alert/alertStack';
import { dispatch } from '../../runtime';
import { type CartState, cartSetData } from '../../state/cart';
import { remove, save } from '../../state/draft';
import { loginUser } from '../../state/user';
import { forgetShopCopy } from '../design/saving/forgetShopCopy';
import { closeScreens } from '../login/closeScreens';
import { settle } from '../testing/fakeTime';
import { openShopWith } from '../testing/openShopWith';
import { confirmDesigns, lookAtBasket, tellNewOrder } from './confirmDesigns';

jest.mock('../../platform/alert', () => ({ BMAlert: jest.fn() }));

const { store } = openShopWith({});
const cartOf = (designUpdatedAt: number) =>
  ({
    carts: [
      {
        orderId: 1,
        items: [{ orderItemId: 3, customerDesignId: 7, name: 'Mug', designUpdatedAt }],
      },
    ],
  }) as unknown as CartState;
const own = (lastSavedToBackendAt: number) =>
  save({
    draft: {
      ts: 1,
      designStructure: { draftId: 'draft-1', customerDesignId: 7, lastSavedToBackendAt },
    },
  });

beforeEach(() => {
  // The last look outlives a test, as it is kept per store; an empty basket clears it.
  dispatch(lookAtBasket({}));
  jest.mocked(BMAlert).mockReset();
  jest.mocked(BMAlert).mockImplementation((_title, _message, buttons) => {
    // For changed items the last of the two buttons is the one to place the order, so
    // confirmDesigns resolves with true.
    buttons?.at(-1)?.onPress?.();
  });
});

// Columns: the design's time in the basket as seen, its time now, this device's last save, and
// whether a question is due. With 20 saved here, 20 isn't later than the own save; without a copy
// the own save counts as 0, so 20 is news.
test.each([
  ['nothing', 10, 10, undefined, false],
  ['what this device has saved itself', 10, 20, 20, false],
  ['what another device has saved', 10, 20, 10, true],
  ['what another one has saved, without a copy here', 10, 20, undefined, true],
])('%s asks the orderer', async (_name, before, after, saved, isAsked) => {
  store.dispatch(remove('draft-1'));
  if (saved) store.dispatch(own(saved));
  store.dispatch(cartSetData(cartOf(before)));
  const seen = store.getState();
  store.dispatch(cartSetData(cartOf(after)));
  expect(await dispatch(confirmDesigns(seen.cart, cartOf(after)))).toBe(true);
  expect(BMAlert).toHaveBeenCalledTimes(isAsked ? 1 : 0);
});

test.each(['long before the order', 'after the last look at the basket'])(
  'whose changes became a design of their own %s is asked once',
  async (when) => {
    store.dispatch(remove('draft-1'));
    // Each case needs its own id: drafts the orderer has heard of are remembered for the whole
    // run, and a reused id would raise no question.
    const draftId = `draft-${when}`;
    const designStructure = { draftId, customerDesignId: 7, lastSavedToBackendAt: 20 };
    store.dispatch(save({ draft: { ts: 1, designStructure } }));
    store.dispatch(cartSetData(cartOf(20)));
    const before = store.getState();
    // The basket's item stays as it was, so only the draft that left design 7 can cause the
    // question.
    store.dispatch(forgetShopCopy(draftId));
    // Only the cart is taken from what was seen; drafts are read from the current state, so both
    // moments must give the same single question.
    const seen = when === 'long before the order' ? store.getState() : before;
    for (const _look of ['first', 'with the basket locked']) {
      expect(await dispatch(confirmDesigns(seen.cart, cartOf(20)))).toBe(true);
      expect(BMAlert).toHaveBeenCalledTimes(1);
    }
  },
);

test('a question is over once its customer is logged out', async () => {
  jest.mocked(BMAlert).mockImplementation((title, message = null, buttons = [], options = {}) => {
    // Goes onto the real stack and stays unanswered, so that closing the screens has a question to
    // end.
    alertStack.push({ title, message, buttons, options });
  });
  store.dispatch(remove('draft-1'));
  store.dispatch(cartSetData(cartOf(10)));
  const answer = dispatch(confirmDesigns(store.getState().cart, cartOf(20)));
  // Lets the question reach the stack before the customer changes.
  await settle();
  store.dispatch(loginUser({ customerId: 42, roleId: 2 }));
  await dispatch(closeScreens());
  // The answer of the cancel button: the order isn't placed, and the waiting caller isn't left
  // hanging.
  expect(await answer).toBe(false);
  expect(alertStack.get()).toEqual([]);
});

const frameOf = (productId: number) => ({ orderItemId: 4, productTypeId: 100, productId });
/**
 * Its choices compare as the quantity and the frame's product, 2 and 3021; the price plays no
 * part.
 */
const poster = { ...cartOf(10).carts[0]!.items[0]!, quantity: 2, childItems: [frameOf(3021)] };
const basketOf = (items: object[]) => ({ carts: [{ orderId: 1, items }] }) as unknown as CartState;

test.each([
  ['fewer', [{ ...poster, quantity: 1 }]],
  ['more', [{ ...poster, quantity: 3, price: { price: 30, priceInitial: 30 } }]],
  ['another frame', [{ ...poster, childItems: [frameOf(3022)] }]],
  ['another version', [{ ...poster, designUpdatedAt: 20 }]],
  ['less', []],
])(
  '%s than lay in the basket when they left it: the orderer is asked once, however long the app has known',
  async (_name, items) => {
    store.dispatch(remove('draft-1'));
    dispatch(lookAtBasket(basketOf([poster])));
    const cart = basketOf(items);
    store.dispatch(cartSetData(cart));
    for (const _press of ['first', 'again']) {
      // The store already holds the changed basket, so comparing that with itself shows nothing.
      // Only the last look reveals the change, as it overrides the seen cart for the same order
      // item. Once asked, the new basket becomes the last look, and the second press is quiet.
      expect(await dispatch(confirmDesigns(store.getState().cart, cart))).toBe(true);
      expect(BMAlert).toHaveBeenCalledTimes(1);
    }
  },
);

test.each([
  ['how many there are', { quantity: 3 }, 0],
  ['another version', { quantity: 3, designUpdatedAt: 20 }, 1],
])(
  'whoever has heard of a new price is asked about %s: %j, %i times',
  async (_name, change, times) => {
    store.dispatch(remove('draft-1'));
    dispatch(lookAtBasket(basketOf([poster])));
    const cart = basketOf([{ ...poster, ...change }]);
    store.dispatch(cartSetData(cart));
    // Must follow the store's update, as it reads the cart from there. It takes over the new
    // quantity 3 but keeps the design time of the last look, 10, so a design from 20 still raises
    // a question.
    dispatch(tellNewOrder());
    expect(await dispatch(confirmDesigns(store.getState().cart, cart))).toBe(true);
    expect(BMAlert).toHaveBeenCalledTimes(times);
  },
);
