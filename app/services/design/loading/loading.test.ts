/*
 * Exercises how templates, drafts and saved designs get into the editor state, with a store whose
 * requests are answered by an in-memory shop. `openPhone` joins the two; a test dispatches loading
 * thunks and then looks at the resulting `designStructure`. Races are staged through the shared
 * `held` map, which keeps back the answer to a matching request until its promise settles. Saved
 * designs are mostly made as a customer would: open a template, change it, send it to the shop and
 * open it again.
 */
import { DESIGNS } from '../../../../shop/catalogue/designs/designs';
import { getPublicSpreadDesign } from '../../../../shop/catalogue/getPublicDesign';
import { addDesign, SPREADS } from '../../../../shop/designs/designs';
import { addPhoto, attachPhotos } from '../../../../shop/designs/photos';
import { topics } from '../../../../shop/topics';
import { DesignIssueType } from '../../../design/structure/issues/DesignIssueType';
import { getPageDesignIssues } from '../../../design/structure/issues/getPageDesignIssues';
import { BackendSyncStatus } from '../../../design/structure/record/BackendSyncStatus';
import type { DesignImage, PageRecord } from '../../../design/structure/record/DesignStructure';
import { makePhoto } from '../../../design/structure/testing/makeBook';
import { setLocaleCountry, setLocaleLanguage } from '../../../localisation/locale';
import { cartSetData } from '../../../state/cart';
import { setTextFieldContent } from '../../../state/designStructure';
import { save } from '../../../state/draft';
import { lowDpiResolutionSelector } from '../../../state/issuesTracker';
import * as productPhotos from '../../../state/productPhotos';
import { endpoints } from '../../api/endpoints';
import { openFakeShop } from '../../testing/openFakeShop';
import { openShopInMemory } from '../../testing/openShopInMemory';
import { addTextFrame } from '../addTextFrame';
import { moveCalendarToCountry } from '../calendarThunks';
import { loadDraftToState, stateToDraft } from '../saving/drafts';
import { sendDesignToBackend } from '../saving/sendDesignToBackend';
import { setLastLoadUUID } from './latestLoad';
import { loadCustomerDesign } from './loadCustomerDesign';
import { loadPublicDesign } from './loadPublicDesign';
import { mergePhotoLists } from './mergePhotoLists';
import { fetchPosterBindings, findCartFrameItem } from './posterBindings';
import { replaceOvertakenDraft } from './replaceOvertakenDraft';

// Code that awaits this helper goes on at once, so no test spends real time there.
jest.mock('../../../helpers/delay', () => ({ delay: async () => {} }));

/**
 * The tests lean on what these designs contain: CARD has at least two text fields on its first
 * page, FOLDED opens with four pages, and PHOTO_CARD has product type 27.
 */
const CARD = 'wedding-arch-portrait-sage';
const FOLDED = 'wedding-wreath-portrait-sage';
const PHOTO_CARD = 'thanks-photo-portrait-stone';

/** Answers to these addresses wait until the test lets them go. */
let held: Record<string, Promise<void>> = {};

/**
 * Gives a fresh shop and a logged-in store. `held` is looked up at each request, so a test can
 * fill it after opening the phone.
 */
function openPhone() {
  const shop = openShopInMemory(topics);
  const phone = openFakeShop(async ({ url, method, body }) => {
    // A key matches as a part of the address or the body, so a design id works as well as a piece
    // of a path. With several matches the first key counts.
    const part = Object.keys(held).find((each) => `${url}${body}`.includes(each));
    // A promise that rejects makes the request fail here, before the shop is asked.
    if (part) await held[part];
    return shop.answer(method, url, body);
  });
  // The same customer id 1 is given to `addDesign` and `addPhoto` further down, so what they store
  // belongs to this login.
  phone.login({ customerId: 1, roleId: 1 });
  const { store, asked } = phone;
  return {
    shop,
    store,
    // A function, because each dispatch replaces the state: a value taken once would show the
    // design as it was before.
    design: () => store.getState().designStructure,
    // Counts the requests to one endpoint since the phone was opened, which tells a design read
    // from a draft from one that was fetched.
    asks: (key: keyof typeof endpoints) =>
      asked.filter(({ url }) => url.includes(endpoints[key])).length,
  };
}

/**
 * The first text of the first page, by which the tests tell the shop's version from the draft's;
 * undefined when there is none.
 */
const textOf = ({ pages }: ReturnType<ReturnType<typeof openPhone>['design']>) =>
  pages[0]?.frameTextMap[0]?.content;

// `held` outlives a test, so an entry left in it would keep back requests of the next one.
// Restoring the mocks gives back the real `Date.now`.
afterEach(() => {
  held = {};
  jest.restoreAllMocks();
});

describe('a template', () => {
  test('of two that are opened one after the other, the second one stays', async () => {
    const { store, design } = openPhone();
    // The promise runs its function at once, so `letGo` is already the resolver when the next
    // statement starts.
    let letGo = () => {};
    held[CARD] = new Promise((resolve) => {
      letGo = resolve;
    });
    // Not awaited, since its answer comes only after `letGo`; waiting here would hang the test.
    const first = store.dispatch(loadPublicDesign({ encPublicDesignId: CARD }));
    await store.dispatch(loadPublicDesign({ encPublicDesignId: PHOTO_CARD }));
    // Now the older answer arrives last, and the load has to notice that it was overtaken and drop
    // it.
    letGo();
    await first;
    expect(design().encPublicDesignId).toBe(PHOTO_CARD);

    // CARD is still a key in `held`, but its promise is resolved by now, so this request passes.
    const stale = store.dispatch(loadPublicDesign({ encPublicDesignId: CARD }));
    // Marks a newer load without starting one. The running load then drops its answer, and the
    // pages stay empty because opening a template has already cleared the former design.
    setLastLoadUUID();
    await stale;
    expect(design().pages).toEqual([]);
    await expect(
      store.dispatch(loadPublicDesign({ encPublicDesignId: 'none' })),
    ).rejects.toBeDefined();
    // A load that fails rejects and leaves no pages of an earlier design behind.
    expect(design().pages).toEqual([]);
  });

  test('that arrives late does not take the place of an opened draft', async () => {
    const { store, design } = openPhone();
    const stale = store.dispatch(loadPublicDesign({ encPublicDesignId: CARD }));
    // An empty object is enough for a page, as the test only compares it and renders nothing.
    const pages = [{} as PageRecord];
    const designStructure = { draftId: 'draft-1', title: 'Ours', pages, productTypeId: 4 };
    // The draft must be in the state first, because `loadDraftToState` is given nothing but its
    // id.
    store.dispatch(save({ draft: { ts: 1, designStructure } }));
    // Happens while the template is still being fetched, so the answer awaited next is the stale
    // one.
    store.dispatch(loadDraftToState('draft-1'));
    await stale;
    expect(design()).toMatchObject({ draftId: 'draft-1', title: 'Ours', pages });
  });

  test('opens with the finishes that it can have, and the photos chosen last', async () => {
    const { store, design } = openPhone();
    // Takes the second finish where the card has two, so that the test can tell a requested finish
    // from one that is merely first in the list.
    const [own, other] = DESIGNS.find(({ id }) => id === CARD)!.spotFinishes;
    // The photos are chosen before any template is open; the load has to take them over in the
    // same order.
    store.dispatch(
      productPhotos.setPhotos({ productTypeId: 10, photos: [makePhoto(0), makePhoto(1)] }),
    );
    await store.dispatch(
      loadPublicDesign({
        encPublicDesignId: CARD,
        quantity: 2,
        spotFinishId: other ?? own,
        trimId: 99,
        additionalDesignStructureOptions: { title: 'Ours' },
      }),
    );
    expect(design()).toMatchObject({ spotFinishId: other ?? own, quantity: 2, title: 'Ours' });
    // The card has no trim 99, so the request for it must not reach the state.
    expect(design().trimId).not.toBe(99);
    expect(design().photos.map(({ image }) => image?.uri)).toEqual(['photo-0', 'photo-1']);

    // An unknown finish is dropped in the same way, and the design still opens with its pages.
    await store.dispatch(loadPublicDesign({ encPublicDesignId: FOLDED, spotFinishId: 12345 }));
    expect(design().spotFinishId).not.toBe(12345);
    expect(design().pages).toHaveLength(4);
  });
});

/**
 * The mean of red, green and blue in a `#rrggbb` colour, from 0 to 255. For `#ff8000` that is
 * 255/3 + 128/3 + 0, about 127.7.
 */
const brightness = (color = '') =>
  [1, 3, 5].reduce((sum, at) => sum + Number.parseInt(color.slice(at, at + 2), 16) / 3, 0);

test('no design of the catalogue opens with a warning, and new texts can be read on all pages', async () => {
  const { store, design } = openPhone();
  // Keeps one design for each pair of family and product, since a later entry with the same key
  // replaces the earlier one. This spares the test from opening every variant.
  const looks = new Map(
    DESIGNS.filter(({ readyMade }) => !readyMade).map((each) => [
      `${each.family} ${each.product.productUid}`,
      each,
    ]),
  );
  // Faults are gathered rather than asserted one by one, so a failing run lists all of them with
  // their designs.
  const faults: string[] = [];
  for (const { id } of looks.values()) {
    await store.dispatch(loadPublicDesign({ encPublicDesignId: id }));
    // Makes sure that this design is open; otherwise the checks below would judge the one before
    // it.
    expect(design().encPublicDesignId).toBe(id);
    const { pages, productTypeId } = design();
    // Read after each load, because the selector works on the state that the load has just
    // changed.
    const requirements = lowDpiResolutionSelector(store.getState());
    for (const [index, page] of pages.entries()) {
      const issues = getPageDesignIssues(page, false, null, productTypeId, false, requirements);
      faults.push(...issues.map(({ type }) => `${id}: ${DesignIssueType[type]}`));
      // Only pages without text get a new one, which is why the added frame is found at index 0
      // below.
      if (page.frameTextMap.length > 0) continue;
      store.dispatch(addTextFrame(index));
      // Asks for the design again: `page` was taken before the dispatch and still has no text
      // frame.
      const { color } = design().pages[index]!.frameTextMap[0]!;
      const contrast = Math.abs(brightness(color) - brightness(page.backgroundColor));
      // Black on white differs by 255 and equal colours by 0; less than 100 counts as unreadable.
      if (contrast < 100) faults.push(`${id}: ${color} on ${page.backgroundColor}`);
    }
  }
  // Guards against an empty pass: if the filter let nothing through, there would be no faults
  // either.
  expect(looks.size).toBeGreaterThan(100);
  expect(faults).toEqual([]);
});

// The second column is the part of an address whose request will fail, or undefined when all are
// answered. The last two are the locale and the first weekday expected after the move.
test.each([
  ['gets its days and events as they are here', undefined, 'en-GB', 'Monday'],
  ['keeps both while the shop can’t say where the events go', 'position', 'en-US', 'Sunday'],
])('a calendar of another country %s', async (_name, silent, locale, firstDay) => {
  const { store, design } = openPhone();
  setLocaleCountry('US');
  setLocaleLanguage('en-US');
  const { id } = DESIGNS.find(({ product }) => product.productTypeId === 52)!;
  // Starting in January 2028 puts the December days that are compared below into the calendar.
  const additionalDesignStructureOptions = { calendarStartDate: '2028-01-01' };
  await store.dispatch(
    loadPublicDesign({ encPublicDesignId: id, additionalDesignStructureOptions }),
  );
  // How far from the left the event frame of a day stands, which shows its weekday column. Rows
  // don't matter for this.
  const leftOf = (day: string) =>
    design()
      .pages.flatMap(({ layout }) => layout?.frames ?? [])
      .find(({ name }) => name?.includes(day))!.left;
  // 24 December 2028 is a Sunday. In a week that begins on Sunday it stands left of Monday the
  // 25th; in one that begins on Monday it stands in the last column, right of it.
  expect(leftOf('2028-12-24')).toBeLessThan(leftOf('2028-12-25'));
  setLocaleCountry('GB');
  setLocaleLanguage('en-GB');
  const silence = Promise.reject(new Error('silent'));
  // In the first case nobody awaits this promise, and without a handler Node would report an
  // unhandled rejection. Whoever awaits it still gets the error.
  silence.catch(() => {});
  if (silent) held[silent] = silence;
  // The move may reject when the shop is silent; what counts is the state it leaves behind.
  await store.dispatch(moveCalendarToCountry()).catch(() => {});
  const days = design().staticElements!.flatMap((elements) => elements ?? []);
  // The pictures of the days carry their locale at the end of the address, so they show whether
  // the days moved along with the events.
  expect(days.some(({ image }) => image.uri?.endsWith(`locale=${locale}`))).toBe(true);
  // A Sunday and a Monday.
  const first = leftOf('2028-12-24') < leftOf('2028-12-25') ? 'Sunday' : 'Monday';
  // Days and events must agree: a failed move that changed just one of them would put events under
  // the wrong weekday.
  expect(first).toBe(firstDay);
});

test('a calendar that is opened shows its events as they will be printed, however the shop writes new ones', async () => {
  const { store, design, shop } = openPhone();
  const { id } = DESIGNS.find(({ product }) => product.productTypeId === 52)!;
  await store.dispatch(loadPublicDesign({ encPublicDesignId: id }));
  const { customerDesignId } = (await store.dispatch(sendDesignToBackend(design())))!;
  // The shop is new and one design was sent, so the query and the update below need no condition.
  const row = shop.db.prepare('SELECT structure FROM customerDesigns').get()!;
  // Makes the stored document differ from what the shop would write today: 8pt texts become 6pt.
  const small = String(row.structure).replaceAll('font-size: 8pt', 'font-size: 6pt');
  // If the document held no such size, the replacement would do nothing and the test would prove
  // nothing.
  expect(small).not.toBe(row.structure);
  shop.db.prepare('UPDATE customerDesigns SET structure = ?').run(small);
  await store.dispatch(loadCustomerDesign({ customerDesignId, reorder: false }));
  const sizes = design().pages.flatMap(({ frameTextMap }) =>
    frameTextMap.map((text) => text.fontSize),
  );
  expect(sizes).toContain(6);
  // An 8 here would mean that the events were written anew instead of read from the stored design.
  expect(sizes).not.toContain(8);
});

test('a calendar that is ordered again for another year gets its days, and keeps what is the customer’s', async () => {
  const { store, design } = openPhone();
  const { id } = DESIGNS.find(({ product }) => product.productTypeId === 52)!;
  // The same options serve both loads, the template's and the later order's.
  const beginIn = (calendarStartDate: string) => ({
    additionalDesignStructureOptions: { calendarStartDate },
  });
  await store.dispatch(loadPublicDesign({ encPublicDesignId: id, ...beginIn('2026-01-01') }));
  // Stands for the customer's own text, which the new year must not overwrite.
  store.dispatch(setTextFieldContent(0, 0, 'Our 2026'));
  const { customerDesignId } = (await store.dispatch(sendDesignToBackend(design())))!;
  // Carries a start date other than the saved one, which is what asks for the days to be made
  // again.
  const order = { customerDesignId, productTypeId: 52, ...beginIn('2027-03-01') };
  await store.dispatch(loadCustomerDesign(order));
  const { pages, staticElements, calendarStartDate } = design();
  expect(calendarStartDate).toBe('2027-03-01');
  // Twelve months from March 2027 end in February 2028, so the year text names both years while
  // the customer's text stays.
  expect(pages[0]!.frameTextMap.map(({ content }) => content)).toEqual(['Our 2026', '2027 / 2028']);
  // Collects the months named anywhere in a value, each once: `2027-03-14` gives `2027-03`.
  const yearsIn = (value: unknown) => new Set(JSON.stringify(value).match(/20\d\d-\d\d/g));
  // Months 0 to 9 become 03 to 12 of 2027; with January and February 2028 that makes twelve, and
  // none of 2026 remains.
  expect([...yearsIn(staticElements)].sort()).toEqual([
    ...Array.from({ length: 10 }, (_, month) => `2027-${`${month + 3}`.padStart(2, '0')}`),
    '2028-01',
    '2028-02',
  ]);
  const names = pages.flatMap(({ layout }) => layout!.frames.map(({ name }) => name));
  const days = yearsIn(names.filter((name) => name?.includes('cal_holiday')));
  // Without this the next check would also pass for a calendar that has lost its events.
  expect(days.has('2027-12')).toBe(true);
  // No event may lie in a month that the calendar doesn't show, such as one left from 2026.
  expect([...days].filter((day) => !yearsIn(staticElements).has(day))).toEqual([]);
});

describe("a customer's design", () => {
  // A minute after the file is loaded, hence later than the times at which these tests save.
  const LATER = Date.now() + 60_000;

  // Leaves a design in the shop with the text "in the shop", still open in the store. `keepDraft`
  // then puts a draft of it beside it, so the first text tells which of the two was opened.
  async function openSaved() {
    const phone = openPhone();
    const { store, design } = phone;
    await store.dispatch(loadPublicDesign({ encPublicDesignId: CARD }));
    store.dispatch(setTextFieldContent(0, 0, 'in the shop'));
    const { customerDesignId, updatedAt } = (await store.dispatch(sendDesignToBackend(design())))!;
    /** A draft of it with another text. */
    const keepDraft = ({
      photo,
      ...more
    }: {
      photo?: DesignImage;
      lastModified?: number;
      posterBindingProductId?: number;
    }) => {
      // With a photo, each page gets it as its sole image in one frame; without one, the spread
      // adds nothing and the pictures stay as they are.
      const pages = design().pages.map((page) => ({
        ...page,
        frameTextMap: page.frameTextMap.map((text) => ({ ...text, content: 'on the phone' })),
        ...(photo && { images: [photo], frameImageMap: [{ imageIdx: 0, position: null }] }),
      }));
      // Equal times of 5 mean that nothing was changed since the last save. `more` comes last so
      // that a case can override them: `lastModified: 6` makes it a changed draft.
      const designStructure = {
        ...design(),
        pages,
        customerDesignId,
        draftId: 'draft-1',
        backendSyncStatus: BackendSyncStatus.COMPLETE,
        lastSavedToBackendAt: updatedAt,
        lastModified: 5,
        lastSavedToBackendAtLocal: 5,
        ...more,
      };
      store.dispatch(save({ draft: stateToDraft('', { designStructure }) }));
    };
    return { ...phone, customerDesignId, updatedAt: updatedAt!, keepDraft };
  }

  // After the name come the draft's differing fields, whether it is a reorder, how much newer the
  // shop claims to be, and the text and draft id expected. In the second case the draft is
  // unchanged and the shop is 10 ahead, so the shop's version opens but keeps the draft's id.
  test.each<[string, object, boolean, number, string, string | null]>([
    ['its draft, when it is as new', {}, false, 0, 'on the phone', 'draft-1'],
    ['the shop’s, when that is newer', {}, false, 10, 'in the shop', 'draft-1'],
    [
      'its draft, when that was changed last',
      { lastModified: LATER },
      false,
      10,
      'on the phone',
      'draft-1',
    ],
    // Both stay: it becomes a design of its own when it is saved.
    [
      'its draft, when both were changed',
      { lastModified: 6 },
      false,
      10,
      'on the phone',
      'draft-1',
    ],
    [
      'a draft whose photos the shop lacks',
      { backendSyncStatus: BackendSyncStatus.INCOMPLETE, photo: makePhoto(0).image as DesignImage },
      false,
      10,
      'on the phone',
      'draft-1',
    ],
    [
      'the shop’s, when that is newer and lacks no photo any more',
      { backendSyncStatus: BackendSyncStatus.INCOMPLETE },
      false,
      10,
      'in the shop',
      'draft-1',
    ],
    ['a copy, ordered again', {}, true, 0, 'in the shop', null],
  ])('opens as %s', async (_name, draft, reorder, later, text, draftId) => {
    const { store, design, asks, customerDesignId, updatedAt, keepDraft } = await openSaved();
    keepDraft(draft);
    // Only the announced time is moved on, not the stored row, so the choice has to follow from
    // `newestTimestamp`.
    await store.dispatch(
      loadCustomerDesign({ customerDesignId, reorder, newestTimestamp: updatedAt + later }),
    );
    expect(textOf(design())).toBe(text);
    // A copy loses both ids, so that saving it can't overwrite the design it was made from.
    expect(design()).toMatchObject({
      draftId,
      customerDesignId: reorder ? null : customerDesignId,
    });
    // The draft must open without fetching the design at all, and the shop's version with a single
    // request.
    expect(asks('customerDesignGet')).toBe(text === 'in the shop' ? 1 : 0);
  });

  test.each([
    ['gives way to what another phone made of it', false, 'in the shop'],
    ['stays when the customer goes on with it', true, 'on the phone'],
  ])('opened from its draft at once, %s', async (_name, isChanged, text) => {
    const { shop, store, design, keepDraft } = await openSaved();
    keepDraft({});
    // Imitates a save from another phone: the row is now 10 newer than the time noted in the
    // draft.
    shop.db.exec('UPDATE customerDesigns SET updatedAt = updatedAt + 10');
    store.dispatch(loadDraftToState('draft-1'));
    // Not awaited, so that the customer's change can fall between the question and its answer.
    const refreshed = store.dispatch(replaceOvertakenDraft());
    if (isChanged) {
      // Puts the clock ahead for the change, so that its time can't coincide with an earlier one.
      jest.spyOn(Date, 'now').mockReturnValue(LATER);
      // Changes the second field, because the first one is needed to tell the draft from the
      // shop's version.
      store.dispatch(setTextFieldContent(0, 1, 'changed'));
    }
    await refreshed;
    expect(textOf(design())).toBe(text);
  });

  // With null the basket is empty and the chosen 3001 holds. A list means that the design lies in
  // the basket, whose contents win: 3002, or no frame when the list is empty.
  test.each([
    ['as it was chosen', null, 3001],
    ['as it lies in the basket', [{ productTypeId: 100, productId: 3002, orderItemId: 8 }], 3002],
    ['none, where it lies in the basket without', [], undefined],
  ])('opened from its draft, has its frame: %s', async (_name, childItems, frameId) => {
    const { store, design, customerDesignId, keepDraft } = await openSaved();
    keepDraft({ posterBindingProductId: 3001 });
    const item = { customerDesignId, productTypeId: 54, quantity: 1 };
    // An empty list is truthy, so it still makes a basket item, one without a frame.
    const items = childItems && [
      { ...item, childItems: childItems.map((frame) => ({ ...frame, quantity: 1 })) },
    ];
    store.dispatch(cartSetData({ carts: items ? [{ orderId: 1, items }] : [] }));
    await store.dispatch(loadCustomerDesign({ customerDesignId, reorder: false }));
    expect(design().draftId).toBe('draft-1');
    expect(design().posterBindingProductId).toBe(frameId);
  });

  test('can’t be had when the shop has none: the editors stay empty', async () => {
    const { store, design } = openPhone();
    await expect(
      store.dispatch(loadCustomerDesign({ customerDesignId: 77 })),
    ).rejects.toMatchObject({
      code: 'DESIGN_NOT_FOUND',
    });
    expect(design().pages).toEqual([]);
  });

  // Both uploads name the same source picture, so the gallery must show one photo, under the id of
  // the first and larger upload.
  test('of spreads has each photo once, in whatever sizes it was uploaded', async () => {
    const { shop, store, design } = openPhone();
    const { id, product } = DESIGNS.find((each) => each.product.productTypeId === 136)!;
    const { customerDesignId } = addDesign(shop.db, 1, {
      format: SPREADS,
      encPublicDesignId: id,
      productTypeId: 136,
      isComplete: true,
      structure: getPublicSpreadDesign(id, { origin: '', locale: 'en-XX' })!.designStructure,
      details: { productId: product.productId },
    });
    const sizes = [4000, 1200].map((width) =>
      addPhoto(shop.db, 1, { name: 'a', width, height: 900, url: '/a', sourcePictureId: 'ph://a' }),
    );
    attachPhotos(shop.db, 1, customerDesignId, sizes);
    await store.dispatch(
      loadCustomerDesign({ customerDesignId, reorder: false, productTypeId: 136 }),
    );
    // Matching against an array also compares its length, so a second photo would fail here.
    expect(design().photos).toMatchObject([{ pid: sizes[0], sourcePhotoId: 'ph://a' }]);
  });

  test('made by the shop from a template is a new one', async () => {
    const { store, design, asks } = openPhone();
    // Here the id is that of a template, which `isPersonalized` tells the load to have filled by
    // the shop.
    await store.dispatch(
      loadCustomerDesign({ customerDesignId: PHOTO_CARD, reorder: false, isPersonalized: true }),
    );
    // Without ids of its own the result counts as unsaved.
    expect(design()).toMatchObject({ customerDesignId: null, draftId: null, productTypeId: 27 });
    expect(asks('getPersonalizedDesign')).toBe(1);
  });
});

describe('frames for posters', () => {
  test('are asked for where there are any, and again only when told so', async () => {
    const { asks } = openPhone();
    const poster = { productId: 2204, categoryId: 318, productTypeId: 54 };
    const bindings = (await fetchPosterBindings(poster))!;
    expect(bindings.length).toBeGreaterThan(0);
    // The very same array comes back, so no request was made; the count below confirms it.
    expect(await fetchPosterBindings({ ...poster, bindings })).toBe(bindings);
    expect(asks('productUpsellList')).toBe(1);
    // A product type without frames gives undefined. With a refresh the bindings at hand don't
    // help either, since the type is checked before anything is fetched.
    expect(await fetchPosterBindings({ ...poster, productTypeId: 4 })).toBeUndefined();
    expect(await fetchPosterBindings({ ...poster, bindings, productTypeId: 4 }, true)).toBe(
      undefined,
    );
  });

  test('the one in the basket is found by its design', () => {
    const { store } = openPhone();
    const frame = { productTypeId: 100, productId: 3001, quantity: 1 };
    // The first child has the poster's own type and must be passed over; the second is a frame,
    // which counts only with an order item id above -1.
    const item = (customerDesignId: number, orderItemId: number) => ({
      customerDesignId,
      productTypeId: 54,
      quantity: 1,
      childItems: [
        { ...frame, productTypeId: 54 },
        { ...frame, orderItemId },
      ],
    });
    store.dispatch(cartSetData({ carts: [{ orderId: 1, items: [item(1, -1), item(2, 8)] }] }));
    const find = (id: number | string) => findCartFrameItem(id)(store.getState())?.productId;
    // Design 1 has a frame with id -1, `'2'` is a string where the basket has a number, and 3
    // isn't in the basket, so only the number 2 finds one.
    expect([find(1), find(2), find('2'), find(3)]).toEqual([undefined, 3001, undefined, undefined]);
  });
});

test('the photo on the phone and its upload are one photo', () => {
  const photo = (name: string, fields: object) => ({ name, ...fields });
  // "a again" shares its address with "a", "a uploaded" names that file as its source, and the two
  // b's share pid 7. The first of each stays, so the phone's file wins over the upload; photos
  // with nothing to compare are all kept.
  const merged = mergePhotoLists(
    [
      photo('a', { image: { uri: 'file-a' } }),
      photo('a again', { image: { uri: 'file-a' } }),
      photo('b', { pid: 7, image: { uri: 'file-b' } }),
      photo('nothing known', {}),
    ],
    [
      photo('a uploaded', { image: { uri: 'https://a' }, sourcePhotoId: 'file-a' }),
      photo('b uploaded', { pid: 7, image: { uri: 'https://b' } }),
      photo('c', { image: { uri: 'https://c' }, sourcePhotoId: '' }),
      photo('nothing known either', {}),
    ],
  );
  expect(merged.map(({ name }) => name)).toEqual([
    'a',
    'b',
    'nothing known',
    'c',
    'nothing known either',
  ]);
});
