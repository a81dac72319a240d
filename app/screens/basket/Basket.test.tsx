/*
 * Runs the basket screen against a small made-up shop and checks what the customer sees and which
 * parts are drawn again. The shop's answers are functions over a list of items, so a change made
 * through the screen shows up in the next basket it asks for. Two components are wrapped to count
 * their draws. Other tests replace the shop's answers to make it refuse, fail for a while or send
 * particular totals.
 */
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react';
import { setLocaleCountry } from '../../localisation/locale';
import { tr } from '../../localisation/tr';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { type CartItem, cartSetData } from '../../state/cart';

/**
 * How often each part was drawn. Jest hoists the mock factories and lets them use outer variables
 * only if the names start with "mock", hence the prefix here and below.
 */
const mockDrawn: Record<string, number> = {};
const mockCount = (
  module: Record<string, React.ComponentType<{ testID?: string }>>,
  name: string,
) => {
  const Real = module[name]!;
  return {
    ...module,
    [name]: (props: { testID?: string }) => {
      // Rows have their own test IDs and so are counted one by one; a part without one is counted
      // under its component's name. The wrapper has no state, so what changes only inside the real
      // component is not counted.
      const part = props.testID ?? name;
      mockDrawn[part] = (mockDrawn[part] ?? 0) + 1;
      return <Real {...props} />;
    },
  };
};
jest.mock('./components/CartItemRow', () =>
  mockCount(jest.requireActual('./components/CartItemRow'), 'CartItemRow'),
);
jest.mock('../../components/basket/VoucherBox', () =>
  mockCount(jest.requireActual('../../components/basket/VoucherBox'), 'VoucherBox'),
);

// What the shop refuses is asked again after seconds.
jest.mock('../../helpers/delay', () => ({ delay: async () => {} }));

beforeEach(() => setLocaleCountry('GB'));

type Answers = NonNullable<NonNullable<Parameters<typeof renderScreen>[1]>['answers']>;
type Answer = NonNullable<Answers['cartGet']>;

/**
 * Every ID differs by orderItemId, so items never share a product by accident. The price follows
 * the quantity: item(2, 5) is product 502 and costs 10.
 */
const item = (orderItemId: number, quantity = 1): CartItem => ({
  orderItemId,
  productTypeId: 5,
  productId: 500 + orderItemId,
  categoryId: 1,
  customerDesignId: orderItemId,
  encPublicDesignId: `card-${orderItemId}`,
  name: `Card ${orderItemId}`,
  quantity,
  price: { price: 2 * quantity, priceInitial: 2 * quantity, discount: 0 },
  childItems: [],
});

/** A shop that sells cards at 2 each. A closed one only shows what it has. */
function openBasket(items = [item(1), item(2), item(3)], isClosed = false) {
  // Worked out anew for each request and with copied items, so the screen gets new objects even
  // for unchanged rows, as it would from a network.
  const cart = () => {
    const total = items.reduce((sum, { price }) => sum + price!.price, 0);
    return {
      currency: 'GBP',
      carts: items.length > 0 ? [{ orderId: 1, items: items.map((each) => ({ ...each })) }] : [],
      vouchers: [],
      totals: {
        total,
        productInitial: total,
        productTotal: total,
        productDiscount: 0,
        totalVat: 0,
      },
    };
  };
  // For a quantity of 5 this gives a sum of 10 and a single price of 2, in line with what item()
  // charges.
  const prices = [1, 5, 10].map((q) => ({ q, p: 2 * q, pi: 2 * q, ip: 2, ipi: 2 }));
  const at = (id: unknown) => items.findIndex(({ orderItemId }) => orderItemId === id);
  const productPriceList: Answer = ({ json }) => ({
    products: (json.productIds as number[]).map((productId) => ({ productId, prices })),
  });
  // A closed shop has no answers for changing or removing items, which the tests of refusals rely
  // on.
  if (isClosed) return renderScreen('Basket', { answers: { cartGet: cart, productPriceList } });
  return renderScreen('Basket', {
    answers: {
      cartGet: cart,
      productPriceList,
      // Changes the list itself, which the next cartGet reads.
      cartItemQuantityUpdate: ({ json }) => {
        items[at(json.orderItemId)] = item(json.orderItemId as number, json.quantity as number);
        return {};
      },
      cartItemRemove: ({ json }) => {
        items.splice(at(json.orderItemId), 1);
        return {};
      },
    },
  });
}

test('another quantity draws its row and the sum anew, also when the new basket arrives', async () => {
  await openBasket();
  await screen.findByText('Card 3');
  await press('basket.item.1.quantity');
  await screen.findByTestId('quantity.5');
  // Lets pending work finish first; a late draw would otherwise look like a result of the new
  // quantity.
  await act(async () => {});
  // A copy, as the counter itself goes on changing.
  const before = { ...mockDrawn };

  await press('quantity.5');
  // The second of three cards now costs 5 times 2, so the sum is 2 + 10 + 2.
  expect(await screen.findByText('£14.00')).toBeTruthy();
  expect(within(screen.getByTestId('basket.item.1')).getByText('£10.00')).toBeTruthy();
  const changed = Object.keys(mockDrawn).filter((part) => mockDrawn[part] !== before[part]);
  // Neither the other rows nor the voucher box may be drawn again, although the new basket brings
  // new objects for all items.
  expect(changed).toEqual(['basket.item.1']);
});

/**
 * Adding 10 keeps the IDs apart from the poster's: type 48 becomes order item 58 with product 558.
 */
const part = (productTypeId: number, name: string) => ({
  ...item(10 + productTypeId),
  productTypeId,
  name,
  hasOptions: true,
});
const poster = { ...item(1), productTypeId: 54, availableTypesToBundle: [100] };
const dressed = { ...poster, childItems: [part(48, 'Cotton'), part(29, 'Lined')] };

// The first word completes the test ID of a control in the row; the others are pressed after it,
// in order.
test.each([
  ['another quantity', item(1), ['quantity', 'quantity.5']],
  ['one more', item(1), ['options', 'Duplicate']],
  ['none', item(1), ['options', 'Remove from cart']],
  ['a look at it', item(1), ['thumbnail']],
  ['plain paper', dressed, ['paper', 'Remove']],
  ['no envelope', dressed, ['envelope', 'Remove']],
  ['a frame', poster, ['add_frame']],
])('who wants %s hears that it can not be', async (_, lying, [part, ...choices]) => {
  await openBasket([lying], true);
  await screen.findByText('Card 1');
  await press(`basket.item.0.${part}`);
  // A choice may appear only after the press before it, so the press is repeated until it
  // succeeds.
  for (const choice of choices) await waitFor(() => press(choice));
  expect(await screen.findByText(tr('crosssell.error_alert.description'))).toBeTruthy();
  await press('OK');
});

test('the way to the order is open while an unchanged basket is asked for again, not while it changes', async () => {
  const app = await openBasket();
  await screen.findByText('Card 1');
  // An outdated basket blocks the order; below, one that is only being fetched does not.
  await act(async () => void app.store.dispatch(cartSetData({ isOutdated: true })));
  expect(screen.getByTestId('basket.order_now_disabled')).toBeTruthy();
  await act(async () => {
    app.store.dispatch(cartSetData({ isOutdated: false, isFetching: true }));
  });
  await press('basket.order_now_enabled');
  expect(app.shown()?.name).toBe('Login');
});

test('the last item leaves an empty basket, which leads on to something new', async () => {
  const app = await openBasket([item(1)]);
  await screen.findByText('Card 1');
  await press('basket.item.0.options');
  await act(async () => {
    // Waits within act, so that the removal and the empty basket that follows are worked off
    // before the next press.
    fireEvent.click(await screen.findByTestId('basket.remove_from_cart'));
  });
  await press('empty_state_basket.empty_button');
  expect(app.shown()?.name).toBe('Home');
});

// The second row starts with a known currency but no items, which could be mistaken for an empty
// basket.
test.each([
  ['', {}],
  [', even if it was empty before', { currency: 'GBP' }],
])('a basket that could not be asked for is not called empty%s', async (_, known) => {
  // Read at each request, so the same shop recovers as soon as this is set to false.
  let isLost = true;
  await renderScreen('Basket', {
    actions: [cartSetData(known)],
    answers: {
      cartGet: () => {
        if (isLost) throw { code: 'INTERNAL_SERVER_ERROR', message: 'Down' };
        return { currency: 'GBP', carts: [{ orderId: 1, items: [item(1)] }], totals: {} };
      },
    },
  });
  const again = await screen.findByText('Try again');
  // Looks with queryByText, which gives null for a missing text where getByText would throw.
  expect(screen.queryByText('Your basket is empty')).toBeNull();
  isLost = false;
  await act(async () => {
    fireEvent.click(again);
  });
  expect(await screen.findByText('Card 1')).toBeTruthy();
});

// Ten cards at 2 make 20; the credit of 7 leaves 13 to pay.
test('store credit that pays a part is named beside the total, like every discount', async () => {
  const totals = {
    productInitial: 20,
    productTotal: 13,
    productDiscount: 7,
    storeCredit: 7,
    total: 13,
  };
  await renderScreen('Basket', {
    answers: {
      cartGet: () => ({
        currency: 'GBP',
        carts: [{ orderId: 1, items: [item(1, 10)] }],
        vouchers: [],
        totals,
      }),
    },
  });
  const credit = await screen.findByTestId('basket.store_credit');
  await waitFor(() => expect(credit.textContent).toContain('-£7.00'));
});
