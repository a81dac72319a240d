/*
 * Tests upload and import over HTTP against a running test shop, from the form to the photo list
 * of a design. One shop and one guest are made before all tests and shared by them, so photos pile
 * up in that guest's gallery. Tests that need bytes of their own therefore draw pictures of
 * another size or shade, and register makes further guests.
 */
import { readFileSync } from 'node:fs';
import sharp from 'sharp';
import { photoFile } from '../pictures/photos.ts';
import { openTestShop } from '../testing/openTestShop.ts';

let shop: Awaited<ReturnType<typeof openTestShop>>;
let cookie: string;
let customer: Awaited<ReturnType<typeof shop.guest>>;

beforeAll(async () => {
  shop = await openTestShop();
  ({ customer, cookie } = await register());
});
afterAll(() => shop.close());

async function register() {
  const { data } = await shop.ask('/api/auth/v1/register-guest', { keepLogin: true });
  const headers = { Authorization: `Bearer ${data.accessToken.token}` };
  const ask = (path: string, body = {}) => shop.ask(path, body, headers);
  // Two ways to act as the same guest: ask sends the access token, the cookie holds the refresh
  // token that uploaderOf looks for.
  return { customer: { customerId: 0, ask }, cookie: `RTC=${data.refreshToken.token}` };
}

const GALLERY = '/api/customer/gallery/v1';
const PLATFORM = '?clientInfo[platform]=2';

async function upload(
  file: Uint8Array<ArrayBuffer>,
  fields: Record<string, string> = {},
  headers: Record<string, string> = { Cookie: cookie },
) {
  // With a FormData body, fetch writes the Content-Type with its boundary itself, so the headers
  // given must not set one.
  const body = new FormData();
  body.append('file', new Blob([file]), 'photo.jpg');
  for (const [name, value] of Object.entries(fields)) body.append(name, value);
  const address = `${shop.address()}${GALLERY}/upload${PLATFORM}`;
  return (await fetch(address, { method: 'POST', body, headers })).json();
}

const picture = async (width: number, height: number, shade = 90) =>
  new Uint8Array(
    await sharp({ create: { width, height, channels: 3, background: { r: shade, g: 80, b: 10 } } })
      .jpeg()
      .toBuffer(),
  );

/** Only its head says so: a real one would fill the memory. */
async function hugePicture() {
  const file = await picture(20, 15);
  // Finds FF C0, the marker that opens the frame of a baseline JPEG. Two bytes of length and one
  // of precision follow it, so the height starts at 5 and the width at 7.
  const head = file.findIndex((byte, at) => byte === 255 && file[at + 1] === 0xc0);
  // Each number goes in as high and low byte: 15,000 is 58 and 152, 20,000 is 78 and 32. Together
  // they claim 300,000,000 pixels, above the 200,000,000 that examine allows.
  file.set([15_000 >> 8, 15_000 & 255, 20_000 >> 8, 20_000 & 255], head + 5);
  return file;
}

// A phone's photo, lying on its side in the file.
const pines = new Uint8Array(readFileSync(photoFile('pines')));

test('a photo is kept as it came, measured as it is seen, and shown in the size asked for', async () => {
  const { data } = await upload(pines);
  expect(data).toMatchObject({ id: expect.any(Number), ow: 1080, oh: 1620 });
  expect(data.id).toBeGreaterThan(1000);
  await shop.restart();

  // Only the path of the answered address is kept, as the restarted shop may listen elsewhere.
  const address = new URL(new URL(data.url).pathname, shop.address()).href;
  expect(new Uint8Array(await (await fetch(address)).arrayBuffer())).toEqual(pines);
  const small = await (await fetch(`${address}?w=200`)).arrayBuffer();
  expect(await sharp(small).metadata()).toMatchObject({ width: 200, height: 300 });
});

test('a photo that comes again, twice at once too, keeps its number; others get their own', async () => {
  const file = await picture(300, 200);
  // Both may miss the first lookup in keepPicture; the one after examine must then settle on one
  // number.
  const answers = await Promise.all([upload(file), upload(file)]);
  const ids = answers.map(({ data }) => data.id);
  expect(new Set(ids).size).toBe(1);
  // One more row of pixels gives another digest.
  expect((await upload(await picture(300, 201))).data.id).not.toBe(ids[0]);
  const other = await register();
  expect((await upload(file, {}, { Cookie: other.cookie })).data.id).not.toBe(ids[0]);
});

test('a photo that its customer sent for a design is in its gallery, under the name of the phone', async () => {
  const design = { productTypeId: 5, isDesignCompleted: true, structure: { 0: { elements: {} } } };
  const { data: saved } = await customer.ask('/api/customer/design/v2/add', design);
  const fields = { customerDesignId: String(saved.customerDesignId), sourcePictureId: 'ph://7' };
  const { data } = await upload(await picture(40, 30, 1), fields);
  const other = await register();
  // This guest names a design of the first one. The list below must still hold a single photo, for
  // toMatchObject also compares the length of arrays.
  await upload(await picture(40, 30, 2), fields, { Cookie: other.cookie });
  const list = await customer.ask('/api/customer/design/v1/photo/list', saved);
  expect(list.data.items).toMatchObject([{ id: data.id, sourcePictureId: 'ph://7', ow: 40 }]);
});

// Half a photo still has its whole head, so it fails only when drawn, while the huge one fails by
// the size that its head claims.
test.each([
  ['text', () => new TextEncoder().encode('a shopping list'), 'NOT_A_PICTURE'],
  ['nothing', () => new Uint8Array(), 'NOT_A_PICTURE'],
  ['half a photo', () => pines.slice(0, pines.length / 2), 'NOT_A_PICTURE'],
  ['300 megapixels', hugePicture, 'PICTURE_TOO_LARGE'],
])('%s is refused', async (_what, make, code) => {
  expect((await upload(await make())).error?.code).toBe(code);
});

test('without a login nothing is kept', async () => {
  expect((await upload(pines, {}, { Cookie: 'RTC=guess' })).error?.code).toBe('NOT_LOGGED_IN');
});

test('a picture of a network is fetched by the shop, from the networks alone', async () => {
  const headers = { Cookie: cookie };
  const ask = (url: string) => shop.ask(`${GALLERY}/import${PLATFORM}`, { url }, headers);
  // The shop's own address passes although it isn't https, which lets the test import without a
  // network.
  const { data } = await ask(`${shop.address()}/s/photos/harbour.jpg`);
  expect(data).toMatchObject({ ow: 1620, oh: 1080 });
  expect((await ask(`${shop.address()}/s/photos/gone.jpg`)).error?.code).toBe(
    'PICTURE_NOT_AVAILABLE',
  );
  // Refused for different reasons: a foreign port without https, a scheme that is no web address,
  // and https on a host outside the list.
  for (const url of ['http://127.0.0.1:1/x.jpg', 'file:///etc/passwd', 'https://example.com/a']) {
    expect((await ask(url)).error?.code).toBe('BAD_REQUEST');
  }
});
