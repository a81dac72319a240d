/*
 * Runs the layout thunks against a store that holds a small book, and checks which pages they
 * change and which they leave alone. Each test gets its book from `open`, dispatches thunks or
 * plain actions and then reads the pages again through the returned getter. The two caption tests
 * first bring about a caption that isn't printed, let getDesignIssues find it, and hand that issue
 * to the fix.
 */
import { DesignIssueType } from '../../design/structure/issues/DesignIssueType';
import { getDesignIssues } from '../../design/structure/issues/getDesignIssues';
import { createPageFromLayout } from '../../design/structure/pages/createPageFromLayout';
import { getLayoutsByImageCount } from '../../design/structure/pages/layoutLookups';
import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { isFullLayout } from '../../design/structure/record/frames';
import { bookFormat, makeBook } from '../../design/structure/testing/makeBook';
import { openEmptyDesign } from '../../design/structure/testing/openEmptyDesign';
import { ProductType } from '../../products/ProductType';
import * as designStructure from '../../state/designStructure';
import { setPage, setTextFieldContent } from '../../state/designStructure';
import { setEditedDesignType } from '../../state/editor';
import * as photobookEditor from '../../state/photobookEditor';
import { openShopWith } from '../testing/openShopWith';
import {
  applyLayoutByProductType,
  applyLayoutToPage,
  fixCaptionIncompatibleLayouts,
} from './layoutThunks';

/**
 * Fields passed in override those of the book, so a test can choose another productTypeId. `pages`
 * is a function because a list read before a dispatch still shows the old pages, which the first
 * test uses for its comparison.
 */
function open(design: Partial<DesignStructure>) {
  openEmptyDesign();
  const book = makeBook([1, 3, 1, 1, 3]);
  const { store } = openShopWith({});
  store.dispatch(designStructure.setData({ ...book, ...design }));
  return { store, book, pages: () => store.getState().designStructure.pages };
}

afterEach(() => jest.restoreAllMocks());

test('pages whose caption is not printed get a layout that prints it, others keep theirs', async () => {
  const { store, pages } = open({});
  const { formatObject } = bookFormat;
  const full = getLayoutsByImageCount(formatObject, 'inner', 1, 1).find(isFullLayout)!;
  // The text is written first, so the full layout is applied to a page that already has a caption
  // to lose.
  for (const index of [4, 5]) {
    store.dispatch(setTextFieldContent(index, 0, 'At the lake'));
    store.dispatch(applyLayoutToPage(index, full));
  }
  const before = pages();
  const findIssue = () =>
    getDesignIssues(pages(), [DesignIssueType.LAYOUT_NOT_COMPATIBLE], null, 80)[0];
  // With a count of 2 the fix has to search for the pages itself; firstPageIndex alone would only
  // give it page 4.
  expect(findIssue()).toMatchObject({ count: 2, firstPageIndex: 4 });

  await store.dispatch(fixCaptionIncompatibleLayouts(findIssue()));
  expect(findIssue()).toBeUndefined();
  // Pages are compared by reference, so one that was rebuilt with equal contents would count as
  // changed too.
  const changed = pages().flatMap((page, index) => (page === before[index] ? [] : [index]));
  expect(changed).toEqual([4, 5]);
  expect(pages()[4]!.frameTextMap[0]!.content).toBe('At the lake');
});

test('a caption that only the photo knows is printed by the new layout', async () => {
  const { store, book, pages } = open({});
  // The caption is put on the photos alone and never set as a text of the page, so the fix can
  // only get it from there.
  const images = book.pages[3]!.images.map((image) => ({ ...image, caption: 'At the lake 🏊' }));
  const layout = getLayoutsByImageCount(bookFormat.formatObject, 'inner', 3, 3).find(isFullLayout);
  const page = createPageFromLayout('inner', bookFormat, layout, images);
  store.dispatch(setPage(3, page));
  const [issue] = getDesignIssues(pages(), [DesignIssueType.LAYOUT_NOT_COMPATIBLE], null, 80);
  await store.dispatch(fixCaptionIncompatibleLayouts(issue));
  // Each photo carries the caption, but one text is expected, without the emoji and the space
  // before it.
  expect(pages()[3]!.frameTextMap.map(({ content }) => content)).toEqual(['At the lake']);
});

// Page 3 is the open one in every row. Only a layflat book follows it, and an index that is passed
// in goes before it, so that row expects 2. The poster gets its layout on page 0 whatever page is
// open, and the card takes none.
test.each([
  ['a poster', 136, ProductType.Poster, undefined, [0]],
  ['a layflat book’s open page', 106, ProductType.Layflat, undefined, [3]],
  ['a page of a layflat book', 106, ProductType.Layflat, 2, [2]],
  ['a card', 4, ProductType.Card, undefined, []],
])('a layout goes to %s', (_name, productTypeId, productType, pageIndex, expected) => {
  const { store, pages } = open({ productTypeId });
  store.dispatch(setEditedDesignType(productType));
  store.dispatch(photobookEditor.setData({ pageIndex: 3 }));
  const frames = [{ left: 0, top: 0, width: 100, height: 100 }];
  store.dispatch(applyLayoutByProductType({ name: 'new', frames }, pageIndex));
  const laidOut = pages().flatMap(({ layout }, index) => (layout?.name === 'new' ? [index] : []));
  expect(laidOut).toEqual(expected);
});
