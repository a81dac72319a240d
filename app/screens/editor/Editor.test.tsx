/*
 * Renders the editor with a store and answers made for each case, and checks what the customer
 * sees, what the store holds and what was asked of the shop. A design gets in as store data, as a
 * saved draft or as the answer to a request. Where an answer has to change midway, it reads a
 * variable that the test sets anew. Designs and trays come asynchronously, so the tests wait for a
 * button, a tab or a value in the store before they go on.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { act, screen, waitFor } from '@testing-library/react';
import { getPublicDesign } from '../../../shop/catalogue/getPublicDesign';
import type {
  DesignImage,
  DesignStructure,
  PageRecord,
} from '../../design/structure/record/DesignStructure';
import { awaitsPhotos } from '../../design/structure/record/images';
import { delay } from '../../helpers/delay';
import { appState } from '../../platform/appState';
import type { AbstractProduct } from '../../products/AbstractProduct';
import { EditCustomerDesignMode } from '../../products/EditCustomerDesignMode';
import { ProductType } from '../../products/ProductType';
import { updateTextFrameDimensions } from '../../services/design/updateTextFrameDimensions';
import { openLocalShop } from '../../start/testing/openLocalShop';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { storeAbstractProduct } from '../../state/appLanding';
import * as designStructure from '../../state/designStructure';
import { save } from '../../state/draft';
import * as editor from '../../state/editor';
import { setShouldShowErrorTrayOnBack } from '../../state/errorTray';
import { getCalendarPageKey } from './header/CalendarPageNavigator';

// Months count from 0 and page 1 is the month of the start date. From March, month 2, page 12 is
// (2 + 11) % 12 = 1, and from October page 4 is (9 + 3) % 12 = 0. Without a date the year begins
// with month 0. The pages before and after the twelve months are covers.
test.each([
  [0, '2027-03-01', 'common.cover'],
  [1, '2027-03-01', 'month.name_long_2'],
  [12, '2027-03-01', 'month.name_long_1'],
  [4, '2026-10-01', 'month.name_long_0'],
  [1, undefined, 'month.name_long_0'],
  [13, '2027-03-01', 'common.cover'],
])('page %i of a calendar from %s is called %s', (pageIndex, startDate, key) => {
  expect(getCalendarPageKey(pageIndex, startDate)).toBe(key);
});

const SHOP = { origin: 'http://localhost', locale: 'en-XX' };
const FORMAT = { visible_width: 148, visible_height: 105, bleed: 3, printSafetyMargin: 3 };

/**
 * What a test gives comes last and replaces the plain values, whole fields at a time: a layout
 * given here has to bring its own frames.
 */
const makePage = (uuid: string, page: Partial<PageRecord> = {}): PageRecord => ({
  type: 'inner',
  layout: { frames: [] },
  images: [],
  frameImageMap: [],
  frameTextMap: [{ content: 'Hello' }],
  format: FORMAT,
  backgroundColor: '#fff',
  uuid,
  ...page,
});

const card: Partial<DesignStructure> = {
  productTypeId: 10,
  draftId: 'draft-1',
  pages: [makePage('front'), makePage('back')],
};

/** The editor with a design that the way there has made. */
async function openEditor(design = card, params = {}, actions: UnknownAction[] = []) {
  // The given params come after the product type and may replace it. The wait for the button makes
  // sure that the editor has its design before a test touches anything.
  const app = await renderScreen('Editor', {
    params: { editedDesignType: ProductType.Card, ...params },
    actions: [designStructure.setData(design), ...actions],
  });
  await screen.findByRole('button', { name: 'Done' });
  return app;
}

test('what the way there has made is shown, and each of its pages can be reached', async () => {
  const { store } = await openEditor();
  await press('Back page');
  expect(store.getState().editor.currentPageIndex).toBe(1);
  expect(screen.getByRole('tab', { name: 'Back page' }).getAttribute('aria-selected')).toBe('true');
});

test('a saved design whose draft is on this phone opens with all that its product has', async () => {
  // The route names only the id of the design, so its product has to be learnt from the draft,
  // which carries the same id.
  const draft = { ...card, productTypeId: 178, customerDesignId: 7 };
  const { store } = await renderScreen('Editor', {
    params: { customerDesignId: 7, reorder: false },
    actions: [save({ draft: { ts: 1, designStructure: draft } })],
  });
  await waitFor(() => expect(store.getState().editor.productType).toBe(ProductType.PhoneCases));
});

test('a draft gives way to what another phone made of it, with the trays of its product', async () => {
  const { structure } = getPublicDesign('wedding-arch-portrait-sage', SHOP)!;
  // The shop counts in seconds and the phone in milliseconds, hence the division. A minute ahead
  // makes the shop's design the newer one.
  let savedAt = { updatedAt: Date.now() / 1000 + 60 };
  // Catches the callback that the editor registers, so that the test can play the return to the
  // app by calling it.
  const returnTo = jest.spyOn(appState, 'onReturn');
  const { store } = await renderScreen('Editor', {
    params: { editedDesignType: ProductType.Poster },
    actions: [
      designStructure.setData({ ...card, customerDesignId: 7 }),
      // Nothing of it is missing in the shop.
      designStructure.setSagaData({ lastSavedToBackendAtLocal: Date.now() + 60_000 }),
    ],
    answers: {
      // Reads the variable at each request, so a later savedAt is what the shop answers from then
      // on.
      customerDesignGetV3: () => savedAt,
      customerDesignGet: () => ({
        ...savedAt,
        customerDesignId: 7,
        productTypeId: 10,
        structure,
      }),
    },
  });
  await waitFor(() => expect(store.getState().designStructure.lastSavedToBackendAt).toBeTruthy());
  await waitFor(() => expect(store.getState().editor.productType).toBe(ProductType.Poster));

  store.dispatch(designStructure.setSagaData({ draftId: 'draft-1' }));
  // The customer goes on there, and comes back to this phone, where the editor is still open.
  savedAt = { updatedAt: savedAt.updatedAt + 60 };
  // The last registered callback is the one in force, as the editor may have registered more than
  // once.
  act(() => returnTo.mock.lastCall![0]());
  await waitFor(() =>
    expect(store.getState().designStructure.lastSavedToBackendAt).toBe(savedAt.updatedAt),
  );

  // A photo of the other device has arrived since, which is no new save.
  const awaited = { isSample: true, spi: 'photo', uri: '' } as DesignImage;
  const [front, ...others] = store.getState().designStructure.pages;
  // Only the images of the first page are replaced, by one sample that still waits for its photo.
  const pages = [{ ...front!, images: [awaited] }, ...others];
  act(() => void store.dispatch(designStructure.setSagaData({ draftId: 'draft-1', pages })));
  // The time of the save has not moved since the last look, so here the awaited photo alone has to
  // make the editor read the design again.
  act(() => returnTo.mock.lastCall![0]());
  await waitFor(() => expect(awaitsPhotos(store.getState().designStructure)).toBe(false));
});

test('a design is not read again for ever, whatever time the shop gives for its last save', async () => {
  const { structure } = getPublicDesign('wedding-arch-portrait-sage', SHOP)!;
  let time = Date.now() / 1000 + 60;
  const saved = { ...card, customerDesignId: 7, lastModified: 1, lastSavedToBackendAtLocal: 1 };
  const { asked } = await renderScreen('Editor', {
    params: { editedDesignType: ProductType.Card },
    actions: [
      save({ draft: { ts: 1, designStructure: saved } }),
      designStructure.setData(saved),
      designStructure.setSagaData({ lastSavedToBackendAtLocal: Date.now() + 60_000 }),
    ],
    answers: {
      // Each answer is a minute later than the one before, so the design seems to have been saved
      // anew whenever the shop is asked. An editor that trusted this alone would never stop
      // reading.
      customerDesignGetV3() {
        time += 60;
        return { updatedAt: time };
      },
      customerDesignGet: () => ({
        updatedAt: time,
        customerDesignId: 7,
        productTypeId: 10,
        structure,
      }),
    },
  });
  await waitFor(() => expect(asked('customerDesignGet')).not.toEqual([]));
  // The first second lets the reading come to rest, and the second one shows that no further
  // request follows.
  await act(() => delay(1000));
  const { length } = asked('customerDesignGet');
  await act(() => delay(1000));
  expect(asked('customerDesignGet')).toHaveLength(length);
});

test('the last page of a soft notebook is named by its place in the design', async () => {
  const pages = ['cover', 'inside', 'inside back', 'back'].map((name) => makePage(name));
  const { store } = await openEditor(
    { productTypeId: 97, draftId: 'draft-1', pages },
    { editedDesignType: ProductType.Notebook },
  );
  // The second entry of the selector is the back, page 3 of the design. Taking the entry's own
  // number as the page would open the inside instead.
  await press('editor.page_selector.1');
  expect(store.getState().editor.currentPageIndex).toBe(3);
});

test('a template that can’t be had is told of, and opens at the second try', async () => {
  let isThere = false;
  const app = await renderScreen('Editor', {
    params: { publicDesignId: 'gone' },
    answers: {
      publicDesignGet() {
        // The request fails for as long as the flag is down, however often it is repeated, so the
        // message can not be missed.
        if (!isThere) throw new Error('Not yet');
        return { productTypeId: 10, structure: { p: [] } };
      },
    },
  });
  await screen.findByText('Something went wrong');
  isThere = true;
  await press('Try again');
  // An empty act lets the answers that are under way arrive and be rendered.
  await act(async () => {});
  expect(app.asked('publicDesignGet').length).toBeGreaterThan(1);
  await press('Back');
  expect(app.shown()?.name).toBe('Home');
});

test('who waits for a template too long is told so; it opens when it comes after all', async () => {
  // Replaced by the promise's own resolve once the template is asked for, which lets the test
  // choose when the answer comes.
  let answer = (_template: object) => {};
  // Has to come before the render, so that the timer of the waiting message is a fake one, too.
  jest.useFakeTimers();
  await renderScreen('Editor', {
    params: { publicDesignId: 'poster-gallery-30-stone', skipGetStarted: true },
    answers: {
      publicDesignGet: () =>
        new Promise((resolve) => {
          answer = resolve;
        }),
    },
  });
  // A short step first lets the screen ask for its template, then eleven seconds pass without an
  // answer.
  await act(() => jest.advanceTimersByTimeAsync(100));
  await act(() => jest.advanceTimersByTimeAsync(11_000));
  expect(screen.getByText('Try again')).toBeTruthy();
  // Nobody has pressed 'Try again': the first request is answered late, and has to open the design
  // all the same.
  answer(getPublicDesign('poster-gallery-30-stone', SHOP)!);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  jest.useRealTimers();
  expect(screen.queryByText('Try again')).toBeNull();
  expect(screen.getByRole('button', { name: 'Done' })).toBeTruthy();
});

test('who opens a poster before its page knew the frames is offered them in the editor', async () => {
  // The route brings an empty list of bindings, as from a page that did not know them yet. The tab
  // can appear only if the editor takes this frame from the product's upsells.
  const frames = [{ id: 7, name: 'Black', prices: [] }];
  await renderScreen('Editor', {
    params: { publicDesignId: 'poster-gallery-30-stone', bindings: [], skipGetStarted: true },
    answers: {
      publicDesignGet: () => getPublicDesign('poster-gallery-30-stone', SHOP),
      productUpsellList: () => ({ products: [{ productId: 1, posterBindings: frames }] }),
    },
  });
  expect(await screen.findByRole('tab', { name: 'Frames' })).toBeTruthy();
});

test('the frames of a poster are offered once, though its draft knows those of other posters, too', async () => {
  // The variant has the same internalUid as the poster, which ties these items to it. The draft
  // names another binding, id 7, which is not among them.
  const items = [{ productId: 0 }, { productId: 3026, name: 'Natural' }];
  const variant = {
    internalUid: 'poster-70',
    bundleGroups: [{ productTypeGroup: 'poster_binding', items }],
  };
  const poster = { ...card, productTypeId: 136, internalUid: 'poster-70', bindings: [{ id: 7 }] };
  await openEditor(poster as Partial<DesignStructure>, { editedDesignType: ProductType.Poster }, [
    storeAbstractProduct({ baseInternalUid: 'poster-70', products: [variant] } as AbstractProduct),
  ]);
  await waitFor(() => press('Frames'));
  // findByRole fails when more than one element matches, so this also proves that the frame is
  // offered once.
  expect(await screen.findByRole('radio', { name: 'Natural' })).toBeTruthy();
});

test('a canvas whose layouts did not come is offered them when their tray opens', async () => {
  const { answers } = openLocalShop();
  const ATTEMPTS = 2;
  let asked = 0;
  await renderScreen('Editor', {
    params: { publicDesignId: 'canvas-slim-60x40', skipGetStarted: true },
    answers: {
      ...answers,
      // The first two requests fail, and from the third on the local shop answers.
      paperFormat: (request) => {
        asked += 1;
        if (asked <= ATTEMPTS) throw new Error('Not now');
        return answers.paperFormat!(request);
      },
    },
  });
  const tab = await screen.findByRole('tab', { name: 'Layouts' });
  // Both failures have to be over before the tray opens. Otherwise its opening could use up one of
  // them, and the layouts would not come.
  await waitFor(() => expect(asked).toBe(ATTEMPTS));
  act(() => tab.click());
  expect((await screen.findAllByTestId(/^editor_tray_layout/)).length).toBeGreaterThan(5);
});

test('a poster of twins that becomes one of a single baby stays the shop’s same design', async () => {
  const { answers } = openLocalShop();
  // Does nothing at first, because the template that opens the editor passes through the same
  // answer as the one chosen later.
  let onTemplate = () => {};
  const { store } = await renderScreen('Editor', {
    params: { publicDesignId: 'birth-poster-2-30-sage', categoryId: 1423, skipGetStarted: true },
    answers: {
      ...answers,
      publicDesignGet(asked) {
        onTemplate();
        return answers.publicDesignGet!(asked);
      },
    },
  });
  await screen.findByText('Illustration');
  const saved = { draftId: 'draft-1', customerDesignId: 7, lastSavedToBackendAt: 5 };
  store.dispatch(designStructure.setSagaData(saved));
  await waitFor(() => press('Illustration'));
  // The shop answers a save while the other template is on its way.
  const latest = { ...saved, lastSavedToBackendAt: 9 };
  // Runs while the second template is being asked for, so the draft gets the later save time, 9,
  // before that template arrives.
  onTemplate = () =>
    store.dispatch(save({ draft: { ts: 1, designStructure: { ...card, ...latest } } }));
  await waitFor(() => press('Single'));
  // The ids and the time 9 have to survive the new template. A 5 would mean that the state from
  // before the request was put back over the shop's answer.
  await waitFor(() =>
    expect(store.getState().designStructure).toMatchObject({
      ...latest,
      encPublicDesignId: 'birth-poster-1-30-sage',
    }),
  );
});

describe('“Done”', () => {
  test('saves, and leads to the preview', async () => {
    const app = await openEditor();
    await press('Done');
    expect(app.store.getState().designStructure.requestedSaveToBackendAtLocal).toBeTruthy();
    expect(app.shown()?.name).toBe('CardPreview');
  });

  test('asks first while a sample stands in for a photo, and leads to it', async () => {
    // The sample is on the second page, so that 'Keep editing' has somewhere to lead: the editor
    // opens on page 0 and has to end on page 1.
    const sample = { isSample: true, uri: '', width: null, height: null, isLocked: true };
    const pages = [makePage('front'), makePage('back', { images: [sample] })];
    const app = await openEditor({ ...card, pages });
    await press('Done');
    await press('Keep editing');
    expect(app.shown()?.name).toBe('Editor');
    expect(app.store.getState().editor.currentPageIndex).toBe(1);
    // The question comes again, since nothing was done about the sample, and this time the
    // customer goes on regardless.
    await press('Done');
    await press('Add to basket anyway');
    expect(app.shown()?.name).toBe('CardPreview');
  });
});

test.each([
  ['a text in foil has no colour to choose', true],
  ['any other text has one, on a card with foil, too', false],
])('%s', async (_name, foil) => {
  const frames = [{ type: 'text' as const, left: 10, top: 10, width: 80, height: 10 }];
  // The card has the same spotFinishId in both cases. Only the foil of the text differs, so that
  // alone decides about the colour.
  const front = makePage('front', { layout: { frames }, frameTextMap: [{ content: 'Us', foil }] });
  const { store } = await openEditor({ ...card, spotFinishId: 2, pages: [front] });
  act(() => {
    store.dispatch(
      editor.setPartialState({ textFrameIndex: 0, mode: editor.EditorMode.TEXT_STYLING }),
    );
    store.dispatch(editor.setBottomTrayItem(editor.BottomTrayItemKey.TEXT));
  });
  // Waits for the size, which both cases show. Without it a missing colour might only mean that
  // the tray was not open yet.
  await screen.findByTestId('editor.text_size');
  expect(screen.queryByTestId('editor.text_color') === null).toBe(foil);
});

test.each(['Done', 'Back'])('the last text has its frame with “%s”', async (way) => {
  const frames = [{ type: 'text' as const, left: 10, top: 10, width: 80, height: 10 }];
  const { store } = await openEditor({
    ...card,
    pages: [makePage('front', { layout: { frames } })],
  });
  // The size is measured on a page shown at scale 2, so 60 by 40 becomes 60 / 2 = 30 by 40 / 2 =
  // 20 in the design. Leaving at once must not lose it, whichever button is used.
  act(() => store.dispatch(updateTextFrameDimensions(0, 0, { width: 60, height: 40 }, 2)));
  await press(way);
  const [page] = store.getState().designStructure.pages;
  expect(page!.layout!.frames[0]).toMatchObject({ width: 30, height: 20 });
});

test.each([
  ['a design of the basket is saved for it, and not left before its issues were seen', true],
  ['another is, also after the app was closed during an edit from the basket', false],
])('%s', async (_name, isFromBasket) => {
  const sample = { isSample: true, uri: '', width: null, height: null, isLocked: true };
  const frames = [{ type: 'image' as const, left: 0, top: 0, width: 50, height: 50 }];
  const front = makePage('front', {
    images: [sample],
    layout: { frames },
    frameImageMap: [{ imageIdx: 0, position: null }],
  });
  // The tray for issues is asked for in both cases, and both designs have the same sample without
  // a photo. So the mode alone decides whether the customer is held back.
  const app = await openEditor(
    { ...card, pages: [front, makePage('back')] },
    { mode: isFromBasket ? EditCustomerDesignMode.FROM_CART : undefined },
    [setShouldShowErrorTrayOnBack(true)],
  );
  const save = jest.spyOn(designStructure, 'requestSaveToBackend');
  await press('Back');
  // Whoever ignores them has changed it all the same, and what it costs.
  expect(save).toHaveBeenLastCalledWith({ fetchCart: isFromBasket });
  // From the basket the issues are shown and the editor stays open. Otherwise 'Back' leaves at
  // once and the tray remains closed.
  expect(app.store.getState().errorTray.errorTrayShown).toBe(isFromBasket);
  expect(app.shown()?.name === 'Editor').toBe(isFromBasket);
});
