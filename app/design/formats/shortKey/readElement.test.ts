/*
 * Checks how stored elements become frames, pictures and backgrounds in the app. Most picture
 * tests take one sample element, override a few fields and look at the query of the resulting
 * render address, so they cover `parseElementImage` and `buildImageRenderUrl` together. The last
 * test goes the other way and builds a background from a gallery picture.
 */
import { buildImageRenderUrl } from './buildImageRenderUrl';
import { createBackgroundFromGalleryImage } from './createBackgroundFromGalleryImage';
import { parseElementFrame, parseElementImage } from './readElement';
import type { ShortKeyElement } from './ShortKeyPage';

/**
 * Width and height differ for both frame and picture, so a swap of the two shows up in the
 * results.
 */
const box = { x: 1, y: 2, w: 40, h: 30, px: -5, py: -6, pw: 100, ph: 50 };
const image = (fields: Partial<ShortKeyElement>): ShortKeyElement => ({
  t: 'image',
  n: 'photo',
  v: '/p&q.jpg',
  it: 'png',
  pid: 7,
  ...box,
  ...fields,
});
/**
 * A missing address becomes an empty text, on which `new URL` throws, so the test fails instead of
 * comparing an empty query.
 */
const queryOf = (url?: string | null) => Object.fromEntries(new URL(url ?? '').searchParams);

test('frames are read from numbers and from text', () => {
  expect(
    parseElementFrame({ t: 'text', x: '12.5', y: 3, w: '7', h: 8, zi: '101', foil: 1 }),
  ).toEqual({
    name: null,
    type: 'text',
    left: 12.5,
    top: 3,
    width: 7,
    height: 8,
    zIndex: 101,
    foil: true,
  });
});

// The third row has a quarter turn in `pr`, so the 100 × 50 picture is asked for as 50 × 100. Its
// `r` of 45 must not reach the query either, hence `rotate` 0.
test.each<[string, Partial<ShortKeyElement>, Record<string, string>]>([
  [
    'a sample comes cropped to its frame',
    { is: '1' },
    { w: '40', h: '30', pw: '100', ph: '50', px: '-5', py: '-6', format: 'jpg', compress: '0' },
  ],
  [
    'a background comes whole',
    { ib: true },
    { w: '100', h: '50', pw: '100', ph: '50', px: '0', py: '0', format: 'png', compress: '1' },
  ],
  [
    'an upload comes whole, and turned by the app',
    { iu: 1, it: 'jpg', pr: -90, r: 45 },
    { w: '50', h: '100', pw: '50', ph: '100', px: '0', py: '0', rotate: '0', compress: '1' },
  ],
])('%s', (_name, fields, query) => {
  const uri = parseElementImage(image(fields))?.uri;
  expect(queryOf(uri)).toMatchObject({ ...query, src: '/p&q.jpg', scale_rate: '3', unit: 'mm' });
});

test("a customer's own photo is shown from where it lies", () => {
  expect(parseElementImage(image({ spu: 'file:///a.jpg' }))).toMatchObject({
    uri: 'file:///a.jpg',
    previewUrl: 'file:///a.jpg',
  });
});

test('addresses of the web are used as they are only where the preview is wanted', () => {
  // The scheme is in capitals to show that its case makes no difference.
  const sample = image({ is: 1, v: 'HTTPS://shop/a.jpg' });
  expect(buildImageRenderUrl(sample, 2, true)).toBe('HTTPS://shop/a.jpg');
  expect(queryOf(buildImageRenderUrl(sample, 2))).toMatchObject({ src: 'HTTPS://shop/a.jpg' });
});

test('a frame without a picture id has no picture, unless one is asked for', () => {
  // `n` is dropped too, so that the name has to come from the id or be generated.
  const empty = image({ pid: undefined, n: undefined });
  expect(parseElementImage(empty)).toBeNull();
  // A generated name has 17 digits, with a 1 in the fourteenth place.
  expect(parseElementImage(empty, true)?.name).toMatch(/^\d{13}1\d{3}$/);
  expect(parseElementImage({ ...empty, cpi: 9 })).toMatchObject({ pid: 9, name: '9' });
});

test('a gallery picture covers the page with its bleed', () => {
  const format = { visible_width: 200, visible_height: 200, bleed: 3, printSafetyMargin: 1.2 };
  const { imagePosition, image, isBackground } = createBackgroundFromGalleryImage(format, {
    ow: 3000,
    oh: 2000,
    pid: 5,
    previewUrl: 'https://shop/large.jpg',
    thumbnailUrl: 'https://shop/small.jpg',
  });
  // With the bleed the page is 200 + 2 × 3 = 206 on each side. The 3000 × 2000 picture fills that
  // height, is 206 × 1.5 = 309 wide, and is centred at (206 − 309) / 2 = −51.5.
  expect(imagePosition).toEqual({ left: -51.5, top: 0, width: 309, height: 206, rotationAngle: 0 });
  expect(image).toMatchObject({
    pid: 5,
    uri: 'https://shop/large.jpg',
    thumbnailUri: 'https://shop/small.jpg',
  });
  expect(isBackground).toBe(true);
});
