/*
 * Drives the design and basket endpoints of one shop that the tests here share, opened before the
 * first and closed after the last. Three tests start from a world in which the guest already has a
 * book and its photos; the spreads test needs only plain guests. Saved ids travel from one answer
 * into the body of the next request, so the steps within a test depend on their order.
 */
import { createHash } from 'node:crypto';
import { openTestShop } from '../testing/openTestShop.ts';

let shop: Awaited<ReturnType<typeof openTestShop>>;
beforeAll(async () => {
  shop = await openTestShop();
});
afterAll(() => shop.close());

const DESIGNS = '/api/customer/design';
const CART = '/api/customer/cart/v1';

/**
 * The equal customer ids prove that the design and item ids in `state` are this guest's own. Each
 * caller passes its own world name, so that tests don't share a basket.
 */
async function guestWithBook(world: string) {
  const { data: state } = await shop.ask('/testing/worlds', {
    name: world,
    from: 'guest-with-book',
  });
  const guest = await shop.guest(world);
  expect(guest.customerId).toBe(state.customerId);
  return { ...guest, ...state };
}

test('a guest finds the book in the basket, and a voucher makes it cheaper', async () => {
  const guest = await guestWithBook('basket');
  const before = (await guest.ask(`/be/fr${CART}/get`)).data;
  expect(before).toMatchObject({ currency: 'EUR', quantity: 1 });
  const [book] = before.carts[0].items;
  expect(book).toMatchObject({ customerDesignId: guest.customerDesignId, productTypeId: 79 });
  expect(book.price.priceInitial).toBeGreaterThan(book.price.price);

  expect((await guest.ask(`/be/fr${CART}/voucher/add`, { code: 'NOSUCH' })).error?.message).toBe(
    'Ce code n’est pas valable.',
  );
  // The code goes in small letters and comes back in capitals, so its case must not matter.
  const { data: added } = await guest.ask(`${CART}/voucher/add`, { code: 'books40' });
  expect(added).toMatchObject({ status: 'applied', appVoucher: { code: 'BOOKS40' } });
  await guest.ask(`${CART}/item/quantity/update`, { orderItemId: book.orderItemId, quantity: 2 });
  const { totals } = (await guest.ask(`/be/fr${CART}/get`)).data;
  expect(totals.productTotal).toBeLessThan(2 * book.price.price);
  // Two decimals mean a difference below 0.005: of 100 at initial prices, between 59.50 and 60.50
  // must remain. The 40 % thus count from the initial price, not from the already reduced one.
  expect(totals.productTotal / totals.productInitial).toBeCloseTo(0.6, 2);

  await guest.ask(`${CART}/item/remove`, { orderItemId: book.orderItemId });
  expect((await guest.ask(`${CART}/get`)).data).toMatchObject({ quantity: 0, carts: [] });
});

test('a photo that arrives after its design was saved shows in it', async () => {
  const guest = await guestWithBook('photos');
  const { data: gallery } = await guest.ask(`${DESIGNS}/v1/photo/list`, {
    customerDesignId: guest.customerDesignId,
    limit: 1,
  });
  const [photo] = gallery.items;
  // Knows its photo only by the phone's name in `spi`; without `pw` it has no place in the frame
  // yet.
  const waiting = {
    t: 'image',
    n: 'a',
    w: 100,
    h: 100,
    is: true,
    v: null,
    spi: photo.sourcePictureId,
  };
  const { data: saved } = await guest.ask(`${DESIGNS}/v2/add`, {
    productTypeId: 5,
    structure: [{ elements: { a: waiting } }, { elements: {} }],
  });
  const elementNow = async () =>
    (await guest.ask(`${DESIGNS}/v1/get`, saved)).data.structure[0].elements.a;
  expect(await elementNow()).toEqual(waiting);
  const photoIds = [photo.id];
  await guest.ask(`${DESIGNS}/v1/photo/attach`, { ...saved, photoIds });
  // Attaching writes only a link. The photo is put in while reading, which is why removing the
  // link below brings back the very element that was saved.
  expect(await elementNow()).toMatchObject({ cpi: photo.id, iu: true, v: expect.any(String) });
  await guest.ask(`${DESIGNS}/v1/photo/remove`, { ...saved, photoIds });
  expect(await elementNow()).toEqual(waiting);
});

test('spreads are kept as they were sent, and only when they arrived whole', async () => {
  const guest = await shop.guest();
  const structure = {
    product_uid: 'poster',
    page_count: 1,
    productTypeId: 54,
    spreads: [{ name: 'A' }],
  };
  const contentHash = createHash('md5').update(JSON.stringify(structure)).digest('hex');
  const body = { productId: 2201, structure, contentHash, isDesignCompleted: true };
  const { data: saved } = await guest.ask(`${DESIGNS}/v3/add`, body);
  const get = () => guest.ask(`${DESIGNS}/v3/get`, { designId: saved.customerDesignId });
  const changed = { ...structure, page_count: 2 };
  const update = { ...body, ...saved, structure: changed };
  // The old hash goes with a changed `page_count`, so nothing may be written.
  expect((await guest.ask(`${DESIGNS}/v3/update`, update)).error?.code).toBe(
    'INVALID_CONTENT_HASH',
  );
  expect((await get()).data).toMatchObject({ designStructure: structure, productTypeId: 54 });
  // Pictures of a design are told apart by it, however quickly one change follows another.
  const { data: updated } = await guest.ask(`${DESIGNS}/v3/update`, { ...body, ...saved });
  expect(updated.updatedAt).toBeGreaterThan(saved.updatedAt);

  const other = await shop.guest();
  // Another customer's id looks like a missing one, whereas 'new' becomes NaN and is no id at all.
  for (const [customerDesignId, code] of [
    [saved.customerDesignId, 'DESIGN_NOT_FOUND'],
    ['new', 'INVALID_DESIGN_ID'],
  ]) {
    const { error } = await other.ask(`${DESIGNS}/v3/update`, { ...body, customerDesignId });
    expect(error?.code).toBe(code);
  }
});

test('personalised designs carry the photos of the basket', async () => {
  const guest = await guestWithBook('personalised');
  const { data } = await guest.ask(`${DESIGNS}/v1/personalised/get`, {
    publicDesignId: 'thanks-photo-landscape-stone',
    orderItemId: guest.orderItemId,
    photoIndex: 2,
  });
  expect(JSON.stringify(data.structure)).toContain('"iu":true');
  // No sample may be left over, even if photos have to be used more than once.
  expect(JSON.stringify(data.structure)).not.toContain('"is":true');
  const spreads = await guest.ask(`${DESIGNS}/v3/personalised/get`, {
    internalUid: 'poster_50x70',
  });
  const designId = spreads.data.customerDesignId;
  expect((await guest.ask(`${DESIGNS}/v3/get`, { designId })).data.productTypeId).toBe(54);
});
