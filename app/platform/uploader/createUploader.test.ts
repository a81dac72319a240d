/** @jest-environment node */
import { type ChildProcess, spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import sharp from 'sharp';
import { fetchWithResponseUrl } from '../http/fetchWithResponseUrl';
import type { KeyStore } from '../keyStore';
import { notesOf, readAnswer, ShopRefusal } from './askGallery';
import { createUploader } from './createUploader';
import type { SendPhoto, UploadItem, UploadTask } from './types';

/** What a phone keeps when the app ends. */
function createStorage() {
  // Lives as long as the object, so a second uploader given the same storage finds what the first
  // one left.
  const values = new Map<string, string>();
  return {
    values,
    get: async (key) => values.get(key) ?? null,
    async set(key, value) {
      values.set(key, value);
    },
    async remove(key) {
      values.delete(key);
    },
    keys: async () => [...values.keys()],
    // Answers in the order of the keys, with null for a missing one, so that each value can be
    // matched to its key by position.
    getMany: async (keys) => keys.map((key) => values.get(key) ?? null),
    async removeMany(keys) {
      for (const key of keys) values.delete(key);
    },
  } satisfies KeyStore & { values: Map<string, string> };
}

const connected = {
  // Reports the line as up as soon as it is started, and never reports again.
  start: (callback: (status: { online: boolean }) => void) => callback({ online: true }),
};
/**
 * Sending needs both the upload address and the cookie: until an uploader is configured with them,
 * its photos just wait.
 */
const config = { uploadEndpoint: '/upload', importFromUrlEndpoint: '/import', cookie: 'RTC=1' };
const picture = (id: number) => ({ id, url: `/${id}`, ow: 4, oh: 3 });
/**
 * Looks every 10 ms and has no limit of its own, so a condition that never comes true ends with
 * the test's timeout.
 */
const until = async (isDone: () => boolean) => {
  while (!isDone()) await new Promise((next) => setTimeout(next, 10));
};

describe('against the local shop', () => {
  const folder = mkdtempSync(join(tmpdir(), 'uploader-test-'));
  let shop: ChildProcess;
  let address: string;

  beforeAll(async () => {
    // Port 0 lets the system choose a free one, so the address has to be read from what the shop
    // prints. The temporary folder keeps its data apart from any other run.
    shop = spawn('node', [resolve('shop/index.ts')], {
      env: { ...process.env, PORT: '0', SHOP_DATA: folder, SHOP_TESTING: '1' },
    });
    address = await new Promise((opened) => {
      shop.stdout?.on('data', (text) => {
        const [found] = /http:\S+/.exec(String(text)) ?? [];
        if (found) opened(found);
      });
    });
  });
  afterAll(() => {
    shop.kill();
    rmSync(folder, { recursive: true, force: true });
  });

  const ask = async (path: string, body: object, headers = {}) => {
    const response = await fetch(address + path, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json', ...headers },
      body: JSON.stringify(body),
    });
    return (await response.json()).data;
  };

  const THREADS = 3;
  const PICTURES = 450;
  const ITEMS = 500;

  test('500 photos arrive once each, through refusals, silence, lost answers and three restarts', async () => {
    const login = await ask('/api/auth/v1/register-guest', { keepLogin: true });
    const headers = { Authorization: `Bearer ${login.accessToken.token}` };
    const design = { productTypeId: 5, structure: { 0: { elements: {} } } };
    const saved = await ask('/api/customer/design/v2/add', design, headers);
    const path = '/api/customer/gallery/v1/upload';
    // Set before the first upload, so that the troubles meet the photos from the start. The 1600
    // is twice the timeout of 800 that `send` gives its requests.
    for (const trouble of [{ refuse: 'BUSY' }, { late: 1600 }, { fail: 'cut' }, { fail: 'lost' }]) {
      await ask('/testing/switches', { path, every: 40, ...trouble });
    }

    // Red and green together spell the index, so no two pictures are alike: 37 gives red 37 >> 4 =
    // 2 and green 5 * 16 = 80.
    const files = await Promise.all(
      Array.from({ length: PICTURES }, (_, index) =>
        sharp({
          create: {
            width: 20,
            height: 10 + (index % 20),
            channels: 3,
            background: { r: index >> 4, g: (index & 15) * 16, b: 9 },
          },
        })
          .png()
          .toBuffer(),
      ),
    );
    // The last fifty are pictures that were there before, under another name.
    const items = Array.from({ length: ITEMS }, (_, index): UploadItem => {
      const uri = `photo-${index}`;
      // Mixes the order without ties: 1009 is prime and greater than the number of items, so each
      // gets a priority of its own. Index 1 gets 856, index 2 gets 703.
      const priority = (index * 7919) % 1009;
      return { key: uri, uri, priority, customerDesignId: saved.customerDesignId };
    });
    // The number follows the six characters of "photo-". Past the last picture it starts over:
    // "photo-460" has the content of picture 10.
    const fileOf = ({ key }: UploadItem) => files[Number(key.slice(6)) % PICTURES] as Buffer;

    const storage = createStorage();
    // These outlive the restarts, since the test judges all runs of the app together.
    const finished = new Map<string, UploadTask>();
    const firstAttempts = new Map<string, number>();
    let sent = 0;
    let running = 0;
    let mostRunning = 0;

    function startApp() {
      const end = new AbortController();
      // Requests of the ended app never reach their `running--`, so the count has to begin anew.
      running = 0;
      // Of an app that has ended nothing is heard any more.
      const silence = new Promise<never>(() => {});
      const send: SendPhoto = async (item, { uploadEndpoint, cookie }, signal) => {
        // The old uploader still exists in this process after its end. A promise that never
        // settles keeps it from noting a result or a failure that a closed app could not have
        // seen.
        if (end.signal.aborted) return silence;
        // Later attempts don't count: a photo that failed waits for its pause, and less urgent
        // ones rightly overtake it.
        if (!firstAttempts.has(item.key)) firstAttempts.set(item.key, item.priority);
        sent++;
        running++;
        mostRunning = Math.max(mostRunning, running);
        const body = new FormData();
        body.append('file', new Blob([new Uint8Array(fileOf(item))]) as never);
        for (const [name, value] of Object.entries(notesOf(item))) body.append(name, value);
        try {
          const response = await fetchWithResponseUrl(uploadEndpoint, {
            method: 'POST',
            headers: { Cookie: cookie },
            body,
            timeout: 800,
            signal: AbortSignal.any([signal, end.signal]),
          });
          return readAnswer(response.status, await response.text());
        } finally {
          // Waiting here holds back the return value as well as an exception, so even an answer
          // that was already read gets lost with the app.
          if (end.signal.aborted) await silence;
          running--;
        }
      };
      // A new object for each start, but its methods still work on the one `values` map.
      const keyStore = { ...storage };
      // With a pause of 20 the attempts after a failure wait 20, 40, 80 ms and so on, which keeps
      // the many troubles short.
      const uploader = createUploader({ send, keyStore, connectivity: connected, pause: 20 });
      uploader.onStatus(({ tasks }) => {
        if (end.signal.aborted) return;
        for (const [key, task] of Object.entries(tasks)) {
          if (task.state === 'completed') finished.set(key, task);
        }
      });
      // Comes before `configure`, because the uploader can begin to send as soon as it knows
      // address and cookie, and would do so with its default of two threads.
      uploader.changeThreadsNumber(THREADS);
      uploader.configure({
        uploadEndpoint: `${address}${path}?clientInfo[platform]=2`,
        cookie: `RTC=${login.refreshToken.token}`,
      });
      return { uploader, end: () => end.abort() };
    }

    let app = startApp();
    await app.uploader.uploadMultiFiles(items);
    // Each restart happens with photos under way and others waiting. The new app is handed
    // nothing: it has to go on from the storage alone.
    for (const share of [100, 250, 400]) {
      await until(() => finished.size >= share);
      app.end();
      app = startApp();
    }
    // What the app had not heard of when it ended, it hands over again.
    await until(() => storage.values.size === 0);
    await app.uploader.uploadMultiFiles(items.filter(({ key }) => !finished.has(key)));
    await until(() => finished.size === ITEMS);
    app.end();

    const ids = items.map(({ key }) => finished.get(key)?.result?.id);
    // A photo whose answer was lost is sent again and must get the id it already has, or there
    // would be more than 450 ids.
    expect(new Set(ids).size).toBe(PICTURES);
    // Item 450 has the same bytes as item 0, so the shop must give both the same picture.
    for (let index = PICTURES; index < ITEMS; index++) {
      expect(ids[index]).toBe(ids[index - PICTURES]);
    }
    const gallery = await ask('/api/customer/design/v1/photo/list', saved, headers);
    expect(gallery.total).toBe(PICTURES);
    // Equality tests two things: the limit was never exceeded, and the threads were really used at
    // the same time.
    expect(mostRunning).toBe(THREADS);
    // The shop did make trouble.
    expect(sent).toBeGreaterThan(ITEMS * 1.08);
    // A map keeps the order of insertion, so this lists the priorities as the photos were first
    // tried. They all differ, so just one order is right.
    const order = [...firstAttempts.values()];
    expect(order).toEqual(order.toSorted((a, b) => b - a));
  });
});

describe('by itself', () => {
  const item = (key: string, priority = 1): UploadItem => ({ key, uri: key, priority });

  function start(send: SendPhoto, parts: Partial<Parameters<typeof createUploader>[0]> = {}) {
    const uploader = createUploader({
      send,
      keyStore: createStorage(),
      connectivity: connected,
      pause: 1,
      ...parts,
    });
    // Holds what the listeners hear, not each state an entry passes through: one that is replaced
    // before its batch goes out, after about 100 ms, is missing here.
    const states: Record<string, string[]> = {};
    uploader.onStatus(({ tasks }) => {
      for (const [key, { state }] of Object.entries(tasks)) {
        states[key] ??= [];
        states[key].push(state);
      }
    });
    return { uploader, states };
  }

  test('what the shop will never take fails at once and stays failed, and the rest goes on', async () => {
    const sent: string[] = [];
    const { uploader, states } = start(async ({ key }) => {
      sent.push(key);
      if (key === 'film') throw new ShopRefusal('NOT_A_PICTURE');
      return picture(2000);
    });
    uploader.configure(config);
    await uploader.uploadMultiFiles([item('film', 2), item('photo')]);
    await until(() => states.photo?.at(-1) === 'completed');
    // Both are known by now, so this must only bring a second report for each and no request.
    await uploader.uploadMultiFiles([item('film'), item('photo')]);
    await until(() => states.photo?.length === 2);
    expect(states.film).toEqual(['failed', 'failed']);
    expect(sent).toEqual(['film', 'photo']);
  });

  test('a photo goes into the gallery of each design that needs it: before, while or after it is sent', async () => {
    const sent: unknown[] = [];
    const arrive: (() => void)[] = [];
    const send: SendPhoto = async ({ customerDesignId }) => {
      // A design's id serves as an object key in the entry and can come back as text, so numbers
      // are compared.
      sent.push(Number(customerDesignId));
      await new Promise<void>((resolve) => arrive.push(resolve));
      return picture(2000);
    };
    const keyStore = createStorage();
    // Never configured, so it sends nothing and merely stores one photo with the designs 3 and 4
    // for the next uploader.
    const closed = start(() => new Promise(() => {}), { keyStore });
    const of = (customerDesignId?: number | string) => ({ ...item('photo'), customerDesignId });
    await closed.uploader.uploadMultiFiles([of(), of(3), of(4)]);

    const { uploader, states } = start(send, { keyStore });
    uploader.configure(config);
    await until(() => sent.length === 1);
    // Arrives while the photo is on its way for design 3. Only 5 is new, so it joins the queue
    // behind 4, and the repeated 3 causes no further request.
    await uploader.uploadMultiFiles([of(5), of(3), of()]);
    // Lets one held request go at each look, since the photo is sent once for each design and the
    // next request begins only after the one before.
    const finish = () =>
      until(() => {
        arrive.shift()?.();
        return states.photo?.at(-1) === 'completed';
      });
    await finish();
    expect(sent).toEqual([3, 4, 5]);

    await uploader.uploadMultiFiles([of(6)]);
    await until(() => sent.length === 4);
    // Those whose page is shown again need nothing.
    await uploader.uploadMultiFiles([of(), of('6'), of(3)]);
    await finish();
    expect(sent).toEqual([3, 4, 5, 6]);
  });

  test('the most urgent are made ready once each while others are on their way', async () => {
    const ready: string[] = [];
    const arrive: (() => void)[] = [];
    const { uploader, states } = start(
      async (_item, _config, _signal, prepared) => {
        await new Promise<void>((resolve) => arrive.push(resolve));
        // A failed preparation comes out here, as the failure of the sending. For "gone" the code
        // is a final one, so the photo fails without a second attempt.
        const file = await prepared;
        return picture(file?.size ?? 0);
      },
      {
        prepare: async ({ key }) => {
          ready.push(key);
          if (key === 'gone') throw new ShopRefusal('PHOTO_IS_GONE');
          return new Blob([key]);
        },
      },
    );
    uploader.changeThreadsNumber(1);
    uploader.configure(config);
    const waiting = ['a', 'b', 'c', 'd', 'gone', 'last'];
    // Priorities fall from 9 for "a" to 4 for "last", so the letters go in the order written.
    await uploader.uploadMultiFiles(waiting.map((key, index) => item(key, 9 - index)));
    await until(() => ready.length === 4);
    // "a" is sent at once and needs no preparation ahead. The next four are made ready while it is
    // under way, and "last" has to wait until "b" leaves the queue.
    expect(ready).toEqual(['b', 'c', 'd', 'gone']);
    await until(() => {
      arrive.shift()?.();
      return states.last?.at(-1) === 'completed';
    });
    expect(states.gone?.at(-1)).toBe('failed');
    expect(ready).toEqual(['b', 'c', 'd', 'gone', 'last']);
  });

  test('without a line it waits, and goes on by itself when there is one', async () => {
    let report: (status: { online: boolean }) => void = () => {};
    const sent: string[] = [];
    const connectivity = {
      start(callback: typeof report) {
        report = callback;
      },
    };
    const { uploader, states } = start(
      async ({ key }) => {
        sent.push(key);
        return picture(2000);
      },
      { connectivity },
    );
    report({ online: false });
    uploader.configure(config);
    await uploader.uploadMultiFiles([item('a')]);
    // The report comes about 100 ms after the photo was queued, which leaves time for a mistaken
    // request to show up in `sent`.
    await until(() => !!states.a);
    expect([sent, states.a]).toEqual([[], ['queued']]);
    report({ online: true });
    await until(() => states.a?.at(-1) === 'completed');
  });

  test('a photo that arrived as the app was closed is reported at the next start, not sent again', async () => {
    const keyStore = createStorage();
    const first = start(async () => picture(2000), { keyStore });
    first.uploader.configure(config);
    await first.uploader.uploadMultiFiles([item('a')]);
    await until(() => first.states.a?.at(-1) === 'completed');

    const send = jest.fn();
    // The first uploader keeps its note for five seconds after the end, so this one still finds
    // the photo with its result. No design lacks it, so it is completed without a call of `send`.
    const next = start(send, { keyStore });
    next.uploader.configure(config);
    await until(() => next.states.a?.at(-1) === 'completed');
    expect(send).not.toHaveBeenCalled();
  });

  test('a photo goes with the login of who began it or not at all; a guest’s goes on as the customer’s', async () => {
    const sent: string[] = [];
    const { uploader, states } = start(async ({ key }, { cookie }, signal) => {
      sent.push(`${key} ${cookie}`);
      // The guest's request hangs until it is aborted, and the abort event then rejects it.
      // Without that the single thread would stay taken.
      if (cookie === 'guest') await new Promise((_, end) => signal.addEventListener('abort', end));
      return picture(2000);
    });
    uploader.changeThreadsNumber(1);
    uploader.configure({ ...config, cookie: 'guest', customerId: 1 });
    await uploader.uploadMultiFiles([
      { ...item('under way', 3), customerId: 1 },
      { ...item('waiting', 2), customerId: 1 },
      { ...item('of another tab’s customer'), customerId: 3 },
    ]);
    await until(() => sent.length === 1);
    // `guestId` says whose photos pass to customer 2. The one under way is stopped and starts over
    // with the new cookie, while the photo of customer 3 stays where it is.
    uploader.configure({ cookie: 'anna', customerId: 2, guestId: 1 });
    await until(() => states.waiting?.at(-1) === 'completed');
    expect(sent).toEqual(['under way guest', 'under way anna', 'waiting anna']);
    uploader.configure({ cookie: 'ben', customerId: 3 });
    await until(() => sent.length === 4);
    expect(sent[3]).toBe('of another tab’s customer ben');

    // The same photo of the phone, now for another gallery.
    await uploader.uploadMultiFiles([{ ...item('waiting'), customerId: 3 }]);
    await until(() => sent.length === 5);
    expect(sent[4]).toBe('waiting ben');
  });

  test('a guest’s photo is the customer’s also when the app is closed right after the login', async () => {
    const keyStore = createStorage();
    const { uploader: before } = start(async () => picture(2000), { keyStore });
    // With no threads the photo can't leave before the login, so it is still waiting when the app
    // ends.
    before.changeThreadsNumber(0);
    before.configure({ ...config, customerId: 1 });
    await before.uploadMultiFiles([{ ...item('a'), customerId: 1 }]);
    before.configure({ cookie: 'anna', customerId: 2, guestId: 1 });

    const { uploader, states } = start(async () => picture(2000), { keyStore });
    // No `guestId` this time: the photo is sent only if the change of owner had reached the
    // storage before.
    uploader.configure({ ...config, cookie: 'anna', customerId: 2 });
    await until(() => states.a?.at(-1) === 'completed');
  });

  test('the login of a new customer sends what the old one could not; a logout forgets it', async () => {
    const keyStore = createStorage();
    const { uploader, states } = start(
      async (_item, { cookie }) => {
        if (cookie !== 'RTC=2') throw new ShopRefusal('NOT_LOGGED_IN');
        return picture(2000);
      },
      { keyStore, pause: 100_000 },
    );
    uploader.configure(config);
    const credentials = { accessToken: 'secret' };
    await uploader.uploadMultiFiles([{ ...item('a'), credentials }]);
    await until(() => states.a?.at(-1) === 'retry');
    // The photo is stored while it waits for its retry, but its access token must not be written
    // along with it.
    expect([...keyStore.values.values()].join()).not.toContain('secret');
    uploader.configure({ cookie: 'RTC=2' });
    await until(() => states.a?.at(-1) === 'completed');

    // Without threads "b" stays in the queue and in the storage, so `clearState` has something to
    // remove.
    uploader.changeThreadsNumber(0);
    await uploader.uploadMultiFiles([item('b')]);
    await uploader.clearState();
    expect(keyStore.values.size).toBe(0);
  });
});
