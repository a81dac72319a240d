/*
 * Simulates phones and browsers that run copies of the app against one in-memory shop. A device
 * keeps what outlasts an app: stored entries, the cookie, the connection and the queues for turns.
 * Each start on it runs the bundle again with its own doors, clock and timers, so that ending one
 * app leaves its neighbours running. Requests and photos pass through `travel`, which decides by
 * dice whether and when they reach the shop and whether the answer comes back. The doors ask
 * `life` whether their app still runs, and a closed one gets promises that stay pending.
 */
import { findSession } from '../../../shop/accounts/sessions';
import { addPhoto, attachPhotos, previewOf } from '../../../shop/designs/photos';
import { topics } from '../../../shop/topics';
import type { makeDice } from '../../helpers/testing/plays';
import type { AlertButton } from '../../platform/alert/types';
import type { HttpInit } from '../../platform/http/types';
import { notesOf, readAnswer } from '../../platform/uploader/askGallery';
import type { SendPhoto } from '../../platform/uploader/types';
import { openShopInMemory } from '../../services/testing/openShopInMemory';
import { memoryKeyStore } from '../../state/persistence/memoryStores';
import { bundleApp } from './bundleApp';
import { leavePage } from './leavePage';

type App = typeof import('./withoutScreens');
type AppStateName = 'active' | 'background';

/** What a running app is given of the world around it. */
const GIVEN = ['doors', 'Date', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'];

/**
 * Bundled once for all calls of `openDevices`; what differs between apps comes in through the
 * arguments of each run.
 */
let build: ((...given: unknown[]) => App) | undefined;

const never = () => new Promise<never>(() => {});
const wait = (milliseconds: number) =>
  new Promise<void>((resolve) => {
    setTimeout(resolve, milliseconds);
  });
const offline = () => new TypeError('Network request failed');

const PHOTO_SIZE = { width: 4000, height: 3000 };

/** A photo that a device has. */
export const makePhoto = (index: number) => ({
  storageType: 'local',
  image: { uri: `photo-${index}`, ...PHOTO_SIZE },
  timestamp: 1_600_000_000 + index * 3600,
  addedToSelectionAt: 1_700_000_000_000 + index,
});

/** What has left a device for that long gets through, whatever becomes of the device. */
const ON_AIR = 300;

/**
 * For tests: devices side by side, on which copies of the whole app run but for its screens, beside the
 * local shop. Needs fake timers. While it `isCalm`, each request arrives; else some are late, refused
 * or lost, or their answers are.
 */
export function openDevices(roll: ReturnType<typeof makeDice>) {
  build ??= bundleApp<App>('withoutScreens', GIVEN);
  const runApp = build;
  const shop = openShopInMemory(topics);
  shop.db.function('unixepoch', () => Math.floor(Date.now() / 1000));
  const world = {
    isCalm: true,
    /** The shop does what it is asked, and nobody ever hears of it. */
    losesAnswers: false,
    /** How long a photo may be on its way. */
    longestUpload: 0,
    /** Hears what a device asks the shop, when it arrives there. */
    onAsked: (_url: string, _body: string, _answer?: { data?: unknown }) => {},
    /** Hears what a device was answered. */
    onHeard: (_body: string) => {},
  };
  const apps: { end(isClosed: boolean): void }[] = [];

  // Plays the gallery: finds the customer by the refresh token in the cookie and files the photo
  // under that account. The uri serves as digest, so a second upload of photo-3 by the same
  // customer gets the photoId of the first instead of a new row.
  function upload(...[item, config]: Parameters<SendPhoto>) {
    const customer = findSession(shop.db, 'refresh', config.cookie.replace('RTC=', ''));
    if (!customer) return { error: { code: 'NOT_LOGGED_IN' } };
    const { customerId } = customer;
    const { customerDesignId, sourcePictureId } = notesOf(item);
    const photo = {
      name: 'photo',
      sourcePictureId,
      ...PHOTO_SIZE,
      url: `/photos/${item.uri}.jpg`,
      digest: item.uri,
    };
    const known = shop.db
      .prepare('SELECT photoId FROM photos WHERE customerId = ? AND digest = ?')
      .get(customerId, photo.digest);
    const photoId = Number(known?.photoId ?? addPhoto(shop.db, customerId, photo));
    if (customerDesignId) attachPhotos(shop.db, customerId, Number(customerDesignId), [photoId]);
    const url = `http://localhost${previewOf(photo)}`;
    return { data: { id: photoId, url, ow: photo.width, oh: photo.height } };
  }

  /** A phone, or a browser with one or more tabs. Its clock may be `ahead` of the shop's. */
  function addDevice(ahead = 0) {
    const entries = new Map<string, string>();
    const secrets = new Map<string, string>();
    const running = new Set<{
      hear(topic: string, message: unknown): void;
      onConnection(): void;
    }>();
    /** Work that one app at a time may do, by name. */
    const turns = new Map<string, Promise<unknown>>();
    const device = { isOnline: true, cookie: '' };
    /** The store does one thing after another. */
    let stored = Promise.resolve();

    function start() {
      const life = { isAlive: true, isClosing: false };
      const timers = new Set<unknown>();
      /** What cuts off each request that is under way, and what ends each turn. */
      const requests = new Set<() => void>();
      const ownTurns = new Set<() => void>();
      const onConnection = new Set<() => void>();
      const onAppState = new Set<(state: AppStateName) => void>();
      const hearing = new Map<string, (message: unknown) => void>();
      const alerts: { title: string; buttons: AlertButton[] }[] = [];

      // The pause of a store queues behind `stored`, the chain that all apps of this device share,
      // for entries and secrets alike. An app that ends in the meantime stays in its pause for
      // good.
      const keep = (values: Map<string, string>) =>
        memoryKeyStore(values, async () => {
          if (!life.isAlive) return never();
          // While a page closes there is no queue: what its background callbacks write gets past
          // here before `isAlive` turns false.
          if (life.isClosing) return;
          stored = stored.then(() => wait(world.isCalm ? 1 : 1 + roll(12)));
          await stored;
          if (!life.isAlive) return never();
        });

      /** One journey of a request, there and back. */
      function travel<Answer>(
        ask: () => Answer | Promise<Answer>,
        { signal, timeout }: HttpInit,
        isSure = false,
      ) {
        if (!life.isAlive) return never();
        return new Promise<Answer>((resolve, reject) => {
          // Infinite as long as the app waits, then the first moment at which it gave up; a later
          // timeout or abort must not move it.
          let leftBehindAt = Number.POSITIVE_INFINITY;
          const leave = (failure: unknown) => {
            leftBehindAt = Math.min(leftBehindAt, Date.now());
            requests.delete(cut);
            // A closed app hears nothing more.
            if (life.isAlive) reject(failure);
          };
          const cut = () => leave(offline());
          if (!device.isOnline) return cut();
          if (signal?.aborted) return leave(signal.reason);
          signal?.addEventListener('abort', () => leave(signal.reason));
          // This timer and both ways of the journey run on the test's clock, not on the app's own
          // timers, so a request can outlive the app that sent it.
          if (timeout) setTimeout(cut, timeout);
          requests.add(cut);
          // A roll of 0 to 3 is lost before the shop; 4 and 5 are carried out but fail ten seconds
          // or more later; 6 to 12 are carried out and fail after an ordinary time; from 13 on the
          // answer arrives. A calm world takes 100, which passes each of these limits.
          const fate = world.isCalm || isSure ? 100 : roll(100);
          const time = () => (world.isCalm ? 20 : isSure || roll(7) ? 10 + roll(300) : roll(6000));
          setTimeout(async () => {
            // If the app gave up at 1000, a request due at 1300 still reaches the shop, as 1000 is
            // not below 1300 - 300; one due at 1301 does not.
            if (leftBehindAt < Date.now() - ON_AIR || fate < 4) return cut();
            const answer = await ask();
            // Answers come minutes late, too.
            await wait(fate < 6 ? 10_000 + roll(140_000) : time());
            if (fate < 13 || leftBehindAt <= Date.now()) cut();
            else if (life.isAlive) resolve(answer);
            requests.delete(cut);
          }, time());
        });
      }

      async function request(url: string, init: HttpInit = {}) {
        const method = init.method ?? 'GET';
        const headers = Object.fromEntries(
          Object.entries((init.headers as Record<string, string>) ?? {}).map(([name, value]) => [
            name.toLowerCase(),
            value,
          ]),
        );
        const body = String(init.body ?? '');
        // Whoever is not let in tries again at once.
        const isSure = url.includes('/login');
        // Runs when the request arrives, not when it is sent. `onAsked` hears the shop's answer
        // even if that is lost on its way back.
        const ask = async () => {
          const answer = await decide();
          world.onAsked(url, body, answer.json);
          return answer;
        };
        // Neither a HEAD request nor one answered with BUSY reaches the shop. BUSY comes with
        // status 200, so the app has to find the error in the body. The cookie is read here, on
        // arrival, and may be newer than the request.
        const decide = async () =>
          method === 'HEAD'
            ? { status: 200, json: {} }
            : !isSure && roll(world.isCalm ? 1 : 30) === 1
              ? { status: 200, json: { error: { code: 'BUSY', message: 'Try again later' } } }
              : shop.ask({ method, url, body, headers: { ...headers, cookie: device.cookie } });
        const { status, json } = await travel(ask, init, isSure);
        // Thrown before the cookie is taken over, so a refresh token in this answer is lost to the
        // device as well.
        if (world.losesAnswers) throw offline();
        world.onHeard(body);
        const { token } = json.data?.refreshToken ?? {};
        if (token) device.cookie = `RTC=${token}`;
        const text = JSON.stringify(json);
        return {
          status,
          ok: status < 300,
          url,
          headers: new Headers({ date: new Date().toUTCString() }),
          text: async () => text,
          json: async () => JSON.parse(text),
        };
      }

      const send: SendPhoto = async (item, config, signal) => {
        // This delay comes before the journey, so neither a lost connection nor an abort cuts it
        // short; `travel` checks both once it is over.
        if (world.longestUpload) await wait(roll(world.longestUpload));
        const answer = await travel(() => upload(item, config, signal), { signal });
        return readAnswer(200, JSON.stringify(answer));
      };

      // Messages pass as JSON text and each receiver parses its own copy, so tabs share no
      // objects. They reach the other apps running on the same device, not the sender.
      const openOtherTabs = (topic: string) => ({
        tell(message: unknown) {
          const text = JSON.stringify(message);
          for (const other of running) {
            if (other !== app) setTimeout(() => other.hear(topic, JSON.parse(text)), 2);
          }
        },
        listen: (callback: (message: unknown) => void) => hearing.set(topic, callback),
      });

      // Lets one app of the device at a time do the work of a given name. With A working, B waits
      // for A and C for B, since each newcomer puts its turn into the map before it waits. A turn
      // ends when the work succeeds or fails, or when its app is ended.
      async function inTurn<Result>(name: string, work: (isShared: boolean) => Promise<Result>) {
        if (!life.isAlive) return never();
        const before = turns.get(name);
        let end = () => {};
        const ended = new Promise<void>((resolve) => {
          end = () => {
            ownTurns.delete(end);
            resolve();
          };
        });
        ownTurns.add(end);
        // Ends only after the turns before it: if B's app is closed while A works, C still waits
        // for A.
        const turn = Promise.resolve(before).then(() => ended);
        turns.set(name, turn);
        turn.then(() => turns.get(name) === turn && turns.delete(name));
        await before;
        if (!life.isAlive) return never();
        return work(true).finally(end);
      }

      const doors = {
        BMAlert: (title: string, _message: string, buttons: AlertButton[] = []) =>
          void alerts.push({ title, buttons }),
        appState: {
          getCurrent: () => 'active',
          onChange: (callback: (state: AppStateName) => void) => {
            onAppState.add(callback);
            return () => onAppState.delete(callback);
          },
          onReturn: (callback: () => void) =>
            onAppState.add((state) => state === 'active' && callback()),
        },
        connectivity: {
          start(callback: (status: object) => void) {
            const report = () =>
              callback({
                online: device.isOnline,
                netInfo: { isConnectionExpensive: null, reach: device.isOnline ? 'WIFI' : 'NONE' },
              });
            onConnection.add(report);
            report();
            return () => onConnection.delete(report);
          },
        },
        crashReports: {
          init() {},
          captureError() {},
          writeLine() {},
          setUserId() {},
          registerNavigationContainer() {},
        },
        http: { request },
        keyStore: keep(entries),
        photoLibrary: { setOwner() {}, takeFromGuests: async () => {}, remove: async () => {} },
        secureStore: keep(secrets),
        send,
        ...{ openOtherTabs, inTurn },
        atWork: (_name: string, work: () => unknown) => work(),
        isAnyAtWork: async () => false,
      };

      // Moves the present only: with `ahead` at 60000, `new Date()` is a minute later than the
      // shop's time, while `new Date(5)` stays 5.
      class DeviceDate extends Date {
        constructor(...given: [number]) {
          super(...(given.length > 0 ? given : ([Date.now() + ahead] as const)));
        }
        static now() {
          return Date.now() + ahead;
        }
      }
      const timer =
        (begin: typeof setTimeout | typeof setInterval) =>
        (run: (...args: unknown[]) => void, milliseconds?: number, ...args: unknown[]) => {
          if (!life.isAlive) return undefined;
          const id = begin(run, milliseconds, ...args);
          timers.add(id);
          return id;
        };
      const clear = (id: NodeJS.Timeout) => {
        timers.delete(id);
        clearTimeout(id);
      };

      const app = {
        alerts,
        hear(topic: string, message: unknown) {
          if (life.isAlive) hearing.get(topic)?.(message);
        },
        /** The app goes out of sight, or comes back. */
        show(state: AppStateName) {
          for (const callback of onAppState) callback(state);
        },
        onConnection: () => {
          if (!device.isOnline) for (const cut of [...requests]) cut();
          for (const report of onConnection) report();
        },
        /** A phone ends it without a word; whoever closes a page leaves it a moment. */
        end(isClosed: boolean) {
          // Set before the callbacks run, so that their writes need not queue. `isAlive` falls
          // before the requests are cut, so the app does not see them fail, and ending its turns
          // lets other tabs go on.
          life.isClosing = isClosed;
          if (isClosed) app.show('background');
          life.isAlive = false;
          for (const id of timers) clearTimeout(id as NodeJS.Timeout);
          for (const end of [...requests, ...ownTurns]) end();
          running.delete(app);
        },
      };
      running.add(app);
      apps.push(app);
      // In the order of the names in `GIVEN`.
      const given = [doors, DeviceDate, timer(setTimeout), clear, timer(setInterval), clear];
      // The app is in `running` already, so it can hear other tabs while it starts. Assigning
      // keeps the same object, by which `tell` leaves out the sender.
      return Object.assign(app, { inside: runApp(...given) });
    }

    return {
      start,
      isOnline: () => device.isOnline,
      goOnline(isOnline: boolean) {
        if (device.isOnline === isOnline) return;
        device.isOnline = isOnline;
        for (const app of running) app.onConnection();
      },
    };
  }

  return {
    ...{ world, shop, addDevice },
    close() {
      // Journeys under way use timers that belong to no app. They are cleared before the database
      // closes, or one could still ask it.
      for (const app of apps.splice(0)) app.end(false);
      jest.clearAllTimers();
      leavePage();
      shop.db.close();
    },
  };
}

export type Devices = ReturnType<typeof openDevices>;
export type Device = ReturnType<Devices['addDevice']>;
export type RunningApp = ReturnType<Device['start']>;
