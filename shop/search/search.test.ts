import { openTestShop } from '../testing/openTestShop';

let shop: Awaited<ReturnType<typeof openTestShop>>;
beforeAll(async () => {
  shop = await openTestShop();
});
afterAll(() => shop.close());

interface Found {
  count: number;
  products: { id: string; name: string; subTitle: string }[];
  filters: { id: string; facets: { value: string; count: number }[] }[];
  fallbackContentItems: unknown[];
}

const search = async (query: string, more: Record<string, unknown> = {}, path = '/gb/api') =>
  (await shop.ask(`${path}/search/v3/regular`, { query, limit: 50, ...more })).data as Found;

/** What people type, and how the ids of what they mean begin. */
const SEARCHES: [path: string, query: string, meant: RegExp | undefined][] = [
  ['/gb', 'photo albums', /^photobook/],
  ['/gb', 'birthday', /^party/],
  ['/gb', 'weding card', /^wedding/],
  ['/gb', 'wedding invitaions', /^wedding/],
  ['/gb', 'thankyou card', /^thanks/],
  ['/gb', 'iphone 15', /^(phone-)?case/],
  ['/gb', 't shirt', /^shirt/],
  ['/gb', 'mug for my sister Zoë', /^mug/],
  ['/gb', 'poster lake', /^(art|studio)-.*-(84|173)-/],
  ['/gb', 'gift for grandma', /^(photobook|canvas|mug|phone-case|calendar|planner|notebook|shirt)/],
  ['/us', 'coloring books', /^colouring/],
  ['/us', 'baby shower invitation', /^birth-/],
  ['/gb', 'garden chair', undefined],
  ['/de/de', 'Weinachtskarten', /^christmas/],
  ['/de/de', 'Einladung Kindergeburtstag', /^kids/],
  ['/de/de', 'foto buch', /^photobook/],
  ['/de/de', 'handyhuelle', /^(phone-)?case/],
  ['/de/de', 'Bilder ausdrucken', /^photo-prints/],
  ['/de/de', 'Küchenkalender 2027', /^(calendar|planner)/],
  ['/de/de', 'Winterreifen', undefined],
  ['/fr', 'faire part naissance', /^birth-/],
  ['/fr', 'cartes de vœux', /^christmas/],
  ['/fr', 'calandrier 2027', /^(calendar|planner)/],
  ['/fr', 'papier peint forêt', /-176-/],
  ['/fr', 'aspirateur', undefined],
  ['/nl', 'trouwkaarten', /^wedding/],
  ['/nl', 'foto op hout', /^wood/],
  ['/nl', 'wasmachine', undefined],
  ['/es', 'invitación bautizo', /^christening/],
  ['/es', 'camiseta personalizada', /^shirt/],
  ['/it', 'biglieti natale', /^christmas/],
  ['/it', 'stampa su tela', /^canvas|-174-/],
  ['/pt', 'convite de casamento', /^wedding/],
  ['/pt', 'caneca com foto', /^mug/],
  ['/dk', 'bryllupsinvitation', /^wedding/],
  ['/dk', 'krus med billede', /^mug/],
  ['/se', 'almanacka 2027', /^(calendar|planner)/],
  ['/se', 'canvastavla skog', /-174-/],
  ['/no', 'bursdagsinvitasjon', /^party/],
  ['/no', 'bilde på lerret', /^canvas|-174-/],
  ['/pl', 'kubek ze zdjeciem', /^mug/],
  ['/pl', 'zaproszenia ślubne', /^wedding/],
  ['/cz', 'svatební oznámení', /^wedding/],
  ['/cz', 'obal na mobil', /^(phone-)?case/],
];

test('the first six are what is meant, in every language, and nonsense finds nothing', async () => {
  const started = process.cpuUsage();
  const wrong: string[] = [];
  for (const [path, query, meant] of SEARCHES) {
    const { products } = await search(query, { limit: 6 }, `${path}/api`);
    const ids = products.map(({ id }) => id);
    const isRight = meant ? ids.length > 0 && ids.every((id) => meant.test(id)) : ids.length === 0;
    if (!isRight) wrong.push(`${path} ${query}: ${ids}`);
  }
  expect(wrong).toEqual([]);
  // The processor's time: others may keep it busy.
  const { user, system } = process.cpuUsage(started);
  expect((user + system) / 1000 / SEARCHES.length).toBeLessThan(30);
});

test('a search finds while one types, and what only begins alike comes last', async () => {
  const query = 'photo book';
  for (let typed = 1; typed <= query.length; typed += 1) {
    expect((await search(query.slice(0, typed))).count).toBeGreaterThan(0);
  }
  const births = (await search('birth', { limit: 200 })).products.map(({ id }) => id);
  expect(births[0]).toMatch(/^birth/);
  expect(births.at(-1)).toMatch(/^(party|kids)/);
});

test('designs come in the size that was asked for, and can be marked in it', async () => {
  const { products } = await search('poster 50 x 70 cm');
  const [, ...designs] = products;
  expect(designs.length).toBeGreaterThan(6);
  for (const { subTitle } of designs) expect(subTitle).toContain('50 x 70 cm');
  const customer = await shop.guest();
  await customer.ask('/gb/api/v1/favourites/add', { sku: designs[0]!.id });
  const { data } = await customer.ask('/gb/api/v1/favourites/list');
  expect(data.favourites[0].product.subTitle).toContain('50 x 70 cm');
});

test('every word must fit, in the customer’s language, however it is written', async () => {
  const counts = async (...queries: string[]) =>
    Promise.all(queries.map(async (query) => (await search(query)).count));
  const [cards, wedding, green, nothing, blank] = await counts(
    'card',
    'CÁRDS  wedding',
    'green card wedding',
    'zebra wedding',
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
