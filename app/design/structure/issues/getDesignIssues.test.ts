/*
 * Checks which issues a design is reported for, on pages that a small builder makes from photos,
 * texts and changes to their frames. Most cases send such pages through `getDesignIssues` and
 * compare kind, first page and count. The rest cover the photobook variant, the resolution
 * helpers, the markers of a single page and the failed uploads of designs in the basket. The
 * resolution warning hangs on remote config, so its defaults are set before each test.
 */
import { remoteConfig } from '../../../platform/remoteConfig';
import type { UploadTask } from '../../../state/backgroundUpload';
import type { DraftRecord } from '../../../state/draft';
import type {
  DesignImage,
  LayoutFrame,
  PageRecord,
  TextFrameSettings,
} from '../record/DesignStructure';
import { defaultState } from '../record/defaultState';
import { LayoutType } from '../record/LayoutType';
import { getPageImageUploadKey } from '../record/uploadSize';
import { DesignIssueRank, DesignIssueType } from './DesignIssueType';
import { failedUploadsInCart } from './failedUploadsInCart';
import { getPhotoDpi, getPhotoResolutionType } from './frameIssues';
import { getDesignIssues, getPhotobookDesignIssues } from './getDesignIssues';
import { getPageDesignIssues } from './getPageDesignIssues';

/**
 * Of these three ids only this one is in the product list that `beforeEach` sets, so the low
 * resolution warning can occur for it alone.
 */
const POSTER_PRINT = 136;
const HARDCOVER = 80;
const LAYFLAT = 106;

const format = { visible_width: 200, visible_height: 100, bleed: 3, printSafetyMargin: 1.2 };
/**
 * On the 254 by 169 mm that `page` gives a photo this makes 300 dots an inch across and slightly
 * more down, so it raises no resolution issue.
 */
const photo: DesignImage = { uri: 'a', width: 3000, height: 2000 };
const sample: DesignImage = { isSample: true, uri: '', width: null, height: null };
const text = { type: 'text' as const, left: 10, top: 10, width: 50, height: 20 };

interface Content {
  /** For each photo frame its picture; null leaves the frame empty. */
  photos?: (DesignImage | null)[];
  texts?: TextFrameSettings[];
  /**
   * Spread over the photo frames and the text frames alike, so a case that mixes both moves them
   * together.
   */
  frame?: Partial<LayoutFrame>;
  more?: Partial<PageRecord>;
}

/** Photos lie 254 mm wide, so that a pixel in ten is a dot per inch. */
const page = ({ photos = [], texts = [], frame, more }: Content = {}): PageRecord => ({
  type: 'inner',
  uuid: '',
  backgroundColor: '#ffffff',
  format,
  layout: {
    name: 'any',
    frames: [
      ...photos.map(() => ({ left: 0, top: 0, width: 254, height: 100, ...frame })),
      ...texts.map(() => ({ ...text, ...frame })),
    ],
  },
  images: photos.filter((image) => image !== null),
  frameImageMap: photos.map((image) => ({
    imageIdx: image && photos.filter((other) => other !== null).indexOf(image),
    position: { left: 0, top: 0, width: 254, height: 169, rotationAngle: 0 },
  })),
  frameTextMap: texts,
  ...more,
});

/**
 * Kinds are compared by name, which keeps a failing case readable; the rank is left out and has a
 * check of its own.
 */
const found = (issues: ReturnType<typeof getDesignIssues>) =>
  issues.map(({ type, firstPageIndex, count }) => [DesignIssueType[type], firstPageIndex, count]);

beforeEach(() => {
  remoteConfig.setDefaults({ low_dpi_warning: 'enabled', low_dpi_warning_products: '52,136' });
});

const OUTSIDE = 'TEXT_FRAME_EXCEEDS_PRINT_SAFETY_AREA';
const customText = { content: 'Hello', defaultContent: 'Text' };

// Frames are measured from the edge of the bleed. The left safety line is at 3 + 1.2 = 4.2 mm, the
// right one at 3 + 200 - 1.2 = 201.8, which a text 50 wide reaches from 151.8, and the bottom one
// at 3 + 100 - 1.2 = 101.8, which a text 20 high passes from 82. Touching a line is allowed.
// Blanks play no part in recognising a sample text, and a sample picture leaves its frame as empty
// as null does.
test.each<[string, Content, (string | number)[][]]>([
  ['a page without frames', {}, []],
  [
    'a sample text',
    { texts: [{ content: ' Your\nname ', defaultContent: 'Your\n name' }] },
    [['PLACEHOLDER_TEXT', 0, 1]],
  ],
  ['blanks outside the margin', { texts: [{ content: ' \n ' }], frame: { left: 0 } }, []],
  ['a text on the left safety line', { texts: [customText], frame: { left: 3 + 1.2 } }, []],
  ['a text beyond it', { texts: [customText], frame: { left: 4.19 } }, [[OUTSIDE, 0, 1]]],
  ['a text on the right safety line', { texts: [customText], frame: { left: 151.8 } }, []],
  ['a text beyond that', { texts: [customText], frame: { left: 151.81 } }, [[OUTSIDE, 0, 1]]],
  ['a text below the bottom line', { texts: [customText], frame: { top: 82 } }, [[OUTSIDE, 0, 1]]],
  ['empty frames', { photos: [null, photo, sample] }, [['EMPTY_PHOTO_FRAME', 0, 2]]],
  [
    'a frame that only the template fills',
    {
      photos: [sample],
      frame: { personalizationLocked: true },
    },
    [],
  ],
])('%s', (_name, content, expected) => {
  expect(found(getDesignIssues([page(content)]))).toEqual(expected);
});

test('kinds come in the order of their pages, the worse one first', () => {
  const sampleText = { content: 'Text', defaultContent: 'Text' };
  // Both kinds start on the second page, so the rank decides between them. The two empty frames of
  // the third page are added to the entry that exists: 1 + 2 = 3.
  const pages = [
    page(),
    page({ texts: [sampleText], photos: [null] }),
    page({ photos: [null, null] }),
  ];
  const issues = getDesignIssues(pages);
  expect(found(issues)).toEqual([
    ['EMPTY_PHOTO_FRAME', 1, 3],
    ['PLACEHOLDER_TEXT', 1, 1],
  ]);
  expect(issues.map(({ rank }) => rank)).toEqual([DesignIssueRank.HIGH, DesignIssueRank.MEDIUM]);
  expect(found(getDesignIssues(pages, [DesignIssueType.PLACEHOLDER_TEXT]))).toEqual([
    ['PLACEHOLDER_TEXT', 1, 1],
  ]);
});

// The density is rounded before it is compared: 1495 pixels on 10 inches are 149.5, which becomes
// 150 and passes, while 1494 become 149. The third case has only 100 dpi, but its product is not
// on the list. Without a minimum even 10 dpi raise nothing for the poster.
test.each([
  [150, 1495, POSTER_PRINT, 0],
  [150, 1494, POSTER_PRINT, 1],
  [150, 1000, HARDCOVER, 0],
  [undefined, 100, POSTER_PRINT, 0],
])('with %s dpi asked for, %s pixels on 10 inches of product %s: %s', (min, width, id, count) => {
  const pages = [page({ photos: [{ ...photo, width, height: width }] })];
  expect(getDesignIssues(pages, null, null, id)).toHaveLength(0); // before the shop has told
  const requirements = min ? { dpi: { min } } : {};
  // The same page records are asked about twice. The minimum is part of the key under which counts
  // are remembered, otherwise the empty answer from the call above would come back here.
  expect(getDesignIssues(pages, null, null, id, requirements)).toHaveLength(count);
});

test('a photo with less than 100 dpi is too small for a book, a card or a mug', () => {
  // 999 pixels on 10 inches are 99.9 dpi, just under the limit, and must not be rounded up to 100.
  // No requirements are passed, as this limit does not depend on the shop.
  const pages = [page({ photos: [{ ...photo, width: 999, height: 999 }] })];
  for (const id of [HARDCOVER, 4, 91]) {
    expect(found(getDesignIssues(pages, null, null, id))).toEqual([['BAD_PHOTO_RESOLUTION', 0, 1]]);
  }
});

// A task that still claims to be uploading counts as failed once it carries an error, and a
// cancelled one counts as well.
test.each<[Partial<UploadTask>, number]>([
  [{ state: 'completed' }, 0],
  [{ state: 'uploading' }, 0],
  [{ state: 'uploading', error: 'no space' }, 1],
  [{ state: 'failed' }, 1],
  [{ state: 'cancelled' }, 1],
])('an upload with %j', (task, count) => {
  const pages = [page({ photos: [photo] })];
  // The size in this key is not the one that the frame needs; with no task for that size, the
  // shared uri is enough to connect the two.
  const tasks = { 'a#10x10': { uri: 'a', ...task } as UploadTask };
  expect(getDesignIssues(pages, null, null)).toEqual([]);
  expect(getDesignIssues(pages, null, { tasks })).toHaveLength(count);
});

test('an upload counts in the size that the frame needs', () => {
  const pages = [page({ photos: [photo] })];
  const failed: UploadTask = { state: 'failed', uri: 'a' };
  const completed: UploadTask = { state: 'completed', uri: 'a' };
  // When there is a task under exactly this key, its state decides, and those of the same photo in
  // other sizes no longer matter, whether they failed or were completed.
  const key = getPageImageUploadKey(pages[0]!, photo, pages[0]!.frameImageMap[0]!);
  const found = (tasks: Record<string, UploadTask>) => getDesignIssues(pages, null, { tasks });
  expect(found({ 'a#10x10': completed, [key]: failed })).toHaveLength(1);
  expect(found({ 'a#10x10': failed, [key]: completed })).toEqual([]);
});

describe('captions that are not printed', () => {
  const lost = [['LAYOUT_NOT_COMPATIBLE', 0, 1]];
  const savedCaption = { savedCaption: 'Us' };
  const withCaption = (layoutType?: LayoutType) => ({ ...photo, caption: 'Us', layoutType });

  // The caption of a page is lost when there is no text frame to show it, or when the photo fills
  // the page despite one. A page counts once, however many photos it has. Covers are exempt, and
  // without a photobook's product id captions are not looked at.
  test.each<[string, Content, number | undefined, (string | number)[][]]>([
    ['no text frame', { photos: [photo, photo], more: savedCaption }, LAYFLAT, lost],
    ['the same in another product', { photos: [photo], more: savedCaption }, undefined, []],
    ['a text frame', { photos: [withCaption()], texts: [customText] }, HARDCOVER, []],
    [
      'a photo that fills the page',
      {
        photos: [withCaption(LayoutType.FULL)],
        texts: [customText],
      },
      HARDCOVER,
      lost,
    ],
    ['a cover', { photos: [withCaption()], more: { type: 'cover' } }, HARDCOVER, []],
  ])('%s', (_name, content, productTypeId, expected) => {
    expect(found(getDesignIssues([page(content)], null, null, productTypeId))).toEqual(expected);
  });
});

// Inner pages have to come in fours. With 29 of them one is left over, which starts at index 28
// and lacks 3 companions; with 30 two are left over and lack 2.
test.each([
  [0, undefined],
  [29, { firstPageIndex: 28, photobookEmptyPages: 3, photbookPagesCount: 29 }],
  [30, { firstPageIndex: 28, photobookEmptyPages: 2, photbookPagesCount: 30 }],
  [32, undefined],
])('a book of %s inner pages', (count, expected) => {
  const pages = Array.from({ length: count }, () => page());
  // The unreviewed areas add one entry at the end in each case, which is taken off below to see
  // what remains.
  const issues = getPhotobookDesignIssues({
    ...defaultState,
    pages,
    notReviewedCroppedAreas: true,
  });
  const [last, ...others] = issues.reverse();
  expect(last).toMatchObject({ type: DesignIssueType.REVIEW_CROPPED_AREAS, count: 1 });
  expect(others).toEqual(expected ? [expect.objectContaining(expected)] : []);
});

test('a photo has fewer dots an inch when it is turned', () => {
  const position = { left: 0, top: 0, width: 254, height: 169, rotationAngle: 0 };
  expect(getPhotoDpi(photo, position)).toBeCloseTo(300);
  // Turned by a quarter, the 2000 pixels of the height have to cover the 254 mm, which is 10
  // inches, so 200 dpi remain.
  expect(getPhotoDpi(photo, { ...position, rotationAngle: 90 })).toBeCloseTo(200);
  // An add-on is answered with false, whereas null comes back for the product and for the position
  // without width below.
  expect(getPhotoResolutionType({ ...photo, type: 'addon' }, position)).toBe(false);
  expect(getPhotoResolutionType(photo, position, 96)).toBeNull();
  expect(getPhotoResolutionType(photo, { ...position, width: 0 })).toBeNull();
});

test('markers: sample texts and empty frames wait, and a text outside says only that', () => {
  // This text is at fault twice, as a sample and by its place, which shows which of the two
  // markers wins.
  const outside = { texts: [{ content: 'Text', defaultContent: 'Text' }], frame: { left: 0 } };
  // The first option lets the postponed issues through, the second hides the texts beyond the
  // safety line.
  const marked = (...options: [boolean, boolean]) =>
    getPageDesignIssues(page({ ...outside, photos: [null] }), options[0], null, 5, options[1]).map(
      ({ type, frameData }) => [DesignIssueType[type], frameData.left],
    );
  // Markers are placed relative to the visible page, so a frame at 0 lies at -3 once the bleed is
  // taken off.
  expect(marked(false, false)).toEqual([[OUTSIDE, -3]]);
  expect(marked(false, true)).toEqual([]);
  expect(marked(true, true)).toEqual([
    ['PLACEHOLDER_TEXT', -3],
    ['EMPTY_PHOTO_FRAME', -3],
  ]);
});

test('designs in the basket with failed uploads, once no upload is running', () => {
  const draft = (customerDesignId: number, uri: string) =>
    ({
      ts: 1,
      designStructure: { customerDesignId, pages: [page(), page({ photos: [{ uri }] })] },
    }) as unknown as DraftRecord;
  // The third design shares the failed photo but is not in the basket, and the null stands for a
  // draft that cannot be had; neither may show up in the report.
  const drafts = [draft(1, 'a'), draft(2, 'b'), null, draft(3, 'a')];
  const carts = [{ orderId: 1, items: [1, 2].map((id) => ({ customerDesignId: id })) }] as never;
  const failed: UploadTask = { state: 'failed', uri: 'a' };
  const report = (tasks: Record<string, UploadTask>) =>
    failedUploadsInCart({ tasks }, { carts }, drafts).drafts;
  expect(report({ a: failed })).toEqual([{ firstPageWithIssue: 1, draft: drafts[0] }]);
  // One running upload holds back the whole report, even though it belongs to another design than
  // the failed one.
  expect(report({ a: failed, b: { state: 'uploading', uri: 'b' } })).toEqual([]);
  const [, shown] = drafts[0]!.designStructure.pages as [PageRecord, PageRecord];
  const key = getPageImageUploadKey(shown, shown.images[0]!, shown.frameImageMap[0]!);
  // The completed upload in the size that the page needs outweighs the failed one of the same
  // photo.
  expect(report({ a: failed, [key]: { state: 'completed', uri: 'a' } })).toEqual([]);
});
