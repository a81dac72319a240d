import { openTestShop } from '../testing/openTestShop';

let shop: Awaited<ReturnType<typeof openTestShop>>;
beforeAll(async () => {
  shop = await openTestShop();
});
afterAll(() => shop.close());

interface Found {
  count: number;
  products: { id: string; name: string }[];
  filters: { id: string; facets: { value: string; count: number }[] }[];
  fallbackContentItems: unknown[];
}

const search = async (query: string, more: Record<string, unknown> = {}, path = '/gb/api') =>
  (await shop.ask(`${path}/search/v3/regular`, { query, limit: 50, ...more })).data as Found;

test('every word must fit, in the customer’s language, however it is written', async () => {
  const counts = async (...queries: string[]) =>
    Promise.all(queries.map(async (query) => (await search(query)).count));
  const [cards, wedding, green, nothing, blank] = await counts(
    'card',
    'CÁRDS  wedding',
    'green card wedding',
    'card zebra',
    ' ',
  );
  expect(cards).toBeGreaterThan(wedding!);
  expect(wedding).toBeGreaterThan(green!);
  expect(green).toBeGreaterThan(0);
  expect([nothing, blank]).toEqual([0, 0]);
  expect((await search('Hochzeit', {}, '/de/de/api')).count).toBe((await search('wedding')).count);
});

test('a facet counts what ticking it leaves, and pages follow one another', async () => {
  const all = await search('poster');
  const chosen = [{ id: 'orientation', values: ['portrait'] }];
  const some = await search('poster', { filters: chosen });
  const countOf = ({ filters }: Found, group: string, value: string) =>
    filters.find(({ id }) => id === group)?.facets.find((facet) => facet.value === value)?.count;
  expect(some.count).toBe(countOf(all, 'orientation', 'portrait'));
  // More of the same group would be added.
  expect(countOf(some, 'orientation', 'square')).toBe(countOf(all, 'orientation', 'square'));

  const ids = all.products.map(({ id }) => id);
  while (ids.length < all.count) {
    const next = await search('poster', { offset: ids.length });
    expect(next.products).not.toEqual([]);
    ids.push(...next.products.map(({ id }) => id));
  }
  expect(new Set(ids).size).toBe(all.count);

  const newest = await search('poster', { orderBy: 'created_at', order: 'desc' });
  expect(newest.products[0]).not.toEqual(all.products[0]);
});
