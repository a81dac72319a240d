/*
 * Runs the designer's session against a local shop, with the native view and module replaced by a
 * recorder. A test opens a product with open(), sends requests as the phone would with ask(), and
 * reads the answers from the properties that the view was last given. Designs travel as JSON text:
 * withElements() takes the current document, adds elements and hands back the text to send. The
 * recorder is shared by all tests, so open() must come before anything that reads from it.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { act, screen, waitFor } from '@testing-library/react';
import { Platform } from 'react-native';
import type { MediaElement } from '../../../design/formats/spread/SpreadDocument';
import { delay } from '../../../helpers/delay';
import * as actions from '../../../navigation/actions';
import { NavigationService } from '../../../navigation/NavigationService';
import { EditCustomerDesignMode } from '../../../products/EditCustomerDesignMode';
import { cartGet } from '../../../services/cart/cartGet';
import { setAbstractProduct } from '../../../services/catalogue/appLanding';
import * as liveSwitches from '../../../services/configuration/isCountryEnabledInRealtimeConfig';
import * as switches from '../../../services/configuration/remoteConfig';
import { loadCustomerDesign } from '../../../services/design/loading/loadCustomerDesign';
import { openEditorFromDesign } from '../../../services/design/opening/openEditorFromDesign';
import { abstractProductGet } from '../../../services/products/abstractProductGet';
import { fetchProductTypes } from '../../../services/products/fetchProductTypes';
import { openFakeShop } from '../../../services/testing/openFakeShop';
import { openLocalShop, type ShopAnswers } from '../../../start/testing/openLocalShop';
import { press, renderScreen } from '../../../start/testing/renderScreen';
import * as appLanding from '../../../state/appLanding';
import { flattenCartItems } from '../../../state/cart';
import * as designStructure from '../../../state/designStructure';
import * as draft from '../../../state/draft';
import type {
  AddonCatalogue,
  DesignerDesignDocument,
  DesignerGalleryPhoto,
  FormatChangeResult,
  FormatSelector,
  PreviewData,
  PriceReport,
} from './payloads';

type View = Record<string, unknown>;
type Request = (event: object) => Promise<void>;

/** The designer of a phone's shell: what it was last told, and whatever it was told before. */
const mockDesigner = { told: [] as View[], events: new Map<string, Request>() };

// Each render appends its properties, so the list holds the whole course of what was told and not
// just the end. Nothing is drawn, so the requests have to come from send().
jest.mock('../../../platform/shellView', () => ({
  shellView: () => (props: View) => {
    mockDesigner.told.push(props);
    return null;
  },
}));
jest.mock('../../../platform/shellModule', () => ({
  shellModule: (name: string) =>
    name === 'RNNativeEditorModule' ? { getVersion: () => '4.2' } : null,
  onShellEvent: (_module: string, event: string, callback: Request) => {
    // A second listener for the same event would silently replace the first one in the map.
    // Throwing makes a forgotten unsubscription, or a double subscription, fail the test.
    if (mockDesigner.events.has(event)) throw new Error(`${event} has two listeners`);
    mockDesigner.events.set(event, callback);
    return () => mockDesigner.events.delete(event);
  },
}));
// The tests run as the browser does, which has no designer.
jest.mock('../loading/NativeDesigner', () => jest.requireActual('../loading/NativeDesigner.tsx'));

/**
 * Before the first render the list is empty and this is undefined in spite of the type, which is
 * why the wait in open() asks with a question mark.
 */
const view = () => mockDesigner.told.at(-1)!;
const read = <T,>(property: string) => JSON.parse(view()[property] as string) as T;

/** Asks as the phone's view does. Resolves at the end of the work. */
function send(request: string, payload: object = {}) {
  // Android's requests arrive as module events, iOS's as callbacks among the view's properties.
  // The gallery request is the one whose event has another name than its property. A request
  // without a listener fails here, as undefined can not be called.
  const handler =
    Platform.OS === 'android'
      ? mockDesigner.events.get(
          request === 'onFetchPhotoGalleryList' ? 'onFetchPhotoGalleryListCall' : request,
        )!
      : (view()[request] as Request);
  // A callback property gets its payload inside nativeEvent, a module event gets it bare.
  return handler(Platform.OS === 'android' ? payload : { nativeEvent: payload });
}
const ask = (request: string, payload?: object) => act(() => send(request, payload));

/** A design of the product as its page begins it, opened in the designer. */
async function open(
  os: 'ios' | 'android',
  productId: number,
  { params = {}, answers = {} }: { params?: object; answers?: ShopAnswers } = {},
) {
  // Only the properties are emptied. Listeners leave the map when the screen unsubscribes, so one
  // that outlives its screen makes the next subscription to that event throw.
  mockDesigner.told = [];
  const shop = openLocalShop();
  const page = openFakeShop(({ url, method, body }) => shop.answer(method, url, body));
  page.login({ customerId: 1, roleId: 1 });
  // Opening the design would also navigate. Only the state it leaves in the store is wanted here,
  // so navigation is muted for this step and restored before the real screen is rendered.
  const leave = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {});
  await page.store.dispatch(fetchProductTypes());
  const { abstractProduct } = await abstractProductGet(productId);
  // The abstract product holds several variants; the one asked for is found by its number, and its
  // uid is what both the opening and the landing state need.
  const { internalUid } = abstractProduct.products.find((each) => each.productId === productId)!;
  await page.store.dispatch(openEditorFromDesign({ internalUid, productId, abstractProduct }));
  leave.mockRestore();

  // The platform changes only now, after the design has been made, so that both systems start from
  // the same state. restoreAllMocks() after each test puts it back.
  jest.replaceProperty(Platform, 'OS', os);
  jest.spyOn(switches, 'isRemoteConfigEnabled').mockReturnValue(true);
  jest.spyOn(liveSwitches, 'isCountryEnabledInRealtimeConfig').mockResolvedValue(true);
  const gallery: object[] = [];
  const app = await renderScreen('Editor', {
    params,
    answers: {
      ...shop.answers,
      bmPlusPersonalizedGet: () => ({ displayUpsellPopup: false }),
      // A photo named 'lost', or one sent without a design's id, is refused. The others join the
      // gallery with ids counted from 0, so a later gallery request lists exactly the successful
      // ones.
      importFromUrl({ json: { filename: n, sourcePictureId, customerDesignId } }) {
        if (n === 'lost' || !customerDesignId) throw { code: 'NOT_FOUND' };
        const address = { url: `/${n}.jpg`, previewUrl: `/${n}-small.jpg` };
        gallery.push({ id: gallery.length, n, sourcePictureId, ow: 4000, oh: 3000, ...address });
        return gallery.at(-1);
      },
      designPhotoList: () => ({ items: gallery, total: gallery.length, limit: 200 }),
      ...answers,
    },
    actions: [
      setAbstractProduct(abstractProduct) as unknown as UnknownAction,
      appLanding.setProductUid(internalUid),
      designStructure.setData(page.store.getState().designStructure),
      cartGet() as unknown as UnknownAction,
    ],
  });
  // The session starts asynchronously. Without this wait, read('designStructure') could find no
  // text to parse.
  await waitFor(() => expect(view()?.designStructure).toBeTruthy());
  return { ...app, local: shop };
}

afterEach(() => jest.restoreAllMocks());

type Element = Partial<MediaElement>;
const place = { x: 20, y: 30, width: 40, height: 40, zIndex: 5000 };
const text = (words: string): Element => ({
  ...place,
  type: 'text',
  name: words,
  fill: '#222222',
  extra: { text: words, fontSize: 12, fontFamily: 'Figtree' },
});
/**
 * The name becomes the file's name in the url, from which the test of the format change reads it
 * back.
 */
const photo = (name: string): Element => ({
  ...place,
  type: 'image',
  url: `http://localhost/${name}.jpg`,
});
const sticker = (addonId: number): Element => ({
  ...place,
  type: 'addon',
  addonId,
  imageId: `sticker-${addonId}`,
  url: 'http://localhost/s/art/heart.svg',
});

/** The designer's document after the customer has added something to it. */
function withElements(...elements: Element[]) {
  // Parsing gives a new document each time, so the properties already told stay untouched and the
  // elements of an earlier call are not carried along. Two calls in a row both start from what the
  // designer was last told.
  const document = read<DesignerDesignDocument>('designStructure');
  const { groups } = document.spreads[0]!.pages[0]!;
  groups!.media = [...(groups!.media ?? []), ...(elements as MediaElement[])];
  return JSON.stringify(document);
}

type App = Awaited<ReturnType<typeof open>>;

/** What the shop has of the customer's designs, as text. */
const stored = ({ local }: App) =>
  (local.db.prepare('SELECT structure FROM customerDesigns').all() as { structure: string }[]).map(
    ({ structure }) => structure,
  );

// The last two columns are the expected number of layouts and of flat previews. The rows cover
// both systems, and with them both ways in which requests arrive.
test.each([
  ['ios', 2511, 'phoneCase', 'image,text,sticker,layout,format', 36, 2],
  ['android', 2521, 'apparel', 'image,text,sticker,format', 0, 2],
  ['android', 2581, 'mug', 'image,text,sticker,layout,format', 9, 4],
  ['ios', 2161, 'canvas', 'layout,format', 36, 3],
] as const)(
  'on %s, %i opens as %s, and every question is answered',
  async (os, productId, productType, mainTools, layouts, scenes) => {
    const app = await open(os, productId);
    expect(view()).toMatchObject({ productType, mainTools, awsSecret: '' });
    const { spreads, plugins } = read<DesignerDesignDocument>('designStructure');
    expect([spreads.length > 0, plugins]).toEqual([true, []]);
    const schemes = view().initialLayoutSchemes;
    // Of these four products only the canvas starts with layout schemes; the others must be told
    // an empty text, not a missing one.
    expect(schemes).toEqual(productType === 'canvas' ? expect.stringContaining('wa_i1_1') : '');

    await ask('onFetchLayouts');
    expect(read<unknown[]>('layouts')).toHaveLength(layouts);
    await ask('onFetchFormats');
    const [selector] = read<FormatSelector[]>('formats');
    expect(selector!.options.filter(({ active }) => active)).toHaveLength(1);
    expect(selector!.options[0]!.priceFormatted).toMatch(/^£\d/);
    // Asked a second time to see the counter move: two requests make it 2.
    await ask('onFetchFormats');
    expect(view().reloadFormats).toBe(2);

    await ask('onFetchAddons');
    const { category } = read<AddonCatalogue>('addonData').results;
    const [group] = category.subcategories!;
    expect([category.parentId, group!.elements[0]!.price]).toEqual([undefined, '£1.27']);
    await ask('onFetchAddonsForCategoryId', { catId: Number(group!.id) });
    expect(read<AddonCatalogue>('addonData')).toMatchObject({ categoryId: Number(group!.id) });
    await ask('onFetchAddonsQuery', { query: 'balloons' });
    expect(read<AddonCatalogue>('addonData').search.value).toBe('balloons');
    // A product may be told without a uid; the shirt's then stands in, so that the request always
    // names one.
    await ask('onFetchDesignGroundImages', { productUID: view().productUid ?? 'shirt_white_S' });
    expect(view().designGroundImages).toMatch(/^\[/);

    const photos = ['one', 'lost', 'two'].map((photoName) => ({
      photoName,
      sourcePhotoId: `id-${photoName}`,
      awsTempUrl: `https://storage.example/${photoName}`,
    }));
    // Android hands the photos over as JSON text, iOS as a list. Both have to lead to the same
    // import.
    await ask('onImportPhotosToGallery', {
      photos: os === 'android' ? JSON.stringify(photos) : photos,
    });
    const imported = read<DesignerGalleryPhoto[]>('importedPhotos');
    // The failed photo keeps its place between the others, with the message as its name and an
    // empty url, so the answer can be matched to the request by position.
    expect(imported.map(({ name, url }) => [name, url])).toEqual([
      ['one', '/one.jpg'],
      ['Image upload failed.', ''],
      ['two', '/two.jpg'],
    ]);
    await ask('onFetchPhotoGalleryList');
    // The gallery leaves out imported[1], the failed one, since nothing was stored for it.
    expect(read('photoGalleryList')).toEqual([imported[0], imported[2]]);

    const design = withElements(text('Hello'));
    await ask('onSave', { design });
    expect(stored(app)).toEqual([expect.stringContaining('Hello')]);
    await ask('onFetchPreviewData', { designStructure: design });
    const previews = read<PreviewData>('previewData');
    expect(previews.flatPreviews).toHaveLength(scenes);
    expect(!!previews.the3dPreviewUrl).toBe(productType === 'mug');
    await ask('onFetchPriceReport', { design, uuid: 'q1' });
    const answer = read<PriceReport & { uuid?: string; priceReport?: PriceReport }>('priceReport');
    // iOS gets the report wrapped together with the uuid of its question, Android gets the report
    // itself. The next check therefore takes answer.priceReport where there is one, and otherwise
    // the answer.
    expect(answer.uuid).toBe(os === 'ios' ? 'q1' : undefined);
    expect((answer.priceReport ?? answer).totalPrice.priceFormatted).toMatch(/^£\d/);

    // An unknown action must be answered without leaving the editor.
    await ask('onOnHostActionTriggered', { actionID: 'something' });
    expect(app.shown()?.name).toBe('Editor');
    await ask('onSaveAndExit', { design });
    // Both ids are taken before the draft is cleared, as the loading below needs them.
    const { customerDesignId, productTypeId } = app.store.getState().designStructure;
    expect(app.shown()?.name).toBe('Home');

    // On another phone, which may have no designer.
    app.store.dispatch(draft.clear());
    await app.store.dispatch(
      loadCustomerDesign({
        customerDesignId: customerDesignId!,
        productTypeId: productTypeId!,
        reorder: false,
      }),
    );
    const { pages } = app.store.getState().designStructure;
    // The design now comes from the shop, so this shows that the designer's text element was
    // stored in a form which the ordinary editor reads as a text frame.
    expect(pages[0]!.frameTextMap.map(({ content }) => content)).toContain('Hello');
  },
);

test('the last save reaches the shop last, also when the one before takes long', async () => {
  const app = await open('android', 2521, {
    answers: {
      async customerDesignUpdateV3(question) {
        // Only the first of the two updates is slow. Sent side by side, it would arrive 50 ms
        // after the second and overwrite it.
        if (question.body.includes('First')) await delay(50);
        return app.local.answers.customerDesignUpdateV3!(question);
      },
    },
  });
  // This save creates the design, so that the two that follow are updates and pass through the
  // delayed answer.
  await ask('onSave', { design: withElements() });
  const [first, second] = ['First', 'Second'].map((words) => withElements(text(words)));
  await act(async () => {
    const saving = send('onSave', { design: first });
    // Makes sure that the first update is under way before the second save is sent; otherwise the
    // two would not overlap as intended. The first is deliberately not awaited until both have
    // been sent.
    await waitFor(() => expect(app.asked('customerDesignUpdateV3')).toHaveLength(1));
    await Promise.all([saving, send('onSave', { design: second })]);
  });
  expect(stored(app)).toEqual([expect.stringContaining('Second')]);
});

test('a change of the format takes along what was made in the designer', async () => {
  const app = await open('android', 2521);
  const callBackData = JSON.stringify({ typeName: 'GarmentColor', value: 'navy' });
  const design = withElements(text('Hello'), photo('lake'), photo('hill'));
  await ask('onOnFormatChanged', { callBackData, design });
  const { designData, designFormats } = read<FormatChangeResult>('formatChangedData');
  expect(designData.product_uid).toBe('shirt_navy_S_30x40');
  const media = designData.spreads[0]!.pages[0]!.groups!.media!;
  // A text is shown by its words and a picture by its file's name, so '/lake.jpg' after a folder
  // or host becomes 'lake'.
  const shown = media.map(({ url, extra }) => extra?.text ?? url?.replace(/.*\/(\w+)\..*/, '$1'));
  // Sorted because the order is no matter here; capitals come before small letters, hence 'Hello'
  // first. 'kite' is there although the test adds only the other three.
  expect(shown.sort()).toEqual(['Hello', 'hill', 'kite', 'lake']);
  // The elements are numbered anew from 1 without gaps, so the added ones, which had no uuid, can
  // be told apart.
  expect(media.map(({ uuid }) => uuid)).toEqual([1, 2, 3, 4]);
  expect(designFormats[0]!.value).toBe('navy');
  expect(app.store.getState().designStructure.productId).toBe(2541);
});

test('each sticker costs what it says', async () => {
  await open('ios', 2511);
  const design = withElements(sticker(2000), sticker(3000), sticker(3000));
  await ask('onFetchPriceReport', { design, uuid: 'q' });
  const { priceReport } = read<{ priceReport: PriceReport }>('priceReport');
  // One row for the product and one for each sticker: the sticker used twice is listed twice, not
  // summed. 21.21 + 1.27 + 2.13 + 2.13 = 26.74.
  expect(priceReport.priceList.map(({ priceFormatted }) => priceFormatted)).toEqual([
    '£21.21',
    '£1.27',
    '£2.13',
    '£2.13',
  ]);
  expect(priceReport.totalPrice.priceFormatted).toBe('£26.74');
});

test('what can not be put into the basket is told, and lies there once after the next try', async () => {
  let isOpen = false;
  const app = await open('ios', 2161, {
    answers: {
      cartDesignAdd(question) {
        // Refuses until the flag is turned, so one session sees both the failure and the success.
        if (!isOpen) throw { code: 'CLOSED', message: 'Not today' };
        return app.local.answers.cartDesignAdd!(question);
      },
    },
  });
  await ask('onAddToBasket', { design: withElements() });
  await screen.findByText('Can not add to basket at the moment.');
  await press('OK');
  // After the message is closed the designer must have its design again, or the second try would
  // have nothing to send.
  await waitFor(() => expect(view().designStructure).toBeTruthy());

  isOpen = true;
  await ask('onAddToBasket', { design: withElements() });
  await waitFor(() => expect(app.shown()?.name).toBe('Basket'));
  // Exactly one item: the refused try left nothing behind that the second could double.
  expect(flattenCartItems(app.store.getState().cart)).toHaveLength(1);
});

test('a poster gets its frame, keeps it in another size, and pays for it', async () => {
  const app = await open('android', 2226);
  const choose = (typeName: string, value: string) =>
    ask('onOnFormatChanged', {
      callBackData: JSON.stringify({ typeName, value }),
      design: withElements(text('Hello')),
    });
  // The frame is the last selector and the size the first, which the choice of another size below
  // relies on.
  const frameOf = ({ designFormats }: FormatChangeResult) =>
    designFormats.at(-1)!.options.find(({ active }) => active);

  await choose('poster_binding', '3026');
  const before = read<FormatChangeResult>('formatChangedData');
  expect(frameOf(before)?.value).toBe('3026');
  expect(JSON.stringify(before.designData)).toContain('Hello');
  // Choosing a frame changes what the designer is told but stores no design.
  expect(stored(app)).toEqual([]);

  const size = before.designFormats[0]!.options.find(({ active }) => !active)!;
  await choose('PaperFormat', size.value);
  const after = read<FormatChangeResult>('formatChangedData');
  expect(after.designData.product_uid).not.toBe(before.designData.product_uid);
  // Compares the frame by name and not by value, so the check also holds where the other size
  // lists the same frame under another value.
  expect(frameOf(after)?.name).toBe(frameOf(before)?.name);

  await ask('onFetchPriceReport', { design: JSON.stringify(after.designData), uuid: 'q' });
  const { priceList } = read<PriceReport>('priceReport');
  expect(priceList.map(({ title }) => title)).toEqual([expect.any(String), 'Frame']);
  // The frame is charged at the price shown for it in the new size, not in the one it was chosen
  // for.
  expect(priceList[1]!.priceFormatted).toBe(frameOf(after)?.priceFormatted);
});

test('pictures that can not be had are told of each time', async () => {
  await open('ios', 2511, {
    answers: {
      scenePreviews() {
        throw { code: 'BUSY' };
      },
    },
  });
  const designStructure = withElements();
  await ask('onFetchPreviewData', { designStructure });
  await ask('onFetchPreviewData', { designStructure });
  // Several renders may tell the same message, so equal neighbours count once: '', m, m, '', m
  // becomes '', m, '', m. The first entry has no neighbour before it and stays.
  const changes = () =>
    mockDesigner.told
      .map(({ previewDataError }) => previewDataError)
      .filter((message, index, all) => message !== all[index - 1]);
  const message = 'Can not fetch previews at the moment.';
  // The empty text between the two messages is what makes the second failure a change that the
  // view can notice.
  await waitFor(() => expect(changes()).toEqual(['', message, '', message, '']));
});

test.each([
  ['ios', 'FrameUpsell'],
  ['android', 'Basket'],
] as const)('a poster without a frame leads on %s to %s', async (os, next) => {
  const app = await open(os, 2226);
  await ask('onAddToBasket', { design: withElements() });
  await waitFor(() => expect(app.shown()?.name).toBe(next));
});

test('a design of the basket goes back there, and is not added again', async () => {
  // Going back is caught rather than carried out, so the test can see where it would lead.
  const back = jest.spyOn(actions, 'backAction').mockReturnValue(undefined);
  const app = await open('ios', 2226, { params: { mode: EditCustomerDesignMode.FROM_CART } });
  await ask('onAddToBasket', { design: withElements() });
  await waitFor(() => expect(back).toHaveBeenCalledWith('Basket'));
  expect(app.asked('cartDesignAdd')).toEqual([]);
});
