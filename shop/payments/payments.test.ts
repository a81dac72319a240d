/*
 * Drives locking, charging and ordering through the shop's own paths, on one shop that the tests
 * here share. Each test names a world of its own, which goes along as a header with every later
 * request, so baskets and orders don't mix. openCheckout signs in, fills the basket and hands back
 * functions bound to that world and customer. A basket has to be locked before it is charged, and
 * the card number alone decides how the charge goes.
 */
import { constants, createPublicKey, publicEncrypt } from 'node:crypto';
import { DESIGNS } from '../catalogue/designs/designs';
import { openTestShop } from '../testing/openTestShop';
import { PAYMENT_KEY } from './paymentKey';

let shop: Awaited<ReturnType<typeof openTestShop>>;
beforeAll(async () => {
  shop = await openTestShop();
});
afterAll(() => shop.close());

const CART = '/gb/api/customer/cart/v1';
const PAYMENT = '/gb/api/payment/credit-card';

/**
 * Without the private fields this makes a public key; the shop decrypts with the whole of
 * PAYMENT_KEY.
 */
const { kty, n, e } = PAYMENT_KEY;
const key = createPublicKey({ key: { kty, n, e }, format: 'jwk' });
/**
 * Gives a single piece without a dot, so the JSON must fit in one RSA block. Padding and hash have
 * to match those in cards.ts, or the charge ends in INVALID_CARD_DATA.
 */
const encrypt = (number: string) =>
  publicEncrypt(
    { key, padding: constants.RSA_PKCS1_OAEP_PADDING, oaepHash: 'sha256' },
    Buffer.from(JSON.stringify({ number, expiryMonth: '12', expiryYear: '2099', cvc: '123' })),
  ).toString('base64');

/** Anna with a mug in her basket, ready to be paid. */
async function openCheckout(name: string) {
  await shop.ask('/testing/worlds', { name, from: 'customer' });
  const world = { 'X-World': name };
  const { data } = await shop.ask(
    '/api/auth/v1/login',
    { email: 'anna@example.com', password: 'holiday7' },
    world,
  );
  const headers = { ...world, Authorization: `Bearer ${data.accessToken.token}` };
  const ask = (path: string, body = {}) => shop.ask(path, body, headers);
  await ask(`${CART}/public-design/add`, { encPublicDesignId: 'wedding-arch-portrait-sage' });
  const { orderId } = (await ask(`${CART}/get`)).data;
  const choose = (what: string, chosen: object) =>
    ask(`${CART}/${what}/update`, { carts: [{ orderId, ...chosen }] });
  // lockCart refuses a basket that lacks an address or a way of delivery.
  await choose('address', { shippingAddressId: 1 });
  await choose('shipping-method', { shippingMethodId: 1 });
  const cart = async () => (await ask(`${CART}/get`)).data;
  // Read after both choices, since a charge must name the basket's exact total and currency.
  const { encMerchantReference, totals, currency } = await cart();
  const order = { encMerchantReference, amount: totals.total, currencyId: currency };
  return {
    ask,
    cart,
    orderId,
    encMerchantReference,
    lock: () => ask(`${CART}/lock`, { encMerchantReference, paymentInitiator: 1 }),
    // The amount is the one from when the checkout opened. `fields` come last, so a test can
    // replace it once the total has changed.
    charge: (number = '4111111111111111', fields = {}) =>
      ask(`${PAYMENT}/v2/charge`, {
        ...order,
        encryptedCreditCardData: encrypt(number),
        keepReference: true,
        ...fields,
      }),
    orders: async () => (await ask('/gb/api/customer/order/v1/list')).data.orders,
  };
}

test('a charge makes one order of a locked basket, which is then empty and has a new reference', async () => {
  const { lock, charge, cart, orders, orderId, encMerchantReference, ask } =
    await openCheckout('pay-once');
  // `locked` is still null here, which equals no JSON text.
  expect((await charge()).error?.code).toBe('CART_IS_NOT_LOCKED');
  await lock();
  // A refused card is no error: the answer says false, no order is made, and the lock stays for
  // the next charge.
  const refused = await charge('4000000000000002');
  expect(refused.data.isSuccessful).toBe(false);
  expect(await orders()).toEqual([]);
  expect((await charge(undefined, { amount: 1 })).error?.code).toBe('WRONG_AMOUNT');

  expect((await charge()).data.isSuccessful).toBe(true);
  expect((await charge()).error?.code).toBe('ORDER_IS_PAID');
  expect(await orders()).toMatchObject([{ orderId, productionStatus: 'order_placed' }]);
  const after = await cart();
  expect(after.carts).toEqual([]);
  expect(after.encMerchantReference).not.toBe(encMerchantReference);
  const { data: cards } = await ask(`${PAYMENT}/v1/list`);
  // The refused charge asked to keep its card too, but a card is only stored together with an
  // order.
  expect(cards).toMatchObject([{ cardType: 'visa', number: '1111' }]);
});

test('a basket that changed since it was locked is not charged', async () => {
  const { lock, charge, ask, cart } = await openCheckout('pay-changed');
  await lock();
  const [{ items }] = (await cart()).carts;
  const { orderItemId, encPublicDesignId, quantity } = items[0];
  // The lock recorded each item's orderItemId and quantity, so adding the same design and taking
  // the first item out breaks the match.
  await ask(`${CART}/public-design/add`, { encPublicDesignId, quantity });
  await ask(`${CART}/item/remove`, { orderItemId });
  expect((await charge()).error?.code).toBe('CART_IS_NOT_LOCKED');
});

test('while one charge is under way, another is refused, and the basket stays locked', async () => {
  const { lock, charge, orders, ask, encMerchantReference } = await openCheckout('pay-twice');
  await lock();
  // Not awaited: the shop pauses for 8000 ms with this reference in `underWay`, and the 300 ms
  // below let the request get that far.
  const slow = charge('4000000000000010');
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect((await charge()).error?.code).toBe('PAYMENT_IN_PROGRESS');
  // Unlocking passes the same check as charging, so it can't pull the basket away from a charge.
  const unlocked = await ask(`${CART}/unlock`, { encMerchantReference });
  expect(unlocked.error?.code).toBe('PAYMENT_IN_PROGRESS');
  expect((await slow).data.isSuccessful).toBe(true);
  expect(await orders()).toHaveLength(1);
});

test('a charge whose answer gets lost was done', async () => {
  const { lock, charge, orders } = await openCheckout('pay-lost');
  await lock();
  // The order is committed before the answer is dropped, so the caller sees a failure although the
  // basket is paid.
  await expect(charge('4000000000000028')).rejects.toThrow();
  expect(await orders()).toHaveLength(1);
});

test('a basket in two parcels that a voucher pays for becomes two orders, for nothing', async () => {
  const { ask, cart, lock, charge, orders } = await openCheckout('pay-parcels');
  await ask('/testing/values', { list: 'delivery', key: 'inParcels', value: true });
  const mug = DESIGNS.find(({ product }) => product.productTypeId === 91)?.id;
  await ask(`${CART}/public-design/add`, { encPublicDesignId: mug });
  await ask(`${CART}/voucher/add`, { code: 'GIFT100' });
  const ways = async () =>
    (await cart()).carts.map(({ shippingMethodId }: typeof cards) => shippingMethodId);
  const [cards, mugs] = (await cart()).carts;
  // Express for one parcel is none for the other.
  const express = { orderId: cards.orderId, shippingMethodId: 2 };
  await ask(`${CART}/shipping-method/update`, { carts: [express] });
  expect(await ways()).toEqual([2, 1]);
  const carts = [
    { orderId: cards.orderId, shippingMethodId: 1 },
    { orderId: mugs.orderId, shippingMethodId: 2 },
  ];
  await ask(`${CART}/shipping-method/update`, { carts });
  const { totals } = await cart();
  expect((await cart()).carts.map((order: typeof cards) => order.totals.total)).toEqual([
    0,
    totals.total,
  ]);
  // Still the same array: with the mugs back on method 1 the basket costs nothing, as the amount
  // of 0 below requires.
  carts[1]!.shippingMethodId = 1;
  await ask(`${CART}/shipping-method/update`, { carts });
  await lock();
  expect((await charge(undefined, { amount: 0 })).data?.isSuccessful).toBe(true);
  expect((await orders()).map(({ orderId }: typeof cards) => orderId)).toEqual([
    mugs.orderId,
    cards.orderId,
  ]);
  // Nor does it say that the card was charged.
  const { orderId: customerOrderId } = cards;
  const { data } = await ask('/gb/api/customer/order/v1/details', { customerOrderId });
  expect([data.totalPrice, data.paymentMethodName]).toEqual([0, undefined]);
});
