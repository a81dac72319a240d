/*
 * Takes designs through editing, saving, the basket and a second phone, and checks that the shop
 * prints what the screens show. `openPhone` joins a phone's store to a shop in memory, so that a
 * save ends in the shop's database and `print` draws from the saved row. `begin` and `fill` make a
 * design, `resize` changes its format, and `compare` sets the print against editor, preview and
 * basket, where an empty list means that all is alike. A design must be saved before it can be
 * printed, and the cart fetched with `basket` before the basket's picture is compared. Time is
 * faked, so work that depends on timers is awaited through `wait`.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Image } from 'react-native';
import { Provider } from 'react-redux';
import { DESIGNS, type Design } from '../../shop/catalogue/designs/designs';
import type { Piece as TemplatePiece } from '../../shop/catalogue/designs/sheet';
import { markupOf } from '../../shop/catalogue/markupOf';
import {
  describeVariant,
  findProduct,
  PRODUCTS,
  type Product,
  priceRows,
} from '../../shop/catalogue/products';
import { pictureOfClipArt } from '../../shop/clipArts/routes';
import { type DesignRow, PAGES } from '../../shop/designs/designs';
import { addPhoto, attachPhotos } from '../../shop/designs/photos';
import { artAddress, photoAddress } from '../../shop/pictures/addresses';
import { readSaved } from '../../shop/pictures/drawing/drawSaved';
import { structureOf } from '../../shop/pictures/savedDesigns';
import { topics } from '../../shop/topics';
import { getPageSize } from '../canvas/page/getPageSize';
import { DraftFrontPage } from '../components/basket/DraftFrontPage';
import { getFrontPage, isDraftShown } from '../components/basket/getDraftPreview';
import { PreviewPage } from '../components/preview/PreviewPage';
import { countShownPages } from '../design/formats/shortKey/calendarPages';
import { exportSingleSidedPages } from '../design/formats/shortKey/exportPages';
import { generatePhotobookLayouts } from '../design/layouts/generatePhotobookLayouts';
import { generateSchemaLayouts } from '../design/layouts/generateSchemaLayouts';
import { DesignIssueType } from '../design/structure/issues/DesignIssueType';
import { getPhotobookDesignIssues } from '../design/structure/issues/getDesignIssues';
import { cropPage } from '../design/structure/pages/cropPage';
import { scaleTextFrame } from '../design/structure/pages/frameChanges';
import type {
  DesignStructure,
  PageLayout,
  PageRecord,
} from '../design/structure/record/DesignStructure';
import {
  getImageFrames,
  getImageFramesCount,
  getLayoutTextFramesCount,
} from '../design/structure/record/frames';
import { getUploadItemsFromPages } from '../design/structure/record/getUploadItemsFromPages';
import { awaitsPhotos, isRealImage } from '../design/structure/record/images';
import type { SourcePhoto } from '../design/structure/record/SourcePhoto';
import { casesOf } from '../helpers/testing/plays';
import { setLocaleLanguage } from '../localisation/locale';
import { loadTranslationTables } from '../localisation/resolveTranslationTable';
import { NavigationService } from '../navigation/NavigationService';
import type { EditorParams } from '../navigation/RouteParams';
import { locale } from '../platform/locale';
import { notesOf } from '../platform/uploader/askGallery';
import {
  isApparelOrLaterTypeId,
  isApparelTypeId,
  isBirthPosterTypeId,
  isCalendarTypeId,
  isCanvasTypeId,
  isFrameTypeId,
  isLayflatTypeId,
  isMugTypeId,
  isNotEditableTypeId,
  isPhoneCaseTypeId,
  isPhotobookTypeId,
  isWallCalendarTypeId,
  isWallpaperTypeId,
  productTypeFromTypeId,
} from '../products/productTypePredicates';
import { WALL_PRINTS } from '../products/WALL_PRINTS';
import { EditorContext } from '../screens/editor/EditorContext';
import { loadDesign } from '../screens/editor/loading/loadDesign';
import PhotoCropModal from '../screens/editor/modals/PhotoCropModal';
import TextTypingModal from '../screens/editor/modals/TextTypingModal';
import { EditorPage } from '../screens/editor/pageList/EditorPage';
import type { PageEvents } from '../screens/editor/pageList/PageEvents';
import { BookPage } from '../screens/photobookEditor/pages/BookPage';
import { setCaption } from '../screens/photobookEditor/text/textOperations';
import type { PhotobookEditor } from '../screens/photobookEditor/usePhotobookEditor';
import { addDesignToCartRequest, addPublicDesignToCart } from '../services/cart/cartAddRequests';
import { cartGet } from '../services/cart/cartGet';
import { setAbstractProduct } from '../services/catalogue/appLanding';
import { addClipArtToCurrentPage } from '../services/design/addClipArtToCurrentPage';
import { addTextFrame } from '../services/design/addTextFrame';
import { updateBabyData, updateBirthPosterTexts } from '../services/design/birthPoster/babyThunks';
import { setCalendarPageLayout } from '../services/design/calendarThunks';
import { addImageToPage } from '../services/design/editing/imageFrameThunks';
import {
  applyLayoutByProductType,
  applyLayoutToCanvas,
  applyLayoutToPage,
} from '../services/design/layoutThunks';
import { openEditorFromDesign } from '../services/design/opening/openEditorFromDesign';
import {
  openCanvasEditor,
  openMugEditor,
  openPosterEditor,
} from '../services/design/opening/openLaidOutEditor';
import { replacePhoto } from '../services/design/photoThunks';
import { saveCurrentDraft } from '../services/design/saving/drafts';
import { forgetShopCopy } from '../services/design/saving/forgetShopCopy';
import { saveDesignToBackendSaga } from '../services/design/saving/saveDesignToBackendSaga';
import { sendDesignToBackend } from '../services/design/saving/sendDesignToBackend';
import { sendDrafts } from '../services/design/saving/sendDrafts';
import {
  fitMeasuredTexts,
  updateTextFrameDimensions,
} from '../services/design/updateTextFrameDimensions';
import { changeAbstractProductFormat } from '../services/design/variants/changeAbstractProductFormat';
import { changeDesignFormat } from '../services/design/variants/changeDesignFormat';
import { getPaperFormatForProductType } from '../services/paperFormats/getPaperFormat';
import { addTitleForCover } from '../services/photobook/addTitleForCover';
import { generateFlipbook } from '../services/photobook/generateFlipbook';
import {
  designContainsEmptyFramesSelector,
  emptyFramesCountSelector,
} from '../services/photoSelection/designContainsEmptyFramesSelector';
import { PHOTO_PURPOSES } from '../services/photoSelection/photoPurposes';
import { abstractProductGet } from '../services/products/abstractProductGet';
import { fetchProductTypes } from '../services/products/fetchProductTypes';
import { finish } from '../services/testing/fakeTime';
import { openFakeShop } from '../services/testing/openFakeShop';
import { openShopInMemory } from '../services/testing/openShopInMemory';
import { abstractProductSelector, productItemSelector } from '../state/appLandingSelectors';
import { backgroundUploadStateUpdate } from '../state/backgroundUpload';
import { pageLayoutsSelector } from '../state/calendarPageSelectors';
import type { AppStore } from '../state/createStore';
import * as designStructure from '../state/designStructure';
import { setPages, setTextFieldContent } from '../state/designStructure';
import * as editor from '../state/editor';
import {
  areImagesAddableSelector,
  shouldShowChooseDesignTrayItemSelector,
  shouldShowSpreadLayoutItemSelector,
} from '../state/editorCapabilities';
import {
  editorTitleKeySelector,
  shouldShowAddTextButtonSelector,
  shouldShowFramesTrayItemSelector,
  shouldShowLayoutsTrayItemSelector,
  shouldShowMugFormatTrayItemSelector,
  shouldShowPhotosTrayItemSelector,
  shouldShowSizeTrayItemSelector,
} from '../state/editorTraySelectors';
import { networkStatusChanged } from '../state/offline';
import { selectPaperFormat } from '../state/paperFormats';
import * as photobookEditor from '../state/photobookEditor';
import { PhotobookEditorPageMode } from '../state/photobookEditor';
import * as storagePhotoSelection from '../state/storagePhotoSelection';
import { shouldShowFoldedAreaSelector } from '../state/textEditingSelectors';
import { moveSeen, readPrint, readScreen } from './testing/readPages';

jest.mock('../platform/alert', () => ({ BMAlert: jest.fn() }));
// jest lifts this call above the imports, so `Picture` is looked up when an image renders and not
// when the mock is made.
jest.mock('../platform/pictures', () => ({
  pictures: {
    CachedImage: (props: object) => jest.requireActual('./testing/readPages').Picture(props),
    preload() {},
  },
}));

beforeEach(() => {
  // With a fixed clock, dates and timestamps are the same in each run.
  jest.useFakeTimers({ now: 1_800_000_000_000 });
  // No picture is really loaded here, so its size is told at once, inside the call: 400 by 300 for
  // any address.
  jest
    .spyOn(Image, 'getSize')
    .mockImplementation(((_uri: string, tell: (width: number, height: number) => void) =>
      tell(400, 300)) as typeof Image.getSize);
});
// This also takes back the spies that helpers set, such as the one on `NavigationService.navigate`
// and the window size of `openWindow`, so that none of them reaches the next test.
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/** Lets time pass until the answer is there. */
async function wait<T>(work: Promise<T>) {
  // The timers are faked, so a plain `await` would hang on work that waits for one of them.
  // `finish` comes first, and the second step hands on the result or the error of `work`.
  await finish(work);
  return work;
}

type FindDifferences = Awaited<ReturnType<typeof readScreen>>;

const ORIGIN = 'http://localhost';
const nothing = () => {};
/**
 * Editor, preview and basket are all rendered in the same room, which keeps their pictures
 * comparable.
 */
const ROOM = { width: 2000, height: 2000 };
/** Its months are two of the shop's pages, one below the other. */
const FOLDED_CALENDAR = 52;

/**
 * Gives a logged-in phone whose requests are answered by `shop`. Two phones opened on the same
 * shop share its database, but each has its own store, so the second one knows of a design only
 * what was saved.
 */
function openPhone(shop: ReturnType<typeof openShopInMemory>) {
  const phone = openFakeShop(async ({ url, method, body }) => shop.answer(method, url, body));
  // `receivePhotos` adds photos for customer 1, so this login has to be the same customer.
  phone.login({ customerId: 1, roleId: 1 });
  const store = phone.store as unknown as AppStore;
  const { dispatch, getState } = store;
  dispatch(networkStatusChanged(true));
  // Holds the parameters of the last navigation to the editor. `edit` uses them when it is called
  // without any, which is how `begin` opens what an opener thunk has navigated to.
  let way: EditorParams = {};
  // There is one spy for all phones: opening a second phone replaces the implementation, and from
  // then on navigation fills the `way` of the second. Open the first design fully before another
  // phone is made.
  jest.spyOn(NavigationService, 'navigate').mockImplementation((...[name, params]: unknown[]) => {
    if (name === 'Editor') way = params as EditorParams;
  });
  // A function, because each dispatch may replace the state. A design kept in a variable stays as
  // it was at that moment.
  const design = () => getState().designStructure;

  // Takes the first row without asking for an id, so `print`, `readPages` and `sizes` suit a shop
  // that holds one design. Before the first save there is no row to read.
  function findStructure() {
    const row = shop.db.prepare('SELECT * FROM customerDesigns').get() as unknown as DesignRow;
    return structureOf({ db: shop.db, origin: 'http://localhost' }, row) as never;
  }

  /** The photos that are on their way arrive. */
  async function receivePhotos() {
    // The id is there only after the design has reached the shop, which is why `save` sends the
    // design first and lets the photos arrive afterwards.
    const customerDesignId = design().customerDesignId!;
    const tasks = Object.entries(getUploadItemsFromPages(design().pages)).map(([key, item]) => {
      // The number given by `makePhoto` goes on into the shop's address: `photo-7` becomes
      // `/photos/photo-7.jpg`. So a photo can be recognised in the print and on the screen. A uri
      // without such a name throws here.
      const url = `/photos/${/photo-\d+/.exec(item.uri)![0]}.jpg`;
      // Items that don't know their original size count as 4000 by 3000.
      const [width, height] = [item.originalWidth ?? 4000, item.originalHeight ?? 3000];
      // The name comes first in the object, so a name in the photo's own notes would win over it.
      const notes = { name: 'Lake', ...notesOf({ ...item, priority: 1 }) };
      // Does in the database what an upload would do: the photo is stored for the customer, then
      // tied to the design, and its id and address go into the result that the phone is told.
      const id = addPhoto(shop.db, 1, { ...notes, width, height, url });
      attachPhotos(shop.db, 1, customerDesignId, [id]);
      const result = { id, url: `http://localhost${url}`, ow: width, oh: height };
      return [key, { state: 'completed' as const, uri: item.uri, customerDesignId, result }];
    });
    // Nothing is left to do for the uploader: the counts are zero while each task is reported as
    // completed. This state is in the store before `sendDrafts` runs, which sends the design once
    // more.
    const none = { activeTasks: 0, queuedTasks: 0, uncompletedTasks: 0 };
    dispatch(backgroundUploadStateUpdate({ ...none, tasks: Object.fromEntries(tasks) }));
    await wait(dispatch(sendDrafts(true)));
  }

  // Rendering a page in `look` therefore changes the store: the editor reports the size of its
  // texts, and it is kept for `fitMeasuredTexts`.
  const measureText: PageEvents['onTextFrameLayout'] = (...text) =>
    dispatch(updateTextFrameDimensions(...text));

  // The store's own methods are spread into the phone, so a phone can be passed wherever a store
  // is wanted, for instance to `Provider`.
  return {
    ...store,
    design,
    /** As the editor's screen does it. */
    edit: (params = way) => wait(dispatch(loadDesign(params))),
    // The draft is written before the saga runs. Errors of the saga are swallowed here, so a save
    // that failed shows up only later, as a missing row or id. With `hasPhotos` false, the design
    // stays in the state in which its photos are still on their way.
    async save(hasPhotos = true) {
      dispatch(saveCurrentDraft());
      // A mug from the basket waits for its photos.
      await wait(dispatch(saveDesignToBackendSaga()).catch(nothing));
      if (hasPhotos) await receivePhotos();
    },
    // Fetching also puts the cart into the store, and `look` reads it there. Without this call,
    // the basket's picture is left out of the comparison. It returns the first item of the first
    // cart.
    async basket() {
      await wait(dispatch(cartGet()));
      return getState().cart.carts[0]!.items[0]!;
    },
    /** The pages as the shop reads them from the saved design. */
    readPages: () => readSaved(findStructure()),
    /** How large the shop's picture of the first page is, and what the preview shows of it. */
    sizes() {
      // Both sizes are rounded to whole units, so differences in the decimals don't count.
      const { pages, productTypeId } = design();
      // The view starts with two numbers that are skipped here; what follows them is compared with
      // width and height.
      const [, , ...printed] = readSaved(findStructure())[0]!.view;
      const { width, height } = getPageSize(cropPage(pages[0]!), { productTypeId });
      return [printed, [width, height]].map((size) => size.map(Math.round));
    },
    /** What the shop draws of the saved design, which may be spoilt first. */
    print(spoil: (structure: never) => void = nothing) {
      // `spoil` changes the structure in place, between reading the row and drawing it. The row
      // itself is not written.
      const structure = findStructure();
      spoil(structure);
      const { pages, productTypeId } = design();
      const print = readPrint(structure, pages);
      if (productTypeId !== FOLDED_CALENDAR) return print;
      // The print has two entries for each month, the phone has one page. The month with index 2
      // is put together from `print[5]` and `print[6]`; the first and the last page are taken as
      // they are.
      const { visible_height, bleed = 0 } = pages[1]!.format;
      const months = pages.slice(1, -1).map((_page, month) => {
        const [picture, dates] = print.slice(2 * month + 1);
        // The dates are printed from the top of their own sheet, but lie in the lower half of the
        // phone's page. On a page 400 high with a bleed of 3, they are moved down by 203.
        return [
          ...picture!,
          ...dates!.map((seen) => moveSeen(seen, 0, visible_height / 2 + bleed)),
        ];
      });
      return [print[0]!, ...months, print.at(-1)!];
    },
    /** What the page looks like in the editor, in the preview and, if it is the first, in the basket. */
    async look(pageIndex: number): Promise<Record<string, FindDifferences>> {
      const { productTypeId, pages } = design();
      // The width of the editor's page depends on whether the folded area is in sight, so it is
      // asked of the store and passed to `getPageSize` below.
      const isFoldedAreaVisible = shouldShowFoldedAreaSelector(getState());
      const shown = pages[pageIndex]!;
      const page = { ...ROOM, pageIndex };
      // The event handler given here is what measures the texts. `fitTexts` calls `look` for this
      // effect alone and ignores the pictures.
      const editor = await readScreen(
        store,
        <EditorContext.Provider value={{} as never}>
          <EditorPage
            {...page}
            isCurrent
            zoom={1}
            onPress={nothing}
            events={{ onTextFrameLayout: measureText } as never}
            onMoving={nothing}
            onMovingInDeletionArea={nothing}
          />
        </EditorContext.Provider>,
        'designEditorPage',
        getPageSize(shown, { productTypeId, isFoldedAreaVisible }).width,
      );
      // The preview shows the page after `cropPage`, so its scale comes from the cropped width,
      // not from the one the editor uses.
      const preview = await readScreen(
        store,
        <PreviewPage
          {...page}
          isReadOnly
          isZoomed={false}
          onEdit={nothing}
          onIssuePress={nothing}
        />,
        'previewPage',
        getPageSize(cropPage(shown), { productTypeId }).width,
      );

      // The basket draws from a draft, so the present design is wrapped as one.
      const draft = { ts: 1, designStructure: design() };
      const front = getFrontPage(draft);
      const item = getState().cart.carts[0]?.items[0];
      // The front of a wall calendar in the basket is its page 1; for other products it is page 0.
      const isFront = pageIndex === (isWallCalendarTypeId(productTypeId) ? 1 : 0);
      // Without a cart item, or if the item isn't shown by this draft, there is no basket entry in
      // the result and `compare` looks at two pictures instead of three.
      if (!isFront || !item || !isDraftShown(item, draft)) return { editor, preview };
      const size = { ...ROOM, productTypeId, nativeID: 'basket' };
      const { width } = getPageSize(front.page!, { productTypeId });
      const small = <DraftFrontPage front={front} {...size} isBasketPreview />;
      return { editor, preview, basket: await readScreen(store, small, 'basket', width) };
    },
  };
}
type Phone = ReturnType<typeof openPhone>;

/**
 * Counts on through all tests of a run, so each photo has a name of its own. A test that writes
 * names into a snapshot has to reset it first.
 */
let photos = 0;
const makePhoto = (): SourcePhoto => {
  photos += 1;
  // Every third photo is upright: `photo-3` and `photo-6` are 3000 by 4000, the others lie on
  // their side.
  const [width, height] = photos % 3 ? [4000, 3000] : [3000, 4000];
  const image = { uri: `photo-${photos}`, width, height };
  // The photos are taken an hour apart, in the order of their numbers, so sorting by time keeps
  // that order.
  return { storageType: 'local', timestamp: 1_600_000_000 + 3600 * photos, image };
};

/** The way from the product's page to the editor. */
async function begin(phone: Phone, product: Product, publicDesignId?: string) {
  // Each kind of product has its own opener. The order of the questions matters: some mugs also
  // answer to `isApparelOrLaterTypeId` and have to take that way, so it is asked before
  // `isMugTypeId`.
  const { dispatch } = phone;
  const { productTypeId, productId, productUid, paperFormatId } = product;
  await wait(dispatch(fetchProductTypes()));
  if (isPhotobookTypeId(productTypeId)) {
    // The paper format is loaded before it is selected, and both come before the book is generated
    // from the 30 photos.
    await wait(getPaperFormatForProductType(productTypeFromTypeId(productTypeId))!);
    dispatch(selectPaperFormat({ productTypeId, paperFormatId }));
    dispatch(storagePhotoSelection.setPhotos(Array.from({ length: 30 }, makePhoto)));
    const isLayflat = isLayflatTypeId(productTypeId);
    const book = await wait(dispatch(generateFlipbook('OUR\nSUMMER', undefined, {}, isLayflat)));
    // `productId` stands first, so a value in the generated book would replace it.
    dispatch(designStructure.setData({ productId, ...book }));
  } else if (isApparelOrLaterTypeId(productTypeId)) {
    const { abstractProduct } = await wait(abstractProductGet(productId));
    dispatch(setAbstractProduct(abstractProduct));
    const variant = { internalUid: productUid, productId, abstractProduct };
    await wait(dispatch(openEditorFromDesign(variant)));
  } else if (isMugTypeId(productTypeId)) {
    await wait(dispatch(openMugEditor({ productId, productTypeId })));
  } else if (isCanvasTypeId(productTypeId)) {
    await wait(dispatch(openCanvasEditor({ productId })));
  } else if (!publicDesignId || WALL_PRINTS.includes(productTypeFromTypeId(productTypeId))) {
    // Wall prints go this way even with a template's id, which is then not used.
    await wait(dispatch(openPosterEditor({ productId, productTypeId })));
  } else return phone.edit({ publicDesignId, productTypeId });
  // Opens the editor with the parameters that the navigation spy has caught from the opener above.
  return phone.edit();
}

/** The frames take the size of their texts, as when the customer leaves the editor. */
async function fitTexts({ dispatch, look }: Phone) {
  // The sizes must be in the store before texts can be fitted. `look(0)` renders the first page
  // for that, so only texts of this page are measured here.
  await look(0);
  dispatch(fitMeasuredTexts());
}

const CLIP_ART = 2070;
const ONE_PHOTO_CANVAS = 90;
/** Too long for one line. */
const SENTENCE =
  'We look forward to seeing you all in June, and to dancing until the sun comes up.';
/** Labels, and prints of photos. */
const isSet = ({ productTypeId }: DesignStructure) => [45, 31].includes(productTypeId!);

/** Another layout for a month, or for a page of a book. */
function layOutSecondPage({
  dispatch,
  getState,
  design,
}: Pick<Phone, 'dispatch' | 'getState' | 'design'>) {
  // Wall calendars have their first month on page 1; in books, page 2 is taken. Other products
  // leave without a change.
  const { productTypeId, pages, format } = design();
  const index = isWallCalendarTypeId(productTypeId) ? 1 : 2;
  const page = pages[index]!;
  // Looks for the last layout that has another name but just as many places for photos, so no
  // photo is lost and no place stays empty. The callers rely on there being one.
  const layoutOf = (layouts: readonly PageLayout[]) =>
    layouts.findLast(
      (layout) =>
        layout.name !== page.layout?.name &&
        getImageFramesCount(layout) === getImageFramesCount(page.layout),
    )!;
  if (isWallCalendarTypeId(productTypeId)) {
    dispatch(setCalendarPageLayout(index, layoutOf(pageLayoutsSelector(getState()))));
  } else if (isLayflatTypeId(productTypeId)) {
    // Layflat books are asked for before photobooks in general, as `isPhotobookTypeId` holds for
    // them, too. They take spread layouts instead of the ones for single pages.
    const { layouts } = generateSchemaLayouts(page.format, page);
    dispatch(applyLayoutToCanvas(layoutOf(layouts), index));
  } else if (isPhotobookTypeId(productTypeId)) {
    const layouts = generatePhotobookLayouts(format!.formatObject, 'inner');
    dispatch(applyLayoutToPage(index, layoutOf(layouts)));
  } else return;
  // Makes sure that the layout really changed; otherwise the comparisons later on would say
  // nothing about changed layouts.
  expect(design().pages[index]!.layout!.name).not.toBe(page.layout!.name);
}

/** Another layout, the customer's photos and words everywhere, and a clip-art. */
async function fill(phone: Phone) {
  const { dispatch, getState, design } = phone;
  // Which trays are shown is decided once, by the state before anything is changed. The design
  // itself is read again further down, after layout and texts were added.
  const state = getState();
  const { productTypeId, pages } = design();
  const { layouts } = shouldShowSpreadLayoutItemSelector(state)
    ? generateSchemaLayouts(
        pages[0]!.format,
        pages[0]!,
        productTypeId,
        undefined,
        productItemSelector(state),
      )
    : state.editor;
  // One canvas keeps its single photo, which is folded around the frame.
  const layout = productTypeId === ONE_PHOTO_CANVAS ? layouts[0] : (layouts[3] ?? layouts[1]);
  // The layout with index 3 is used if there is one, else the one with index 1. With a single
  // layout or none there is nothing to change to, and photos may be dropped on the page instead.
  if (layout) dispatch(applyLayoutByProductType(layout));
  // The new text is the last one in `frameTextMap`, which is how it is found again below.
  if (shouldShowAddTextButtonSelector(state)) dispatch(addTextFrame(0));
  layOutSecondPage({ dispatch, getState, design });
  // As many as a folded card has pages.
  if (isSet(design())) dispatch(setPages(pages.slice(0, 4)));
  // Read again, because the layout may have given the pages other frames, and the set may have
  // become shorter.
  const { pages: empty } = design();
  for (const [index, page] of empty
    .slice(0, countShownPages(empty.length, productTypeId))
    .entries()) {
    // Where photos can be added freely and no layout was applied, one photo is put on the first
    // page. In other designs the existing places are filled; books already have their photos from
    // `begin`.
    if (areImagesAddableSelector(state) && !layout) {
      // Dropped beside the template's example, which may not show up anywhere.
      if (index === 0) dispatch(addImageToPage(0, makePhoto(), { x: 90, y: 60, size: 50 }));
    } else if (!isPhotobookTypeId(productTypeId)) {
      for (const at of getImageFrames(page).keys()) dispatch(replacePhoto(index, at, makePhoto()));
    }
    if (isBirthPosterTypeId(productTypeId)) {
      // The texts of a birth poster are made from the baby's data, so the data is set first and
      // the texts are derived from it. Typing into them is skipped.
      dispatch(updateBabyData({ name: 'Nora' }));
      dispatch(updateBirthPosterTexts());
      continue;
    }
    // The texts on the months of a wall calendar are dates.
    if (isWallCalendarTypeId(productTypeId) && index > 0) continue;
    for (const at of page.frameTextMap.keys()) {
      // Page and text are part of the words, so each text is different: text 2 on page 1 reads
      // "Words 12" and, on its second line, "of ours". A text that ends up in another place is
      // noticed, and so is one that loses its line break's space.
      dispatch(setTextFieldContent(index, at, `Words ${index}${at}\nof ours`));
    }
  }
  if (shouldShowAddTextButtonSelector(state)) {
    // Replaces the words that the loop has just given to the added text. A text that wraps shows
    // whether screen and print break lines alike, and its frame is then fitted to the measured
    // size.
    const added = design().pages[0]!.frameTextMap.length - 1;
    dispatch(setTextFieldContent(0, added, SENTENCE));
    await fitTexts(phone);
  }
  if (!shouldShowChooseDesignTrayItemSelector(state)) return;
  const imageUrl = pictureOfClipArt(CLIP_ART, 'http://localhost')!;
  // The clip-art is added last, and only for products whose editor offers it.
  await wait(dispatch(addClipArtToCurrentPage({ clipArtId: CLIP_ART, imageUrl, productId: 3101 })));
}

/** Makes the design in another size, or on another variant: the last one, or `to`. Whether there is one. */
async function resize({ dispatch, getState, design }: Phone, to?: number) {
  // With `to`, the product with exactly that id is chosen; without it, the last one that has the
  // same type and another id. Calling it with the former id leads back, which the tests of crops
  // and formats use.
  const { productId, productTypeId } = design();
  const state = getState();
  const isOther = (each: { productId: number; productTypeId: number }) =>
    to ? each.productId === to : isSibling(each);
  const isSibling = (each: { productId: number; productTypeId: number }) =>
    each.productId !== Number(productId) && each.productTypeId === productTypeId;
  // Products with a size or mug tray change by paper format. `Number(productId)` is needed above
  // because the design's id isn't always of the type that the formats have.
  if (shouldShowSizeTrayItemSelector(state) || shouldShowMugFormatTrayItemSelector(state)) {
    const formats = await wait(getPaperFormatForProductType(productTypeFromTypeId(productTypeId))!);
    dispatch(changeDesignFormat(Object.values(formats!).findLast(isOther)!));
    return true;
  }
  // What has neither such a tray nor variants stays as it is, and the answer is false.
  if (!isApparelOrLaterTypeId(productTypeId)) return false;
  // A variant may be missing here; the answer then comes from `changeAbstractProductFormat`.
  const variant = abstractProductSelector(state)?.products.findLast(isOther);
  return wait(dispatch(changeAbstractProductFormat({ variant })));
}

/** Which the second phone must not lack. */
function abilitiesOf({ getState }: Phone) {
  // Only trays that are shown become keys. The result is checked with `toMatchObject`, so the
  // second phone may offer more than the first, but nothing may be gone.
  const state = getState();
  const trays = {
    size: shouldShowSizeTrayItemSelector,
    mugs: shouldShowMugFormatTrayItemSelector,
    layouts: shouldShowLayoutsTrayItemSelector,
    spreadLayouts: shouldShowSpreadLayoutItemSelector,
    photos: shouldShowPhotosTrayItemSelector,
    texts: shouldShowAddTextButtonSelector,
    frames: shouldShowFramesTrayItemSelector,
    clipArts: shouldShowChooseDesignTrayItemSelector,
  };
  const shown = Object.entries(trays).filter(([, isShown]) => isShown(state));
  return {
    title: editorTitleKeySelector(state),
    months: pageLayoutsSelector(state),
    layouts: state.editor.layouts,
    formats: state.designStructure.pages.map(
      ({ format: { visible_width, visible_height, bleed, printSafetyMargin } }) =>
        [visible_width, visible_height, bleed, printSafetyMargin].map((length = 0) =>
          length.toFixed(1),
        ),
    ),
    ...Object.fromEntries(shown.map(([name]) => [name, name])),
  };
}

/** Only the editor shows a canvas with what is folded around its frame. */
function foldOf({ design }: Phone) {
  // `compare` passes this width for the preview and the basket, and 0 for the editor, so that the
  // print's pieces can be set against a picture without the folded part.
  const { productTypeId, pages } = design();
  return isCanvasTypeId(productTypeId) ? (pages[0]!.layout?.foldedArea ?? 0) : 0;
}

/**
 * Lines are broken to fit their frame, so what was typed and what is printed can only be compared
 * once breaks and runs of spaces have become single spaces.
 */
const inOneLine = (text: string) => text.replaceAll(/\s+/g, ' ').trim();

/** What was written and is not printed, and what doesn't look alike everywhere. */
async function compare(phone: Phone, print = phone.print()) {
  // Collects every difference as a sentence instead of stopping at the first, so a failing test
  // shows all of them at once. Callers may pass a print of their own, as the test with the faults
  // does.
  const { pages, productTypeId } = phone.design();
  const found: string[] = [];
  const [printed, shown] = phone.sizes();
  // The editor cuts the cover of such a book closer than its picture.
  if (!isLayflatTypeId(productTypeId) && String(printed) !== String(shown)) {
    found.push(`The print shows ${printed} mm, the preview ${shown}`);
  }
  // A sample of the pages: the first four and the last but one. The set drops doubles: with three
  // pages, the last but one is page 1 again. With one page it is -1, where there is no page, and
  // it is skipped.
  for (const at of new Set([0, 1, 2, 3, pages.length - 2])) {
    const page = pages[at];
    if (!page || !print[at]) continue;
    // Texts are compared as wholes, so a text counts as missing even if a single word of it is
    // different. Empty texts needn't be printed.
    const printed = print[at].map(({ what }) => inOneLine(what));
    const missing = page.frameTextMap.filter(
      ({ content = '' }) => content && !printed.includes(inOneLine(content)),
    );
    found.push(...missing.map(({ content }) => `page ${at} lacks "${content}"`));
    // Rendering is expensive, so the places are gone through one after the other. The `where` and
    // page number at the start of each message are what the last test filters and cuts off.
    for (const [where, findDifferences] of Object.entries(await phone.look(at))) {
      const differences = findDifferences(print[at], where === 'editor' ? 0 : foldOf(phone));
      found.push(...differences.map((each) => `${where}, page ${at}, ${each}`));
    }
  }
  return found;
}

/** Each phone has other names for photos, frames and pages; a photo is told by its source, "spi". */
const NAMES = [
  'url',
  'spu',
  'pid',
  'cpi',
  'name',
  'uuid',
  'layoutSchemaName',
  'sample',
  'locked',
  // A caption is on the page, too.
  'imageCaption',
];
/**
 * `type` also tells what an element is, such as a text or an image. Only these values of it are
 * left out, so a text that became an image would still be noticed.
 */
const PAGE_TYPES = ['cover', 'inner', 'mug', null];

/** What the shop has of the design, but for the names in it. */
function readDocument({ db }: ReturnType<typeof openShopInMemory>) {
  // Like `findStructure`, this reads the first row, so it needs a shop with one design.
  const text = String(db.prepare('SELECT structure FROM customerDesigns').get()!.structure);
  // Frames are numbered in the order in which they first appear. Two documents are equal if the
  // same places refer to the same frames, whatever the names are.
  const frames = [...new Set(text.match(/[a-z]+_frame_[\w-]+/g))];
  const named = frames.reduce((all, frame, at) => all.replaceAll(frame, `frame ${at}`), text);
  // A reviver that returns `undefined` removes the key, so the listed names vanish at every depth.
  return JSON.parse(named, (key, value) =>
    NAMES.includes(key) || (key === 'type' && PAGE_TYPES.includes(value)) ? undefined : value,
  );
}

/**
 * Templates with the same type and the same kind of fold count as one sort, and the first of each
 * sort stands for the others in `kinds`.
 */
const sortOf = ({ product, folded }: Design) => `${product.productTypeId} ${folded}`;
const templates = DESIGNS.filter(
  ({ readyMade, product }) => !readyMade && !isFrameTypeId(product.productTypeId),
);
/**
 * The id appears twice: as the name of the test and as the template to open.
 */
const kinds = templates
  .filter((one, at) => at === templates.findIndex((other) => sortOf(other) === sortOf(one)))
  .map(({ id, product }): [string, Product, string] => [id, product, id]);
/**
 * Both predicates hold for these mugs, which is why `begin` asks for the later types first.
 */
const isMugWithClipArts = ({ productTypeId }: Product) =>
  isMugTypeId(productTypeId) && isApparelOrLaterTypeId(productTypeId);
const poster = PRODUCTS.find(({ productTypeId }) => productTypeId === 54)!;

test.each<[name: string, product: Product, publicDesignId: string | undefined]>([
  ...kinds,
  ['a poster of own photos', poster, undefined],
])(
  '%s is seen and printed as it was made, on both phones',
  async (_name, product, publicDesignId) => {
    // Both phones of this test use the one shop, so what the second shows can only come from what
    // the first has saved.
    const shop = openShopInMemory(topics);
    const phone = openPhone(shop);
    await begin(phone, product, publicDesignId);
    await fill(phone);
    await phone.save();
    const { customerDesignId, productTypeId } = phone.design();
    await wait(addDesignToCartRequest(customerDesignId!, 1));
    // Fetches the cart so that the basket is compared as well, and keeps the item as it was before
    // the format changes, as the base for the price.
    const before = await phone.basket();
    expect(await compare(phone)).toEqual([]);

    // The basket has to follow the design: after a change of format, its item must name the new
    // product. The id comes from the design, or from the test's product if the design has none.
    const expectSold = async (owner: Phone) => {
      const sold = findProduct(Number(owner.design().productId ?? product.productId))!;
      const item = await owner.basket();
      expect(item.productUid).toBe(sold.productUid);
      // `fill` leaves four pieces of each set.
      const made = { ...sold, pieces: sold.pieces && 4 };
      expect(item.description).toContain(describeVariant(made, 'en-GB'));
      // Wallpaper is sold by the square metre.
      if (isWallpaperTypeId(productTypeId)) return;
      const priceOf = (each: Product) => priceRows(each, 'gb', [])[0]!.ip;
      // Prices are checked by their difference. If the list says 9 for the former product and 12
      // for the new one, the basket's price must have risen by 3; for a cheaper one the difference
      // is negative. Whatever else is in both basket prices cancels out.
      const dearer = priceOf(sold) - priceOf(findProduct(before.productId as number)!);
      expect(item.price!.price - before.price!.price).toBeCloseTo(dearer);
    };
    const hasSizes = await resize(phone);
    // The new format is saved before it is compared, since the print is made from the saved row.
    // Texts are fitted first because their measured sizes belong to the former format.
    if (hasSizes) {
      await fitTexts(phone);
      await phone.save();
      expect(await compare(phone)).toEqual([]);
    }
    await expectSold(phone);
    // Read before the second phone exists, from the design in its last format.
    const abilities = abilitiesOf(phone);

    const second = openPhone(shop);
    await wait(second.dispatch(fetchProductTypes()));
    await second.edit({ customerDesignId, productTypeId, reorder: false });
    expect(await compare(second)).toEqual([]);
    expect(abilitiesOf(second)).toMatchObject(abilities);
    // Both are taken before the design is sent again. Opening and sending it without an edit must
    // leave the print and the document as they are; otherwise a design would drift a little each
    // time it is opened.
    const [print, document] = [second.print(), readDocument(shop)];
    await wait(second.dispatch(sendDesignToBackend(second.design())));
    expect(second.print()).toEqual(print);
    expect(readDocument(shop)).toEqual(document);
    // Opened once more, so that the change of format starts from what was just sent.
    await second.edit({ customerDesignId, productTypeId, reorder: false });

    // Sizes must be on offer on both phones or on neither.
    expect(await resize(second)).toBe(hasSizes);
    if (!hasSizes) return;
    await fitTexts(second);
    await second.save();
    expect(await compare(second)).toEqual([]);
    await expectSold(second);
  },
);

/** Zooms into each photo of the first page, and moves that part of its width into the middle. */
function cropPhotos({ dispatch, design }: Phone, middle: number) {
  // Positions are relative to the frame. With a frame 100 wide and a photo 120 wide, the photo
  // becomes 192 wide, and for a `middle` of 0.4 its left edge is 50 - 76.8 = -26.8. The point 76.8
  // / 192 = 0.4 then lies in the middle of the frame. The height is treated alike, always around
  // 0.45.
  const [page] = design().pages;
  const frames = getImageFrames(page);
  const frameImageMap = page!.frameImageMap.map((placement, at) => {
    const { width, height, rotationAngle } = placement.position!;
    const [w, h] = [1.6 * width, 1.6 * height];
    const { width: frameWidth, height: frameHeight } = frames[at]!;
    const position = { left: frameWidth / 2 - middle * w, top: frameHeight / 2 - 0.45 * h };
    return { ...placement, position: { ...position, width: w, height: h, rotationAngle } };
  });
  dispatch(designStructure.setPage(0, { ...page!, frameImageMap }));
}

/** What each frame shows of its photo: how much it is enlarged, and which point is in the middle. */
function readCrops({ design }: Phone) {
  const [page] = design().pages;
  return getImageFrames(page).map((frame, at) => {
    // The reverse of `cropPhotos`: a left edge of -26.8 in a frame 100 wide gives (50 + 26.8) /
    // 192 = 0.40. Being shares and not lengths, the numbers can be compared between frames of
    // different sizes. Two decimals allow for rounding.
    const { left, top, width, height } = page!.frameImageMap[at]!.position!;
    const zoom = Math.min(width / frame.width, height / frame.height);
    const [x, y] = [(frame.width / 2 - left) / width, (frame.height / 2 - top) / height];
    return [zoom, x, y].map((each) => each.toFixed(2)).join(' ');
  });
}

const readFrames = ({ design }: Phone) => {
  // The boxes are sorted because their order in the layout doesn't matter here, while the font
  // sizes keep their order. The added 0.001 keeps lengths on the edge of rounding together: 10.25
  // and 10.2499999 both become 10.3.
  const { layout, frameTextMap } = design().pages[0]!;
  const boxes = layout!.frames.map(({ left, top, width, height }) =>
    [left, top, width, height].map((each) => (each + 0.001).toFixed(1)).join(' '),
  );
  return [...boxes.sort(), ...frameTextMap.map(({ fontSize }) => fontSize)];
};

test.each([...kinds, ['a poster of own photos', poster, undefined] as const])(
  '%s keeps in other formats what is shown of its photos, and is the same again in its own',
  async (_name, product, publicDesignId) => {
    const phone = openPhone(openShopInMemory(topics));
    await begin(phone, product, publicDesignId);
    await fill(phone);
    // Books have no change of format in this test.
    if (isPhotobookTypeId(product.productTypeId)) return;
    const { productId } = phone.design();
    const frames = readFrames(phone);
    // Not every format has room for the point near the edge.
    for (const middle of [0.4, 0.32]) {
      // A photo that just covers its frame is 1.6 times as wide after the crop. With a `middle` of
      // 0.32 its left edge is then 0.5 - 0.512 = -0.012 of the frame's width, so there is almost
      // nothing to spare; with 0.4 it is -0.14.
      cropPhotos(phone, middle);
      const crops = readCrops(phone);
      if (!(await resize(phone))) return;
      expect(phone.design().productId).not.toBe(productId);
      // Only the crop with enough room must look the same in the other format. Back in the first
      // format, both must be as they were, so the way through a format that moves the photo may
      // not wear the crop down.
      if (middle === 0.4) expect(readCrops(phone)).toEqual(crops);
      // The id is remembered from the start, as the design now has that of the other format.
      await resize(phone, Number(productId));
      expect(readCrops(phone)).toEqual(crops);
      expect(readFrames(phone)).toEqual(frames);
    }
  },
);

test('a baby of 55 cm is printed on its poster, and on none of the words', async () => {
  const { id, product } = templates.find((each) =>
    isBirthPosterTypeId(each.product.productTypeId),
  )!;
  const phone = openPhone(openShopInMemory(topics));
  await begin(phone, product, id);
  // The data comes first, since the texts are made from it.
  phone.dispatch(updateBabyData({ name: 'Nora', heightInCMs: '55' }));
  phone.dispatch(updateBirthPosterTexts());
  await phone.save(false);
  // The baby is the first thing in the print, and each box is cut down to its upper and lower
  // edge.
  const [baby, ...words] = phone
    .print()[0]!
    .map(({ box: [, top, , height] }) => [top, top + height]);
  expect(words).toHaveLength(2);
  // The poster is printed in life size: 55 cm are 550 units of the print. The baby must start
  // below the upper edge of the poster and end above the highest of the two texts.
  expect(baby![1]! - baby![0]!).toBeCloseTo(550);
  expect(baby![0]).toBeGreaterThan(0);
  expect(baby![1]).toBeLessThan(Math.min(...words.map(([top]) => top!)));
});

/** For views that find their scale by the window's size. */
function openWindow() {
  // jsdom does no layout and gives 0 for these sizes. The event tells views that already listen,
  // so this is called before the view is rendered.
  jest.spyOn(Element.prototype, 'clientWidth', 'get').mockReturnValue(390);
  jest.spyOn(Element.prototype, 'clientHeight', 'get').mockReturnValue(844);
  window.dispatchEvent(new Event('resize'));
}

test.each(kinds.filter(([, { productTypeId }]) => isCanvasTypeId(productTypeId)))(
  '%s: a photo is cropped with the part in sight that is seen on the wall',
  async (_name, product, publicDesignId) => {
    openWindow();
    const phone = openPhone(openShopInMemory(topics));
    const { dispatch, getState, design } = phone;
    await begin(phone, product, publicDesignId);
    // Up to four layouts are tried, since each may cut the photo to another shape. The crop window
    // works on the frame in `imageFrameIndex`, so a photo is put there first.
    for (const layout of getState().editor.layouts?.slice(0, 4) ?? []) {
      dispatch(applyLayoutByProductType(layout));
      dispatch(replacePhoto(0, 0, makePhoto()));
      dispatch(editor.setPartialState({ imageFrameIndex: 0 }));
      const { unmount } = render(
        <Provider store={phone}>
          <EditorContext.Provider value={{} as never}>
            <PhotoCropModal isOpen />
          </EditorContext.Provider>
        </Provider>,
      );
      const grid = getComputedStyle(screen.getByTestId('cropGrid'));
      // `cropPage` takes off what is folded around the frame. The grid must have the proportions
      // of the rest, with a difference below 0.05.
      const { width, height } = getImageFrames(cropPage(design().pages[0]!))[0]!;
      expect(Number.parseFloat(grid.width) / Number.parseFloat(grid.height)).toBeCloseTo(
        width / height,
        1,
      );
      // The next round looks for the grid by its id, so the former one has to be gone.
      unmount();
    }
  },
);

const TITLE = 'The Henderson family in Scotland 2026';
const CAPTION =
  'Skiferien mit Oma und Opa in Zermatt, Januar 2026, mit viel Schnee, Sonne und Fondue am Abend danach';

/** What is wrong with the printed texts of a page: words that are broken, cut off, or printed on a photo. */
function findBadTexts(phone: Phone, pageIndex: number, words: string, mayLieOnPhotos: boolean) {
  // Reads the shop's print and not the screen, so the design has to be saved beforehand.
  const printed = phone.print()[pageIndex]!;
  const {
    visible_width,
    visible_height,
    printSafetyMargin = 0,
  } = phone.design().pages[pageIndex]!.format;
  const texts = printed.filter(({ picture, what }) => !picture && what.trim());
  const photosOnPage = printed.filter(({ picture }) => picture);
  // The page must have exactly one text, with all the words in their order. This fails on its own,
  // before the list of faults is made.
  expect(texts.map(({ what }) => inOneLine(what))).toEqual([words]);
  // A word that was broken over two lines leaves parts that aren't among the words: "Scot" and
  // "land" would both be listed. Boxes that only touch a photo don't count as lying on it, as all
  // four comparisons are strict.
  return texts.flatMap(({ what, box: [x, y, w, h] }) => [
    ...what.split(/\s+/).filter((word) => word && !words.split(' ').includes(word)),
    ...(x < printSafetyMargin || x + w > visible_width - printSafetyMargin ? ['too wide'] : []),
    ...(y < printSafetyMargin || y + h > visible_height - printSafetyMargin ? ['too high'] : []),
    ...photosOnPage.flatMap(({ what: photo, box: [left, top, width, height] }) =>
      !mayLieOnPhotos && x < left + width && x + w > left && y < top + height && y + h > top
        ? `on ${photo}`
        : [],
    ),
  ]);
}

const books = kinds.filter(([, { productTypeId }]) => isPhotobookTypeId(productTypeId));

test.each(books)(
  '%s: a long title fits every layout, and is as before in the first one',
  async (_name, product) => {
    const phone = openPhone(openShopInMemory(topics));
    const { dispatch, design } = phone;
    await begin(phone, product);
    await wait(dispatch(addTitleForCover(TITLE)));
    const isLayflat = isLayflatTypeId(product.productTypeId);
    const [cover] = design().pages;
    const { layouts } = isLayflat
      ? generateSchemaLayouts(cover!.format, cover!)
      : { layouts: generatePhotobookLayouts(design().format!.formatObject, 'cover') };
    // Colour and size belong to the text, the top edge to the frame in the layout, so both are
    // needed to notice a change.
    const lookOf = () => {
      const { frameTextMap, layout } = design().pages[0]!;
      const { top } = layout!.frames.find(({ type }) => type === 'text')!;
      return [frameTextMap[0]!.color, frameTextMap[0]!.fontSize, top];
    };
    const before = lookOf();
    // The first layout comes once more at the end, so that each change of layout has a chance to
    // leave traces in the title.
    for (const layout of [...layouts, layouts[0]!]) {
      dispatch(isLayflat ? applyLayoutToCanvas(layout) : applyLayoutToPage(0, layout));
      await phone.save(false);
      // Decides whether the title has a place of its own: on layflat books if the layout has a
      // frame for text, on others if it has more than one photo. Then it must keep off the photos
      // and be black; otherwise it may lie on a photo and must be white.
      const isBeside = isLayflat
        ? getLayoutTextFramesCount(layout) > 0
        : getImageFramesCount(layout) > 1;
      // The layout's name is on both sides only so that a failure tells which layout it was.
      expect([layout.name, ...findBadTexts(phone, 0, TITLE, !isBeside)]).toEqual([layout.name]);
      // Customers would be warned of it in vain.
      expect(
        getPhotobookDesignIssues(design(), [DesignIssueType.TEXT_FRAME_EXCEEDS_PRINT_SAFETY_AREA]),
      ).toEqual([]);
      expect([layout.name, lookOf()[0]]).toEqual([layout.name, isBeside ? '#000000' : '#ffffff']);
    }
    expect(lookOf()).toEqual(before);
  },
);

test.each(books)(
  '%s: a long caption lies on no photo, and a short one is as large as before',
  async (_name, product) => {
    const phone = openPhone(openShopInMemory(topics));
    const { dispatch, getState, design } = phone;
    await begin(phone, product);
    const isLayflat = isLayflatTypeId(product.productTypeId);
    openWindow();
    // Only the three members that are used here are filled in; the cast hides that the rest is
    // missing.
    const bookEditor = {
      dispatch,
      getState,
      edit: (change) => dispatch(photobookEditor.setData(change)),
    } as Partial<PhotobookEditor> as PhotobookEditor;
    const write = async (pageIndex: number, caption: string) => {
      // The page and the text are chosen first, since `setCaption` gets no other hint where to
      // write.
      bookEditor.edit({ pageIndex, textFrameIndex: 0, pageMode: PhotobookEditorPageMode.INNER });
      setCaption(bookEditor, caption);
      const { unmount } = render(
        <Provider store={phone}>
          <BookPage
            editor={bookEditor}
            pageIndex={pageIndex}
            isCurrent
            height={600}
            zoomScale={1}
          />
        </Provider>,
      );
      // Lets effects that are still pending finish before the page is taken away, so that their
      // updates don't come too late.
      await act(async () => {});
      unmount();
      // Comes after the rendering, which measures the caption, and before the save, so that the
      // print has the fitted size.
      dispatch(fitMeasuredTexts());
      await phone.save(false);
      expect(findBadTexts(phone, pageIndex, caption, false)).toEqual([]);
      const { frameTextMap, layout } = design().pages[pageIndex]!;
      const { top } = layout!.frames.find(({ type }) => type === 'text')!;
      // On spreads, customers can move them.
      return [frameTextMap[0]!.fontSize, isLayflat || Math.round(top)];
    };
    // One of the photos is upright.
    for (const pageIndex of [2, 3, 4]) {
      // Spreads get a layout with exactly one text, so that there is a caption to write into.
      if (isLayflat) {
        const page = design().pages[pageIndex]!;
        const { layouts } = generateSchemaLayouts(page.format, page);
        const layout = layouts.find((each) => getLayoutTextFramesCount(each) === 1)!;
        dispatch(applyLayoutToCanvas(layout, pageIndex));
      }
      // Short, long, short: the long caption may make the text smaller, but that must not stick
      // once the caption is short again.
      const short = await write(pageIndex, 'Zermatt');
      await write(pageIndex, CAPTION);
      expect(await write(pageIndex, 'Zermatt')).toEqual(short);
    }
  },
);

/** Opens a new text box, and closes it with the tick before anything is typed. */
function addEmptyText({ dispatch, getState, ...phone }: Phone) {
  // Products without added texts are left as they are, so the check after it holds for them
  // without any work.
  if (!shouldShowAddTextButtonSelector(getState())) return;
  dispatch(addTextFrame(0));
  const { unmount } = render(
    <Provider store={{ dispatch, getState, ...phone }}>
      <EditorContext.Provider value={{ resetZoom: nothing } as never}>
        <TextTypingModal isOpen />
      </EditorContext.Provider>
    </Provider>,
  );
  // Nothing is typed before the click, so the box that was just added must not stay in the design.
  fireEvent.click(screen.getByTestId('card_editor.edit_text_modal_apply'));
  unmount();
}

/** Puts the same words in place of every text that customers can write. */
function writeTexts({ dispatch, design }: Phone, words: string) {
  const { pages, productTypeId } = design();
  for (const [index, { frameTextMap }] of pages.entries()) {
    // The texts on the months of a wall calendar are dates.
    if (isWallCalendarTypeId(productTypeId) && index > 0) return;
    // Every text of a page gets the words, also the one that `fill` has added and the samples of
    // the template.
    for (const at of frameTextMap.keys()) dispatch(setTextFieldContent(index, at, words));
  }
}

const THIRTY_WORDS =
  'Thank you all for coming to our wedding in June, for dancing until the sun came up, and for every single word that you wrote into the book of our guests';

/** Chooses more photos than the design has places, which are filled with the first of them. */
async function choosePhotos({ dispatch, getState }: Phone) {
  // With 4 empty places, 7 photos are chosen. The surplus checks that the filling stops at the
  // last place without an error.
  const places = emptyFramesCountSelector(getState());
  dispatch(storagePhotoSelection.setPhotos(Array.from({ length: places + 3 }, makePhoto)));
  const params = {
    purpose: 'designPhotos',
    returnRoute: 'Editor',
    shouldFillEmptyPages: true,
  } as const;
  await wait(dispatch(PHOTO_PURPOSES.designPhotos.apply(params)));
  expect(emptyFramesCountSelector(getState())).toBe(0);
}

/** `npm test` tries one of them on each kind of product, `npm run long` all. */
const EDITS: [name: string, edit: (phone: Phone) => unknown][] = [
  ['more photos than places', choosePhotos],
  [
    'thirty words',
    async (phone) => {
      // `fill` makes the design first, so the words below replace its shorter texts.
      await fill(phone);
      writeTexts(phone, THIRTY_WORDS);
      // Captions on spreads are measured where they are written.
      if (isLayflatTypeId(phone.design().productTypeId)) await phone.look(2);
    },
  ],
  [
    'sample texts, and a text box in which nothing was written,',
    (phone) => {
      // Kept from before the box is opened: afterwards the texts must be the same, in content and
      // in number.
      const { frameTextMap } = phone.design().pages[0]!;
      addEmptyText(phone);
      expect(phone.design().pages[0]!.frameTextMap).toEqual(frameTextMap);
    },
  ],
  [
    'a text that two fingers enlarged',
    async (phone) => {
      const { dispatch, getState, design } = phone;
      await fill(phone);
      if (!shouldShowAddTextButtonSelector(getState())) return;
      // The text that `fill` added, which is the last one of the page.
      const at = design().pages[0]!.frameTextMap.length - 1;
      dispatch(setTextFieldContent(0, at, 'Anna & Ben'));
      // Five steps of 1.07 make the text about 1.4 times as large. It is fitted after each of
      // them, so errors that grow from one pinch to the next would show.
      for (let pinch = 0; pinch < 5; pinch++) {
        await fitTexts(phone);
        dispatch(designStructure.setPage(0, scaleTextFrame(design().pages[0]!, at, 1.07)));
      }
      await fitTexts(phone);
      await phone.save(false);
      // Compares the text as it is printed, line breaks included: if the enlarged frame were too
      // narrow, there would be a break in it and this would fail.
      expect(phone.print()[0]!.map(({ what }) => what)).toContain('Anna & Ben');
    },
  ],
  [
    'two words',
    async (phone) => {
      await fill(phone);
      writeTexts(phone, 'Anna Berg');
    },
  ],
  [
    'another format and back',
    async (phone) => {
      await fill(phone);
      const { productId } = phone.design();
      // Products without another format skip the way back, too.
      if (await resize(phone)) await resize(phone, Number(productId));
    },
  ],
];

test.each(
  kinds.flatMap(([name, product], kind) =>
    casesOf([EDITS[kind % EDITS.length]!], EDITS).map(
      ([what, edit]) => [name, what, product, edit] as const,
    ),
  ),
)(
  '%s with %s looks in the preview and the basket as it is printed',
  async (id, _name, product, edit) => {
    const phone = openPhone(openShopInMemory(topics));
    await begin(phone, product, id);
    await edit(phone);
    await fitTexts(phone);
    await phone.save();
    // The order is needed: a design must be saved to be put into the cart, and the cart must be
    // fetched before the basket can be compared.
    await wait(addDesignToCartRequest(phone.design().customerDesignId!, 1));
    await phone.basket();
    const found = await compare(phone);
    // A planner's unused names are in the editor only.
    const isUnusedName = (each: string) => /^(editor|page).*"Name \d"/.test(each);
    expect(found.filter((each) => !isUnusedName(each))).toEqual([]);
  },
);

/** A design of every family, and in `npm run long` in every size and colour. */
const catalogue = casesOf(
  DESIGNS.filter(({ family }, at) => at === DESIGNS.findIndex((other) => other.family === family)),
  DESIGNS,
).filter(({ product: { productTypeId } }) => {
  // Books are made of the customer's photos alone.
  return !isPhotobookTypeId(productTypeId) && !isFrameTypeId(productTypeId);
});
/**
 * A baby and the art in the foreground share a level. Sorting is stable, so such pieces keep the
 * order that the template gives them.
 */
const LAYERS = { background: 0, photo: 1, foreground: 2, baby: 2, text: 3 };
const layerOf = (piece: TemplatePiece) => LAYERS[piece.kind === 'art' ? piece.layer : piece.kind];

test('every template that is bought unchanged is printed with its pictures, texts and colours', async () => {
  // Texts of the templates depend on language, clock and dates. All three are fixed here, so what
  // `draw` gives can be compared with what the shop has saved.
  await loadTranslationTables('en-GB');
  setLocaleLanguage('en-GB');
  jest.spyOn(locale, 'uses24HourClock').mockReturnValue(true);
  const options = { locale: 'en-GB', start: '2027-01-01', pageCount: 1 };
  // Turns a piece into one comparable line: "a" at 1.4, 2.6 with a size of 3 by 4 becomes "a 1 3 3
  // 4". Rounding forgives small differences in position.
  const placed = (what: string, ...box: number[]) => [what, ...box.map(Math.round)].join(' ');
  for (const { id, product, categoryIds, readyMade, draw } of catalogue) {
    const { productTypeId, productId } = product;
    const isCloth = isApparelTypeId(productTypeId);
    // Below a month are the holidays, and on a planner the names of the family.
    const hasTexts = (page: number) => page === 0 || !isCalendarTypeId(productTypeId);
    const sheets = draw(options);
    const hasPhotos = sheets.some(({ pieces }) => pieces.some(({ kind }) => kind === 'photo'));
    // What is expected, straight from the template: the colour of each sheet and then its pieces
    // from back to front. Garments have no colour of their own to print, so they are expected to
    // be transparent.
    const made = sheets.map(({ color, pieces }, at) => [
      isCloth ? 'transparent' : color,
      ...pieces
        .toSorted((one, other) => layerOf(one) - layerOf(other))
        .flatMap((piece) => {
          const { kind, x, y, w, h } = piece;
          if (kind === 'text') return hasTexts(at) ? placed(markupOf(piece), x, y, w, h) : [];
          if (kind !== 'photo') return placed(artAddress(ORIGIN, piece.art, w, h), x, y, w, h);
          // In other designs, photos are samples, which aren't printed.
          return readyMade ? placed(photoAddress(ORIGIN, piece.photo, 1080), x, y, w, h) : [];
        }),
    ]);
    // The same form, made from the saved design. Its pieces are ordered by `level`, so a wrong
    // order of layers fails like a wrong place does.
    const readPrinted = (phone: Phone) =>
      phone.readPages().map(({ color, pieces }, at) => [
        color,
        ...pieces
          .toSorted((one, other) => one.level - other.level)
          .flatMap(({ photo, text, box }) => {
            if (photo) return placed(photo.address, ...box);
            return hasTexts(at) ? placed(text!.markup, ...box) : [];
          }),
      ]);

    // The first way to buy a template is without the editor. The second, below, opens it in the
    // editor and saves it without a change.
    if (readyMade && !isPhoneCaseTypeId(productTypeId)) {
      const phone = openPhone(openShopInMemory(topics));
      const [categoryId] = categoryIds;
      await wait(
        addPublicDesignToCart({ encPublicDesignId: id, productId, categoryId, quantity: 1 }),
      );
      // Without a design of its own, the item must point to the template's picture instead.
      const { customerDesignId, previewUrl, productUid } = await phone.basket();
      expect(productUid).toBe(product.productUid);
      // Only wallpaper is copied, to be cut to the customer's wall.
      if (customerDesignId) expect([id, readPrinted(phone)]).toEqual([id, made]);
      else expect(previewUrl).toContain(`/do/${id}/preview_page-p1-`);
    }
    // These products can't be opened in the editor, so they are done after the purchase above.
    if (isNotEditableTypeId(productTypeId)) continue;
    // A new shop, so that the design saved next is the only one in it.
    const phone = openPhone(openShopInMemory(topics));
    await phone.edit({ publicDesignId: id, productTypeId });
    await phone.save(false);
    // A folded card's sheets have two pages each.
    expect([id, readPrinted(phone).slice(0, made.length)]).toEqual([id, made]);
    // Customers are asked for photos that are missing.
    expect([id, designContainsEmptyFramesSelector(phone.getState())]).toEqual([
      id,
      hasPhotos && !readyMade,
    ]);
  }
});

const countPhotos = (phone: Phone) =>
  phone.design().pages.flatMap(({ images }) => images.filter(isRealImage)).length;

test.each(kinds)(
  '%s that became a design of its own before its photos had arrived gets them, too',
  async (_name, product, publicDesignId) => {
    const shop = openShopInMemory(topics);
    const phone = openPhone(shop);
    await begin(phone, product, publicDesignId);
    await fill(phone);
    // The photos are held back, so the design is in the shop while its photos are still missing.
    await phone.save(false);
    const second = openPhone(shop);
    await wait(second.dispatch(fetchProductTypes()));
    const open = ({ customerDesignId, productTypeId }: DesignStructure) =>
      second.edit({ customerDesignId, productTypeId, reorder: false });
    await open(phone.design());
    // The draft must be written first, because its id is what `forgetShopCopy` needs. Without its
    // link to the shop's copy, the next save creates a second design.
    second.dispatch(saveCurrentDraft());
    second.dispatch(forgetShopCopy(second.design().draftId!));
    await second.save(false);
    // Here the photos arrive, but they are reported only for the first phone's design. The second
    // design has to get them through the shop.
    await phone.save();
    await open(second.design());
    // Proves that there are two designs; otherwise the checks below would only look at the first
    // one again.
    expect(second.design().customerDesignId).not.toBe(phone.design().customerDesignId);
    expect(awaitsPhotos(second.design())).toBe(false);
    expect(countPhotos(second)).toBe(countPhotos(phone));
  },
);

type Saved = Pick<DesignRow, 'format' | 'structure'>;
// biome-ignore lint/suspicious/noExplicitAny: documents of every kind
type Doc = any;
/**
 * Makes a writer that parses the structure, lets `change` alter it in place, and returns the
 * structure alone. The saved `format` thus stays as it was. `change` also gets the first page,
 * where canvases have their size.
 */
const changeSheet =
  (change: (document: Doc, page: Doc) => void) =>
  ({ structure }: Saved): Partial<Saved> => {
    const document = JSON.parse(structure);
    change(document, document.spreads[0].pages[0]);
    return { structure: JSON.stringify(document) };
  };

/** Forms in which earlier versions saved canvases. */
const OLD_CANVASES: [name: string, write: (saved: Saved, pages: PageRecord[]) => Partial<Saved>][] =
  [
    [
      'a canvas without its product',
      changeSheet((document) => {
        delete document.product_uid;
      }),
    ],
    [
      'a canvas on a sheet that is too large',
      changeSheet((_document, page) => {
        page.width += 6;
        page.height += 6;
      }),
    ],
    [
      'a canvas in the form of other products',
      (_saved, pages) => ({
        format: PAGES,
        structure: JSON.stringify(exportSingleSidedPages(pages)),
      }),
    ],
  ];

test.each(
  OLD_CANVASES.flatMap(([name, write]) => [
    [name, true, write] as const,
    [`${name}, with photos that are still uploading,`, false, write] as const,
  ]),
)('%s is saved in the present form after it was opened', async (_name, hasPhotos, write) => {
  const shop = openShopInMemory(topics);
  const phone = openPhone(shop);
  const { id, product } = templates.find((each) => isCanvasTypeId(each.product.productTypeId))!;
  await begin(phone, product, id);
  await fill(phone);
  await phone.save(hasPhotos);
  const { customerDesignId, productTypeId } = phone.design();
  await wait(addDesignToCartRequest(customerDesignId!, 1));
  // If there are several sizes, the canvas is not left in the one it started with, so a product
  // that is merely assumed from the template would be noticed.
  if (await resize(phone)) await phone.save(hasPhotos);

  // Opens the saved design on a phone that knows nothing of it and saves it there. This is what
  // must bring an old form into the present one.
  async function openElsewhere() {
    const second = openPhone(shop);
    await wait(second.dispatch(fetchProductTypes()));
    await second.edit({ customerDesignId, productTypeId, reorder: false });
    await second.save();
    return second;
  }
  const second = await openElsewhere();
  const findSaved = () =>
    shop.db.prepare('SELECT format, structure FROM customerDesigns').get() as unknown as Saved;
  // The measure for the end of the test: the document as the present code saves it, before the old
  // form is written over it.
  const sound = readDocument(shop);
  const { price, productUid } = await second.basket();
  // A writer returns only what it changes; the rest is taken from the saved row.
  const { format, structure } = { ...findSaved(), ...write(findSaved(), second.design().pages) };
  // Guards against an old form that is no different from the present one, with which the test
  // would prove nothing.
  expect(structure).not.toBe(findSaved().structure);
  // Updates without a condition, which is fine for the single design in this shop.
  shop.db.prepare('UPDATE customerDesigns SET format = ?, structure = ?').run(format, structure);

  const buyer = await openElsewhere();
  // After one opening and saving, the document, the price and the product must be as if the old
  // form had never been there.
  expect(readDocument(shop)).toEqual(sound);
  expect(await buyer.basket()).toMatchObject({ price, productUid });
});

/**
 * Hides the browser's type of the same name in this module, but not its class: `Element.prototype`
 * in `openWindow` is still that of jsdom.
 */
interface Element {
  type: string;
  url: string;
  zIndex: number;
  extra: { text: string };
}
interface Document {
  spreads: { pages: { groups: { media: Element[] } }[] }[];
}
/**
 * `texts` and `photos` are filtered from `media` and hold the same objects. Changing an element
 * works through any of the three, but adding or removing one has an effect only on `media`.
 */
type Spoil = (texts: Element[], photos: Element[], media: Element[]) => void;

const FAULTS: Record<string, Spoil> = {
  'a wrong word': ([text]) => {
    text!.extra.text = SENTENCE.replace('sun', 'son');
  },
  'a missing line': ([text]) => {
    text!.extra.text = SENTENCE.replace(' comes up.', '');
  },
  'two swapped photos': (_texts, [one, other]) => {
    // Only the addresses change places, while frames and order stay, so each photo is expected to
    // be reported once for the screen and once for the print.
    [one!.url, other!.url] = [other!.url, one!.url];
  },
  'a sample behind the own photo': (_texts, [photo], media) => {
    // Level 0 puts the copy behind the photo, where a comparison that looks only at the uppermost
    // picture would miss it.
    media.unshift({ ...photo!, url: '/s/photos/lake.jpg', zIndex: 0 });
  },
  'a missing clip-art': (_texts, _photos, media) => {
    // Needs a design with an addon, as `fill` makes it here: for an index of -1, `splice` would
    // take away the last element instead.
    media.splice(
      media.findIndex(({ type }) => type === 'addon'),
      1,
    );
  },
};

test('what is printed otherwise than it was made is found', async () => {
  const phone = openPhone(openShopInMemory(topics));
  const { id, product } = templates.find((each) => isMugWithClipArts(each.product))!;
  // The snapshot below contains names of photos, so they must not depend on how many photos
  // earlier tests have made.
  photos = 0;
  await begin(phone, product, id);
  await fill(phone);
  await phone.save();
  // Only the print is spoilt; the screens still show the design as it is in the store. Every
  // difference that `compare` reports must therefore come from the fault.
  const findFaults = (spoil: Spoil) => {
    const print = phone.print(({ spreads }: Document) => {
      const { media } = spreads[0]!.pages[0]!.groups;
      const ofType = (type: string) => media.filter((element) => element.type === type);
      spoil(ofType('text'), ofType('image'), media);
    });
    return compare(phone, print);
  };
  // Without a fault nothing may be found, or the findings below couldn't be put down to the
  // faults.
  expect(await findFaults(nothing)).toEqual([]);
  const found: Record<string, string[]> = {};
  for (const [name, spoil] of Object.entries(FAULTS)) {
    const faults = await findFaults(spoil);
    // Preview and basket report the same kind of thing, so only the editor's findings are kept.
    // "editor, page 0, " has 16 characters, which are cut off.
    found[name] = faults.filter((each) => each.startsWith('editor')).map((each) => each.slice(16));
  }
  // The positions matter, too. Without its last line the text is 30 high instead of 40 and starts
  // at 28 instead of 23: both have their middle at 43, so the remaining lines move down by half a
  // line.
  expect(found).toMatchInlineSnapshot(`
{
  "a missing clip-art": [
    "only on the screen: "/s/art/heart/222222,6b6b6b,bdbdbd/60x60.png" 134,32,34,26 134,32,34,26 on rgb(255, 255, 255)",
  ],
  "a missing line": [
    "only on the screen: "We look forward to seeing\\nyou all in June, and to\\ndancing until the sun\\ncomes up." 106,23,90,40 ",
    "only in print: "We look forward to seeing\\nyou all in June, and to\\ndancing until the sun" 106,28,90,30 ",
  ],
  "a sample behind the own photo": [
    "only in print: "/s/photos/lake.jpg" 102,10,88,33 102,-6,88,66 on rgb(255, 255, 255)",
  ],
  "a wrong word": [
    "only on the screen: "We look forward to seeing\\nyou all in June, and to\\ndancing until the sun\\ncomes up." 106,23,90,40 ",
    "only in print: "We look forward to seeing\\nyou all in June, and to\\ndancing until the son\\ncomes up." 106,23,90,40 ",
  ],
  "two swapped photos": [
    "only on the screen: "photo-1" 102,10,88,33 102,-7,88,66 on rgb(255, 255, 255)",
    "only on the screen: "photo-2" 102,47,88,33 102,30,88,66 on rgb(255, 255, 255)",
    "only in print: "photo-2" 102,10,88,33 102,-6,88,66 on rgb(255, 255, 255)",
    "only in print: "photo-1" 102,47,88,33 102,31,88,66 on rgb(255, 255, 255)",
  ],
}
`);
});
