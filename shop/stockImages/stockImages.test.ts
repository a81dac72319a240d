/*
 * Tests the image library through a running shop: searching in two languages, then following one
 * image from its products to their templates. The country and language in front of each path
 * decide the words and the currency.
 */
import { openTestShop } from '../testing/openTestShop';

let shop: Awaited<ReturnType<typeof openTestShop>>;
beforeAll(async () => {
  shop = await openTestShop();
});
afterAll(() => shop.close());

interface Found {
  images: { id: string; orientation: string; displaySizes: { name: string; uri: string }[] }[];
  filters: { attributeFilters: { options: { name: string; isSelected: boolean }[] }[] };
}

const search = async (phrase: string, more = {}, path = '/gb/api') =>
  (await shop.ask(`${path}/getty-images/v1/search`, { phrase, ...more })).data as Found;

test('images are found in the customer’s language, in their order, and by the names of shapes', async () => {
  const lakes = await search('lake');
  const idsOf = ({ images }: Found) => images.map(({ id }) => id);
  // Both sides are sorted because the same images may rank differently: a word can be in the title
  // in one language and just among the topics in the other.
  expect(idsOf(await search('wasser', {}, '/de/de/api')).sort()).toEqual(idsOf(lakes).sort());
  expect(idsOf(await search('lake', { sortOrder: 'newest' }))).not.toEqual(idsOf(lakes));

  // The filter is sent by its German name, since search compares it with the translated word.
  const tall = await search('See', { orientations: ['Hochformat'] }, '/de/de/api');
  expect(new Set(tall.images.map(({ orientation }) => orientation))).toEqual(new Set(['Vertical']));
  expect(
    tall.filters.attributeFilters[0]?.options.flatMap(({ name, isSelected }) =>
      isSelected ? name : [],
    ),
  ).toEqual(['Hochformat']);
});

test('an image comes on three products, priced in the country’s money, and fills their templates', async () => {
  const body = { orientation: 'vertical', imageId: 'bm-forest' };
  const { data } = await shop.ask('/no/api/getty-images/v1/studio-abstract-product/get', body);
  const { products } = data;
  expect(products.map(({ slug }: { slug: string }) => slug)).toEqual([
    'studio-selection-posters',
    'studio-selection-canvas',
    'studio-selection-wallpapers',
  ]);
  for (const { productId, internalUid, illustrationUrl, finalPrice, initialPrice } of products) {
    expect(finalPrice).toMatchObject({ currency: 'NOK' });
    // Strictly less, so each of the three products needs a reduced price in Norway for this to
    // pass.
    expect(finalPrice.value).toBeLessThan(initialPrice.value);
    // The productId and the internalUid of one entry must lead to the same product, as callers use
    // one for its details and the other for its template.
    const answer = await shop.ask(`/no/api/product/v2/abstract-product/get?productId=${productId}`);
    expect(JSON.stringify(answer.data)).toContain(`"internalUid":"${internalUid}"`);
    const template = await shop.ask(
      `/no/api/design/v3/get-by-product-uid?productUid=${internalUid}&source=gettyimages&sourceImageId=bm-forest`,
    );
    expect(JSON.stringify(template.data)).toContain('photos/forest.jpg');
    expect(illustrationUrl).toContain('stock-forest');
  }
});
