/*
 * These tests hold the catalogue's hand-written tables against one another and against what the
 * shop answers. The first ones read the designs and categories directly; the later ones put
 * requests to a single test shop that is opened once for the whole run. Checks over many entries
 * gather the offenders into a list and expect it to be empty, so a failure names each culprit at
 * once.
 */
import { isArt } from '../pictures/drawing/art';
import { isFont } from '../pictures/drawing/fonts';
import { PHOTOS } from '../pictures/photos';
import { openTestShop, type Reply } from '../testing/openTestShop';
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
      // A piece may hang over an edge as long as part of it stays in view: x = -10 with w = 30
      // passes, since 20 is still above zero.
      const wrong = pieces.filter((piece) => {
        if (piece.kind === 'photo' && !photoIds.includes(piece.photo)) return true;
        if (piece.kind === 'text' && (!isFont(piece.font) || piece.size < 4)) return true;
        if ((piece.kind === 'art' || piece.kind === 'baby') && !isArt(piece.art)) return true;
        const isAway = piece.x >= width || piece.y >= height || piece.x + piece.w <= 0;
        return isAway || piece.w <= 0 || piece.h <= 0;
      });
      // indexOf finds the first place of a name, so each later repeat is reported: in a, b, a the
      // third entry is at 2 but found at 0.
      const twice = names.filter((name, at) => names.indexOf(name) !== at);
      return [...wrong.map(({ name }) => name), ...twice].map(
        (name) => `${design.id} ${page} ${name}`,
      );
    }),
  );
  expect(faults).toEqual([]);
});

test('every design that is sold with foil has a text that is printed in foil', () => {
  const hasFoil = (design: (typeof DESIGNS)[number]) =>
    design
      .draw(drawOptions('en-GB'))
      .some(({ pieces }) => pieces.some((piece) => piece.kind === 'text' && piece.foil));
  // Finish 1 is the noFoil option of the filters, so only ids above it count as foil.
  const sold = DESIGNS.filter(({ spotFinishes }) => spotFinishes.some((id) => id > 1));
  // Without this an empty list of foil designs would let the next check pass unnoticed.
  expect(sold.length).toBeGreaterThan(0);
  expect(sold.filter((design) => !hasFoil(design)).map(({ id }) => id)).toEqual([]);
});

test('every category has designs behind it, or formats to start from', async () => {
  // A parent isn't credited with its children's designs: 621 needs a design that lists 621 itself,
  // not just 631.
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
  // The pattern stops at the dot, so /s/products/mug-wrap-21x10.webp yields mug-wrap-21x10. The
  // pictures named in the home screen's tables must therefore be ids of designs.
  const designs = [...text.matchAll(/\/(?:do|s\/products)\/([\w-]+)/g)].map(([, id]) => id);
  expect(designs.length).toBeGreaterThan(50);
  expect(designs.filter((id) => !DESIGNS.some((design) => design.id === id))).toEqual([]);
  expect(text).toContain('Fotoboeken');
});

// The first pattern minds capitals, so its words lack their first letter and match both "Colour"
// and "colour".
test.each([
  ['us', /olour|luminium|ersonalis|\d cm/],
  ['br', /encomend|morada|planeador|autocolant|telemóvel/i],
])('the home screen of /%s has none of the words of another country', async (path, foreign) => {
  const { data } = await shop.ask(`/${path}/api/content/app/v1/create/get?lazy=1`);
  // Only titles are searched, because the names beside them stay English everywhere: "Colourful"
  // is a name even on the American screen.
  const titles = [...JSON.stringify(data).matchAll(/"title":"([^"]+)"/g)].map(
    ([, title]) => title!,
  );
  expect(titles.length).toBeGreaterThan(50);
  expect(titles.filter((title) => foreign.test(title))).toEqual([]);
});

test('a code lowers the prices of its own products, where it beats the sale', async () => {
  const guest = await shop.guest();
  const ask = async () => {
    const body = { categoryId: 801, productIds: [2521, 2201, 1] };
    const { data } = await guest.ask('/dk/api/product/v1/price/list', body);
    return data.products.map((product: { prices: { p: number }[] }) => product.prices[0]?.p);
  };
  const add = (code: string) => guest.ask('/api/customer/cart/v1/voucher/add', { code });
  // Product 1 was asked for too; that nothing is left over shows that it is dropped from the
  // answer.
  const [shirt, poster, ...others] = await ask();
  expect(others).toEqual([]);
  expect(shirt).toBe(priceRows(findProduct(2521)!, 'dk')[0]?.p);
  // Everybody has the campaigns' discounts, with or without the code.
  for (const code of ['WALLS30', 'BOOKS40']) await add(code);
  expect(await ask()).toEqual([shirt, poster]);
  await add('HELLO15');
  // With 0 digits closeTo allows a difference below 0.5, which leaves room for rounding. The
  // poster keeps its price under the same code.
  expect(await ask()).toEqual([expect.closeTo(shirt * 0.85, 0), poster]);
});

test('a design is not sold on a shirt that is out of stock; its page opens in the same colour', async () => {
  const query = 'encPublicDesignId=shirt-sea-sage-grey-S';
  const { data } = await shop.ask(`/api/design/v2/abstract-product-page/get?${query}`);
  const { designProductItems } = data.designAbstractProduct;
  const uids = designProductItems.map(({ product }: Reply['data']) => product.productUid);
  expect(uids).toContain('shirt_grey_M_30x40');
  expect(uids).not.toContain('shirt_grey_S_30x40');
  // The S was asked for, yet the page opens on the M in grey.
  expect(data.currentProduct.product.productUid).toBe('shirt_grey_M_30x40');
});

test('a folded card comes as two printed sides, each piece with its panel', async () => {
  const id = 'thanks-strip-portrait-blush';
  const { data } = await shop.ask(`/api/design/v1/get?encPublicDesignId=${id}`);
  expect(data).toMatchObject({ foldingType: 'letterfold', orientationId: 1 });
  const [outside, inside] = data.structure;
  expect(outside.width).toBe(2 * 127 + 2 * 3);
  // Pieces flagged ib or ifg are left out. A piece without a panel would add undefined to the set
  // and fail the comparison, while the order of the pieces doesn't matter.
  const panels = (page: typeof outside) =>
    new Set(
      Object.values<{ fpnr?: number; ib?: boolean; ifg?: boolean }>(page.elements)
        .filter(({ ib, ifg }) => !ib && !ifg)
        .map(({ fpnr }) => fpnr),
    );
  expect([panels(outside), panels(inside)]).toEqual([new Set([4, 1]), new Set([3])]);
});

// Spreads are half the pages and one more: 28 gives 14 + 1 = 15. A count of 33 is raised to 36,
// and 999 is brought down to 120.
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
    // This is the one spread beyond half the pages.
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
  // The families must come in a steady order, or the second page couldn't equal entries 5 to 9 of
  // the long list.
  expect(next.families).toEqual(all.families.slice(5, 10));
  // 708 is the tag of "graphic", the eighth style, counted from 701. Reordering the styles would
  // change it.
  const graphic = 'filters[tagFilters][0][typeName]=style&filters[tagFilters][0][values][0]=708';
  const chosen = await list(graphic);
  expect(chosen.totalFamiliesCount).toBeLessThan(all.totalFamiliesCount);
  expect(chosen.families[0].designs[0].tags).toContain(708);

  const missing = await shop.ask('/api/design/v1/get?encPublicDesignId=nothing');
  expect(missing.error?.code).toBe('DESIGN_NOT_FOUND');
  expect((await shop.ask('/api/category/v1/designs/list?categoryId=x')).status).toBe(400);
});
