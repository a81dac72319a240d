/*
 * Tests the membership through the shop's HTTP paths: its price in the basket, the voucher that
 * depends on it, and what customers in different states are told and charged. One shop is opened
 * for all tests and closed after them. Each test calls anna first, which sets up a world, logs in
 * there and returns a function that sends further requests as that customer.
 */
import { openTestShop } from '../testing/openTestShop';

let shop: Awaited<ReturnType<typeof openTestShop>>;
beforeAll(async () => {
  shop = await openTestShop();
});
afterAll(() => shop.close());

/** Anna in a world of her own, made from a starting state. */
async function anna(from: string) {
  // The world takes the name of its starting state, so tests that start from the same state also
  // use the same world name.
  const { data: state } = await shop.ask('/testing/worlds', { name: from, from });
  const inWorld = { 'X-World': from };
  const { email, password } = state;
  const { data } = await shop.ask('/api/auth/v1/login', { email, password }, inWorld);
  // Login and later requests must carry the same X-World header, because the account and its token
  // belong to that world.
  const headers = { ...inWorld, Authorization: `Bearer ${data.accessToken.token}` };
  return (path: string, body = {}) => shop.ask(path, body, headers);
}

test.each(['de', 'se', 'cl'])(
  'in %s the basket costs what the offer said, until the membership is taken out again',
  async (country) => {
    const ask = await anna('may-join');
    const cart = `/${country}/api/customer/cart/v1`;
    const plus = `/${country}/api/bm-plus/v1/cart`;
    // The offer is read before anything is added, so the basket's total is compared with what the
    // customer saw beforehand. A second membership line would double that total.
    const { price } = (await ask(`${plus}/get`)).data.bmPlusPrice;
    // A second request, as after a lost answer, brings no second membership.
    for (let time = 0; time < 2; time++) await ask(`${plus}/add`);
    const { isBmPlusInCart, orderItemId } = (await ask(`${plus}/get`)).data;
    expect(isBmPlusInCart).toBe(true);
    expect((await ask(`${cart}/get`)).data.totals.total).toBe(price);
    await ask(`${cart}/item/remove`, { orderItemId });
    expect((await ask(`${cart}/get`)).data.totals.total).toBe(0);
  },
);

test('the code of the members’ sale counts while the membership is in the basket', async () => {
  const ask = await anna('may-join');
  const cart = '/gb/api/customer/cart/v1';
  await ask(`${cart}/public-design/add`, {
    encPublicDesignId: 'shirt-sea-sage-white-M',
    quantity: 1,
  });
  const total = async () => {
    const { data } = await ask(`${cart}/get`);
    return data.carts[0].items[0].price.price as number;
  };
  // The full price is taken before any voucher, as the measure for both the halved price and the
  // restored one.
  const full = await total();
  expect((await ask(`${cart}/voucher/add`, { code: 'PLUS50' })).error?.code).toBe(
    'VOUCHER_FOR_MEMBERS',
  );
  await ask('/gb/api/bm-plus/v1/cart/add');
  await ask(`${cart}/voucher/add`, { code: 'PLUS50' });
  // One decimal of precision allows a difference below 0.05, enough for a half price rounded to
  // cents: half of 24.95 is 12.475.
  expect(await total()).toBeCloseTo(full / 2, 1);
  const { orderItemId } = (await ask('/gb/api/bm-plus/v1/cart/get')).data;
  await ask(`${cart}/item/remove`, { orderItemId });
  // The voucher is not removed by the test; it must stop counting merely because the membership
  // has left the basket.
  expect(await total()).toBe(full);
});

// Each row gives the starting state, the expected status, the limits reported and whether delivery
// is free. A used-up member and a legacy member may both subscribe again, but only the first has
// lost free delivery; after a failed renewal the customer is treated as no member.
test.each([
  ['may-join', { isSubscribed: false, canSubscribe: true }, [], false],
  ['member', { isSubscribed: true, canSubscribe: false }, [], true],
  ['member-used-up', { isSubscribed: true, canSubscribe: true }, ['orders'], false],
  ['legacy-member', { isSubscribed: true, canSubscribe: true }, [], true],
  ['renewal-failed-3', { isSubscribed: false, canSubscribe: true }, [], false],
])('what the shop says to a customer: %s', async (from, status, limits, isFree) => {
  const ask = await anna(from);
  expect((await ask('/api/customer/bm-plus/v2/status')).data).toMatchObject(status);
  await ask('/api/customer/cart/v1/public-design/add', {
    encPublicDesignId: 'art-lake-84-125',
    quantity: 1,
  });
  // The product has to be in the basket first, since limitsOf reports no details for an empty one.
  // A single copy stays within the limits on products and copies, so only the state of the
  // membership decides.
  const { details } = (await ask('/api/customer/cart/v1/bm-plus/limits')).data;
  expect(details.map(({ type }: { type: string }) => type)).toEqual(limits);
  const { totals } = (await ask('/api/customer/cart/v1/get')).data;
  expect(totals.shippingTotal === 0).toBe(isFree);
});
