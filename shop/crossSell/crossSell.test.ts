/*
 * Checks the offers made beside a basket against a running test shop: which poster is proposed,
 * and that a voucher lowers every offered price alike. All tests share one shop, and each logs in
 * to a world of its choice first.
 */
import { openTestShop } from '../testing/openTestShop.ts';

let shop: Awaited<ReturnType<typeof openTestShop>>;
beforeAll(async () => {
  shop = await openTestShop();
});
afterAll(() => shop.close());

/**
 * The world has to exist before the login, and the login must name it in its header. The returned
 * headers carry both world and token, so later requests stay in that world.
 */
async function logIn(from: string) {
  await shop.ask('/testing/worlds', { name: from, from });
  const world = { 'X-World': from };
  const login = { email: 'anna@example.com', password: 'holiday7' };
  const { data } = await shop.ask('/api/auth/v1/login', login, world);
  return { ...world, Authorization: `Bearer ${data.accessToken.token}` };
}

// The first world expects no offer at all, the second a product of type 96.
test.each([
  ['ready-to-order', undefined],
  ['ready-to-order-of-parents', 96],
])(
  'a basket (%s) with cards that tell of a birth is offered the poster of it',
  async (from, type) => {
    const headers = await logIn(from);
    const offer = await shop.ask('/gb/api/customer/cross-sell/v1/single-item', {}, headers);
    expect(offer.data.item?.productTypeId).toBe(type);
  },
);

test('what is offered costs, and saves, what the basket will say', async () => {
  const headers = await logIn('ready-to-order');
  const read = async (path: string, body?: object) =>
    (await shop.ask(`/gb/api/${path}`, body as never, headers)).data;
  // A function, since the text is read twice: before and after the voucher is added.
  const saved = async () => (await read('upsell/v1/screen?designId=art-lake-84-125')).voucherText;
  expect(await saved()).toBe('Frames: -10%');

  await read('customer/cart/v1/voucher/add', { code: 'GIFT100' });
  expect(await saved()).toBe('Frames: -100%');
  const { items } = await read('customer/cross-sell/v2/list', { context: 1 });
  // Makes sure that the loop below has prices to check.
  expect(items.length).toBeGreaterThan(1);
  for (const { price } of items) expect(price.price).toBe(0);
  const { suggestions } = await read('upsell/v1/personalized?productUid=canvas_slim_30x40');
  const [larger] = suggestions[0].products;
  // The initial price must stay above zero, which shows that the voucher made the upgrade free.
  expect(larger.upgradeInitialPrice.value).toBeGreaterThan(0);
  expect(larger.upgradePrice.value).toBe(0);
  const image = { orientation: 'vertical', imageId: 'bm-forest' };
  const { products } = await read('getty-images/v1/studio-abstract-product/get', image);
  for (const { finalPrice } of products) expect(finalPrice.value).toBe(0);
});
