/*
 * Checks orders through requests to a test shop that is opened once for all tests. Each test calls
 * openOrders with a world name of its own, so the changes it makes do not reach the others. One
 * test takes an order through its stages, one adds up the amounts of all orders, and one opens the
 * receipt with good and bad logins.
 */
import { createHash } from 'node:crypto';
import { openTestShop, type Reply } from '../testing/openTestShop';

let shop: Awaited<ReturnType<typeof openTestShop>>;
// The shop exists only from here on, so it may be used inside tests and helpers but not while the
// file loads.
beforeAll(async () => {
  shop = await openTestShop();
});
afterAll(() => shop.close());

const ORDER = '/api/customer/order/v1';
const md5 = (text: string) => createHash('md5').update(text).digest('hex');

/** Anna with her 23 orders, in a world of her own. */
async function openOrders(name: string) {
  const world = { 'X-World': name };
  // The world has to be made before the login, which names it in a header. The token from that
  // login then goes with each call of ask.
  const { data } = await shop.ask('/testing/worlds', { name, from: 'customer-with-orders' });
  const { email, password, orderIds, customerId } = data;
  const login = await shop.ask('/api/auth/v1/login', { email, password }, world);
  const headers = { ...world, Authorization: `Bearer ${login.data.accessToken.token}` };
  const ask = (path: string, body: Record<string, unknown> = {}) => shop.ask(path, body, headers);
  return {
    orderIds: orderIds as number[],
    customerId: customerId as number,
    refreshToken: login.data.refreshToken.token as string,
    ask,
    order: async (id: number): Promise<Reply['data']> =>
      (await ask(`/de/de${ORDER}/details`, { customerOrderId: id })).data,
    // Puts an order at a stage at once, without waiting for the hours that statusOf counts.
    become: (orderId: number, status: string) => ask('/testing/orders', { orderId, status }),
  };
}

test('what can be done with an order follows its way, and each refusal leaves it as it is', async () => {
  const { orderIds, order, ask, become } = await openOrders('life');
  const [id = 0] = orderIds;
  // The order's own address with another street, so the country stays the same and the move is
  // allowed.
  const home = await ask('/api/customer/shipment-address/v1/add', {
    ...(await order(id)).shipmentAddress,
    addressLine1: 'Meir 1',
  });
  const abroad = await ask('/api/customer/shipment-address/v1/add', {
    ...(await order(id)).shipmentAddress,
    countryId: 'NL',
    zip: '1012 AB',
  });
  // Reads the order again after the attempt, so that a refusal also shows that the address stayed
  // as it was.
  const move = async (shippingAddressId: number) => {
    const carts = [{ orderId: id, shippingAddressId, billingAddressId: 1 }];
    const { error } = await ask('/api/customer/cart/v1/address/update', { carts });
    return [error?.code, (await order(id)).shipmentAddress.addressLine1];
  };
  const cancel = async () =>
    (await ask(`${ORDER}/cancel`, { customerOrderId: id, cancelReason: 'Too late' })).data.status;
  // Whether it can be cancelled, whether its address can change, and how many parcels can be
  // followed.
  const look = async () => {
    const { canCancel, canEditAddress, trackingUrls } = await order(id);
    return [canCancel, canEditAddress, trackingUrls.length];
  };

  expect(await look()).toEqual([true, true, 0]);
  expect(await move(abroad.data.shipmentAddressId)).toEqual([
    'ORDER_COUNTRY_IS_FIXED',
    'Grote Markt 12',
  ]);
  expect(await move(home.data.shipmentAddressId)).toEqual([undefined, 'Meir 1']);
  // The basket goes where it went before.
  const cart = await ask('/api/customer/cart/v1/get');
  expect(cart.data.carts).toEqual([]);

  await become(id, 'order_printed');
  // Printing ends both rights, but codes come only with dispatch.
  expect(await look()).toEqual([false, false, 0]);
  expect(await move(1)).toEqual(['ORDER_ADDRESS_IS_FIXED', 'Meir 1']);
  expect(await cancel()).toBe(false);
  await become(id, 'order_dispatched');
  expect(await look()).toEqual([false, false, 1]);

  // statusOf takes the later of the stored stage and the one that the order's age has reached, so
  // going back works only while the order counts as less than two hours old.
  await become(id, 'order_placed');
  // An empty reason is refused, and the successful cancelling after it shows that the order was
  // left alone.
  const unexplained = await ask(`${ORDER}/cancel`, { customerOrderId: id, cancelReason: '' });
  expect(unexplained.error?.code).toBe('BAD_REQUEST');
  expect(await cancel()).toBe(true);
  expect((await order(id)).productionStatus).toBe('pending_refund');
  // It awaits its refund now, and canCancel holds for placed orders alone.
  expect(await cancel()).toBe(false);
});

test('every order adds up, line by line', async () => {
  const { orderIds, order } = await openOrders('sums');
  for (const id of orderIds) {
    const { items, ...sums } = await order(id);
    const { itemsPrice, shipmentPrice, itemsDiscountPrice, shipmentDiscountPrice } = sums;
    const lines = items.map((item: Reply['data']) => item.itemPrice.priceInitial);
    // Without a start value reduce throws on an empty list, so an order with no lines fails here
    // too.
    expect(lines.reduce((all: number, line: number) => all + line)).toBeCloseTo(itemsPrice);
    // Both discounts are taken off the initial prices. toBeCloseTo forgives the tiny errors of
    // adding fractions.
    const paid = itemsPrice + shipmentPrice - itemsDiscountPrice - shipmentDiscountPrice;
    expect(paid).toBeCloseTo(sums.totalPrice);
  }
});

test('a receipt is for who comes with a login of the customer that is still good', async () => {
  const { orderIds, order, customerId, refreshToken } = await openOrders('receipt');
  const { receiptLink } = await order(orderIds[0] as number);
  // The form in which the time is hashed: whole seconds and "+0000" in place of "Z", as in
  // "2023-11-14T22:13:20+0000".
  const written = (time: number) => `${new Date(time).toISOString().slice(0, 19)}+0000`;
  // Cut to whole seconds, because the address carries seconds and the hash must be of the same
  // moment. It lies up to a minute ahead.
  const soon = Math.floor(Date.now() / 1000) * 1000 + 60_000;
  // ends is the time that is hashed into the login, said the one written in the address. They
  // differ only where a test wants them to.
  const open = async (id: number, token: string, ends: number, said = ends) => {
    const login = `${md5(String(id))}${token}${md5(written(ends))}`;
    const page = new URL(receiptLink);
    page.searchParams.set('ext_token_expiration_ts', String(said / 1000));
    page.searchParams.set('ext_token', login);
    const answer = await fetch(page, { headers: { 'X-World': 'receipt' } });
    return [answer.status, (await answer.text()).includes('Anna Peeters')];
  };
  // Checks the page's text as well as the status, so a refusal that still showed the name would
  // fail.
  const hidden = [403, false];
  expect(await open(customerId, refreshToken, soon)).toEqual([200, true]);
  expect(await open(customerId, refreshToken, soon - 120_000)).toEqual(hidden);
  // The address claims a time to come, but the login was made for one that has passed.
  expect(await open(customerId, refreshToken, soon - 120_000, soon)).toEqual(hidden);
  expect(await open(customerId, 'guessed', soon)).toEqual(hidden);
  expect(await open(customerId + 1, refreshToken, soon)).toEqual(hidden);
  // The link as the order gives it carries no login, and opens nothing by itself.
  const plain = await fetch(receiptLink, { headers: { 'X-World': 'receipt' } });
  expect(plain.status).toBe(403);
});
