/*
 * Asks a test shop for recommendations over its API, slot by slot, for one design of type 173.
 */
import { DESIGNS } from '../catalogue/designs/designs';
import { openTestShop } from '../testing/openTestShop';

let shop: Awaited<ReturnType<typeof openTestShop>>;
beforeAll(async () => {
  shop = await openTestShop();
});
afterAll(() => shop.close());

test('every design gets others beside it, and never itself', async () => {
  const design = DESIGNS.find(({ product }) => product.productTypeId === 173)!;
  for (const slotName of [
    'others_also_bought',
    'also_available_on',
    'livecontentStudioSelection',
  ]) {
    const body = { slotName, encPublicDesignId: design.id, categoryId: design.categoryIds[0] };
    const { data } = await shop.ask('/de/api/recommendation/v1/list', body);
    expect(data.items.length).toBeGreaterThan(2);
    expect(data.items).not.toContainEqual(expect.objectContaining({ designId: design.id }));
    const names = new Set(data.items.map(({ name }: { name: string }) => name));
    // Only also_available_on may repeat the design's own name on all items; the other slots must
    // bring at least one different name.
    expect(names.size === 1 && names.has(design.name)).toBe(slotName === 'also_available_on');
  }
});
