import { act, screen, waitFor } from '@testing-library/react';
import { setStatus } from '../../../shop/orders/orders';
import { setLocaleCountry, setLocaleLanguage } from '../../localisation/locale';
import { NavigationService } from '../../navigation/NavigationService';
import type { RouteParams } from '../../navigation/RouteParams';
import { appState } from '../../platform/appState';
import { links } from '../../platform/links';
import type { OrderDetailsRecord, OrderItemRecord } from '../../services/orders/orderRecords';
import type { openShopWith } from '../../services/testing/openShopWith';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { visitShop } from '../../start/testing/visitShop';
import { networkStatusChanged } from '../../state/offline';

const address = {
  shipmentAddressId: 4,
  firstName: 'Anna',
  lastName: 'Peeters',
  countryId: 'BE',
  addressLine1: 'Grote Markt 12',
  addressLine2: '',
  zip: '2000',
  city: 'Antwerpen',
};
const card: OrderItemRecord = {
  orderItemId: 1,
  customerDesignId: 7,
  productTypeId: 5,
  name: 'First snow',
  quantity: 20,
  canReorder: true,
  totalPrice: 30,
};
const parcel = { code: 'BM1', url: 'https://parcels.example/BM1' };
const placed: OrderDetailsRecord = {
  orderId: 51,
  orderDate: '2026-12-01 12:00:00',
  productionStatus: 'order_placed',
  shipmentMethod: { shipmentMethodId: 1, name: 'Standard', minDeliveryDay: 4, maxDeliveryDay: 6 },
  items: [card],
  shipmentAddress: address,
  billingAddress: address,
  currencyId: 'EUR',
  itemsPrice: 30,
  shipmentPrice: 0,
  totalPrice: 30,
  totalVatPrice: 4.14,
  receiptLink: 'http://localhost/be/receipt?orderId=51',
};

interface Setting {
  /** Null: the shop refuses it. */
  order?: Partial<OrderDetailsRecord> | (() => unknown) | null;
  answers?: Parameters<typeof openShopWith>[0];
  params?: Partial<RouteParams['OrderDetails']>;
}

async function open({ order = {}, answers = {}, params = {} }: Setting = {}) {
  const opened: string[] = [];
  jest.spyOn(links, 'openPage').mockImplementation(async (page) => void opened.push(page));
  const app = await renderScreen('OrderDetails', {
    params: { orderId: 51, ...params },
    answers: {
      ...(order && {
        orderDetails: typeof order === 'function' ? order : () => ({ ...placed, ...order }),
      }),
      cancelReasonList: () => ({
        items: [
          { key: '', value: 'Choose' },
          { key: 'late', value: 'Too late' },
        ],
      }),
      ...answers,
    },
  });
  return { ...app, opened };
}

/** An answer that comes when the test gives it. */
function heldBack() {
  let give: (answer: object) => void = () => {};
  const answer = new Promise<object>((resolve) => {
    give = resolve;
  });
  return { answer, give };
}

/** Opens the menu, and reads it. */
const offered = async () => {
  await press('order-details.actions');
  const last = (await screen.findByText('Cancel')).closest('button')!;
  return [...last.parentElement!.children].map((row) => row.textContent);
};

beforeEach(() => setLocaleLanguage('en-XX'));
afterEach(() => {
  jest.restoreAllMocks();
  setLocaleCountry('GB');
});

const everything = {
  canEditAddress: true,
  canCancel: true,
  isTracked: true,
  trackingUrls: [parcel],
  productionStatus: 'order_printed',
};

test.each([
  [
    'an order with which all can be done',
    everything,
    ['Edit delivery address', 'Track', 'Reorder', 'Download receipt', 'Cancel order', 'Cancel'],
  ],
  [
    'several products in several parcels',
    {
      ...everything,
      items: [card, { ...card, orderItemId: 2 }],
      trackingUrls: [parcel, { ...parcel, code: 'BM2' }],
    },
    ['Edit delivery address', 'Download receipt', 'Cancel order', 'Cancel'],
  ],
  ['an interrupted payment', { productionStatus: 'payment_interrupted' }, ['Reorder', 'Cancel']],
  ['an order without a receipt', { receiptLink: '' }, ['Reorder', 'Cancel']],
  [
    'a parcel on which nothing is known yet',
    { isTracked: true, trackingUrls: [] },
    ['Reorder', 'Download receipt', 'Cancel'],
  ],
])('%s', async (_, order, options) => {
  await open({ order });
  expect(await offered()).toEqual(options);
});

test('the receipt opens on the shop’s own site, which knows the customer: its address holds no login', async () => {
  const { opened } = await open();
  await press('order-details.download-receipt-button');
  const page = new URL(opened[0]!);
  expect(page.origin + page.pathname).toBe('http://localhost/be/receipt');
  expect(page.searchParams.has('ext_token')).toBe(false);
});

test.each([
  'https://evil.example/receipt?shop=localhost',
  'http://localhost@evil.example/receipt',
  'http://localhost.evil.example/receipt',
  'http://anna:secret@localhost/receipt',
  'javascript:fetch("http://localhost/")',
])('the receipt %s gets no login', async (receiptLink) => {
  const { opened } = await open({ order: { receiptLink } });
  await press('order-details.download-receipt-button');
  expect(opened).toEqual([receiptLink]);
});

const chooseReason = async () => {
  await offered();
  await press('Cancel order');
  await press('Too late');
};

test('a cancelled order waits for its refund, and promises neither a parcel nor a receipt any more', async () => {
  const app = await open({
    order: { canCancel: true, canEditAddress: true, isTracked: true, trackingUrls: [] },
    answers: { cancelOrder: () => ({ status: true }) },
    params: { paymentStatus: 'order_placed' },
  });
  const promised = ['delivery.time', 'tracking.0', 'download-receipt-button'].map(
    (name) => `order-details.${name}`,
  );
  for (const name of promised) expect(screen.getByTestId(name)).toBeTruthy();
  await chooseReason();
  expect(await screen.findByText('Order cancelled')).toBeTruthy();
  expect(app.asked('cancelOrder')[0]!.json).toEqual({
    customerOrderId: 51,
    cancelReason: 'Too late',
  });
  expect(screen.getByTestId('order-details.status').textContent).toBe('Pending refund');
  for (const name of promised) expect(screen.queryByTestId(name)).toBeNull();
  await press('OK');
  await press('order-details.actions');
  await waitFor(() => expect(screen.queryByText('Edit delivery address')).toBeNull());
});

test.each([
  ['was too late', { status: false }, 'order_printed', 'Oh dear!', 'Printed'],
  ['got lost on its way back', undefined, 'pending_refund', 'Order cancelled', 'Pending refund'],
])('a cancellation that %s', async (_, answer, after, title, status) => {
  let productionStatus = 'order_placed';
  await open({
    order: () => ({ ...placed, productionStatus, canCancel: productionStatus === 'order_placed' }),
    answers: {
      cancelOrder: () => {
        productionStatus = after;
        return answer;
      },
    },
  });
  await chooseReason();
  expect(await screen.findByText(title)).toBeTruthy();
  expect(screen.getByTestId('order-details.status').textContent).toBe(status);
});

test('without reasons nothing is cancelled; the next try asks for them again', async () => {
  let items: object[] = [];
  const app = await open({
    order: { canCancel: true },
    answers: { cancelReasonList: () => ({ items }) },
  });
  await offered();
  await press('Cancel order');
  expect(await screen.findByText('Oh dear!')).toBeTruthy();
  await press('OK');
  items = [{ key: 'late', value: 'Too late' }];
  await offered();
  await press('Cancel order');
  expect(await screen.findByText('Too late')).toBeTruthy();
  expect(app.asked('cancelOrder')).toEqual([]);
});

test('what was asked before a cancellation does not take it back', async () => {
  const order = { ...placed, canCancel: true };
  const later = heldBack();
  const answers = [order, later.answer];
  const { store, asked } = await open({
    order: () => answers.shift(),
    answers: { cancelOrder: () => ({ status: true }) },
  });
  for (const isOnline of [false, true]) {
    await act(async () => void store.dispatch(networkStatusChanged(isOnline)));
  }
  expect(asked('orderDetails')).toHaveLength(2);
  await chooseReason();
  await screen.findByText('Order cancelled');
  await act(async () => later.give(order));
  expect(screen.getByTestId('order-details.status').textContent).toBe('Pending refund');
});

test.each([
  ['waits', 'Basket'],
  ['has gone on', 'Favourites'],
])('art goes into the basket once more; who %s is then at %s', async (_, route) => {
  const added = heldBack();
  const app = await open({
    order: { items: [{ ...card, productTypeId: 84 }] },
    answers: {
      customerDesignGet: () => ({ encPublicDesignId: 'a', categoryId: 318 }),
      cartPublicDesignAdd: () => added.answer,
      cartGet: () => ({ carts: [] }),
    },
  });
  await press('order-details.element.0.reorder');
  if (route === 'Favourites') await act(async () => NavigationService.navigate(route));
  await act(async () => added.give({ orderItemId: 9 }));
  await waitFor(() => expect(app.asked('cartGet')).toHaveLength(1));
  await act(async () => {});
  expect(app.shown()?.name).toBe(route);
});

test('a fee, and an order that goes nowhere: what there is no picture or address of has no place', async () => {
  const fee = {
    ...card,
    orderItemId: 2,
    productTypeId: 34,
    name: 'Invoice fee',
    canReorder: false,
  };
  await open({ order: { items: [fee], shipmentAddress: null, billingAddress: null } });
  expect(screen.getByTestId('order-details.element.0').textContent).toMatch(/^Invoice fee/);
  expect(screen.queryByTestId('order-details.element.0.preview')).toBeNull();
  expect(screen.queryByText('Delivery address')).toBeNull();
});

test.each([
  ['an answer without an order', () => ({})],
  ['a refusal', null],
])('%s leads home, and says so', async (_, order) => {
  const app = await open({ order });
  await waitFor(() => expect(app.shown()?.name).toBe('Home'));
  expect(app.store.getState().globalTemporary.toastParams?.type).toBe('error');
});

test('while the shop is away the page stays, and asks again', async () => {
  let isAway = true;
  const order = () => {
    if (isAway) throw { code: 'HTTP_500' };
    return placed;
  };
  const app = await open({ order });
  const retry = await screen.findByText('Try again');
  expect(app.shown()?.name).toBe('OrderDetails');
  isAway = false;
  await act(async () => retry.click());
  expect(await screen.findByText('Order #51')).toBeTruthy();
});

test.each([
  ['OrderDetails', 'order-details.status'],
  ['MyOrders', 'my-orders.element.0.status'],
] as const)('%s shows what became of an order while the customer was away', async (name, id) => {
  const onReturn = jest.spyOn(appState, 'onReturn');
  const shop = await visitShop('GB', 'en-GB');
  await shop.ask('public-design/add', { encPublicDesignId: 'art-lake-84-125', quantity: 1 });
  const { orderId } = shop.order();
  await shop.open(name, { orderId });
  expect((await screen.findByTestId(id)).textContent).toBe('To be printed');
  setStatus(shop.db, { orderId }, 'order_dispatched');
  await act(async () => {
    for (const [comeBack] of onReturn.mock.calls) comeBack();
  });
  await waitFor(() => expect(screen.getByTestId(id).textContent).toBe('Dispatched'));
});

test.each([
  ['BE', null],
  ['DE', 'incl 16% VAT:4,14 €'],
  ['CA', 'incl 19% VAT:4,14 €'],
])('the tax of an order in %s', async (country, text) => {
  setLocaleCountry(country);
  await open();
  const row = screen.queryByTestId('order-details.breakdown.vat');
  expect(row?.textContent ?? null).toBe(text);
  expect(screen.getByTestId('order-details.breakdown.free-shipping').textContent).toMatch(/Free$/);
  expect(screen.queryByTestId('order-details.breakdown.discount')).toBeNull();
});
