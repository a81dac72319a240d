import { openTestShop } from '../testing/openTestShop.ts';

let shop: Awaited<ReturnType<typeof openTestShop>>;
beforeAll(async () => {
  shop = await openTestShop();
});
afterAll(() => shop.close());

test.each([
  ['ready-to-order', undefined],
  ['ready-to-order-of-parents', 96],
])(
  'a basket (%s) with cards that tell of a birth is offered the poster of it',
  async (from, type) => {
    await shop.ask('/testing/worlds', { name: from, from });
    const headers: Record<string, string> = { 'X-World': from };
    const login = { email: 'anna@example.com', password: 'holiday7' };
    const { data } = await shop.ask('/api/auth/v1/login', login, headers);
    headers.Authorization = `Bearer ${data.accessToken.token}`;
    const offer = await shop.ask('/gb/api/customer/cross-sell/v1/single-item', {}, headers);
    expect(offer.data.item?.productTypeId).toBe(type);
  },
);
