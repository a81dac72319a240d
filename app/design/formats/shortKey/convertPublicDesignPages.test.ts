/*
 * Checks how pages stored by the shop become the pages the app edits, mostly through
 * `convertPublicDesignPages`, which cuts sheets if asked, collects the images and then builds the
 * pages with them. The page cleanup and the extra data of one-photo pages are no part of that
 * path, so they are tested on `buildPagesFromPublicDesign` and `extractDesignImages` directly. The
 * last test goes the other way as well, through `exportPage`, to show that a frame still waiting
 * for its photo survives a save.
 */
import { buildPagesFromPublicDesign } from './buildPagesFromPublicDesign';
import { convertPublicDesignPages } from './convertPublicDesignPages';
import { exportPage } from './exportPage';
import { extractDesignImages } from './extractDesignImages';
import type { ShortKeyElement, ShortKeyPage } from './ShortKeyPage';
import { shouldSplitPages } from './spreadHalves';

const box = { x: 0, y: 0, w: 50, h: 20, px: 0, py: 0, pw: 50, ph: 20 };
/**
 * The key of an element also becomes its `n`, and `fields` is spread last, so a test can replace
 * even the layout name with null. The default box lies at 0, 0 with the picture filling the frame,
 * so a test names just what differs.
 */
const makePage = (
  elements: Record<string, Partial<ShortKeyElement>>,
  fields: Partial<ShortKeyPage> = {},
): ShortKeyPage => ({
  width: 300,
  height: 150,
  bleed: 3,
  layoutName: 'grid',
  elements: Object.fromEntries(
    Object.entries(elements).map(([n, element]) => [n, { t: 'image', n, ...box, ...element }]),
  ),
  ...fields,
});

// The id is compared together with its type: the number 97 has a flat product cut, the string '97'
// does not. Both spellings of the letterfold are cut for product type 5, which alone is no reason
// to cut.
test.each([
  ['letterfold', 5, true],
  ['letter_fold', 5, true],
  ['flat', 97, true],
  ['flat', '97', false],
  [null, 5, false],
])('folding type %s of product type %s: in sheets %s', (foldingType, productTypeId, isCut) => {
  expect(shouldSplitPages(foldingType, productTypeId)).toBe(isCut);
});

describe('sheets are cut into pages', () => {
  const placesOf = (pages: ReturnType<typeof convertPublicDesignPages>['pages']) =>
    pages.map(({ layout }) => layout!.frames.map(({ name, left, top }) => [name, left, top]));

  // The sheet is cut at 300 / 2 = 150. Its right half comes first as the front, then both halves
  // of the inside, then its left half as the back. On a right half x becomes x - 150 + 3, because
  // the page gets a bleed of its own at the fold: 200 turns into 53. The element from 100 to 200
  // crosses the fold, so both halves carry it, at -47 and at 100.
  test('down the middle', () => {
    const sheet = makePage({ right: { x: 200 }, astride: { x: 100, w: 100 }, back: { fpnr: '4' } });
    const { pages } = convertPublicDesignPages([sheet, makePage({ inside: {} })], true);
    // Half a sheet is 150 wide and has bleed at its outer edge alone, hence 150 - 3 = 147.
    expect(pages.map(({ format }) => format.visible_width)).toEqual([147, 147, 147, 147]);
    expect(placesOf(pages)).toEqual([
      [
        ['right', 53, 0],
        ['astride', -47, 0],
      ],
      [['inside', 0, 0]],
      [],
      [
        ['astride', 100, 0],
        ['back', 0, 0],
      ],
    ]);
  });

  test('across, with the back turned the right way up', () => {
    // Taller than wide, so the halves lie one above the other, each 150 high, and the upper one is
    // the back.
    const sheet = makePage({ title: { t: 'text', ha: 'left' } }, { width: 150, height: 300 });
    const { pages } = convertPublicDesignPages([sheet, makePage({})], true);
    // 150 - 0 - 50, and 150 - 0 - 20 + 3
    expect(placesOf(pages)[3]).toEqual([['title', 100, 133]]);
    // A half turn swaps the sides, so text set to the left must end up set to the right.
    expect(pages[3]!.frameTextMap[0]).toMatchObject({ horizontalAlignment: 'right' });
  });

  // No blank inside is made up: one sheet gives a front and a back, not four pages.
  test('a sheet without an inside gives its two pages', () => {
    expect(convertPublicDesignPages([makePage({})], true).pages).toHaveLength(2);
  });
});

// The pages come as an object with number keys here, which is read like an array. The number 4 and
// the string '4' are one id, and the later entry stands for both, so the first page shows '4' too.
// Samples serve their frames but are not offered as photos, which leaves 'old'.
test('photos are listed once, by their ids, and every frame finds its own', () => {
  const sample = { is: 1, v: '/a.jpg', spw: 300, sph: 200 };
  const { pages, photos } = convertPublicDesignPages({
    0: makePage({
      a: { ...sample, pid: 30 },
      b: { ...sample, pid: 4 },
      c: { spu: 'x', pid: 'old' },
    }),
    1: makePage({ again: { ...sample, pid: '4' }, none: { is: 1 }, art: { ib: 1, v: '/art.png' } }),
  });
  expect(pages.map(({ images }) => images.map(({ pid }) => pid))).toEqual([
    [30, '4', 'old'],
    ['4', undefined],
  ]);
  // `toEqual` ignores undefined fields, so a frame without a picture id still has an image, though
  // one without a `pid`.
  expect(pages[1]!.images[1]).toEqual({ isSample: true, uri: '', width: null, height: null });
  // The `ib` flag takes the artwork out of the photos, which is why this page has two images and
  // not three.
  expect(pages[1]!.backgroundImages).toHaveLength(1);
  expect(photos.map(({ pid }) => pid)).toEqual(['old']);
});

// A zero on either side makes the whole size unknown, so both sides are taken from the frame, 50 x
// 20. Null counts as zero there, since `Number(null)` is 0, but undefined does not and stays
// unknown.
test.each([
  ['0', 500, 50, 20],
  [300, null, 50, 20],
  [300, 200, 300, 200],
  [undefined, undefined, null, null],
])('a picture of size %s x %s counts as %s x %s', (spw, sph, width, height) => {
  const page = makePage({ a: { is: 1, pid: 1, spw, sph } });
  expect(convertPublicDesignPages([page]).pages[0]!.images[0]).toMatchObject({ width, height });
  // The shop's answer may be in a cache.
  expect(page.elements).toMatchObject({ a: { spw, sph } });
});

// With three photos the book has 9 pages, with four it has 10, and both come out at 8. Four pages
// without a photo are kept in either case: 4 + 3 = 7 is odd, so one more blank stays, while 4 + 4
// is even and needs none.
test('blank pages go, but for the one that makes their number even', () => {
  const blank = { layoutName: null };
  const filled = (pid: number) => makePage({ a: { pid, spu: 'x' } });
  const book = (photos: number) => [
    makePage({}),
    makePage({}, blank),
    ...Array.from({ length: photos }, (_photo, index) => filled(index + 1)),
    makePage({}, blank),
    makePage({}, blank),
    makePage({}, blank),
    makePage({}, blank),
  ];
  const countPages = (photos: number) => {
    const pages = book(photos);
    return buildPagesFromPublicDesign(pages, extractDesignImages(pages), true).length;
  };
  expect([countPages(3), countPages(4)]).toEqual([4 + 3 + 1, 4 + 4]);
});

// The layout name marks a page with one photo. Its right-aligned text is read as the place and its
// centred text as the caption, both freed of tags and entities, and the crop comes from the
// picture box of the first image element.
test('a photo with a page for itself remembers how it stands there', () => {
  const page = makePage(
    {
      a: { pid: 1, spu: 'x', pr: 90 },
      place: { t: 'text', ha: 'right', v: '<p>Oslo</p>' },
      words: { t: 'text', ha: 'center', v: '<p>Hello &eacute;</p>' },
    },
    { layoutName: 'inner-custom-layout-fit' },
  );
  const [image] = extractDesignImages([page], { supportAdditionalData: true });
  expect(image).toMatchObject({
    layoutType: 'fit',
    customLocation: 'Oslo',
    caption: 'Hello é',
    crop: { left: 0, top: 0, width: 50, height: 20, rotationAngle: 90 },
  });
});

// `waiting` has no picture id and must still yield an image, or its frame would lose its photo.
// `arrived` has an id and a size but no picture box, so its position has to be worked out.
test('a photo that was on its way when the design was saved', () => {
  const waiting = {
    is: true,
    pid: null,
    spi: 'file:///a.jpg',
    spu: 'file:///a.jpg',
    pw: null,
  };
  const arrived = {
    pid: 7,
    v: 'https://a',
    iu: true,
    spw: 300,
    sph: 200,
    pw: null,
    ph: null,
  };
  const sheet = makePage({ waiting, arrived });
  const [page] = convertPublicDesignPages([sheet]).pages;
  expect(page!.images).toMatchObject([{ isSample: true }, { pid: 7, isSample: false }]);
  // Covering the 50 x 20 frame scales 300 x 200 by 50 / 300, which gives the full width of 50 and
  // no offset to the left. Fitting it inside would give a width of 30.
  expect(page!.frameImageMap[1]!.position).toMatchObject({ width: 50, left: 0 });
  // The next save must not make the shop forget for which photo the frame waits.
  expect(exportPage(page!).elements).toMatchObject({ waiting: { is: true, spi: 'file:///a.jpg' } });
});
