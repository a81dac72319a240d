/*
 * Runs ordering, deleting and the clean-up of drafts against a shop in memory, with a real store
 * on the phone's side. Designs are first saved to the shop; a test then changes how the shop
 * answers, dispatches a thunk and compares the store, and in places the shop's own table, with
 * what should be left. Only adding to the basket is mocked. The order of steps matters throughout:
 * saves must get through before trouble begins, and the last design loaded is the one that is
 * open.
 */
import { topics } from '../../../shop/topics';
import { DesignIssueType } from '../../design/structure/issues/DesignIssueType';
import { BackendSyncStatus } from '../../design/structure/record/BackendSyncStatus';
import { delay } from '../../helpers/delay';
import { DesignListType } from '../../products/DesignListType';
import * as designStructure from '../../state/designStructure';
import * as draft from '../../state/draft';
import * as library from '../../state/library';
import { logoutUser } from '../../state/user';
import { addDesignToCart } from '../design/loading/addDesignToCart';
import { loadPublicDesign } from '../design/loading/loadPublicDesign';
import { openCanvasEditor } from '../design/opening/openLaidOutEditor';
import { endSaves, saveInTurn } from '../design/saving/saveInTurn';
import { sendDesignToBackend } from '../design/saving/sendDesignToBackend';
import { refreshDrafts } from '../designLists/fetchDesignList';
import { lostLogin } from '../login/lostLogin';
import { fetchProductTypes } from '../products/fetchProductTypes';
import { openFakeShop } from '../testing/openFakeShop';
import { openShopInMemory } from '../testing/openShopInMemory';
import { deleteDraftItem, removeCustomerDesign } from './deleteDraftItem';
import { dropDeletedDrafts } from './dropDeletedDrafts';
import { orderDraftItem } from './orderDraftItem';

// A plain action stands in for the thunk, so the tests can read the quantity from its calls
// without a basket being changed.
jest.mock('../design/loading/addDesignToCart', () => ({
  addDesignToCart: jest.fn(() => ({ type: 'added' })),
}));
// The mock is shared by the whole module, so calls of one test would otherwise count in the next.
beforeEach(() => jest.mocked(addDesignToCart).mockClear());
afterEach(() => jest.restoreAllMocks());

/**
 * Gives each test its own shop and store, with helpers to save designs and to disturb the
 * connection.
 */
function openPhone() {
  const shop = openShopInMemory(topics);
  // While this is undefined, the shop answers normally. 'offline' fails every request, whereas
  // other values only concern requests to remove a design.
  let trouble: unknown;
  const phone = openFakeShop(async ({ url, method, body }) => {
    if (trouble === 'offline') return 'offline';
    // Ends the saves while the removal is under way. Nothing is returned here, so the request
    // still goes on to the shop's answer.
    if (trouble === 'logout' && url.includes('/remove')) endSaves();
    else if (trouble && url.includes('/remove')) return { error: trouble };
    return shop.answer(method, url, body);
  });
  phone.login({ customerId: 1, roleId: 1 });
  const { store } = phone;
  // Sends whatever design is open, so a design has to be loaded before.
  const save = async () =>
    (await store.dispatch(sendDesignToBackend(store.getState().designStructure)))!.customerDesignId;
  return {
    ...phone,
    // Counts the rows in the shop itself, whatever the phone's store says.
    saved: () => shop.db.prepare('SELECT customerDesignId FROM customerDesigns').all().length,
    // Takes effect from the next request on, so call it after the saves that a test needs.
    meet: (next: unknown) => {
      trouble = next;
    },
    async saveCanvas() {
      await store.dispatch(fetchProductTypes());
      await store.dispatch(openCanvasEditor({ productId: 2101 }));
      return save();
    },
    // Each call loads the public design afresh before saving it, so several calls give several
    // designs in the shop.
    async saveCard() {
      const card = { encPublicDesignId: 'thanks-photo-landscape-stone', categoryId: 623 };
      await store.dispatch(loadPublicDesign(card));
      return save();
    },
  };
}

const CANVAS = 88;
const CARD = 27;

// The canvas is saved first and the card after it, so the canvas has to be loaded again before it
// can be looked through.
test('of a design with faults only they are told; ignored, it is ordered, and never the one that is open', async () => {
  const { store, saveCanvas, saveCard } = openPhone();
  const canvas = await saveCanvas();
  const card = await saveCard();
  const order = (customerDesignId: number, productTypeId: number, skipsIssueCheck = false) =>
    store.dispatch(orderDraftItem({ customerDesignId, productTypeId, skipsIssueCheck }));

  // Kept as spreads: it can only be read as what it is.
  expect((await order(canvas, CANVAS)).map(({ type }) => type)).toContain(
    DesignIssueType.EMPTY_PHOTO_FRAME,
  );
  // Found issues are returned before the basket is reached.
  expect(addDesignToCart).not.toHaveBeenCalled();
  // The canvas is open from the order before. Skipping the check must not skip loading the card,
  // or the canvas would be ordered in its place.
  expect(await order(card, CARD, true)).toEqual([]);
  expect(store.getState().designStructure.customerDesignId).toBe(card);
  expect(addDesignToCart).toHaveBeenLastCalledWith(expect.objectContaining({ quantity: 10 }));
  expect(await order(canvas, CANVAS, true)).toEqual([]);
  expect(store.getState().designStructure.customerDesignId).toBe(canvas);
  // A canvas is no card, so `getQuantity` answers 1 without asking for price lists.
  expect(addDesignToCart).toHaveBeenLastCalledWith(expect.objectContaining({ quantity: 1 }));
  await expect(order(999, CARD)).rejects.toMatchObject({ code: 'DESIGN_NOT_FOUND' });
  // One call for the card and one for the canvas; the order with issues and the one for the
  // unknown 999 added none.
  expect(addDesignToCart).toHaveBeenCalledTimes(2);
});

test('who leaves the list while a design is looked through orders nothing', async () => {
  const { store, saveCard } = openPhone();
  const item = { customerDesignId: await saveCard(), productTypeId: CARD, skipsIssueCheck: true };
  // `isStillWanted` is asked last, once the quantity is known. The promise still resolves, so
  // leaving is no error.
  await store.dispatch(orderDraftItem({ ...item, isStillWanted: () => false }));
  expect(addDesignToCart).not.toHaveBeenCalled();
});

const DRAFT = { draftId: 'draft-1', productTypeId: CARD };
/**
 * The given fields are spread last, so a test can replace `draftId` and keep several drafts.
 */
const keep = (design: object) =>
  draft.save({ draft: { ts: 1, designStructure: { ...DRAFT, ...design } } });

// Each row gives the trouble and whether the design is gone afterwards. DESIGN_NOT_FOUND counts as
// success, since the shop no longer has what was to be removed.
test.each<[string, unknown, boolean]>([
  ['that the shop keeps stays everywhere', { code: 'TRY_LATER', message: 'No' }, false],
  ['stays without a connection', 'offline', false],
  ['whose login ends meanwhile stays', 'logout', false],
  ['that another phone has deleted goes', { code: 'DESIGN_NOT_FOUND', message: 'Gone' }, true],
  ['goes, with all its drafts', undefined, true],
])('a saved design %s', async (_name, trouble, isGone) => {
  const { store, saveCard, meet } = openPhone();
  const customerDesignId = await saveCard();
  store.dispatch(keep({ customerDesignId }));
  // This draft isn't named in the deletion below. It can only go because it shares the
  // `customerDesignId`.
  store.dispatch(keep({ customerDesignId, draftId: 'draft-0' }));
  store.dispatch(
    library.setItems({ items: [{ customerDesignId }], filter: DesignListType.DRAFTS }),
  );
  // Makes the saved design the open one, so that a deletion has to reset the editor's state as
  // well.
  store.dispatch(designStructure.setData({ customerDesignId }));
  meet(trouble);
  const deleting = store.dispatch(deleteDraftItem({ localDraftId: 'draft-1', customerDesignId }));
  if (isGone) await deleting;
  else await expect(deleting).rejects.toBeTruthy();
  // Gives work that would still change the store after the promise has settled time to show.
  await delay(10);
  const { draft: drafts, library: lists, designStructure: open } = store.getState();
  expect(Object.keys(drafts)).toEqual(isGone ? [] : ['draft-1', 'draft-0']);
  expect(lists[DesignListType.DRAFTS].items).toHaveLength(isGone ? 0 : 1);
  // A reset leaves no pages, while a refused deletion must leave the open design as it was.
  expect(open.pages.length > 0).toBe(!isGone);
});

test('a design that the shop just gets is deleted there, too; one that it never got needs no shop', async () => {
  const { store, saveCard, saved, meet } = openPhone();
  store.dispatch(keep({}));
  // Not awaited, so that the deletion queues behind it. The deletion is given no
  // `customerDesignId` and must read the id from the draft once its turn comes.
  const saving = saveInTurn('draft-1', async () =>
    store.dispatch(keep({ customerDesignId: await saveCard() })),
  );
  await store.dispatch(deleteDraftItem({ localDraftId: 'draft-1' }));
  await saving;
  expect([saved(), store.getState().draft]).toEqual([0, {}]);

  store.dispatch(keep({ draftId: 'draft-2' }));
  // This draft has neither an id nor an unanswered save, so the deletion makes no request and
  // works offline.
  meet('offline');
  await store.dispatch(deleteDraftItem({ localDraftId: 'draft-2' }));
  expect(store.getState().draft).toEqual({});
});

test('a design is not deleted whose customer leaves while it is being saved: they find it at the next login', async () => {
  const { store, login } = openPhone();
  login({ customerId: 2, roleId: 2 });
  store.dispatch(keep({}));
  // The shop says that the login has ended, and the drafts are put away.
  const saving = saveInTurn('draft-1', async () => {
    store.dispatch(logoutUser());
    store.dispatch(draft.clear());
  });
  // The customer is noted when the deletion is dispatched and checked in its turn. By then the
  // drafts are cleared and no id is found, so without that check it would resolve as if the design
  // had been deleted.
  const deleting = store.dispatch(deleteDraftItem({ localDraftId: 'draft-1' }));
  await expect(deleting).rejects.toMatchObject({ code: 'CUSTOMER_HAS_LEFT' });
  await saving;
});

test('what another phone has deleted goes here, too, unless it is open or was changed since', async () => {
  const { store, saveCard, meet } = openPhone();
  const [there, ordered, changed, open, gone] = [
    await saveCard(),
    await saveCard(),
    await saveCard(),
    await saveCard(),
    await saveCard(),
  ];
  // With equal stamps nothing is unsaved. The draft 'changed' gets `lastModified` 2 against a
  // local save at 1, and so must stay.
  const SAVED = { pages: [{}], lastModified: 1, lastSavedToBackendAtLocal: 1 };
  // Compared with the last item of a list that has further pages, and with the time of a lost
  // login. It has to be late enough for a missing design to be asked about.
  const isSaved = { ...SAVED, lastSavedToBackendAt: 1_800_000_000 };
  const add = (draftId: string, customerDesignId: number, more = {}) =>
    store.dispatch(keep({ ...isSaved, draftId, customerDesignId, ...more }));
  add('there', there);
  add('ordered', ordered);
  add('changed', changed, { lastModified: 2 });
  add('gone while its photos were sent', gone, { backendSyncStatus: BackendSyncStatus.INCOMPLETE });
  add('open', open);
  add('gone', gone);
  add('new', 0, { customerDesignId: null, lastSavedToBackendAtLocal: null });
  store.dispatch(designStructure.setData({ draftId: 'open' }));
  // Removes them in the shop only, as another phone would; the drafts here don't notice.
  for (const id of [changed, open, gone]) await removeCustomerDesign(id);
  const drafts = () => Object.keys(store.getState().draft);

  await store.dispatch(refreshDrafts());
  const filter = DesignListType.DRAFTS;
  const { items } = store.getState().library[filter];
  // The ordered design is taken off the list but is still in the shop. Only asking the shop can
  // tell it from a deleted one.
  const unordered = items.filter(({ customerDesignId }) => customerDesignId !== ordered);
  store.dispatch(library.setItems({ items: unordered, filter }));
  meet('offline');
  // Without an answer nothing may be dropped, whether or not the thunk rejects.
  await store.dispatch(dropDeletedDrafts()).catch(() => {});
  expect(drafts()).toContain('gone');
  meet(undefined);
  await store.dispatch(dropDeletedDrafts());
  expect(drafts()).toEqual(['there', 'ordered', 'changed', 'open', 'new']);
});

test('a guest’s designs stay that a login without a response has taken along', async () => {
  const { store, saveCard } = openPhone();
  const customerDesignId = await saveCard();
  const stamps = { lastModified: 1, lastSavedToBackendAtLocal: 1 };
  store.dispatch(keep({ pages: [{}], ...stamps, customerDesignId, lastSavedToBackendAt: 1 }));
  // Notes a lost login after the design's save stamp of 1, so the design may have moved to the
  // customer. It is then missing from both the list and the shop, and its draft must stay all the
  // same.
  await lostLogin.note();
  await removeCustomerDesign(customerDesignId);
  await store.dispatch(refreshDrafts());
  await store.dispatch(dropDeletedDrafts());
  expect(Object.keys(store.getState().draft)).toEqual(['draft-1']);
});
