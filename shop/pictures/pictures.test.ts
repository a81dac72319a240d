/*
 * Asks a running test shop for pictures and compares what comes back by format, width and height,
 * which sharp reads from the bytes themselves. One shop is opened before the tests and shared
 * until the end, so what one test draws or saves is still there for the next. Several tests go
 * through `look`, which turns an answer into a value that can be compared in one step. Designs are
 * first saved through a guest of the shop and then looked at by their address, while the stage
 * files are read straight from disk.
 */
import sharp from 'sharp';
import { openTestShop } from '../testing/openTestShop';
import { STAGES, stageFile } from './stages';

let shop: Awaited<ReturnType<typeof openTestShop>>;
beforeAll(async () => {
  shop = await openTestShop();
});
afterAll(() => shop.close());

/**
 * A refusal comes back as its bare status and a picture as a list of three, so one `toEqual`
 * serves both. The path is put behind the shop's address, so a full address must lose that part
 * first.
 */
async function look(path: string) {
  const response = await fetch(shop.address() + path);
  const bytes = Buffer.from(await response.arrayBuffer());
  if (response.status !== 200) return response.status;
  const { format, width, height } = await sharp(bytes).metadata();
  return [format, width, height];
}

test('every stage is drawn', async () => {
  const sizes = await Promise.all(
    STAGES.flatMap(({ name }) =>
      (['cut', 'paper'] as const).map((layer) => sharp(stageFile(name, layer)).metadata()),
    ),
  );
  // Equal sizes fall together in a Set, so a single file of another size adds an entry and fails
  // the test.
  expect(new Set(sizes.map(({ width, height }) => `${width}x${height}`))).toEqual(
    new Set(['1200x900']),
  );
});

// The width that comes isn't always the width asked for: `w=300` gives 320. Without `w` a view
// takes its own width, 640 for `medium_perspective`.
test.each([
  ['/s/photos/pines.jpg?w=300', ['jpeg', 320, 480]],
  ['/s/photos/nobody.jpg', 404],
  ['/s/art/leaves/7d8f78,a8b5a2/127x178.png', ['png', 1142, 1600]],
  ['/s/art/leaves/7d8f78/99999x1.png', 404],
  ['/s/months/2027-02/modern/2b2b2a,77746d/297x210.png?locale=nl-BE', ['png', 1782, 1260]],
  ['/s/months/2027-13/modern/2b2b2a,77746d/297x210.png', 404],
  ['/do/thanks-strip-portrait-blush/preview_page_spot_2-p3-en-GB?w=400', ['jpeg', 400, 561]],
  ['/do/calendar-lora-landscape-stone/preview_page-p2-fr-BE?w=400', ['jpeg', 400, 566]],
  ['/do/photobook-layflat-20x20/medium_perspective-p1-en-GB', ['jpeg', 640, 480]],
  ['/do/art-lake-173-30/preview_on_wall_medium-p1-en-GB?w=600', ['jpeg', 600, 450]],
  ['/do/art-lake-173-30/from_below-p1-en-GB', 404],
  ['/s/products/mug-wrap-21x10.webp?w=480', ['webp', 480, 320]],
])('%s', async (path, expected) => {
  expect(await look(path)).toEqual(expected);
});

test('a crop shows the part of the photo that its frame shows, and only of own photos', async () => {
  // The photo's box is 120 by 80 and starts 60 left of the frame, so the frame of 60 by 40 shows
  // the upper right quarter. At three pixels to a unit that makes 180 by 120.
  const crop = (src: string) =>
    `/render_image?${new URLSearchParams({ src, w: '60', h: '40', pw: '120', ph: '80', px: '-60', py: '0', rotate: '0', format: 'jpg', scale_rate: '3' })}`;
  expect(await look(crop(`${shop.address()}/s/photos/beach.jpg`))).toEqual(['jpeg', 180, 120]);
  expect(await look(crop('http://elsewhere.example/s/photos/beach.jpg'))).toBe(400);
  expect(await look(crop(`${shop.address()}/api/category/v1/list`))).toBe(400);
});

test('a long text is posted and then drawn where the answer says, in foil when asked', async () => {
  const markup = `<div style="font-size: 20pt"><p>${'<span>Merci &amp; à bientôt </span>'.repeat(60)}</p></div>`;
  const body = new URLSearchParams({
    text: markup,
    width: '150',
    scale: '4',
    rotate: '90',
    padding: '0.2',
  });
  const answer = await fetch(`${shop.address()}/Draw/Canvas`, { method: 'POST', body });
  const { url } = (await answer.json()) as { url: string };
  // Had `look` given a status, `text[0]` would be undefined and the next check would fail in spite
  // of the cast.
  const text = (await look(url.replace(shop.address(), ''))) as [string, number, number];
  expect(text[0]).toBe('png');
  const foil = new URLSearchParams({ texture: 'silver-foil', encode: 'png', object: url });
  expect(await look(`/preview/compose/texture?${foil}`)).toEqual(text);
});

test('a canvas that began upright and is made across hangs across on its wall', async () => {
  const guest = await shop.guest();
  const { data: across } = await shop.ask(
    '/api/design/v3/get-by-product-uid?productUid=canvas_wallart_40x30',
  );
  const drawScene = async (encPublicDesignId?: string) => {
    const { data: saved } = await guest.ask('/api/customer/design/v3/add', {
      encPublicDesignId,
      structure: across.designStructure,
    });
    // `getSaved` itself reads no `template`, but the whole query is in its cache key, so the
    // second scene is drawn anew instead of being the first one's bytes.
    const response = await fetch(
      `${shop.address()}/s/designs/${saved.encryptedDesignId}/scene.jpg?template=${encPublicDesignId}`,
    );
    expect(response.status).toBe(200);
    return Buffer.from(await response.arrayBuffer()).toString('base64');
  };
  expect((await drawScene('canvas-wallart-30x40')) === (await drawScene())).toBe(true);
});

test('a saved design is shown as it was saved, to whoever has its address', async () => {
  const guest = await shop.guest();
  const template = await shop.ask(
    '/api/design/v1/get?encPublicDesignId=thanks-strip-portrait-blush',
  );
  const { encPublicDesignId, productTypeId, categoryId, structure } = template.data;
  const { data: saved } = await guest.ask('/api/customer/design/v2/add', {
    encPublicDesignId,
    productTypeId,
    categoryId,
    structure,
    isDesignCompleted: true,
  });
  const { data: list } = await guest.ask('/api/customer/design/v1/list', {
    offset: 0,
    type: 1,
    limit: 20,
  });
  const [{ previewUrl }] = list.items;
  const path = previewUrl.replace(shop.address(), '');
  // The preview address already has a query, so the width is added with `&`.
  expect(await look(`${path}&w=400`)).toEqual(['jpeg', 400, 561]);
  expect(await look(path.replace('/1.jpg', '/5.jpg'))).toBe(404);
  expect(await look(path.replace(/designs\/[^/]+/, 'designs/1'))).toBe(404);

  const kinds = {
    designId: saved.customerDesignId,
    previewTypes: ['design_preview_default', '3d-model'],
  };
  const { data } = await guest.ask('/api/customer/design/v3/get-preview-types', kinds);
  // `listPictures` leaves out `3d-model`, so one of the two kinds remains.
  expect(data.items).toHaveLength(1);
  expect(await look(data.items[0].url.replace(shop.address(), ''))).toEqual(['jpeg', 640, 480]);
  const stranger = await shop.guest();
  const refused = await stranger.ask('/api/customer/design/v3/get-preview-types', kinds);
  expect(refused.error?.code).toBe('DESIGN_NOT_FOUND');
});
