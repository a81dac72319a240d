/*
 * Tests the search through requests to one test shop, which is opened before the first test,
 * shared by all and closed after the last. Two tables pair a country's path and a query with a
 * pattern for the ids that should be found, and the first test runs through both. The other tests
 * compare counts, order and pages of several answers with each other, so they hold few fixed
 * numbers of products. One of them also stores a favourite, as a guest.
 */
import { openTestShop } from '../testing/openTestShop';

let shop: Awaited<ReturnType<typeof openTestShop>>;
beforeAll(async () => {
  shop = await openTestShop();
});
afterAll(() => shop.close());

/**
 * Only the fields that these tests read. The answer is cast to it without a check, so a field that
 * is missing from it shows up as undefined in an expectation, not as a type error.
 */
interface Found {
  count: number;
  products: { id: string; name: string; subTitle: string }[];
  filters: { id: string; facets: { value: string; count: number }[] }[];
  fallbackContentItems: unknown[];
}

/**
 * `more` is spread last, so it can replace the limit of 50, as the tests with a limit of 6 or 200
 * do. The path must include "/api", since only the rest of the address is added here.
 */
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

/** An occasion and another word, which may be unknown: how the ids begin, and the searches of each country. */
const OCCASIONS: [meant: RegExp, searches: Record<string, string>][] = [
  [
    /^wedding/,
    {
      '/gb':
        'rustic wedding, silver wedding, golden wedding anniversary, beach wedding, wedding 2027, summer wedding invite, winter wedding, engagement party, save the date floral, vintage save the date',
      '/de/de':
        'Hochzeit rustikal, Hochzeit 2027, goldene Hochzeit, Silberhochzeit, standesamtliche Trauung, Hochzeit Boho, Hochzeitseinladung Greenery',
      '/fr':
        "mariage champêtre, mariage civil, mariage 2027, noces d'or, mariage bohème, anniversaire de mariage, mariage religieux",
      '/es':
        'boda rústica, boda civil, boda en la playa, bodas de plata, bodas de oro, boda vintage',
      '/nl':
        'bruiloft rustiek, bruiloft 2027, trouwen buiten, zilveren bruiloft, 25 jaar getrouwd, trouwkaart bloemen, verloving feest',
      '/it': "matrimonio rustico, nozze d'argento",
      '/pl': 'ślub rustykalny',
      '/pt': 'casamento rústico, bodas de prata',
      '/dk': 'rustikt bryllup, sølvbryllup',
      '/se': 'rustikt bröllop, bröllop sommar',
    },
  ],
  [
    /^christening/,
    {
      '/gb': 'first communion, holy communion, church christening, christening boy',
      '/de/de':
        'Erstkommunion, heilige Kommunion, Konfirmation Junge, Taufe Mädchen, Jugendweihe Einladung',
      '/fr': 'première communion, baptême garçon, baptême civil',
      '/es': 'primera comunión, comunión niña, bautizo niño',
      '/nl': 'eerste communie, communie meisje, doop jongen',
      '/it': 'prima comunione, battesimo bimbo',
      '/pl': 'pierwsza komunia, chrzest chłopca',
      '/pt': 'primeira comunhão',
      '/dk': 'konfirmation pige, barnedåb dreng',
      '/se': 'dop flicka',
    },
  ],
  [
    /^(party|kids)/,
    {
      '/gb': 'girl birthday, boys first birthday, 40th birthday, birthday party',
      '/de/de': 'Geburtstag Mädchen, runder Geburtstag, 50. Geburtstag, Kindergeburtstag',
      '/fr': 'anniversaire enfant, anniversaire 40 ans',
      '/es': 'cumpleaños infantil, cumpleaños 50, fiesta de cumpleaños',
      '/nl': 'verjaardag kind, verjaardag 50 jaar, kinderfeestje uitnodiging',
      '/it': 'compleanno bambina',
      '/pl': 'urodziny dziecka',
      '/pt': 'aniversário infantil',
      '/se': 'födelsedag barn',
    },
  ],
  [
    /^birth/,
    {
      '/gb': 'baby shower, baby boy, new baby',
      '/de/de': 'Geburt Junge',
      '/fr': 'naissance fille, naissance jumeaux',
      '/es': 'nacimiento niña',
      '/nl': 'geboorte jongen, geboortekaartje meisje',
    },
  ],
  [
    /^christmas/,
    {
      '/gb':
        'christmas family, merry christmas, funny christmas, xmas photo, happy new year, christmas cards 2026',
      '/de/de': 'Frohe Weihnachten, Weihnachten Familie, Weihnachten lustig, frohes neues Jahr',
      '/fr': 'joyeux noël, noël en famille, bonne année',
      '/es': 'feliz navidad, navidad familia, año nuevo',
      '/nl': 'kerst familie, vrolijk kerstfeest, fijne feestdagen, gelukkig nieuwjaar',
      '/it': 'buon natale',
      '/pl': 'wesołych świąt',
      '/pt': 'feliz natal',
      '/dk': 'glædelig jul',
      '/se': 'god jul',
    },
  ],
  [
    /^graduation/,
    {
      '/gb': 'graduation party',
    },
  ],
];

test('the first six are what is meant, in every language, and nonsense finds nothing', async () => {
  const started = process.cpuUsage();
  const wrong: string[] = [];
  // Turns the table of occasions into rows like those of SEARCHES: "matrimonio rustico, nozze
  // d'argento" under "/it" becomes two rows with the same pattern. A query in that table therefore
  // can't contain a comma followed by a space.
  const ofOccasions = OCCASIONS.flatMap(([meant, searches]) =>
    Object.entries(searches).flatMap(([path, queries]) =>
      queries.split(', ').map((query): (typeof SEARCHES)[number] => [path, query, meant]),
    ),
  );
  const searches = [...SEARCHES, ...ofOccasions];
  // One search after another, and each wrong one is noted instead of ending the test, so that a
  // single run shows every query that a change to the vocabulary has upset, with the ids it found.
  for (const [path, query, meant] of searches) {
    const { products } = await search(query, { limit: 6 }, `${path}/api`);
    const ids = products.map(({ id }) => id);
    // The length has to be checked as well, because `every` is true for an empty list. Without a
    // pattern, the query is one that must find nothing at all.
    const isRight = meant ? ids.length > 0 && ids.every((id) => meant.test(id)) : ids.length === 0;
    if (!isRight) wrong.push(`${path} ${query}: ${ids}`);
  }
  expect(wrong).toEqual([]);
  // The processor's time: others may keep it busy.
  const { user, system } = process.cpuUsage(started);
  // The usage is in microseconds, so dividing by 1000 gives milliseconds, and then the average for
  // one search: 2,400,000 over 100 searches would be 24, which is below the limit. One slow query
  // can hide in this average.
  expect((user + system) / 1000 / searches.length).toBeLessThan(30);
});

test('a search finds while one types, and what only begins alike comes last', async () => {
  const query = 'photo book';
  // Ten searches, from "p" to the whole query. One of them is "photo " with a space at its end,
  // which must find something, too.
  for (let typed = 1; typed <= query.length; typed += 1) {
    expect((await search(query.slice(0, typed))).count).toBeGreaterThan(0);
  }
  // "yearbook"
  const ofYears = (await search('year', { limit: 200 })).products.map(({ id }) => id);
  // Calendars have "year" itself as a word, whereas photo books only have "yearbook", which begins
  // with it. The whole word must win over the beginning.
  expect(ofYears[0]).toMatch(/^calendar/);
  // This is the last of all results only while they fit into the limit of 200. With more of them
  // it would be just the end of the first page.
  expect(ofYears.at(-1)).toMatch(/^photobook/);
});

test('designs come in the size that was asked for, and can be marked in it', async () => {
  const { products } = await search('poster 50 x 70 cm');
  const [, ...designs] = products;
  // The first result is set aside and not checked for its size. At least seven must follow it, as
  // the loop below would pass without checking anything if the list were empty.
  expect(designs.length).toBeGreaterThan(6);
  for (const { subTitle } of designs) expect(subTitle).toContain('50 x 70 cm');
  const customer = await shop.guest();
  // Only the id from the search is handed over as the sku, yet the favourite must show the size
  // again. The id of a design found in a size therefore has to lead back to that size.
  await customer.ask('/gb/api/v1/favourites/add', { sku: designs[0]!.id });
  const { data } = await customer.ask('/gb/api/v1/favourites/list');
  expect(data.favourites[0].product.subTitle).toContain('50 x 70 cm');
});

test('every word must fit, in the customer’s language, however it is written', async () => {
  // Promise.all keeps the order of the queries, whichever is answered first, so the counts can be
  // taken apart by position below.
  const counts = async (...queries: string[]) =>
    Promise.all(queries.map(async (query) => (await search(query)).count));
  const [cards, wedding, green, unknown, blank] = await counts(
    'card',
    'CÁRDS  wedding',
    'green card wedding',
    'green zebra',
    ' ',
  );
  // Each further word narrows the result: "card" finds more than "card wedding", and that more
  // than "green card wedding". The second query also has capitals, an accent, a plural and two
  // spaces, none of which may keep it from matching.
  expect(cards).toBeGreaterThan(wedding!);
  expect(wedding).toBeGreaterThan(green!);
  expect(green).toBeGreaterThan(0);
  // One unknown word is enough to empty the result, even beside a known one. A blank query finds
  // nothing rather than everything.
  expect([unknown, blank]).toEqual([0, 0]);
  expect((await search('Hochzeit', {}, '/de/de/api')).count).toBe((await search('wedding')).count);
});

test('a facet counts what ticking it leaves, and pages follow one another', async () => {
  const all = await search('poster');
  const chosen = [{ id: 'orientation', values: ['portrait'] }];
  const some = await search('poster', { filters: chosen });
  const countOf = ({ filters }: Found, group: string, value: string) =>
    filters.find(({ id }) => id === group)?.facets.find((facet) => facet.value === value)?.count;
  // The number beside "portrait" before it is ticked must be the number of results afterwards.
  expect(some.count).toBe(countOf(all, 'orientation', 'portrait'));
  // More of the same group would be added.
  expect(countOf(some, 'orientation', 'square')).toBe(countOf(all, 'orientation', 'square'));

  const ids = all.products.map(({ id }) => id);
  // The number of ids gathered so far is the next offset: with 120 posters and pages of 50, it
  // asks from 50 and from 100, then stops.
  while (ids.length < all.count) {
    const next = await search('poster', { offset: ids.length });
    // Without this, an empty page would leave the offset as it is and the loop would never end.
    expect(next.products).not.toEqual([]);
    ids.push(...next.products.map(({ id }) => id));
  }
  // A poster that came on two pages would make the set smaller than the count, so the order must
  // be the same from one request to the next.
  expect(new Set(ids).size).toBe(all.count);

  const newest = await search('poster', { orderBy: 'created_at', order: 'desc' });
  // Shows that the order has an effect, but only as long as the newest poster is not also the best
  // match.
  expect(newest.products[0]).not.toEqual(all.products[0]);
});
