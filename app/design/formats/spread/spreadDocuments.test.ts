/*
 * Covers reading a spread document into design fields and writing it back, mostly as round trips
 * through both. Small builders make texts, photos, spreads and documents with fixed measures, so
 * that the expected positions can be worked out by hand. The cases cover line heights, a layflat
 * book with its cover and split halves, products without a cover, and documents that are empty or
 * nested.
 */
import type { PaperFormatRecord } from '../../../products/paperFormats';
import type { DesignStructure } from '../../structure/record/DesignStructure';
import { TEXT_FORMATTING } from '../formatConstants';
import type { SpreadReadOptions } from './buildPageFromSpreadPage';
import { readLineHeight, writeLineHeight } from './lineHeights';
import { readSpreadDocument } from './readSpreadDocument';
import type { MediaElement, Spread, SpreadDocument } from './SpreadDocument';
import { writeSpreadDocument } from './writeSpreadDocument';

// On a phone, where pictures must come over https.
jest.mock('../../../localisation/shopHosts', () => ({ SHOP_SCHEME: 'https' }));

/**
 * Lies 3 in from the page edge, matching the bleed, so a page of 206 by 156 leaves exactly 200 by
 * 150.
 */
const area = {
  group: 'Content',
  type: 'area',
  name: 'Content',
  x: 3,
  y: 3,
  width: 200,
  height: 150,
};
/**
 * The type 'sample' marks the front panel, whose x of 200 is the offset that cover frames are
 * measured from.
 */
const front = { ...area, type: 'sample', x: 200 };

const text = (fields: Partial<MediaElement> = {}): MediaElement => ({
  type: 'text',
  name: 'title',
  uuid: 't',
  x: 215,
  y: 20,
  width: 60,
  height: 10,
  zIndex: 9,
  extra: { text: 'Us', fontSize: 20, lineHeight: 1.2 },
  fill: '#000000',
  ...fields,
});
/**
 * The id also forms the url and the uuid. Two frames that share a picture therefore need the same
 * id and a uuid of their own.
 */
const photo = (imageId: string, fields: Partial<MediaElement> = {}): MediaElement => ({
  type: 'image',
  name: '',
  uuid: `frame-${imageId}`,
  x: 10,
  y: 10,
  width: 80,
  height: 60,
  px: -4,
  py: 0,
  pw: 90,
  ph: 60,
  pr: 0,
  zIndex: 3,
  url: `http://shop/${imageId}.jpg`,
  imageId,
  ...fields,
});
/**
 * Leaves the media key out altogether when none is given, so the reader also meets pages without
 * it.
 */
const spread = (name: string, content: typeof area, media?: MediaElement[]): Spread => ({
  name,
  pages: [
    {
      name,
      spread: name,
      width: 206,
      height: 156,
      layoutSchemaName: '3',
      groups: { bleed: [{ ...area, thickness: 3 }], content: [content], ...(media && { media }) },
    },
  ],
});
const documentOf = (productTypeId: number, ...spreads: Spread[]): SpreadDocument => ({
  productTypeId,
  page_count: 28,
  product_uid: 'book',
  spreads,
});
/**
 * The assertion hides the undefined that a document without spreads gives, so that case calls
 * readSpreadDocument directly.
 */
const read = (document: SpreadDocument, options?: SpreadReadOptions) =>
  readSpreadDocument(document, { name: 'A4' } as PaperFormatRecord, 1, options)!;
/**
 * Feeds the reader's fields straight to the writer, so the tests that use it also check that the
 * two agree.
 */
const write = (fields: ReturnType<typeof read>) =>
  writeSpreadDocument(fields as unknown as DesignStructure);

describe('line heights', () => {
  // Ratios become per cent, while 120 is above the largest ratio and stays as it is. In the app's
  // own document 1.25 loses the print allowance of 0.25 first and gives 100.
  test.each([
    [1.2, false, 120],
    [1.1, false, 110],
    [120, false, 120],
    [0, false, 0],
    [undefined, false, undefined],
    [1.25, true, 100],
  ])('%s (own document: %s) is read as %s per cent', (written, isOwn, percent) => {
    expect(readLineHeight(written, isOwn)).toBe(percent);
  });

  test('stay what they are however often a design is saved', () => {
    // These percentages are written as 0.75 to 3.25, all below the limit at which a number is
    // taken for per cent already. The exact comparison would catch rounding drift from adding and
    // removing the allowance.
    for (let percent = 50; percent <= 300; percent += 0.5) {
      expect(readLineHeight(writeLineHeight(percent), true)).toBe(percent);
    }
  });
});

describe('a layflat book', () => {
  const inside = Array.from({ length: 3 }, (_spread, index) =>
    spread(`Inside ${index + 1}`, area, [photo('a')]),
  );
  // The text lies at 215 and the photo at 200, so measured from the front panel they begin at 15
  // and 0.
  const book = () =>
    documentOf(106, spread('Cover', front, [text(), photo('b', { x: 200 })]), ...inside);

  test('has its cover at both ends, measured from the front panel', () => {
    const { pages } = read(book());
    expect(pages.map(({ type }) => type)).toEqual(['cover', 'inner', 'inner', 'inner', 'cover']);
    // The text comes first although the photo is listed after it with a lower layer, because
    // frames are ordered by kind and not by zIndex.
    expect(pages[0]!.layout!.frames.map(({ left }) => left)).toEqual([15, 0]);
    // The back cover is the front again with its media taken away.
    expect(pages[4]).toMatchObject({ images: [], layout: { frames: [] } });
    // An inner page is a whole spread.
    expect(pages.map(({ format }) => format.visible_width)).toEqual([200, 400, 400, 400, 200]);
  });

  test('is written as its spreads, each with two halves', () => {
    const { spreads } = write(read(book()));
    // The cover is page 1, and spread n holds pages 2n and 2n + 1. The back cover is not written,
    // as the cover's spread stands for both.
    expect(spreads.map(({ name, pages }) => [name, ...pages.map((page) => page.page_nr)])).toEqual([
      ['Cover', 1],
      ['Inside 1', 2, 3],
      ['Inside 2', 4, 5],
      ['Inside 3', 6, 7],
    ]);
    // The offset of 200 is added back. Media is sorted by layer, so the photo on 3 now precedes
    // the text on 9.
    expect(spreads[0]!.pages[0]!.groups!.media!.map(({ x }) => x)).toEqual([200, 215]);
    const [left, right] = spreads[1]!.pages;
    // The right half begins at the page width less the bleed on both sides: 206 - 2 * 3 = 200.
    expect([left!.x, right!.x]).toEqual([0, 200]);
    // The photo moves from 10 to 10 - 200 = -190, while its crop offset px belongs to the frame
    // and stays. The content box keeps its place too, since only boxes of type 'sample' are moved.
    expect(right!.groups!.media![0]).toMatchObject({ x: -190, y: 10, px: -4 });
    expect(right!.groups!.content).toEqual([area]);
  });
});

describe('other products', () => {
  const print = (...media: MediaElement[]) => documentOf(131, spread('Front', area, media));

  // No spread is called 'Cover', so each page is read as an inner one and its width of 200 is not
  // doubled.
  test('have one page for each spread, and no back cover', () => {
    const { pages } = read(documentOf(131, spread('Front', area), spread('Back', area)));
    expect(pages.map(({ type, format }) => [type, format.visible_width])).toEqual([
      ['inner', 200],
      ['inner', 200],
    ]);
    expect(write(read(print())).spreads[0]!.pages[0]!.groups).not.toHaveProperty('media');
  });

  test('a photo takes no caption from the name of its frame', () => {
    const { pages, photos } = read(print(photo('a', { name: 'image_1_1' })));
    expect([pages[0]!.images[0]!.caption, photos[0]!.caption]).toEqual([undefined, undefined]);
  });

  test('frames with the same picture share one photo; without a picture they show a sample', () => {
    const { pages, photos } = read(
      print(photo('a'), photo('a', { uuid: 'second' }), photo('b', { url: '', sample: true })),
    );
    // Both frames with picture a lead to one photo, while the frame without a picture adds none.
    // The page still lists three images, one for each frame.
    expect(photos).toHaveLength(1);
    expect(pages[0]!.images.map(({ uri }) => uri)).toEqual([
      'https://shop/a.jpg',
      'https://shop/a.jpg',
      '',
    ]);
  });

  test('each frame is written with the photo that it shows, whatever the order of the photos', () => {
    const fields = read(print(photo('a'), photo('b'), photo('c')));
    const [page] = fields.pages;
    const [first, second] = page!.frameImageMap;
    // The first frame now points to the third image and the second keeps its own. The third has a
    // placement without an image, so it must vanish from the written media.
    const swapped = {
      ...page!,
      frameImageMap: [{ ...first!, imageIdx: 2 }, second!, { imageIdx: null, position: null }],
    };
    const { spreads } = write({ ...fields, pages: [swapped] });
    expect(
      spreads[0]!.pages[0]!.groups!.media!.map((media) => [media.uuid, media.imageId]),
    ).toEqual([
      ['frame-a', 'c'],
      ['frame-b', 'b'],
    ]);
  });

  test('the settings of a text survive, also those that the app does not offer', () => {
    const extra = { ...text().extra, underline: true, italic: false, textDirection: 'rtl' };
    const fields = read(print(text({ r: 90, flipX: true, path: 'M0 0', extra })));
    const [settings] = fields.pages[0]!.frameTextMap;
    // Underline is read both as a formatting entry and as a flag; the ratio 1.2 becomes 120 per
    // cent.
    expect(settings).toMatchObject({
      content: 'Us',
      lineHeight: 120,
      textFormatting: [TEXT_FORMATTING.UNDERLINE],
      rotationAngle: 90,
      flipX: true,
    });
    // The line height comes back as 120 / 100 + 0.25 = 1.45, and the other settings return
    // unchanged.
    expect(write(fields).spreads[0]!.pages[0]!.groups!.media![0]).toMatchObject({
      r: 90,
      flipX: true,
      path: 'M0 0',
      extra: { ...extra, lineHeight: 1.45 },
    });
  });

  test('an added text grows with its words when it is opened again, unless it was made narrow', () => {
    // A line of 20 points is 9.2 mm high.
    const texts = [{ height: 9.2 }, { height: 18.4 }, { height: 9.2, locked: true }].map(text);
    const { pages } = read(print(...texts), { isOwnDocument: true });
    expect(pages[0]!.frameTextMap.map(({ fixedWidth }) => fixedWidth)).toEqual([false, true, true]);
  });

  test('the shop is warned of photos that are too small for print', () => {
    const design = read(print(photo('a'))) as unknown as DesignStructure;
    // The callback stands in for the real check and names frame 0 of the page, which becomes the
    // elementIndex of the warning.
    expect(writeSpreadDocument(design, () => [0]).warnings).toEqual([
      { type: 'LowDPI', elementAddress: { spreadIndex: 0, pageIndex: 0, elementIndex: 0 } },
    ]);
  });
});

test('a document without spreads gives nothing, and lists of spreads in it are read in order', () => {
  // The empty paper format does no harm, because the reader returns before it uses it.
  expect(readSpreadDocument({} as SpreadDocument, {} as PaperFormatRecord, 1)).toBeUndefined();
  // The type allows no lists inside the list, hence the cast. Two spreads in an inner list and one
  // beside it make three pages.
  const nested = [[spread('A', area), spread('B', area)], spread('C', area)] as never;
  expect(read({ ...documentOf(131), spreads: nested }).pages).toHaveLength(3);
});
