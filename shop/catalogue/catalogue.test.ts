import { isArt } from '../pictures/drawing/art';
import { isFont } from '../pictures/drawing/fonts';
import { PHOTOS } from '../pictures/photos';
import { openTestShop } from '../testing/openTestShop';
import { CATEGORIES } from './categories';
import { DESIGNS } from './designs/designs';
import { drawOptions } from './getPublicDesign';
import { findProduct, priceRows } from './products';

let shop: Awaited<ReturnType<typeof openTestShop>>;
beforeAll(async () => {
  shop = await openTestShop();
});
afterAll(() => shop.close());

const photoIds = PHOTOS.map(({ id }) => id);

test('every design can be drawn, and its pieces can be told apart by name', () => {
  const faults = DESIGNS.flatMap((design) =>
    design.draw(drawOptions('de-DE')).flatMap(({ pieces, width, height }, page) => {
      const names = pieces.map(({ name }) => name);
      const wrong = pieces.filter((piece) => {
        if (piece.kind === 'photo' && !photoIds.includes(piece.photo)) return true;
        if (piece.kind === 'text' && (!isFont(piece.font) || piece.size < 4)) return true;
        if ((piece.kind === 'art' || piece.kind === 'baby') && !isArt(piece.art)) return true;
        const isAway = piece.x >= width || piece.y >= height || piece.x + piece.w <= 0;
        return isAway || piece.w <= 0 || piece.h <= 0;
      });
      const twice = names.filter((name, at) => names.indexOf(name) !== at);
      return [...wrong.map(({ name }) => name), ...twice].map(
        (name) => `${design.id} ${page} ${name}`,
      );
    }),
  );
  expect(faults).toEqual([]);
});

test('every category has designs behind it, or formats to start from', async () => {
  const empty = CATEGORIES.filter(
    ({ categoryId }) => !DESIGNS.some(({ categoryIds }) => categoryIds.includes(categoryId)),
  );
  expect(empty).toEqual([]);
});

test('the home screen leads to products that exist, with pictures that can be drawn', async () => {
  const { data } = await shop.ask('/be/nl/api/content/app/v1/create/get?locale=nl-BE&lazy=1');
  const text = JSON.stringify(data);
  const ids = [...text.matchAll(/"productId":(\d+)/g)].map(([, id]) => Number(id));
  expect(ids.filter((id) => !findProduct(id))).toEqual([]);
  const designs = [...text.matchAll(/\/(?:do|s\/products)\/([\w-]+)/g)].map(([, id]) => id);
  expect(designs.length).toBeGreaterThan(50);
  expect(designs.filter((id) => !DESIGNS.some((design) => design.id === id))).toEqual([]);
  expect(text).toContain('Fotoboeken');
});

test('a voucher lowers the prices of its products only, in the money of the country', async () => {
  const guest = await shop.guest();
  const ask = async () => {
    const body = { categoryId: 801, productIds: [2201, 2501, 1] };
    const { data } = await guest.ask('/dk/api/product/v1/price/list', body);
    return data.products.map((product: { prices: { p: number }[] }) => product.prices[0]?.p);
  };
  const [poster, mug, ...others] = await ask();
  expect(others).toEqual([]);
  expect(mug).toBe(priceRows(findProduct(2501)!, 'dk')[0]?.p);
  await guest.ask('/api/customer/cart/v1/voucher/add', { code: 'WALLS30' });
  expect(await ask()).toEqual([expect.closeTo(poster * 0.7, 0), mug]);
});

test('a folded card comes as two printed sides, each piece with its panel', async () => {
  const id = 'thanks-strip-portrait-blush';
  const { data } = await shop.ask(`/api/design/v1/get?encPublicDesignId=${id}`);
  expect(data).toMatchObject({ foldingType: 'letterfold', orientationId: 1 });
  const [outside, inside] = data.structure;
  expect(outside.width).toBe(2 * 127 + 2 * 3);
  const panels = (page: typeof outside) =>
    new Set(
      Object.values<{ fpnr?: number; ib?: boolean; ifg?: boolean }>(page.elements)
        .filter(({ ib, ifg }) => !ib && !ifg)
        .map(({ fpnr }) => fpnr),
    );
  expect([panels(outside), panels(inside)]).toEqual([new Set([4, 1]), new Set([3])]);
});

test.each([
  [undefined, 28, 15],
  [33, 36, 19],
  [999, 120, 61],
])(
  'a book that opens flat, asked for %s pages, has %s and %s spreads',
  async (asked, pages, spreads) => {
    const query = `encPublicDesignId=photobook-layflat-20x20${asked ? `&pageCount=${asked}` : ''}`;
    const { data } = await shop.ask(`/api/design/v3/get?${query}`);
    const [cover, ...inside] = data.designStructure.spreads;
    expect(data.designStructure.page_count).toBe(pages);
    expect(inside).toHaveLength(spreads);
    expect(inside.filter(({ isTemplate }: { isTemplate: boolean }) => isTemplate)).toHaveLength(1);
    expect(cover.pages[0].groups.content).toMatchObject([{ type: 'sample', x: 3 + 200 + 12 }]);
  },
);

test('lists come in pages and by filter; unknown designs and wrong numbers are refused', async () => {
  const list = async (query: string) => {
    const { data } = await shop.ask(`/api/category/v3/designs/list?categoryId=2950&${query}`);
    return data;
  };
  const all = await list('limit=100');
  const next = await list('limit=5&offset=5');
  expect(next.families).toEqual(all.families.slice(5, 10));
  const graphic = 'filters[tagFilters][0][typeName]=style&filters[tagFilters][0][values][0]=708';
  const chosen = await list(graphic);
  expect(chosen.totalFamiliesCount).toBeLessThan(all.totalFamiliesCount);
  expect(chosen.families[0].designs[0].tags).toContain(708);

  const missing = await shop.ask('/api/design/v1/get?encPublicDesignId=nothing');
  expect(missing.error?.code).toBe('DESIGN_NOT_FOUND');
  expect((await shop.ask('/api/category/v1/designs/list?categoryId=x')).status).toBe(400);
});
