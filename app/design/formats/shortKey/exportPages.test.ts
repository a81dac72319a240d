/*
 * Checks how the app's pages are written for the shop, from a single page up to whole products.
 * `exportPage` writes each page, and the exporters for cards, calendars and photo books then
 * regroup, split or extend the result. Samples and spines have steps of their own:
 * `markNotUploadedImages` works on pages already exported, while the spine is built from the
 * design first and handed to the photo book exporter.
 */
import type { DesignImage, LayoutFrame, PageRecord } from '../../structure/record/DesignStructure';
import { exportPage } from './exportPage';
import {
  exportCalendarPages,
  exportCardSpreads,
  exportPhotobookPages,
  exportSingleSidedPages,
} from './exportPages';
import { markNotUploadedImages } from './markNotUploadedImages';
import type { ShortKeyElement, ShortKeyPage } from './ShortKeyPage';
import { buildSpineDataForSingleBook } from './spine';

const box = { left: 10, top: 20, width: 40, height: 30 };
const format = {
  visible_width: 200,
  visible_height: 150,
  bleed: 3,
  printSafetyMargin: 1.2,
  paper_format_id: 36,
  paper_type_id: 6,
};

/**
 * The nth frame that is no text shows the nth image, and a frame without a type counts as a photo
 * frame. The position is null, so no picture box is written. Each text has the name of its frame
 * as content.
 */
function makePage(frames: LayoutFrame[] = [], images: DesignImage[] = []): PageRecord {
  const layout = { name: 'grid', frames };
  const photoFrames = frames.filter(({ type }) => type !== 'text');
  return {
    type: 'inner',
    layout,
    images,
    format,
    backgroundColor: '#fafafa',
    uuid: 'page',
    frameImageMap: photoFrames.map((_frame, imageIdx) => ({ imageIdx, position: null })),
    frameTextMap: frames
      .filter(({ type }) => type === 'text')
      .map((frame) => ({ content: frame.name ?? '' })),
  };
}
const photoPage = (image: DesignImage) => makePage([{ ...box, type: 'image', name: 'a' }], [image]);
const textPage = (name: string) => makePage([{ ...box, type: 'text', name }]);

const elementsOf = (page?: ShortKeyPage) => page?.elements as Record<string, ShortKeyElement>;

// 200 + 2 * 3 = 206 and 150 + 2 * 3 = 156. Single-sided pages leave the bleed out of their size
// but still name it.
test('a page is written with its bleed, or without', () => {
  const page = makePage();
  expect(exportPage(page)).toMatchObject({
    width: 206,
    height: 156,
    bleed: 3,
    color: '#fafafa',
    colorTypeId: 2,
    paperFormatId: 36,
    paperTypeId: 6,
    layoutName: 'grid',
    type: 'inner',
    elements: {},
  });
  expect(exportSingleSidedPages([page])[0]).toMatchObject({
    width: 200,
    height: 150,
    bleed: 3,
    colorTypeId: 1,
  });
  expect(exportPage({ ...page, layout: null }).layoutName).toBeNull();
});

// Photos count up from 100 and texts from 1000, each by their own index, while a layer of 7 is
// kept.
test('elements without a name or a layer get their own', () => {
  const { elements } = exportPage(
    makePage([box, box, { ...box, type: 'text' }, { ...box, type: 'text', zIndex: 7 }]),
  );
  expect(Object.values(elements!).map(({ zi }) => zi)).toEqual([100, 101, 1000, 7]);
  // Elements are keyed by name, so nameless frames need differing names or they would replace each
  // other.
  expect(Object.keys(elements!)[3]).toMatch(/^text_frame_\d{13}1\d{3}$/);
});

/**
 * The address to be stored is the decoded `src` parameter; the width is dropped.
 */
const rendered = 'https://pictures/render_image?src=%2Fa%26b.jpg&w=3';
test.each<[string, DesignImage, string]>([
  ['a picture that the shop draws', { previewUrl: rendered, uri: rendered }, '/a&b.jpg'],
  ['a photo of this phone', { previewUrl: 'file:///a.jpg', uri: 'file:///a.jpg' }, 'dummy'],
  ['a photo without a preview', { uri: 'file:///a.jpg' }, 'dummy'],
])('%s is named so that the shop finds it', (_name, image, address) => {
  expect(elementsOf(exportPage(photoPage(image))).a!.v).toBe(address);
});

// Both photos have a local address, and the picture id makes the difference: without one the
// element is emptied and marked as a sample, with 1001 it keeps its size. The artwork has no id
// either but is left alone.
test('photos that the shop lacks become samples, artwork does not', () => {
  const artwork = { ...box, type: 'image' as const };
  const waiting = {
    ...photoPage({ uri: 'file:///a.jpg', width: 30, height: 20 }),
    backgroundImages: [
      {
        name: 'paper',
        image: { previewUrl: rendered },
        frame: artwork,
        imagePosition: { ...box, rotationAngle: 0 },
        isBackground: true,
        isForeground: false,
      },
    ],
  };
  const [first, second] = markNotUploadedImages(
    [waiting, photoPage({ uri: 'file:///b.jpg', pid: 1001, width: 30, height: 20 })].map((page) =>
      exportPage(page),
    ),
  );
  expect(elementsOf(first)).toMatchObject({
    a: { v: null, pw: null, spw: null, it: null, is: true },
    paper: { v: '/a&b.jpg', ib: true },
  });
  expect(elementsOf(second).a).toMatchObject({ cpi: 1001, spw: 30 });
});

describe('a folded card', () => {
  // In reading order, so `fpnr` is the index plus one. The names must differ, since two pages
  // share the elements of one sheet.
  const pages = ['front', 'left', 'right', 'back'].map(textPage);
  const sheets = (orientationId: number) =>
    (exportCardSpreads(pages, orientationId, true) as ShortKeyPage[]).map((sheet) => ({
      width: sheet.width,
      height: sheet.height,
      places: Object.values(elementsOf(sheet)).map(({ n, x, y, r, fpnr }) => [n, x, y, r, fpnr]),
    }));

  // The two pages meet without bleed between them: 2 * (200 + 3) = 406 wide and 150 + 2 * 3 = 156
  // high. The second half moves by the visible width, 10 + 200 = 210.
  test('opens to the side', () => {
    expect(sheets(1)).toEqual([
      {
        width: 406,
        height: 156,
        places: [
          ['back', 10, 20, 0, 4],
          ['front', 210, 20, 0, 1],
        ],
      },
      {
        width: 406,
        height: 156,
        places: [
          ['left', 10, 20, 0, 2],
          ['right', 210, 20, 0, 3],
        ],
      },
    ]);
  });

  // Now the height doubles, 2 * (150 + 3) = 306, and the front moves down to 20 + 150 = 170. The
  // back loses the bleed, 20 - 3 = 17, before it is turned within its half of 153.
  test('or upwards, with its back upside down', () => {
    expect(sheets(2)[0]).toEqual({
      width: 206,
      height: 306,
      places: [
        // 206 - 10 - 40, and 153 - 17 - 30
        ['back', 156, 106, 180, 4],
        ['front', 10, 170, 0, 1],
      ],
    });
  });

  // The third argument is left out, so the card counts as flat and keeps one entry for each page.
  test('is written page by page when it is flat', () => {
    expect(Object.keys(exportCardSpreads(pages.slice(0, 2), 1))).toEqual(['0', '1']);
  });
});

// A month is 294 + 2 * 3 = 300 high and is halved to 150, so dates at 180 move to 180 - 150 = 30.
// Their prefix is matched in any case and cut from the name.
test('a month of a wall calendar becomes a picture and its dates', () => {
  const month = makePage([
    { ...box, type: 'text', name: 'note' },
    { ...box, type: 'text', name: 'Dates_Page_grid', top: 180 },
  ]);
  const pages = [
    makePage(),
    ...Array(12).fill({ ...month, format: { ...format, visible_height: 294 } }),
    makePage(),
  ];
  const exported = exportCalendarPages(pages, 52);
  // Twelve months make 24 pages, and the first and last stay whole: 26. The dates of the last
  // month are thus at index 24, and product type 77 is no wall calendar, so its 14 pages stay.
  expect(Object.keys(exported)).toHaveLength(26);
  expect(exported[1]).toMatchObject({ height: 150, elements: { note: { y: 20 } } });
  expect(exported[24]).toMatchObject({ height: 150, elements: { grid: { n: 'grid', y: 30 } } });
  expect(exported[25]).toMatchObject({ height: 156 });
  expect(Object.keys(exportCalendarPages(pages, 77))).toHaveLength(14);
});

describe('the spine of a photo book', () => {
  const spine = [
    { pages_count: { from: 30, to: 80 }, width: 8 },
    { pages_count: { from: 81, to: 100 }, width: 12 },
  ];
  // Builds a cover and `pageCount + 3` further pages, so four pages are not part of the count that
  // the spine goes by.
  const book = (pageCount: number, cover: Partial<PageRecord> = {}) => {
    const inner = photoPage({ theDate: '2023-05-01T12:00:00Z' });
    const formatObject = { spine, cover_page: { ...format, visible_height: 200 } };
    const title = { content: 'Our\n \nyear' };
    return {
      format: { formatObject },
      pages: [
        { ...makePage(), type: 'cover', frameTextMap: [title], ...cover },
        ...Array(pageCount + 3).fill(inner),
      ],
    } as unknown as Parameters<typeof buildSpineDataForSingleBook>[0];
  };

  // 59 pages get no spine although the first range starts at 30. 81 is the first count of the
  // second range, and 180, beyond the last range, still gets its width.
  test.each([
    [59, undefined],
    [60, 8],
    [81, 12],
    [180, 12],
  ])('with %s pages is %s mm wide', (pageCount, width) => {
    expect(buildSpineDataForSingleBook(book(pageCount))?.format.visible_width).toBe(width);
  });

  // The line breaks in the title collapse into one space, as the spine has a single line. The date
  // range was not asked for, so its element is there but holds no paragraph.
  test('lies to the left of the cover and says what the customer asked for', () => {
    const design = book(60, { isTitleShownOnSpine: true });
    const [cover, second] = Object.values(
      exportPhotobookPages(design.pages, buildSpineDataForSingleBook(design)),
    );
    const elements = elementsOf(cover);
    expect(elements.spine_title).toMatchObject({ x: -3, y: 11, w: 4, h: 184, r: 90, zi: 1000 });
    expect(elements.spine_title!.v).toContain('>Our year<');
    expect(elements.spine_date_range!.v).not.toContain('<p');
    // Spine texts go on the first page alone.
    expect(Object.keys(elementsOf(second))).toEqual(['a']);
  });
});
