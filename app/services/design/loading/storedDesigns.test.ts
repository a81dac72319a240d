/*
 * Feeds hand-written pages in the short-key format to the converters for wall art, mugs and photo
 * books, and checks the design records they return. The paper formats they ask for come from a
 * fake shop that is opened anew before each test and answers by product family. Sheet sizes are
 * expected to follow from those formats and not from the stored pages. The last test builds a new
 * design from a format instead of converting one.
 */
import type { ShortKeyPage } from '../../../design/formats/shortKey/ShortKeyPage';
import * as productPhotos from '../../../state/productPhotos';
import { openShopWith } from '../../testing/openShopWith';
import { convertFlipbookDesign } from './convertFlipbookDesign';
import { convertMugDesign, convertWallArtDesign } from './convertWallArtDesign';
import { createDesignFromPaperFormat } from './createDesignFromPaperFormat';

const size = { visibleWidth: 300, visibleHeight: 200, bleed: 3 };
const format = {
  id: 'f1',
  name: 'Wide',
  productId: 1,
  productTypeId: 88,
  paperFormatId: 9,
  paperTypeId: 2,
  categoryId: 6,
  encPublicDesignId: 'template',
  ...size,
  coverPage: size,
  innerPage: size,
};
/**
 * Keyed by the `productType` of the query; a family that isn't listed gets an empty list. The
 * formats differ only where a test needs it, such as the folded area of 20 for canvases.
 */
const FORMATS: { [family: string]: object[] } = {
  1: [{ ...format, productTypeId: 79 }],
  2: [{ ...format, foldedArea: 20 }],
  3: [{ ...format, productTypeId: 92, visibleHeight: 90 }],
};

/**
 * The frame is 100 by 50, the picture in it 100 by 60 and moved up by 5, so it sticks out by 5
 * above and below.
 */
const photo = (pid: number) => ({
  t: 'image',
  n: `photo_${pid}`,
  pid,
  iu: 1,
  v: `/photos/${pid}.jpg`,
  x: 3,
  y: 3,
  w: 100,
  h: 50,
  px: 0,
  py: -5,
  pw: 100,
  ph: 60,
  pr: 0,
  spw: 4000,
  sph: 3000,
});
/**
 * The size includes the bleed: 300 + 2 × 3 = 306 and 200 + 2 × 3 = 206.
 */
const page = (layoutName: string | null, ...pids: number[]): ShortKeyPage => ({
  width: 306,
  height: 206,
  bleed: 3,
  color: '#ffffff',
  layoutName,
  elements: Object.fromEntries(pids.map((pid) => [`photo_${pid}`, photo(pid)])),
});

let shop: ReturnType<typeof openShopWith>;
beforeEach(() => {
  shop = openShopWith({
    paperFormat: ({ query }) => ({ items: FORMATS[query.productType!] ?? [] }),
  });
});

test('wall art is read back on its whole sheet, in the layout of its first page', async () => {
  const stored = { 0: page('canvas_3', 11), 1: page('landscape_canvas_13', 12) };
  const design = (await convertWallArtDesign(stored, 1, 88))!;
  // The folded area and the bleed are added on both sides: 300 + 2 × (20 + 3) = 346 and 200 + 2 ×
  // (20 + 3) = 246.
  expect(design.format).toMatchObject({
    formatName: 'Wide',
    formatObject: { visible_width: 346, visible_height: 246, bleed: 3 },
  });
  // The name 'canvas_3' is found again as 'landscape_canvas_3', and the second page follows it
  // although it was stored with another layout.
  expect(design.pages.map(({ layout }) => layout?.name)).toEqual(
    Array(2).fill('landscape_canvas_3'),
  );
  expect(design.pages[0]).toMatchObject({
    images: [{ pid: 11 }],
    frameImageMap: [{ imageIdx: 0, position: { top: -5, height: 60 } }],
    format: { visible_width: 346 },
  });
  expect(design.photos.map(({ pid }) => pid)).toEqual([11, 12]);
  // The format in the store keeps its width of 300, so enlarging the sheet may not write to the
  // shared object.
  expect(shop.store.getState().paperFormats.formats[1]!.visibleWidth).toBe(300);
  expect(await convertWallArtDesign(stored, 999, 88)).toBeUndefined();
});

test('a mug is read back on its whole sheet, with its frames in whatever layout they stand', async () => {
  const design = await convertMugDesign({ 0: page('wrap_around_mug_2', 11) }, 1);
  // A mug has no folded area here, so only the bleed is added: 300 + 6 = 306 and 90 + 6 = 96.
  expect(design.format!.formatObject).toMatchObject({ visible_width: 306, visible_height: 96 });
  expect(design.pages[0]!.layout).toMatchObject({ name: 'wrap_around_mug_2', width: 306 });
  const free = (await convertMugDesign({ 0: page('empty_1', 11) }, 1)).pages[0]!.layout!;
  expect(free.name).toBe('empty_1');
  expect(free.frames).toMatchObject([{ left: 3, top: 3, width: 100, height: 50 }]);
  // An unknown product makes this reject, whereas wall art resolves with undefined.
  await expect(convertMugDesign({ 0: page('mug_2', 11) }, 999)).rejects.toThrow();
});

test('a photo book loses its blank pages; one of spreads comes back as it is', async () => {
  const pages = [
    page('1-full', 1),
    page(null),
    page('Normal', 2),
    page(null),
    page(null),
    page(null),
  ];
  const book = await convertFlipbookDesign(pages, 1, {}, 79);
  expect(book).toMatchObject({ format: { formatName: 'Wide' }, photos: [{ pid: 1 }, { pid: 2 }] });
  // Six pages go in, four of them without a layout, and five come out: some blank pages remain.
  expect((book as { pages: unknown[] }).pages).toHaveLength(5);
  // `toBe` asks for the very same array, so nothing may be copied or converted for this type.
  expect(await convertFlipbookDesign(pages, 1, {}, 106)).toBe(pages);
  await expect(convertFlipbookDesign(pages, 999, {}, 79)).rejects.toThrow();
});

test('a new design of one page offers the photos last chosen for its kind of product', () => {
  const photos = [{ image: { uri: 'a' } }, { image: { uri: 'b' } }];
  // Type 89 has only the first photo, so a design of type 88 that offers both can't have taken its
  // photos from there.
  shop.store.dispatch(productPhotos.setPhotos({ productTypeId: 89, photos: [photos[0]!] }));
  shop.store.dispatch(productPhotos.setPhotos({ productTypeId: 88, photos }));
  shop.store.dispatch(productPhotos.setPhotos({ productTypeId: 92, photos }));
  // The format is used as it is given: the width stays 300 and isn't enlarged, and the name is the
  // format's id, 'f1', not 'Wide'.
  expect(shop.store.dispatch(createDesignFromPaperFormat(format, 'canvas'))).toMatchObject({
    format: { formatName: 'f1', formatObject: { product_id: 1, visible_width: 300 } },
    photos,
    productTypeId: 88,
    categoryId: 6,
    encPublicDesignId: 'template',
    pages: [
      { type: 'canvas', layout: null, format: { visible_height: 200, printSafetyMargin: 1.2 } },
    ],
  });
});
