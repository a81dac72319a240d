/*
 * Runs the app's real services and state in the test's own modules, with the network, alerts,
 * navigation and storage replaced. The modules are not loaded anew for each run, so `start` and
 * `end` have to renew or clear what they hold, while the shop, `entries` and `secrets` stay.
 * Requests go through `onRequest` to the shop, and what the customer would see is collected by
 * `tell`. A test opens the phone, fills the basket, which also starts the app, then goes on to
 * `review` and `press`.
 */
import { addAddress } from '../../../shop/accounts/addresses';
import { addCustomer } from '../../../shop/accounts/customers';
import { startSession } from '../../../shop/accounts/sessions';
import { getPublicDesign } from '../../../shop/catalogue/getPublicDesign';
import { valuesOf } from '../../../shop/configuration/values';
import { addPhoto } from '../../../shop/designs/photos';
import { storeCard } from '../../../shop/payments/storedCards';
import { topics } from '../../../shop/topics';
import { convertPublicDesignPages } from '../../design/formats/shortKey/convertPublicDesignPages';
import type { ShortKeyPages } from '../../design/formats/shortKey/ShortKeyPage';
import { getCoverFitPosition } from '../../design/structure/record/geometry';
import { getUploadItemsFromPages } from '../../design/structure/record/getUploadItemsFromPages';
import { MINUTE } from '../../helpers/timeUnits';
import { NavigationService } from '../../navigation/NavigationService';
import { BMAlert } from '../../platform/alert';
import { alertStack } from '../../platform/alert/alertStack';
import { appState } from '../../platform/appState';
import { attribution } from '../../platform/attribution';
import { http } from '../../platform/http';
import { keyStore } from '../../platform/keyStore';
import { realtimeDatabase } from '../../platform/realtimeDatabase';
import { secureStore } from '../../platform/secureStore';
import { uploader } from '../../platform/uploader';
import { setRuntime } from '../../runtime';
import { refreshAddresses } from '../../services/addresses/refreshAddresses';
import { onAuthFailure } from '../../services/api/checkResponse';
import { endpoints } from '../../services/api/endpoints';
import { proceedToCheckout } from '../../services/cart/proceedToCheckout';
import { extendReduxOfflineNetworkDetector } from '../../services/connectivity/networkDetector';
import { loadDraftToState } from '../../services/design/saving/drafts';
import { refreshAccessToken } from '../../services/login/refreshAccessToken';
import { leaveThanks, seeThanks } from '../../services/payment/completePurchase';
import type { Press } from '../../services/payment/payOnce';
import { placeOrder } from '../../services/payment/placeOrder';
import { pass } from '../../services/testing/fakeTime';
import { openShopInMemory } from '../../services/testing/openShopInMemory';
import { backgroundUploadStateUpdate } from '../../state/backgroundUpload';
import { type AppStore, createStore } from '../../state/createStore';
import * as designStructure from '../../state/designStructure';
import { requestSaveToBackend, setPage, setTextFieldContent } from '../../state/designStructure';
import { isOrderNotReady } from '../../state/isOrderNotReady';
import { listenerMiddleware } from '../../state/listeners';
import { createPersistStorage } from '../../state/persistence/createPersistStorage';
import { memoryKeyStore } from '../../state/persistence/memoryStores';
import { loginUser } from '../../state/user';
import { persistCallback } from '../startUp';

/** The fields of navigation actions that the simulated phone reads. */
interface Payload {
  /**
   * RESET brings `routes`, POP brings `count`, NAVIGATE brings `name` and `params`.
   */
  routes?: { name: string }[];
  count?: number;
  name?: string;
  params?: { backFunction?: () => void };
}

export const OFFLINE = () => new TypeError('Network request failed');

/**
 * For tests: Anna's phone with all that the app does between its start and an order, and the local
 * shop. Alerts, error texts and screens are what she is `told`, each with a note once there is an
 * order. The test mocks `platform/alert` and uses fake timers.
 */
export async function openPhone() {
  const shop = openShopInMemory(topics);
  // Otherwise its clock would stand still.
  shop.db.function('unixepoch', () => Math.floor(Date.now() / 1000));
  const entries = new Map<string, string>();
  const secrets = new Map<string, string>();
  /** What the customer was told, and what the services were, by all runs of the app. */
  const told: string[] = [];
  const reported: string[] = [];

  let offlineUntil = 0;
  const cutOff: (() => void)[] = [];
  // Each start puts a new object here. Code that may outlast its run keeps the one it began with,
  // and so can tell its own run from a later one.
  let life = { isAlive: false };
  let store!: AppStore;
  // A test may put its own in place of this, to hold back, drop or change a request before or
  // after `send` reaches the shop.
  let onRequest: (path: string, send: () => Promise<Response>) => Promise<Response> = (_, send) =>
    send();

  jest.spyOn(http, 'request').mockImplementation(async (address, init = {}) => {
    const mine = life;
    const url = String(address);
    // Checked when a request sets out; one that is under way when `goOffline` is called still gets
    // its answer.
    if (!mine.isAlive || Date.now() < offlineUntil) throw OFFLINE();
    if (url.includes(endpoints.ping)) return { status: 200, json: async () => ({}) } as Response;
    // Drops what stands before the first /api/, so /x/api/cart becomes /api/cart. A path without
    // it stays as it is and goes past `onRequest` to the shop.
    const path = new URL(url, 'http://localhost').pathname.replace(/^.*?(?=\/api\/)/, '');
    const { Authorization: authorization = '' } = init.headers as Record<string, string>;
    const send = async () => {
      const asked = { method: init.method ?? 'GET', url, body: String(init.body ?? '') };
      const { status, json } = await shop.ask({ ...asked, headers: { authorization } });
      return {
        status,
        ok: status < 300,
        headers: new Headers(),
        json: async () => json,
        text: async () => JSON.stringify(json),
      } as Response;
    };
    const answer = path.startsWith('/api/') ? await onRequest(path, send) : await send();
    // The shop may have done its work by now, but an app that was ended in between gets a failure,
    // even if another run has begun.
    if (!mine.isAlive) throw OFFLINE();
    return answer;
  });

  jest
    .spyOn(realtimeDatabase, 'read')
    .mockImplementation(async (path) => new Map(valuesOf(shop.db, 'realtime')).get(path.slice(1)));
  // They would hold every app that ever ran.
  jest.spyOn(uploader, 'onStatus').mockReturnValue(() => false);
  jest.spyOn(appState, 'onChange').mockReturnValue(() => {});
  jest.spyOn(appState, 'onReturn').mockReturnValue(() => {});

  const isOrdered = () => shop.db.prepare('SELECT * FROM orders').all().length > 0;
  // Silent between runs, so that what a closed app still tries to show does not count as told.
  const tell = (what: string) => {
    if (life.isAlive) told.push(`${what}${isOrdered() ? ' (ordered)' : ''}`);
  };
  jest
    .mocked(BMAlert)
    .mockImplementation((...words) => tell(words.slice(0, 2).filter(Boolean).join(': ')));
  let stack = ['Basket'];
  let backFunction = () => {};
  function show(next: string[]) {
    const mine = life;
    // A change of screen aborts the signal of the last press, which is how a payment learns that
    // its screen was left.
    left.abort();
    if (stack.at(-1) === 'Confirmation') store.dispatch(leaveThanks());
    stack = next;
    if (stack.at(-1) !== 'Confirmation') return;
    // Thanks count once they were there for a moment.
    setTimeout(() => {
      // Compares the run and the very list of screens: if she leaves within the second, or the app
      // ends, she was not thanked.
      if (mine !== life || stack !== next) return;
      tell('Confirmation');
      store.dispatch(seeThanks());
    }, 1000);
  }
  function navigate(name: string, params?: Payload['params']) {
    // This phone has no tabs.
    if (name.endsWith('Tab')) return;
    if (name !== 'Confirmation') tell(name);
    backFunction = params?.backFunction ?? (() => {});
    show([...stack, name]);
  }
  NavigationService.instance = {
    navigate,
    getRootState() {
      const state = { routes: stack.map((name) => ({ name })), index: stack.length - 1 };
      const tabs = { routes: [{ name: 'BasketTab', state }], index: 0 };
      return { routes: [{ name: 'Tabs', state: tabs }], index: 0 };
    },
    dispatch({ type, payload }: { type: string; payload: Payload }) {
      if (type === 'NAVIGATE') navigate(payload.name!, payload.params);
      if (type === 'RESET') show(payload.routes!.map(({ name }) => name));
      if (type === 'POP') show(stack.slice(0, -payload.count!));
    },
  } as never;

  /** The last press of a button that pays, as its screen knows it. */
  let left = new AbortController();
  let isCharging = false;
  // Each press gets a new signal, as the old one may be aborted already. `onCharge` sets
  // `isCharging`, which keeps `goBack` from leaving.
  function beginPress(): Press {
    left = new AbortController();
    return {
      left: left.signal,
      onCharge(isUnderWay) {
        isCharging = isUnderWay;
      },
    };
  }
  /** Nobody can while a card is being charged. */
  function goBack() {
    if (isCharging && stack.at(-1) !== 'Confirmation') return false;
    backFunction();
    show(['Basket']);
    return true;
  }
  jest.spyOn(attribution, 'logEvent').mockImplementation((name) => {
    if (life.isAlive) reported.push(name);
  });

  async function start() {
    const mine = { isAlive: true };
    life = mine;
    stack = ['Basket'];
    isCharging = false;
    /** What a closed app still writes is lost. */
    const whileAlive = (values: Map<string, string>) =>
      ({
        // Reading still works after the end; only `set` and `delete` check the run.
        get: (key: string) => values.get(key),
        keys: () => values.keys(),
        set: (key: string, value: string) => mine.isAlive && values.set(key, value),
        delete: (key: string) => mine.isAlive && values.delete(key),
      }) as unknown as Map<string, string>;
    // Fills the objects that other modules have already imported, so that they use this run's
    // storage; a new object would not reach them.
    Object.assign(keyStore, memoryKeyStore(whileAlive(entries)));
    Object.assign(secureStore, memoryKeyStore(whileAlive(secrets)));
    const running = createStore({
      storage: createPersistStorage(keyStore, secureStore),
      networkDetector: extendReduxOfflineNetworkDetector((report) => report(true)),
      onRestored: () => persistCallback(running),
    });
    store = running;
    setRuntime(store);
    onAuthFailure(refreshAccessToken);
    // The alert stack belongs to a module and outlives the run; what is left in it would otherwise
    // be told again.
    for (const { id } of alertStack.get()) alertStack.remove(id);
    let lastAlert = 0;
    const hear = () => {
      const alert = alertStack.get().at(-1);
      // Ids tell new from old: if alert 5 closes and 4 is on top again, 4 is not told a second
      // time.
      if (alert && alert.id > lastAlert) tell(`${alert.title}: ${alert.message}`);
      lastAlert = alert?.id ?? lastAlert;
    };
    cutOff.push(alertStack.subscribe(hear));
    let errorText = '';
    store.subscribe(() => {
      const next = running.getState().global.errorText;
      if (next && next !== errorText) tell(next);
      errorText = next;
    });
    // Gives the run time to restore what is stored before a test acts on it.
    await pass(5000);
  }

  async function end(isClosed: boolean) {
    // Flushed while the run is alive, since the storage ignores its writes after that. With
    // `isClosed` nothing is flushed, so the next run finds only what had been written already.
    if (!isClosed) await store.flush(true);
    life.isAlive = false;
    // Else the next run would wait for an answer to a question of this one.
    const [leave] = jest.mocked(BMAlert).mock.lastCall?.[2] ?? [];
    // Presses the first button of the last alert. The run is over by now, so what this sets off is
    // neither told, stored nor sent.
    leave?.onPress?.();
    for (const cut of cutOff.splice(0)) cut();
    // The middleware is shared by all runs, so listeners of this one would react in the next.
    listenerMiddleware.clearListeners();
    // Until whatever the old run still tries has failed.
    await pass(30_000);
  }

  return {
    shop,
    told,
    reported,
    start,
    end,
    beginPress,
    goBack,
    entries,
    secrets,
    isOrdered,
    isThanked: () => told.some((each) => each.startsWith('Confirmation')),
    goOffline(milliseconds: number) {
      // Counted on the fake clock; 0 brings the connection back at once.
      offlineUntil = Date.now() + milliseconds;
    },
    /** For requests that nobody answers any more. */
    onEnd: (cut: () => void) => cutOff.push(cut),
    // To be asked anew after each start, which makes another store.
    getStore: () => store,
    onRequest(next: typeof onRequest) {
      onRequest = next;
    },
  };
}
export type Phone = Awaited<ReturnType<typeof openPhone>>;

/** A card with a photo, which the shop has, lies in Anna's basket. */
export async function fillBasket({ shop, secrets, start, getStore }: Phone) {
  // The design goes through the app, while the account, card, photo and cart entry are set up in
  // the shop directly. This calls `start` itself, so the phone should not be running yet.
  const names = { firstName: 'Anna', lastName: 'Peeters', passwordHash: '' };
  const customerId = addCustomer(shop.db, { email: 'anna@example.com', ...names });
  addAddress(shop.db, customerId, { ...names, countryId: 'GB' });
  storeCard(shop.db, customerId, {
    cardType: 'visa',
    behaviour: 'accepted',
    number: '1111',
    expiryMonth: '12',
    expiryYear: '2099',
  });
  await start();
  const { accessToken, refreshToken } = startSession(shop.db, customerId) as never;
  secrets.set('accessToken', (accessToken as { token: string }).token);
  secrets.set('refreshToken', (refreshToken as { token: string }).token);
  const { dispatch, getState } = getStore();
  dispatch(loginUser({ customerId, roleId: 2, email: 'anna@example.com' }));
  dispatch(refreshAddresses());

  const origin = { origin: 'http://localhost', locale: 'en-GB' };
  const template = getPublicDesign('wedding-arch-portrait-sage', origin)!;
  // A deep copy, so that editing the design cannot change the shop's template.
  const structure = JSON.parse(JSON.stringify(template.structure)) as ShortKeyPages;
  const { productTypeId, encPublicDesignId } = template;
  dispatch(
    designStructure.setData({
      ...convertPublicDesignPages(structure),
      productTypeId,
      encPublicDesignId,
      categoryId: 621,
    }),
  );
  const page = getState().designStructure.pages[0]!;
  const photo = { uri: 'photo-1', width: 4000, height: 3000, storageType: 'local' };
  const position = getCoverFitPosition(photo, { width: 100, height: 100 });
  // The photo is appended below, so the old length is its index: with two images there, it gets 2.
  const placement = { ...page.frameImageMap[0], imageIdx: page.images.length, position };
  const images = [...page.images, photo];
  dispatch(setPage(0, { ...page, images, frameImageMap: [placement] }));
  dispatch(requestSaveToBackend());
  await pass(2000);

  const file = { name: 'Beach', width: 4000, height: 3000, url: '/photos/1.jpg' };
  const id = addPhoto(shop.db, customerId, file);
  // Takes the first item, so the new photo has to be the first on the pages that needs an upload.
  const [key] = Object.keys(getUploadItemsFromPages(getState().designStructure.pages));
  const result = { id, url: 'http://localhost/photos/1.jpg', ow: 4000, oh: 3000 };
  // Reports the upload as done, with the id under which the shop has just filed the photo; no file
  // is sent.
  const tasks = { [key!]: { state: 'completed' as const, uri: photo.uri, result } };
  dispatch(
    backgroundUploadStateUpdate({ activeTasks: 0, queuedTasks: 0, uncompletedTasks: 0, tasks }),
  );
  await pass(5000);
  // Read after the pause, because saving has to bring the id back from the shop first.
  const { customerDesignId } = getState().designStructure;
  // Asks the shop directly, so neither `onRequest` nor a lost connection affects it.
  await shop.ask({
    method: 'POST',
    url: endpoints.cartDesignAdd,
    body: JSON.stringify({ customerDesignId, quantity: 1 }),
    headers: { authorization: `Bearer ${secrets.get('accessToken')}` },
  });
}

/** From the basket to the order, until its button can be pressed; nobody waits for ever. */
export async function review({ getStore }: Phone, isInterrupted = () => false) {
  getStore().dispatch(proceedToCheckout());
  const longest = Date.now() + MINUTE;
  // Lets at least one second pass even if the order is ready. It also stops when interrupted or
  // after a minute, without telling which, so callers have to check.
  do await pass(1000);
  while (isOrderNotReady(getStore().getState()) && !isInterrupted() && Date.now() < longest);
}

export const LAST_WORDS = 'Thank you all for coming';

export async function typeLastWords({ getStore }: Phone) {
  const { dispatch, getState } = getStore();
  // Opens the first draft, so there must be one by now.
  dispatch(loadDraftToState(Object.keys(getState().draft)[0]!));
  dispatch(setTextFieldContent(0, 0, LAST_WORDS));
}

export function press({ getStore, beginPress }: Phone) {
  const { dispatch, getState } = getStore();
  // Takes the cart as it stands at this moment; a second call begins a new press with a new
  // signal.
  return dispatch(placeOrder(getState().cart, beginPress()));
}
