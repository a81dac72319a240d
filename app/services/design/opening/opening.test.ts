/*
 * Runs the opening of designs against a shop in memory and checks what the customer would notice:
 * the screens navigated to, the alerts, and the design and layouts in the store. Each test opens a
 * phone of its own, which logs in and records navigation in a list instead of performing it. Tests
 * then dispatch the real thunks and compare that list and the state. Alerts are mocked for the
 * whole module, so a test presses a button by calling its onPress, and the calls are cleared after
 * each test.
 */
import { waitFor } from '@testing-library/react';
import { topics } from '../../../../shop/topics';
import type { PageLayout, PageRecord } from '../../../design/structure/record/DesignStructure';
import { NavigationService } from '../../../navigation/NavigationService';
import { BMAlert } from '../../../platform/alert';
import { isBirthPosterCategoryId } from '../../../products/categoryIds';
import { ProductType } from '../../../products/ProductType';
import { productTypeFromTypeId } from '../../../products/productTypePredicates';
import { cartSetData } from '../../../state/cart';
import * as designStructure from '../../../state/designStructure';
import { save } from '../../../state/draft';
import * as storagePhotoSelection from '../../../state/storagePhotoSelection';
import { openFakeShop } from '../../testing/openFakeShop';
import { openShopInMemory } from '../../testing/openShopInMemory';
import { addDesignToCart } from '../loading/addDesignToCart';
import {
  editPublicDesignFromScratch,
  editPublicDesignWithDraftCheck,
  findDraftOfPublicDesign,
} from './editPublicDesign';
import {
  openCanvasEditor,
  openMugEditor,
  openPosterEditor,
  replacePageLayout,
} from './openLaidOutEditor';
import { openPhotoSelection, startPublicDesignWithPhotoSelection } from './photoSelection';
import { loadMugLayouts, loadWallArtLayouts } from './storedLayouts';

// No dialog appears in a test, so the texts and buttons are read from the calls of this mock.
jest.mock('../../../platform/alert', () => ({ BMAlert: jest.fn() }));

/**
 * Gives a logged-in customer with an empty record of navigation. Requests are answered by the shop
 * in memory, so loads still finish asynchronously and have to be awaited.
 */
function openPhone() {
  const shop = openShopInMemory(topics);
  const phone = openFakeShop(async ({ url, method, body }) => shop.answer(method, url, body));
  phone.login({ customerId: 1, roleId: 1 });
  const { store } = phone;
  // Holds navigate calls as their argument lists and goBack as the word 'back', in one list, so
  // that the order between the two can be checked as well.
  const ways: unknown[] = [];
  jest.spyOn(NavigationService, 'navigate').mockImplementation((...way) => {
    ways.push(way);
  });
  jest.spyOn(NavigationService, 'goBack').mockImplementation(() => {
    ways.push('back');
  });
  // design is a function because the state changes with each dispatch; a value read here would be
  // outdated by the time a test looks at it.
  return { ...phone, ways, design: () => store.getState().designStructure };
}

const having = expect.objectContaining;

afterEach(() => {
  jest.restoreAllMocks();
  // Tests count alerts and read the first one, so calls from an earlier test must not remain.
  jest.mocked(BMAlert).mockClear();
});

test('a template that can’t be had is told to those who choose photos for it, and asked for again', async () => {
  const { store } = openPhone();
  store.dispatch(startPublicDesignWithPhotoSelection({ publicDesignId: 'gone' }));
  await waitFor(() => expect(BMAlert).toHaveBeenCalledTimes(1));
  const [text, , buttons] = jest.mocked(BMAlert).mock.calls[0]!;
  expect(text).toBeTruthy();
  // The last button is the one that tries again. The template is still missing, so a second alert
  // shows that the load really ran once more.
  buttons?.at(-1)?.onPress?.('');
  await waitFor(() => expect(BMAlert).toHaveBeenCalledTimes(2));

  // The second start overtakes the first before its failure can arrive. That failure no longer
  // concerns the customer, so the count of alerts stays at 2.
  store.dispatch(startPublicDesignWithPhotoSelection({ publicDesignId: 'gone' }));
  store.dispatch(startPublicDesignWithPhotoSelection({ publicDesignId: 'planner-stone' }));
  await waitFor(() => expect(store.getState().designStructure.pages).not.toEqual([]));
  expect(BMAlert).toHaveBeenCalledTimes(2);
});

// A row holds the name, then template id, product type and category, then the expected navigation.
// Type 4 appears twice: with category 620 it opens as a card, with 1423 as a birth poster, so the
// category outweighs the type there.
test.each<[string, [string, number | undefined, number], [string, unknown]]>([
  ['a card', ['card', 4, 620], ['Editor', having({ editedDesignType: ProductType.Card })]],
  [
    'a birth poster, whatever its type',
    ['baby', 4, 1423],
    ['Editor', having({ editedDesignType: ProductType.BirthPoster, publicDesignId: 'baby' })],
  ],
  ['a calendar', ['cal', 52, 603], ['SelectCalendarStart', having({ productTypeId: 52 })]],
  [
    'a photo book',
    ['book', 80, 801],
    ['SelectPhotoAlbum', having({ purpose: 'newBook', isSpread: false })],
  ],
  ['a planner', ['planner-stone', 85, 607], ['SelectPhotoAlbum', having({ purpose: 'newDesign' })]],
  [
    'a canvas',
    ['canvas-slim-20x20', 88, 805],
    ['Editor', having({ editedDesignType: ProductType.Canva, categoryId: 805 })],
  ],
  [
    'a mug',
    ['mug-wrap-21x10', 92, 806],
    ['Editor', having({ editedDesignType: ProductType.Mug, categoryId: 806 })],
  ],
  [
    'a mug in variants',
    ['photo-mug-mug11-wrap-around-20x9', 127, 806],
    ['Editor', having({ publicDesignId: 'photo-mug-mug11-wrap-around-20x9' })],
  ],
  [
    'a template of a type that nobody named',
    ['photo-mug-mug11-wrap-around-20x9', undefined, 806],
    ['Editor', having({ editedDesignType: undefined })],
  ],
])('%s begins in its own way', async (_name, [id, type, category], way) => {
  const { store, ways } = openPhone();
  // Photos left over from another design must be gone once the template begins, whichever screen
  // it begins with.
  store.dispatch(storagePhotoSelection.setPhotos([{ name: 'chosen for another one' }]));
  const template = { publicDesignId: id, productTypeId: type, categoryId: category, quantity: 1 };
  await store.dispatch(editPublicDesignFromScratch(template));
  expect(ways).toEqual([way]);
  expect(store.getState().storagePhotoSelection.photos).toEqual([]);
});

// A key with the value undefined differs from a missing key: spread over defaults, it would
// overwrite them. Here quantity has to become 1, spotFinishId null and shouldBeginCheckout false
// all the same.
test('a field that is there without a value gets its default', async () => {
  const { store, ways } = openPhone();
  const none = { quantity: undefined, spotFinishId: undefined, shouldBeginCheckout: undefined };
  const card = { ...none, publicDesignId: 'card', productTypeId: 4 };
  await store.dispatch(editPublicDesignFromScratch(card));
  expect(ways).toEqual([['Editor', having({ spotFinishId: null, shouldBeginCheckout: false })]]);
  expect(addDesignToCart(none).payload).toMatchObject({ quantity: 1, options: {} });
});

test('a template whose size the shop no longer has tells so', async () => {
  const { store, ways } = openPhone();
  const gone = { publicDesignId: 'gone', productTypeId: 88, categoryId: 805 };
  // Starting from scratch leaves the failure to the caller as a rejected promise, whereas the way
  // with the draft check shows the message in an alert. Neither may navigate.
  const start = store.dispatch(editPublicDesignFromScratch(gone));
  await expect(start).rejects.toThrow('only available');
  store.dispatch(editPublicDesignWithDraftCheck({ ...gone, productTypeId: 91 }));
  await waitFor(() =>
    expect(BMAlert).toHaveBeenCalledWith(expect.stringContaining('only available')),
  );
  expect(ways).toEqual([]);
});

test('the customer may go on with the newest draft of a template', () => {
  const { store, ways, design } = openPhone();
  // Saves a draft of the same calendar template. The timestamp decides which is newest, and
  // customerDesignId ties a draft to an item in the cart.
  const draft = (draftId: string, ts: number, customerDesignId?: number) =>
    save({
      draft: {
        ts,
        designStructure: {
          draftId,
          customerDesignId,
          encPublicDesignId: 'cal',
          productTypeId: 52,
          pages: [{} as PageRecord],
          calendarStartDate: '2027-03-01',
        },
      },
    });
  const edit = (quantity: number) =>
    store.dispatch(
      editPublicDesignWithDraftCheck({ publicDesignId: 'cal', productTypeId: 52, quantity }),
    );
  // Without a draft there is nothing to ask, so the calendar begins straight away.
  edit(1);
  expect(BMAlert).not.toHaveBeenCalled();
  expect(ways).toEqual([['SelectCalendarStart', expect.anything()]]);

  store.dispatch(draft('draft-1', 100));
  store.dispatch(draft('draft-2', 300));
  // The newest draft, at 900, belongs to design 7, which is put in the cart below. The customer is
  // therefore offered draft-2 from 300, although the direct search with false as its last argument
  // still finds draft-3.
  store.dispatch(draft('draft-3', 900, 7));
  const items = [{ customerDesignId: 7, productTypeId: 52, quantity: 1 }];
  store.dispatch(cartSetData({ carts: [{ orderId: 1, items }] }));
  expect(findDraftOfPublicDesign('cal', store.getState(), false)?.draftId).toBe('draft-3');
  expect(findDraftOfPublicDesign('other', store.getState())).toBeNull();

  // Fields of a design that is open at the moment, which must not leak into the draft that is
  // continued.
  store.dispatch(designStructure.setData({ customerDesignId: 99, title: 'of another design' }));
  edit(3);
  const [, , buttons] = jest.mocked(BMAlert).mock.calls[0]!;
  expect(buttons!.map(({ text }) => text)).toEqual(['Start a new one', 'Continue with my draft']);
  // The second button continues with the draft. It keeps its own content but takes the quantity of
  // 3 that was asked for now, and the start date saved with it goes to the editor.
  buttons![1]!.onPress!();
  expect(design()).toMatchObject({ draftId: 'draft-2', quantity: 3, skipGetStarted: true });
  expect(design()).not.toHaveProperty('customerDesignId');
  expect(design()).not.toHaveProperty('title');
  expect(ways.at(-1)).toEqual([
    'Editor',
    {
      editedDesignType: ProductType.Calendar,
      additionalDesignStructureOptions: { calendarStartDate: '2027-03-01' },
    },
  ]);
});

test('photos are chosen first where that is asked for', () => {
  const { store, ways } = openPhone();
  // Without photos first, the editor gets shouldResetNavigation false even though the caller
  // passed true.
  store.dispatch(openPhotoSelection('Editor', { categoryId: 5, shouldResetNavigation: true }));
  // With photos first, the caller's params win instead: returnRoute is LabelEditor and not the
  // route Editor. Going back is recorded before the album opens.
  store.dispatch(openPhotoSelection('Editor', { returnRoute: 'LabelEditor' }, true, true));
  expect(ways).toEqual([
    ['Editor', { categoryId: 5, shouldResetNavigation: false }],
    'back',
    [
      'SelectPhotoAlbum',
      { purpose: 'designPhotos', returnRoute: 'LabelEditor', shouldResetNavigation: true },
    ],
  ]);
});

describe('products that the app lays out itself', () => {
  test('a canvas is laid out on its whole sheet', async () => {
    const { store, design } = openPhone();
    await store.dispatch(
      openCanvasEditor({ productId: 2101, additionalDesignStructureOptions: { title: 'Us' } }),
    );
    const format = store.getState().paperFormats.formats[2101]!;
    // Bleed and folded area lie on both sides of the visible width, hence each counts twice.
    const edges = 2 * format.bleed + 2 * format.foldedArea!;
    expect(design().pages[0]!.format.visible_width).toBe(format.visibleWidth + edges);
    // The format in the store keeps its 200; only the sheet made from it is larger.
    expect(format.visibleWidth).toBe(200);
    expect(design()).toMatchObject({ quantity: 1, title: 'Us' });
    const { layouts, layoutIcons } = store.getState().editor;
    expect(layouts.length).toBeGreaterThan(1);
    expect(layoutIcons).toHaveLength(layouts.length);
    expect(design().pages[0]!.layout!.name).toBe(layouts[0]!.name);

    // A design that is handed over keeps its very pages. They are compared by identity, so even an
    // equal copy would fail.
    const given = { pages: design().pages, photos: [], productTypeId: 88 };
    await store.dispatch(openCanvasEditor({ productId: 2101, design: given }));
    expect(design().pages).toBe(given.pages);
  });

  // Opening twice shows whether the stored format is left alone: had the first opening enlarged
  // it, the second would add the edges again and the page would grow. The last column is the
  // funnel, which is set for type 54 but not for the acrylic type 104.
  test.each([
    ['poster', 2203, 54, 'canvas-editor'],
    ['acrylic print', 2303, 104, undefined],
  ])(
    'a %s, too, and its format stays as it is',
    async (_name, productId, productTypeId, funnel) => {
      const { store, design, ways } = openPhone();
      const start = { productId, productTypeId, additionalDesignStructureOptions: { title: 'Us' } };
      await store.dispatch(openPosterEditor(start));
      const first = design().pages[0]!.format.visible_width;
      await store.dispatch(openPosterEditor(start));
      expect(design().pages[0]!.format.visible_width).toBe(first);
      expect(store.getState().paperFormats.formats[productId]!.visibleWidth).toBe(200);
      expect(design()).toMatchObject({ productId, productTypeId, title: 'Us', quantity: 1 });
      expect(design().extraParams?.posterEditorFunnel).toBe(funnel);
      expect(store.getState().editor.layouts.length).toBeGreaterThan(1);
      expect(ways[0]).toEqual([
        'Editor',
        having({ editedDesignType: productTypeFromTypeId(productTypeId) }),
      ]);
    },
  );

  test('one that is opened while the sizes of another load stays', async () => {
    const { store, design, ways } = openPhone();
    // Deliberately not awaited, so the canvas is still waiting for its format when the mug is
    // opened. Awaiting it afterwards makes sure that it has finished without replacing the mug or
    // navigating a second time.
    const first = store.dispatch(openCanvasEditor({ productId: 2101 }));
    await store.dispatch(openMugEditor({ productId: 2502, productTypeId: 92 }));
    await first;
    expect(design().productTypeId).toBe(92);
    expect(ways).toHaveLength(1);
  });

  // The last column tells whether layouts are expected after the design is opened again. Types 88
  // and 91 with a template id get them; the same type 88 without an id gets none.
  test.each<[string, object, typeof loadMugLayouts, boolean]>([
    ['a canvas', { productTypeId: 88, id: 'canvas-slim-20x20' }, loadWallArtLayouts, true],
    ['a poster', { productTypeId: 54, id: 'poster' }, loadWallArtLayouts, false],
    ['a print without a template', { productTypeId: 88 }, loadWallArtLayouts, false],
    ['a mug', { productTypeId: 91, id: 'mug-simple-20x9' }, loadMugLayouts, true],
    ['a mug of another kind', { productTypeId: 127, internalUid: 'u' }, loadMugLayouts, false],
  ])('%s that is opened again: layouts or none', async (_name, fields, load, hasLayouts) => {
    const { store } = openPhone();
    // The id is taken out because the design stores it under encPublicDesignId; the other fields
    // go in unchanged.
    const { id, ...design } = fields as { id?: string; internalUid?: string };
    store.dispatch(designStructure.setData({ ...design, encPublicDesignId: id }));
    await store.dispatch(load());
    expect(store.getState().editor.layouts.length > 0).toBe(hasLayouts);
    if (design.internalUid) expect(store.getState().appLanding?.internalUid).toBe('u');
  });

  test('a new layout empties the photo frames', () => {
    const frame = (type: 'image' | 'text') => ({ type, left: 0, top: 0, width: 9, height: 9 });
    const layout: PageLayout = {
      name: 'three',
      frames: [frame('image'), frame('image'), frame('text'), frame('image')],
    };
    // Only the fields that matter here are given, hence the cast.
    const page = { layout: { name: 'one', frames: [] }, frameTextMap: [{ content: 'a' }] } as never;
    const changed = replacePageLayout(page, layout);
    expect(changed.images.map(({ isSample }) => isSample)).toEqual([true, true, true]);
    expect(changed.frameTextMap).toEqual([{ content: 'a' }]);
    // A copy of the layout has the same name, so the page must come back as the same object, with
    // its images untouched.
    expect(replacePageLayout(changed, { ...layout })).toBe(changed);
  });
});

test('categories of birth posters', () => {
  // The id counts as a number or as a string, and null is simply no birth poster.
  expect([1421, '1423', 1425, null].map(isBirthPosterCategoryId)).toEqual([
    true,
    true,
    false,
    false,
  ]);
});
