/*
 * Moves and removes photos in small books built in memory and checks where they end up. The
 * fetching of template pages is mocked: `answer` settles whether the shop gives a page, and
 * `shown` turns the pages of a result into a short string to compare. Changes that can't be made
 * are checked by identity, with `toBe`, because a refusal has to hand back the very design that
 * was passed in.
 */
import { createPageFromLayout } from '../../design/structure/pages/createPageFromLayout';
import type { DesignStructure, PageRecord } from '../../design/structure/record/DesignStructure';
import { getImageFrames } from '../../design/structure/record/frames';
import { createSampleImage } from '../../design/structure/record/images';
import { bookFormat, makeBook, makePhoto } from '../../design/structure/testing/makeBook';
import { openEmptyDesign } from '../../design/structure/testing/openEmptyDesign';
import { LAYFLAT_PHOTOBOOK_PRODUCT_TYPE_ID } from '../../products/productTypeIds';
import { fetchTemplatePage, fetchTemplatePageFromDesignStructure } from './fetchTemplatePage';
import {
  movePhotoFrameToExistingPageHelper,
  movePhotoFrameToNewPageHelper,
  removePhotoFrameFromPageHelper,
} from './movePhotoFrames';

jest.mock('./fetchTemplatePage', () => ({
  fetchTemplatePage: jest.fn(),
  fetchTemplatePageFromDesignStructure: jest.fn(),
}));
// Handing the design straight back leaves its pages just as the helpers arranged them, without the
// page count step.
jest.mock('./changePhotobookPageCount', () => ({
  changePhotobookPageCount: async (design: DesignStructure) => design,
}));

openEmptyDesign();

const template = createPageFromLayout(
  'inner',
  bookFormat,
  { name: '1', frames: [{ uuid: 'photo', left: 0, top: 0, width: 400, height: 200 }] },
  [createSampleImage()],
);
/**
 * Numbers stand for photos, a dash for an image without one, and spaces part the pages: '-1 2 3'
 * is an emptied frame beside photo 1, then two pages with one photo each. Pages without images
 * give an empty string, which is why some tests trim the result or join it.
 */
const shown = ({ pages }: DesignStructure) =>
  pages
    .slice(1, -1)
    .map(({ images }) => images.map(({ uri }) => uri?.replace('photo-', '') || '-').join(''))
    .join(' ');

/** A layflat book: one cover at each end. */
function makeLayflatBook(photosOfPages: number[]): DesignStructure {
  // `makeBook` puts two pages at each end. Only the outermost are kept, so the spreads begin at
  // index 1.
  const book = makeBook(photosOfPages);
  return {
    ...book,
    productTypeId: LAYFLAT_PHOTOBOOK_PRODUCT_TYPE_ID,
    pages: [book.pages[0]!, ...book.pages.slice(2, -2), book.pages.at(-1)!],
    pageCountLimit: { min: 30, max: 100, increment: 4 },
    pageCount: 30,
  };
}

/**
 * Null covers both ways of getting no page: one mock resolves to null, the other rejects.
 */
const answer = (page: PageRecord | null) => {
  jest.mocked(fetchTemplatePageFromDesignStructure).mockResolvedValue(page as PageRecord);
  const fetch = jest.mocked(fetchTemplatePage);
  if (page) fetch.mockResolvedValue(page);
  else fetch.mockRejectedValue(new Error('offline'));
};

describe('a layflat book', () => {
  const book = makeLayflatBook([2, 1, 1]);

  test('keeps a spread while it shows a photo', async () => {
    answer(template);
    expect(shown(await removePhotoFrameFromPageHelper(book, 1, 0))).toBe('-1 2 3');
    // Photo 2 stands alone on its spread, so the spread goes with it.
    expect(shown(await removePhotoFrameFromPageHelper(book, 2, 0))).toBe('01 3');
    // Place 3 counts as in an ordinary book, so the new spread stands at index 2, right after the
    // one that the photo left.
    const moved = await movePhotoFrameToNewPageHelper(book, 1, 3, 1);
    expect(shown(moved)).toBe('0- 1 2 3');
    expect(moved.photos.every(({ excluded }) => !excluded)).toBe(true);
  });

  test('grows by two spreads of one template, which are different pages', async () => {
    answer(template);
    // Seventeen spreads and two covers. The photo needs one spread more, and a second one from the
    // same template fills the book up.
    const large = makeLayflatBook([2, ...Array.from({ length: 16 }, () => 1)]);
    const { pages } = await movePhotoFrameToNewPageHelper(large, 1, 3, 1);
    expect(pages).toHaveLength(large.pages.length + 2);
    expect(new Set(pages.map(({ uuid }) => uuid)).size).toBe(pages.length);
    // Frames without an id drop out here; the two that remain are those of the two added spreads.
    const frames = pages.flatMap((page) => getImageFrames(page)).flatMap(({ uuid }) => uuid ?? []);
    expect(frames).toHaveLength(2);
    expect(new Set(frames).size).toBe(2);
  });

  test('loses no photo when the shop gives no page', async () => {
    answer(null);
    expect(await movePhotoFrameToNewPageHelper(book, 1, 3, 1)).toBe(book);
    // This spread already stands right before place 3, so the move changes nothing and needs no
    // template.
    expect(await movePhotoFrameToNewPageHelper(book, 2, 3, 0)).toBe(book);
    const pages = [...book.pages];
    // The first spread now has a free frame. The photo could enter it, but its old spread can't be
    // removed without a template, so the whole move is undone.
    pages[1] = { ...template, images: [createSampleImage()] };
    const free = { ...book, pages };
    expect(await movePhotoFrameToExistingPageHelper(free, 2, 1, 0)).toBe(free);
  });
});

test('a photo of an ordinary book finds its place among pages that are left', async () => {
  const book = makeBook([1, 1, 1, 1, 1, 1, 1, 1]);
  const order = async (change: Promise<DesignStructure>) =>
    shown(await change)
      .split(' ')
      .join('');
  // Page 4 goes; its photo stands right before the page that stood at 9.
  expect(await order(movePhotoFrameToNewPageHelper(book, 4, 9, 0))).toBe('01345627');
  expect(await order(movePhotoFrameToNewPageHelper(book, 9, 2, 0))).toBe('70123456');
  // Eight inner pages between two at each end make 12, so 10 is the last place allowed.
  expect(await movePhotoFrameToNewPageHelper(book, 4, 11, 0)).toBe(book);

  // Place 6 is right behind the four inner pages. Photo 0 goes there, past the blank ones, and
  // photo 1 stays in front.
  const blanks = makeBook([2, 0, 0, 0]);
  const last = await movePhotoFrameToNewPageHelper(blanks, 2, 6, 0);
  expect(await order(Promise.resolve(last))).toBe('10');
});

test('a photo joins another page while there is room', async () => {
  const book = makeBook([1, 3, 4]);
  const joined = await movePhotoFrameToExistingPageHelper(book, 2, 3, 0);
  expect(shown(joined).trim()).toBe('1230 4567');
  // The page at 4 shows four photos already and has no room for a fifth.
  expect(await movePhotoFrameToExistingPageHelper(book, 2, 4, 0)).toBe(book);
  // The photo on the page is missing from the design's list, so it can't be found and nothing
  // moves.
  const unknown = { ...book, photos: [makePhoto(50)] };
  expect(await movePhotoFrameToExistingPageHelper(unknown, 2, 3, 0)).toBe(unknown);
});
