/*
 * Plays random orders of events (typing, saving, photos, lost connections, logins, orders,
 * deletions, restarts) against a real store and a shop in memory, and checks that each design's
 * last words end up in the right account. The test runs play() once per seed; there the steps
 * change the app through the store, while works keeps a separate record of what should have become
 * of each design. Requests go through a replaced http.request that delays, refuses or loses them
 * by dice. Storage is two maps that outlive each start() and end(), so a restart finds what the
 * last run wrote. After the random steps the network turns calm, each customer logs in, and the
 * shop's rows are compared with works.
 */
import { addCustomer, adoptGuest } from '../../../../shop/accounts/customers';
import { startSession } from '../../../../shop/accounts/sessions';
import { getPublicDesign, getPublicSpreadDesign } from '../../../../shop/catalogue/getPublicDesign';
import { topics } from '../../../../shop/topics';
import { convertPublicDesignPages } from '../../../design/formats/shortKey/convertPublicDesignPages';
import type { ShortKeyPages } from '../../../design/formats/shortKey/ShortKeyPage';
import { readSpreadDocument } from '../../../design/formats/spread/readSpreadDocument';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { getCoverFitPosition } from '../../../design/structure/record/geometry';
import { isWorkInShop } from '../../../design/structure/record/saveStamps';
import { delay } from '../../../helpers/delay';
import { makeDice, seeds } from '../../../helpers/testing/plays';
import { NavigationService } from '../../../navigation/NavigationService';
import { http } from '../../../platform/http';
import { keyStore } from '../../../platform/keyStore';
import { secureStore } from '../../../platform/secureStore';
import type { PaperFormatRecord } from '../../../products/paperFormats';
import { dispatch, setRuntime } from '../../../runtime';
import {
  backgroundUploadCheck,
  backgroundUploadStateUpdate,
} from '../../../state/backgroundUpload';
import { cartSetData } from '../../../state/cart';
import { type AppStore, createStore } from '../../../state/createStore';
import * as designStructure from '../../../state/designStructure';
import { requestSaveToBackend, setPage, setTextFieldContent } from '../../../state/designStructure';
import { remove } from '../../../state/draft';
import { listenerMiddleware, startAppListening } from '../../../state/listeners';
import { networkStatusChanged } from '../../../state/offline';
import { createPersistStorage } from '../../../state/persistence/createPersistStorage';
import { memoryKeyStore } from '../../../state/persistence/memoryStores';
import type { Customer } from '../../../state/user';
import { onAuthFailure } from '../../api/checkResponse';
import { endpoints } from '../../api/endpoints';
import { readShopClock } from '../../api/shopClock';
import { deleteDraftItem } from '../../drafts/deleteDraftItem';
import { createSuccessCallback } from '../../login/createSuccessCallback';
import { ensureLogin, removeOrphanedTokens } from '../../login/ensureLogin';
import { inLoginTurn } from '../../login/loginTurn';
import { logout } from '../../login/logout';
import { refreshAccessToken } from '../../login/refreshAccessToken';
import { refusedLogin } from '../../login/refusedLogin';
import { registerGuest } from '../../login/registerGuest';
import { finish, pass } from '../../testing/fakeTime';
import { openShopInMemory } from '../../testing/openShopInMemory';
import { itemsToUpload } from '../../upload/itemsToUpload';
import { loadCustomerDesign } from '../loading/loadCustomerDesign';
import { keepWorkOverLogins, takeWorkUp } from './customerWork';
import { designStructureSaga } from './designStructureSaga';
import { designOfDraft, loadDraftToState } from './drafts';
import { draftWatcher } from './draftWatcher';
import { getBasis, withSaveNote } from './lastSave';
import { endSaves } from './saveInTurn';

// What a watcher would only have logged is thrown here.
jest.mock('../../../state/logWatcherError', () => ({
  logWatcherError: (error: unknown) => {
    throw error;
  },
}));

/** The guest whom the app finds at its start: that it has registered them, it no longer knows. */
let mockKnownGuest: number | undefined;
// Only isNewGuest is replaced; the rest of the module stays real. Jest lifts this call above the
// imports, and its factory may read outer variables only if their names begin with "mock". The
// variable is read when isNewGuest is called, so each start() can change it.
jest.mock('../../login/registerGuest', () => {
  const actual = jest.requireActual('../../login/registerGuest');
  const isNewGuest = (id: number) => id !== mockKnownGuest && actual.isNewGuest(id);
  return { ...actual, isNewGuest };
});

/**
 * A seed decides more than the dice: even seeds play with a second phone, odd ones with a clock
 * that may be set back, and the remainder by three picks the event that follows the random steps.
 */
const ORDERS = seeds(300, 5000);
const STEPS = 30;
const START = 1_700_000_000_000;
const SHOP = { origin: 'http://localhost', locale: 'en-XX' };
/** The shop counts whole seconds: what two phones do at the same time may end either way. */
const SAME_TIME = 3000;
/** Whoever uses the app without an account. */
const GUEST = 0;

/** A card, and a picture for the wall with a text on it: the shop keeps them in different forms. */
function makeTemplates(): Partial<DesignStructure>[] {
  const card = getPublicDesign('wedding-arch-portrait-sage', SHOP)!;
  const wall = getPublicSpreadDesign('canvas-wallart-20x20', SHOP)!;
  // The trip through JSON makes a deep copy, so converting a template can't change the catalogue's
  // own objects.
  const plain = <T>(value: unknown) => JSON.parse(JSON.stringify(value)) as T;
  const read = readSpreadDocument(plain(wall.designStructure), {} as PaperFormatRecord, 1)!;
  const page = read.pages[0]!;
  // The new frame goes last in the layout, but its text is entry 0 of the frameTextMap below,
  // which is where textOf and the typing steps look.
  const text = { type: 'text' as const, left: 9, top: 9, width: 90, height: 9, uuid: 'text' };
  return [
    {
      ...convertPublicDesignPages(plain<ShortKeyPages>(card.structure)),
      productTypeId: card.productTypeId,
      encPublicDesignId: card.encPublicDesignId,
      categoryId: 621,
    },
    {
      ...read,
      format: null,
      productTypeId: wall.productTypeId,
      productId: wall.productId,
      encPublicDesignId: wall.encPublicDesignId,
      pages: [
        {
          ...page,
          layout: { ...page.layout, frames: [...page.layout!.frames, text] },
          frameTextMap: [{ content: '', fontSize: 12, fontFamily: 'Figtree', lineHeight: 100 }],
        },
      ],
    },
  ];
}

/** Each text names its design, and counts. */
const textOf = (design?: Partial<DesignStructure> | null) =>
  design?.pages?.[0]?.frameTextMap[0]?.content ?? '';
/**
 * From "design 3, edit 17" nameIn takes "design 3", the key in works, and textIn takes the whole.
 * Both give an empty string where nothing matches, and works has no such key.
 */
const nameIn = (text: string) => /design \d+/.exec(text)?.[0] ?? '';
const textIn = (structure: string) => /design \d+(, edit \d+)?/.exec(structure)?.[0] ?? '';

/** What became of one design, whoever has it by now. */
interface Work {
  /**
   * A customerId, or GUEST. It changes when a guest logs in, while begunBy keeps the first value
   * for the check at the end of a play.
   */
  owner: number;
  begunBy: number;
  /**
   * In the order in which the changes were made, with times by the shop's clock. A text can occur
   * twice, as after an undo.
   */
  edits: { text: string; at: number; isOtherPhone?: boolean }[];
  isOrdered?: boolean;
}

/** The last words that were typed: two texts where nobody can tell which was the last. */
function lastWords({ edits }: Work) {
  const here = edits.findLast(({ isOtherPhone }) => !isOtherPhone);
  const there = edits.findLast(({ isOtherPhone }) => isOtherPhone);
  // With changes from one phone only there is no doubt, and a design without changes gives one
  // empty text.
  if (!here || !there) return [(here ?? there)?.text ?? ''];
  const texts = [];
  // With here.at 10000 and there.at 12000, both conditions hold and either text will do. With
  // there.at 14000, 10000 is not above 11000, so only the other phone's text counts.
  if (here.at > there.at - SAME_TIME) texts.push(here.text);
  if (there.at > here.at - SAME_TIME) texts.push(there.text);
  return texts;
}

async function play(seed: number, templates: Partial<DesignStructure>[]) {
  // Every random choice of the play comes from this one source, so the seed in a failure's message
  // is what is needed to play the same order again.
  const roll = makeDice(seed);
  const pick = <T>(list: T[]) => list[roll(list.length)];
  const shop = openShopInMemory(topics);
  const log: string[] = [];

  /** How far the phone's clock is ahead of the shop's. */
  let ahead = 0;
  // Both values move by the same amount, so now() stays put. After a change of 2000 at START,
  // Date.now() is START + 2000 and now() is still START.
  function setClock(change: number) {
    ahead += change;
    jest.setSystemTime(Date.now() + change);
  }
  /** By the shop's clock, in milliseconds. */
  const now = () => Date.now() - ahead;
  // The shop's SQL takes its time from here, in whole seconds, so moving the phone's clock doesn't
  // move the shop's.
  shop.db.function('unixepoch', () => Math.floor(now() / 1000));
  // Times are compared by the shop's clock. What a customer does to the phone's own between two
  // changes can't be known, so another phone and such customers don't meet.
  const hasOtherPhone = seed % 2 === 0;
  // The play before has moved the fake time on and may have shifted the clock.
  jest.setSystemTime(START);
  if (hasOtherPhone) setClock(roll(10_000_000) - 5_000_000);

  const people = ['anna', 'ben'].map((name) =>
    addCustomer(shop.db, {
      email: `${name}@example.com`,
      passwordHash: '',
      firstName: name,
      lastName: '',
    }),
  );
  // The expected outcome, by name such as "design 3". The checks compare the app and the shop with
  // it, so a step that changes a design must record it here as well.
  const works = new Map<string, Work>();
  /** Adds that the shop carried out and the app never heard of, by design; and orders. */
  const excused: Record<string, number> = {};
  const excuse = (name: string) => {
    excused[name] = (excused[name] ?? 0) + 1;
  };

  let isOnline = true;
  let isCalm = false;
  /** Requests are slow, and their answers get lost. */
  let isInTunnel = false;
  // When a request last set out or was answered, by the shop's clock. The other phone keeps its
  // distance from it.
  let askedAt = 0;
  /** Requests of an earlier run never hear an answer. */
  let run = 0;
  // One function for each request that is on its way, with which end() makes it fail at once.
  const cutOff = new Set<() => void>();

  // One direction of a request. A cut leaves the timer running, but its later resolve does nothing
  // to a promise that has already been rejected.
  const travel = (milliseconds: number) =>
    new Promise<void>((resolve, reject) => {
      const cut = () => reject(new TypeError('Network request failed'));
      cutOff.add(cut);
      setTimeout(() => {
        cutOff.delete(cut);
        resolve();
      }, milliseconds);
    });

  jest.spyOn(http, 'request').mockImplementation(async (address, init = {}) => {
    // end() raises run, so a request that outlives its run finds another number here and fails,
    // even when the phone is online again.
    const mine = run;
    const isGone = () => !isOnline || run !== mine || init.signal?.aborted;
    const fail = () => {
      throw new TypeError('Network request failed');
    };
    const url = String(address);
    if (isGone()) fail();
    // The ping rolls no dice and takes no time: whether it answers depends on the connection and
    // the request's own signal.
    if (url.includes(endpoints.ping)) return { status: 200, json: async () => ({}) } as Response;
    // Only the app knows what is paid here.
    if (url.includes(endpoints.cartGet)) {
      const { carts } = store.getState().cart;
      return { status: 200, json: async () => ({ data: { carts } }) } as Response;
    }

    askedAt = now();
    // What the app has asked for in an earlier play it may not ask for again: that rolls no dice.
    const isSure = isCalm || !/\/(auth|customer)\//.test(url);
    // Below 0.05 the request fails before the shop hears it; from there to 0.12 the answer is
    // BUSY. Between 0.12 and 0.2 the shop does the work and the answer is lost, and above that it
    // arrives. The tunnel's 0.15 therefore means done but unheard, and 1 means sure and quick.
    const fate = isSure ? 1 : isInTunnel ? 0.15 : roll(1000) / 1000;
    await travel(isSure ? 20 : roll(fate < 0.2 ? 5000 : 300));
    if (isGone() || fate < 0.05) fail();
    const headers = { ...(init.headers as Record<string, string>) };
    const asked = { method: init.method ?? 'GET', url, body: String(init.body ?? '') };
    // BUSY comes with status 200 and without asking the shop, so only the body tells the app that
    // nothing was done.
    const { status, json } =
      fate < 0.12
        ? { status: 200, json: { error: { code: 'BUSY', message: 'Try again later' } } }
        : await shop.ask({ ...asked, headers: { authorization: headers.Authorization ?? '' } });
    // Having data in the answer means that the shop has carried out the add. Only then is there a
    // row that the app may not know of.
    const isAdd = 'data' in json && /design\/v\d\/add/.test(url);
    const name = isAdd ? nameIn(asked.body) : '';
    // If the way back fails after an add, the app has no id for the new row and may add the design
    // again. The excuse lets checkShop accept that extra copy.
    try {
      await travel(isSure ? 20 : roll(fate < 0.3 ? 5000 : 300));
      if (isGone() || (fate > 0.12 && fate < 0.2)) fail();
    } catch (lost) {
      if (isAdd) excuse(name);
      throw lost;
    }
    askedAt = now();
    return {
      status,
      json: async () => json,
      text: async () => JSON.stringify(json),
      headers: new Headers({ date: new Date(now()).toUTCString() }),
    } as Response;
  });

  // These two maps are the phone's disk. They belong to the play and not to a run, so the next
  // start() restores its state from them.
  const entries = new Map<string, string>();
  const secrets = new Map<string, string>();
  let store!: AppStore;
  let isAlive = { yes: true };
  async function start() {
    // A new run knows nothing of what the one before has learned.
    refusedLogin.forget();
    // This is the phone's own time, not the shop's, so a new run begins without knowing how far
    // its clock is off. The answers to requests carry now() instead.
    const headers = new Headers({ date: new Date().toUTCString() });
    readShopClock({ headers } as Response);
    // Each run gets an object of its own, and its storage holds on to that one. With a single
    // shared flag, the next start() would let late writes of the old run through again.
    const life = { yes: true };
    isAlive = life;
    /** What a closed app still writes is lost. */
    const whileAlive = (values: Map<string, string>) =>
      ({
        get: (key: string) => values.get(key),
        keys: () => values.keys(),
        set: (key: string, value: string) => life.yes && values.set(key, value),
        delete: (key: string) => life.yes && values.delete(key),
      }) as unknown as Map<string, string>;
    const disk = memoryKeyStore(whileAlive(entries));
    // The methods are replaced inside the existing objects, because other modules have already
    // imported these and would not see new ones.
    Object.assign(keyStore, disk);
    Object.assign(secureStore, memoryKeyStore(whileAlive(secrets)));
    let onRestored = () => {};
    // The promise's function runs at once, so onRestored is already the real resolve when
    // createStore receives it.
    const restored = new Promise<void>((resolve) => {
      onRestored = resolve;
    });
    store = createStore({
      storage: createPersistStorage(disk, secureStore),
      networkDetector: (report) =>
        report({ online: isOnline, netInfo: { reach: 'WIFI', isConnectionExpensive: null } }),
      onRestored,
    });
    setRuntime(store);
    await restored;
    // Has to wait for the restored state, and comes before the login steps below, which may ask
    // whether the guest is new.
    mockKnownGuest = store.getState().guest.user.customerId;
    draftWatcher(startAppListening);
    await removeOrphanedTokens(store);
    await finish(ensureLogin(store));
    designStructureSaga(startAppListening);
    // Comes last, when both draftWatcher and designStructureSaga are listening and the login is
    // settled.
    store.dispatch(takeWorkUp());
  }
  async function end(isClosed: boolean) {
    // Has to come before the run is declared dead, since writes are dropped from then on. A killed
    // app skips it and loses what was not yet written.
    if (isClosed) await store.flush(true).catch(() => {});
    isAlive.yes = false;
    run += 1;
    listenerMiddleware.clearListeners();
    endSaves();
    // Requests under way fail now. Their reject functions don't touch the set, so it is emptied
    // afterwards.
    for (const cut of cutOff) cut();
    cutOff.clear();
    const wasOnline = isOnline;
    isOnline = false; // until whatever the old run still tries has failed
    // Longer than the 5000 milliseconds that one way of a request can take, so no timer of the old
    // run's requests reaches into the next.
    await pass(8000);
    isOnline = wasOnline;
  }

  const design = () => store.getState().designStructure;
  const drafts = () => store.getState().draft;
  const whoIsHere = () => store.getState().user.user.customerId ?? GUEST;
  // Newest first, so where several drafts carry the same name the one changed last is found.
  const findDraft = (name: string) =>
    Object.values(drafts())
      .toSorted((a, b) => (b?.ts ?? 0) - (a?.ts ?? 0))
      .map(designOfDraft)
      .find((each) => nameIn(textOf(each)) === name);
  const worksHere = () =>
    [...works.keys()].filter((name) => works.get(name)!.owner === whoIsHere());

  let isUndoable = false;
  let edits = 0;
  let designs = 0;
  // Before the first cut, the time since then is infinite and holds the other phone back from
  // nothing.
  let cutAt = Number.NEGATIVE_INFINITY;
  const deleted = new Map<string, number>();

  function note() {
    const text = textOf(design());
    const work = works.get(nameIn(text));
    if (!design().draftId || !work) throw new Error(`An edited design has no draft: "${text}"`);
    // Only the newest entry is compared. After an undo from edit 5 to edit 4, edit 4 is added
    // again and counts as the last words.
    if (work.edits.at(-1)?.text !== text) work.edits.push({ text, at: now() });
  }
  // The counter runs through the whole play and is shared by all designs, so no two changes have
  // the same text and a text tells which change was kept.
  const nextText = (name = nameIn(textOf(design()))) => `${name}, edit ${++edits}`;
  function begin() {
    // Clears the design that was open, so that nothing of it mixes with the template. The new one
    // starts with either null or undefined as its customerDesignId, because both occur for a
    // design without a row.
    store.dispatch(designStructure.resetState());
    const template = templates[roll(templates.length)]!;
    store.dispatch(
      designStructure.setData({
        ...template,
        customerDesignId: roll(2) === 0 ? null : undefined,
      }),
    );
    const name = `design ${++designs}`;
    works.set(name, { owner: whoIsHere(), begunBy: whoIsHere(), edits: [] });
    store.dispatch(setTextFieldContent(0, 0, name));
    isUndoable = false;
    note();
  }
  /** A login may have ended, and the design with it. */
  const withDesign = (step: () => unknown) => () => {
    if (!design().pages.length) begin();
    return step();
  };
  function type() {
    store.dispatch(setTextFieldContent(0, 0, nextText()));
    note();
  }

  const photosToSend = () => Object.entries(itemsToUpload(store.getState()));
  // Reports the given photos as uploaded and the others as still under way: with three wanted and
  // one given, left is 2. It is counted before the dispatch, which may shorten the list.
  function arrive(photos: ReturnType<typeof photosToSend>) {
    const tasks = photos.map(([key, { uri, customerDesignId }]) => [
      key,
      {
        state: 'completed',
        uri,
        customerDesignId,
        result: { id: 2_000 + now(), url: `/photos/${now()}.jpg`, ow: 4000, oh: 3000 },
      },
    ]);
    const left = photosToSend().length - photos.length;
    const status = { activeTasks: left, queuedTasks: 0, uncompletedTasks: left };
    store.dispatch(backgroundUploadStateUpdate({ ...status, tasks: Object.fromEntries(tasks) }));
  }

  const hasSession = (customerId: number) =>
    !!shop.db.prepare('SELECT * FROM sessions WHERE customerId = ?').get(customerId);
  async function logIn(customerId: number) {
    const entering = inLoginTurn(async (endTurn) => {
      const guest = store.getState().guest.user.customerId;
      // A guest whose session is gone, as after the step "login ends", is not adopted.
      if (guest && hasSession(guest)) adoptGuest(shop.db, guest, customerId);
      const tokens = startSession(shop.db, customerId);
      await delay(isCalm ? 20 : roll(1000));
      const customer = { customerId, roleId: 2 } as Customer;
      await createSuccessCallback(() => {}, false)({ ...tokens, customer }, endTurn);
    });
    await finish(entering);
    // As long as the shop has not heard of the last logout, nobody is let in.
    if (whoIsHere() !== customerId) return;
    // Whatever the guest had on this phone is now expected in the customer's account. begunBy
    // stays GUEST.
    for (const work of works.values()) if (work.owner === GUEST) work.owner = customerId;
  }
  async function logOut() {
    await finish(logout(true));
    // The app goes on as a guest, so the steps after a logout have somebody to work for.
    await finish(registerGuest());
  }

  function goOnline(value: boolean) {
    isOnline = value;
    store.dispatch(networkStatusChanged(value));
  }

  /** Opens a design as the list of drafts does. */
  async function open(name: string) {
    const draft = findDraft(name);
    // An ordered design that the customer has changed since is a new one.
    const row = rowsOf(name).findLast(({ customerId }) => customerId === whoIsHere());
    const { customerDesignId } = draft ?? row ?? {};
    isUndoable = false;
    // Offline, or without an id from the shop, only the draft on the phone can be opened. If there
    // is none either, nothing is opened, and the caller has to look whether a design is there.
    if (!isOnline || !customerDesignId) {
      if (draft) store.dispatch(loadDraftToState(draft.draftId!));
      return;
    }
    const wasCalm = isCalm;
    // Loading must not fail by dice here: the step "open" judges the text that is shown, and a
    // lost answer would look like a wrong one.
    isCalm = true;
    const { productTypeId } = draft ?? row!;
    await finish(
      store.dispatch(loadCustomerDesign({ customerDesignId, reorder: false, productTypeId })),
    );
    isCalm = wasCalm;
  }

  interface Row {
    customerDesignId: number;
    customerId: number;
    roleId: number;
    productTypeId: number;
    structure: string;
    isComplete: number;
    orderId: number | null;
    updatedAt: number;
    details: string;
  }
  /** What is in the accounts of customers: a guest's ends when nobody knows its login any more. */
  const rows = () => allRows().filter(({ roleId }) => roleId === 2);
  const allRows = () =>
    shop.db
      .prepare('SELECT * FROM customerDesigns JOIN customers USING (customerId)')
      .all() as unknown as Row[];
  const rowsOf = (name: string) => rows().filter(({ structure }) => nameIn(structure) === name);
  // The character after the text matters: without it "design 1" would be found in "design 12", and
  // "edit 1" in "edit 17". One form has the text before a tag, the other as a whole JSON string.
  const hasText = ({ structure }: Row, text: string) =>
    structure.includes(`${text}<`) || structure.includes(`"${text}"`);

  // The weight is a share of the total, not a percentage. Steps that need an open design are
  // wrapped in withDesign; the others have to cope without one.
  const steps: [weight: number, name: string, step: () => unknown][] = [
    [10, 'type', withDesign(type)],
    [
      4,
      'set page',
      withDesign(() => {
        const page = design().pages[0]!;
        const frameTextMap = [{ ...page.frameTextMap[0], content: nextText() }];
        store.dispatch(
          setPage(0, { ...page, frameTextMap: [...frameTextMap, ...page.frameTextMap.slice(1)] }),
        );
        // Only steps that use setPage allow an undo. Beginning or opening a design forbids it
        // again.
        isUndoable = true;
        note();
      }),
    ],
    [
      3,
      'add photo',
      withDesign(() => {
        const page = design().pages[0]!;
        const photo = { uri: `photo-${++edits}`, width: 4000, height: 3000, storageType: 'local' };
        const [placement, ...others] = page.frameImageMap;
        if (!placement) return;
        const position = getCoverFitPosition(photo, { width: 100, height: 100 });
        // The index is the length before the photo is added: with two images there, the new one
        // becomes number 2 at the end of the list below.
        const frameImageMap = [{ ...placement, imageIdx: page.images.length, position }, ...others];
        // The text changes along with the photo, since the checks recognise a change by its words
        // alone.
        const content = nextText();
        const frameTextMap = [{ ...page.frameTextMap[0], content }, ...page.frameTextMap.slice(1)];
        const images = [...page.images, photo];
        store.dispatch(setPage(0, { ...page, images, frameImageMap, frameTextMap }));
        isUndoable = true;
        note();
      }),
    ],
    [4, 'photo arrives', () => arrive(photosToSend().slice(0, 1))],
    [
      2,
      'undo',
      () => {
        if (!isUndoable || !design().pages.length) return;
        store.dispatch(designStructure.undo());
        note();
      },
    ],
    [4, 'save', () => store.dispatch(requestSaveToBackend())],
    [
      2,
      'type in a tunnel',
      withDesign(async () => {
        type();
        store.dispatch(requestSaveToBackend());
        isInTunnel = true;
        // Typing goes on while the save is slow and its answer gets lost, so the shop may hold an
        // older text than the phone. The design can vanish meanwhile if the login ends, hence the
        // look at its pages.
        for (let word = 0; word < 5; word += 1) {
          await pass(roll(2000));
          if (design().pages.length) type();
        }
        isInTunnel = false;
      }),
    ],
    [8, 'wait a moment', () => pass(roll(700))],
    [5, 'wait', () => pass(roll(8000))],
    [2, 'wait long', () => pass(61_000)],
    [3, 'connection', () => goOnline(!isOnline)],
    [2, 'begin', begin],
    [
      4,
      'open',
      async () => {
        const name = pick(worksHere());
        if (!name) return;
        // Taken before opening, because the connection decides whether the shop's version or the
        // draft was read.
        const wasOnline = isOnline;
        await open(name);
        if (!design().pages.length) return;
        const isWaitingForPhotos = photosToSend().length > 0;
        const work = works.get(name)!;
        const words = lastWords(work);
        // Where both phones have changed it unseen, there are two, and this one opens its own.
        const isOther = ({ customerDesignId, structure }: Row) =>
          customerDesignId !== design().customerDesignId && words.includes(textIn(structure));
        // The last text from this phone is a right answer too if the shop doesn't have this work
        // yet, or if the other phone's words stand in another row. Otherwise only the texts from
        // lastWords are accepted.
        const own = work.edits.findLast(({ isOtherPhone }) => !isOtherPhone)?.text;
        const isTwo = !isWorkInShop(design()) || rowsOf(name).some(isOther);
        if (own === textOf(design()) && isTwo) words.push(own);
        // Offline the phone can't know of newer work, and with photos still to send its own may
        // not have reached the shop, so the text is judged only when neither holds.
        if (wasOnline && !isWaitingForPhotos && !words.includes(textOf(design()))) {
          throw new Error(`${name} opened as "${textOf(design())}"`);
        }
      },
    ],
    [2, 'log out', () => whoIsHere() !== GUEST && logOut()],
    [3, 'log in', () => whoIsHere() === GUEST && isOnline && logIn(pick(people)!)],
    [
      2,
      'login runs out',
      () => shop.db.exec("UPDATE tokens SET expiresAt = 0 WHERE kind = 'access'"),
    ],
    [1, 'login ends', () => shop.db.exec('DELETE FROM sessions')],
    [
      1,
      'order',
      () => {
        const row = pick(rows().filter(({ orderId, isComplete }) => !orderId && isComplete));
        if (!row) return;
        shop.db
          .prepare('UPDATE customerDesigns SET orderId = 1 WHERE customerDesignId = ?')
          .run(row.customerDesignId);
        const name = nameIn(row.structure);
        // An ordered row stays as it is, and going on with the design makes a second one, so one
        // more copy is allowed.
        excuse(name);
        const work = works.get(name);
        if (work) work.isOrdered = true;
      },
    ],
    [
      2,
      'pay',
      withDesign(async () => {
        // A design that the other phone changed last is left out: the draft here has older words,
        // and comparing it with the row would prove nothing.
        const items = worksHere()
          .filter((name) => !works.get(name)!.edits.at(-1)?.isOtherPhone)
          .map((name) => findDraft(name)?.customerDesignId)
          .filter((id) => !!id)
          .map((id) => ({ customerDesignId: id!, quantity: 1, productTypeId: 1 }));
        store.dispatch(cartSetData({ carts: [{ orderId: 1, items }] }));
        const ask = () =>
          new Promise<boolean>((resolve) => {
            store.dispatch(backgroundUploadCheck({ resolve }));
          });
        // Nobody waits for this first question. Typing and arriving photos come between it and the
        // second, whose answer is the one that counts, and a third check without a resolve follows
        // while that is open.
        ask();
        await pass(roll(1500));
        if (design().pages.length) type();
        arrive(photosToSend());
        const isSaved = ask();
        await pass(roll(600));
        store.dispatch(backgroundUploadCheck({}));
        // Stays undefined until the promise settles. Awaiting it directly would hang, because the
        // fake time moves only through pass(); the loop moves it second by second and gives up
        // after about 400.
        let answer: boolean | undefined;
        isSaved.then((value) => {
          answer = value;
        });
        for (let wait = 0; answer === undefined; wait += 1) {
          if (wait > 400) throw new Error('The payment waits for ever');
          await pass(1000);
        }
        store.dispatch(cartSetData({ carts: [] }));
        // A refused payment promises nothing about what is saved.
        if (!answer) return;
        for (const { customerDesignId } of items) {
          const draft = Object.values(drafts())
            .map(designOfDraft)
            .find((each) => each?.customerDesignId === customerDesignId);
          // Searched among all rows, guests' included, because a guest can get this far too.
          const row = allRows().find((each) => each.customerDesignId === customerDesignId);
          // An ordered design was saved as a new one.
          if (draft && !(row && hasText(row, textOf(draft)))) {
            throw new Error(`"${textOf(draft)}" was paid and not saved`);
          }
        }
      }),
    ],
    [
      1,
      'delete',
      async () => {
        const name = pick(worksHere().filter(findDraft));
        if (!name) return;
        const { draftId, customerDesignId } = findDraft(name)!;
        const item = { localDraftId: draftId!, customerDesignId: customerDesignId ?? undefined };
        const wasCalm = isCalm;
        isCalm = true; // without an answer, nobody knows whether it is deleted
        // A failure becomes false, so that it ends the step below and not the play.
        const deleting = store.dispatch(deleteDraftItem(item)).then(
          () => true,
          () => false,
        );
        await finish(deleting);
        isCalm = wasCalm;
        if (!(await deleting)) return;
        // What another phone has made of it unseen is a design of its own.
        const theirs = works.get(name)!.edits.filter(({ isOtherPhone }) => isOtherPhone);
        const words = theirs.map(({ text }) => text);
        // Rows with the other phone's words may outlive the deletion. The check at the end of the
        // play allows a deleted design just as many rows as it has excuses.
        for (const row of rowsOf(name)) if (words.includes(textIn(row.structure))) excuse(name);
        works.delete(name);
        deleted.set(name, now());
        await pass(1 + roll(3000));
      },
    ],
    [2, 'close and start', () => restart(true)],
    [1, 'die and start', () => restart(false)],
  ];
  if (hasOtherPhone) {
    steps.push([
      5,
      'other phone',
      () => {
        // A request that is under way, or that a killed app has sent, may come in after this.
        if (cutOff.size > 0 || now() - askedAt < SAME_TIME || now() - cutAt < 125_000) return;
        const row = pick(rows().filter(({ orderId }) => !orderId));
        const name = nameIn(row?.structure ?? '');
        const work = works.get(name);
        // A design with an excuse may have several rows, and it would be unclear which of them the
        // other phone had changed.
        if (!row || !work || excused[name]) return;
        const text = nextText(name);
        const { extraParams } = JSON.parse(row.details);
        const theirs = { draftId: 'draft-of-theirs', extraParams };
        // The other phone is taken to have loaded the row as it stands now, so its basis is the
        // row's present updatedAt.
        const basis = getBasis(theirs, { updatedAt: row.updatedAt, extraParams });
        // The time has to grow even within one second: if the row was updated at second 100 and it
        // still is second 100, it becomes 101. Otherwise this change would look like no change at
        // all.
        shop.db
          .prepare(
            `UPDATE customerDesigns SET structure = ?, isComplete = 1,
             updatedAt = max(unixepoch(), updatedAt + 1),
             details = json_set(details, '$.extraParams', json(?)) WHERE customerDesignId = ?`,
          )
          .run(
            row.structure.replace(/design \d+(, edit \d+)?/g, text),
            JSON.stringify(withSaveNote(theirs, basis)),
            row.customerDesignId,
          );
        work.edits.push({ text, at: now(), isOtherPhone: true });
      },
    ]);
  } else {
    steps.push([1, 'clock set back', () => setClock(-roll(10_000_000))]);
  }
  // Summed only now, after the step that depends on the seed has been added.
  const total = steps.reduce((sum, [weight]) => sum + weight, 0);

  async function restart(isClosed: boolean) {
    const before = new Set(worksHere().filter(findDraft));
    const who = whoIsHere();
    // Taken before end(), which lets several seconds pass. Measured later, every change would seem
    // old enough to have been stored.
    const endedAt = now();
    if (cutOff.size > 0) cutAt = endedAt;
    await end(isClosed);
    await start();
    // The drafts now belong to somebody else, so they can't be compared with those from before.
    if (whoIsHere() !== who) return; // the login had ended
    // Without a warning, what was done in the last moments is gone.
    const isStored = (at: number) => isClosed || at < endedAt - 260;
    for (const [name, at] of deleted) {
      const draft = findDraft(name);
      if (draft && isStored(at)) throw new Error(`${name} was deleted and came back`);
      // The deletion itself was among the lost moments, so it is repeated to match works, where
      // the design no longer exists.
      if (draft) store.dispatch(remove(draft.draftId!));
    }
    for (const name of before) {
      const work = works.get(name)!;
      const kept = textOf(findDraft(name));
      // With edits 4, 5 and 6 and edit 5 in the draft, only edit 6 is lost. If the draft is gone
      // or has an unknown text, the index is -1 and every change made here counts as lost.
      const at = work.edits.findLastIndex(({ text }) => text === kept);
      const lost = work.edits.slice(at + 1).filter(({ isOtherPhone }) => !isOtherPhone);
      if (lost.some((edit) => isStored(edit.at))) {
        throw new Error(`${name} came back as "${kept}", not "${lost.at(-1)!.text}"`);
      }
      // What was rightly lost is no longer expected: later checks ask for the words that survived,
      // and a design of which nothing is left is forgotten.
      work.edits = work.edits.filter((edit) => !lost.includes(edit));
      if (work.edits.length === 0) works.delete(name);
    }
  }

  /** Nobody sees, or changes, what is another customer's. */
  function checkOwners() {
    for (const each of [design(), ...Object.values(drafts()).map(designOfDraft)]) {
      const name = nameIn(textOf(each));
      const owner = works.get(name)?.owner;
      // An unknown name, such as that of a deleted design, has no owner and is passed over. The
      // test is for undefined because GUEST is 0 and has to be compared as well.
      if (owner !== undefined && owner !== whoIsHere()) {
        throw new Error(`${whoIsHere()} sees "${textOf(each)}" of ${owner}`);
      }
    }
  }

  /** Lets a customer log in and wait until the shop has everything. */
  async function sendAll(customerId: number) {
    // The app may not know yet that the login has ended.
    const isIn = () => whoIsHere() === customerId && hasSession(customerId);
    // One round may not do: the login can end on the way, logIn may not get in, and photos may
    // still be wanted after the wait. Each round therefore looks at all of this anew.
    for (let round = 0; round < 9; round += 1) {
      if (!isIn()) {
        if (whoIsHere() !== GUEST) await logOut();
        // Between two customers the phone belongs to a guest, who must see nothing of the one
        // before.
        checkOwners();
        await logIn(customerId);
      }
      const photos = photosToSend();
      if (photos.length > 0) arrive(photos);
      await pass(70_000);
      if (isIn() && photosToSend().length === 0) return;
    }
    throw new Error('Photos are wanted for ever');
  }

  async function checkShop(name: string, work: Work) {
    // The words typed since the order can't go into the ordered row, so the design is opened and
    // saved once more before the rows are read.
    if (work.isOrdered) {
      // It becomes a new design when the customer goes on with it.
      await open(name);
      store.dispatch(requestSaveToBackend());
      await pass(3000);
    }
    const copies = rowsOf(name);
    const words = lastWords(work);
    const found = copies.filter((row) => words.some((text) => hasText(row, text)));
    if (found.length === 0) {
      const texts = copies.map(({ structure }) => textIn(structure));
      throw new Error(`The shop has no "${words}", but ${texts.join(' and ') || 'nothing'}`);
    }
    if (!found.some(({ isComplete }) => isComplete)) throw new Error(`"${words}" is not complete`);
    // Any copy counts here, even one with old words: an excuse covers one row too many but never a
    // wrong account.
    if (copies.some(({ customerId }) => customerId !== work.owner)) {
      throw new Error(`"${words}" went into another account`);
    }
    // What was changed here without knowing of the other phone's work stands beside it.
    const others = work.edits.filter(({ isOtherPhone }) => isOtherPhone).length;
    // With one order and two changes from the other phone, up to 1 + 1 + 2 = 4 rows are accepted.
    if (copies.length > 1 + (excused[name] ?? 0) + others) {
      throw new Error(`The shop has ${copies.length} of ${name}`);
    }
  }

  try {
    await start();
    begin();
    for (let count = 0; count < STEPS; count++) {
      // A roll of 12 is brought to 2 by the weight 10 of "type" and to -2 by the 4 of "set page",
      // which is therefore chosen. The roll is below the total, so some step is always found.
      let at = roll(total);
      const [, name, step] = steps.find(([weight]) => {
        at -= weight;
        return at < 0;
      })!;
      log.push(name);
      await step();
      checkOwners();
    }

    log.push('all is well');
    isCalm = true;
    goOnline(true);
    // Whatever the shop refused until now is sent with the next chance, and each will do.
    const chances = [
      () => {
        if (!design().pages.length) begin();
        store.dispatch(designStructure.resetState());
      },
      () => restart(true),
      () => {
        goOnline(false);
        goOnline(true);
      },
    ];
    // One event only: leaving the design, a restart, or a new connection. Each has to be enough
    // for the app to send what is left.
    await chances[seed % chances.length]!();
    // Whoever is logged in comes first and needs no new login. If it is a guest, the first
    // customer logs in and takes over the guest's designs.
    const first = whoIsHere() || people[0]!;
    for (const customerId of [first, ...people.filter((id) => id !== first)]) {
      await sendAll(customerId);
      for (const [name, work] of works) if (work.owner === customerId) await checkShop(name, work);

      // A design begun right before the logout has had no time to be saved in the usual way. It is
      // checked without another wait, so logging out has to bring it to the shop.
      begin();
      const words = nameIn(textOf(design()));
      await logOut();
      await checkShop(words, works.get(words)!);
    }
    for (const { customerId, structure } of allRows()) {
      // Rows without an entry in works, as after a deletion, get GUEST here and are passed over. A
      // design that a customer began may be only in its owner's account, and guests' rows are
      // included in the search.
      const { begunBy = GUEST, owner } = works.get(nameIn(structure)) ?? {};
      if (begunBy !== GUEST && customerId !== owner) throw new Error('A guest got a design');
    }
    for (const name of deleted.keys()) {
      if (rowsOf(name).length > (excused[name] ?? 0)) throw new Error(`${name} was deleted`);
    }
  } catch (failure) {
    // The seed and the steps so far are what is needed to follow a failure, so they go in front of
    // the message, with the error itself as the cause.
    throw new Error(`Order ${seed}: ${log.join(', ')}: ${(failure as Error).message}`, {
      cause: failure,
    });
  } finally {
    // Also after a failure, so that no listener, save or request of this play reaches into the
    // next.
    await end(false);
    shop.db.close();
  }
}

// Registered once for all plays. This works because dispatch comes from the runtime, to which
// start() hands each new store.
beforeAll(() => {
  keepWorkOverLogins(dispatch);
  onAuthFailure(refreshAccessToken);
});
beforeEach(() => {
  jest.useFakeTimers({ now: START });
  jest.spyOn(NavigationService, 'navigate').mockReturnValue(undefined);
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test(`the last words of every design reach the right account in ${ORDERS.length} random orders of events`, async () => {
  // Made once and shared by all plays; begin() spreads a template into a new object for each
  // design.
  const templates = makeTemplates();
  // One after the other, because the plays share the fake clock, the key stores, the runtime and
  // the listeners.
  for (const seed of ORDERS) await play(seed, templates);
}, 3_600_000);
