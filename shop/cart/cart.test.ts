/*
 * Drives a test shop through its own API and checks the basket against the shop's other answers.
 * The shop is opened once and shared by the tests, while each test takes a fresh guest, so that no
 * basket or voucher leaks into the next. Product and delivery prices aren't written down here:
 * they are read from the price, upsell and shipment lists and compared with the basket's totals.
 */
import { DESIGNS } from '../catalogue/designs/designs';
import { openTestShop } from '../testing/openTestShop';

let shop: Awaited<ReturnType<typeof openTestShop>>;
beforeAll(async () => {
  shop = await openTestShop();
});
afterAll(() => shop.close());

const designOf = (type: number) =>
  DESIGNS.find(({ product }) => product.productTypeId === type)?.id as string;

interface Row {
  q: number;
  p: number;
}
/**
 * Wants a row for exactly this quantity, whereas the basket takes the nearest row at or below it.
 * A test must therefore order a quantity that the lists name.
 */
const rowOf = (rows: Row[], quantity: number) => rows.find(({ q }) => q === quantity)?.p as number;

test.each([
  ['a card with foil and round corners', 'wedding-arch-portrait-sage', 30, [2, 2]],
  ['a studio poster in a frame', designOf(173), 2, []],
])(
  '%s costs what the price lists say, with a voucher, too',
  async (_, encPublicDesignId, quantity, finishes) => {
    const guest = await shop.guest();
    await guest.ask('/de/api/customer/cart/v1/voucher/add', { code: 'HELLO15' });
    const [spotFinishId, trimId] = finishes;
    const { data } = await guest.ask('/de/api/customer/cart/v1/public-design/add', {
      encPublicDesignId,
      quantity,
      spotFinishId,
      trimId,
    });
    // Reads the basket anew at each call: once to learn the product's id, and again when
    // everything hangs below it.
    const line = async () => {
      const cart = await guest.ask('/de/api/customer/cart/v1/get');
      return { ...cart.data.carts[0].items[0], total: cart.data.totals.productTotal };
    };
    const { productId } = await line();
    const asked = { categoryId: 1, productIds: [productId] };
    const prices = await guest.ask('/de/api/product/v1/price/list', asked);
    const upsells = await guest.ask('/de/api/product/v1/upsell/list', asked);
    const [upsell] = upsells.data.products;
    // Decides which half of the test runs: a product without a third binding is checked with foil
    // and trim instead.
    const frame = upsell.posterBindings[2];
    if (frame) {
      // The second takes the first one's place. Another phone has more posters by now.
      for (const each of [upsell.posterBindings[1], frame]) {
        // Sent with quantity 1 though two posters lie in the basket. The price expected below is
        // that of two frames, as a frame takes over its owner's quantity.
        await guest.ask('/de/api/customer/cart/v1/product/add', {
          productId: each.id,
          quantity: 1,
          bundleOwnerOrderItemId: data.orderItemId,
        });
      }
    }
    const shown =
      rowOf(prices.data.products[0].prices, quantity) +
      (frame
        ? rowOf(frame.prices, quantity)
        : rowOf(upsell.spotFinishes[0].prices, quantity) + rowOf(upsell.trims[0].prices, quantity));
    const { total, childItems } = await line();
    // A card has foil, trim and its two usual pieces of stationery. A poster has one frame, since
    // the second replaced the first.
    expect(childItems).toHaveLength(frame ? 1 : 4);
    expect(total).toBeCloseTo(shown, 2);
  },
);

test('wallpaper becomes a design of the customer’s own, which the editor can open', async () => {
  const guest = await shop.guest();
  const encPublicDesignId = designOf(176);
  await guest.ask('/de/api/customer/cart/v1/public-design/add', { encPublicDesignId });
  const cart = await guest.ask('/de/api/customer/cart/v1/get');
  // Stays null for a design that is merely referred to by its public id, and null would fail here.
  expect(cart.data.carts[0].items[0].customerDesignId).toBeGreaterThan(0);
});

test('a code in the basket promises what it takes off, and no more', async () => {
  const guest = await shop.guest();
  const ask = (path: string, body = {}) => guest.ask(`/gb/api/customer/cart/v1/${path}`, body);
  await ask('public-design/add', { encPublicDesignId: designOf(108), quantity: 1 });
  const said: string[] = [];
  for (const code of ['WALLS30', 'HELLO15', 'CARDS25', 'PLUS35']) {
    await ask('voucher/add', { code });
    const { vouchers } = (await ask('get')).data;
    // One entry per code added, listing all vouchers so far: "0,15%" means that the first takes
    // nothing off and the second 15%.
    said.push(vouchers.map(({ name }: { name: string }) => name.match(/\d+%/)?.[0] ?? '0').join());
  }
  // Of several the best counts.
  expect(said).toEqual(['0', '0,15%', '0,15%,0', '0,0,0,35%']);
});

test.each([
  ['a poster', 1, undefined],
  ['a poster that a code pays for', 1, 'GIFT100'],
  ['so many posters that delivery is free', 6, undefined],
  ['as many, for less by a code', 6, 'PLUS35'],
])('%s: its page names the delivery that the basket charges', async (_, quantity, code) => {
  const guest = await shop.guest();
  const read = async (path: string, body = {}) => (await guest.ask(`/gb/api/${path}`, body)).data;
  const encPublicDesignId = 'art-lake-84-125';
  await read('customer/cart/v1/public-design/add', { encPublicDesignId, quantity });
  if (code) await read('customer/cart/v1/voucher/add', { code });
  const { carts, totals } = await read('customer/cart/v1/get');
  const { categoryId, productId } = carts[0].items[0];
  const { products } = await read('shipment-price/v2/list-detailed', {
    categoryId,
    productIds: [productId],
  });
  // Compared exactly, without a tolerance: both sides have to come to the very same amount.
  expect(rowOf(products[0].prices, quantity)).toBe(totals.shippingTotal);
});
