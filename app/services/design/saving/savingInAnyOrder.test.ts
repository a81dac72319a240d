import { setImmediate } from 'node:timers';
import { getPublicDesign, getPublicSpreadDesign } from '../../../../shop/catalogue/getPublicDesign';
import { convertPublicDesignPages } from '../../../design/formats/shortKey/convertPublicDesignPages';
import type { ShortKeyPages } from '../../../design/formats/shortKey/ShortKeyPage';
import { readSpreadDocument } from '../../../design/formats/spread/readSpreadDocument';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { http } from '../../../platform/http';
import type { PaperFormatRecord } from '../../../products/paperFormats';
import { setRuntime } from '../../../runtime';
import { backgroundUploadCheck } from '../../../state/backgroundUpload';
import { cartSetData } from '../../../state/cart';
import { type AppStore, createStore } from '../../../state/createStore';
import * as designStructure from '../../../state/designStructure';
import { requestSaveToBackend, setPage, setTextFieldContent } from '../../../state/designStructure';
import { remove } from '../../../state/draft';
import { loginGuestUser } from '../../../state/guest';
import { listenerMiddleware, startAppListening } from '../../../state/listeners';
import { createPersistStorage } from '../../../state/persistence/createPersistStorage';
import { memoryKeyStore, memorySecureStore } from '../../../state/persistence/memoryStores';
import { endpoints } from '../../api/endpoints';
import { designStructureSaga } from './designStructureSaga';
import { designOfDraft, loadDraftToState } from './drafts';
import { draftWatcher } from './draftWatcher';
import { openShopInMemory } from './testing/openShopInMemory';

jest.mock('../../../platform/secureStore', () => ({
  secureStore: jest.requireActual('../../../state/persistence/memoryStores').memoryKeyStore(),
}));
jest.mock('../../../state/logWatcherError', () => ({
  logWatcherError: (error: unknown) => {
    throw error;
  },
}));

/** Whatever can go on without a timer has gone on. */
const settle = () => new Promise<void>((resolve) => setImmediate(resolve));

/** Each fault that was put into the saving on purpose came to light within 150 orders. */
const ORDERS = Number(process.env.SAVING_ORDERS ?? 500);
const STEPS = 30;
const START = 1_700_000_000_000;
const SHOP = { origin: 'http://localhost', locale: 'en-XX' };

/** A card, and a picture for the wall with a text on it: the shop keeps them in different forms. */
function makeTemplates(): Partial<DesignStructure>[] {
  const card = getPublicDesign('wedding-arch-portrait-sage', SHOP)!;
  const wall = getPublicSpreadDesign('canvas-wallart-20x20', SHOP)!;
  const plain = <T>(value: unknown) => JSON.parse(JSON.stringify(value)) as T;
  const read = readSpreadDocument(plain(wall.designStructure), {} as PaperFormatRecord, 1)!;
  const page = read.pages[0]!;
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

/** The same numbers from the same seed. */
function randomOf(seed: number) {
  let state = seed * 2654435761 + 1;
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
  return { next, below: (limit: number) => Math.floor(next() * limit) };
}

/** What the customer typed last: each text names its design, and counts. */
const textOf = (design?: Partial<DesignStructure> | null) =>
  design?.pages?.[0]?.frameTextMap[0]?.content ?? '';
const nameIn = (text: string) => /design \d+/.exec(text)?.[0] ?? '';

async function play(seed: number, templates: Partial<DesignStructure>[]) {
  const random = randomOf(seed);
  const shop = openShopInMemory();
  /** The shop's clock, which nobody sets back. */
  const shopTime = () => START + now;
  shop.db.function('unixepoch', () => Math.floor(shopTime() / 1000));
  const entries = new Map<string, string>();
  const log: string[] = [];

  /** Milliseconds since the beginning, whatever the phone's clock says. */
  let now = 0;
  let isOnline = true;
  let isCalm = false;
  /** Requests of an earlier run never hear an answer. */
  let run = 0;
  const cutOff = new Set<() => void>();
  /** Adds that the shop carried out and the app never heard of, by design; and orders. */
  const excused: Record<string, number> = {};
  const excuse = (name: string) => {
    excused[name] = (excused[name] ?? 0) + 1;
  };

  /** As `advanceTimersByTimeAsync`, which takes a real millisecond for each timer. */
  async function pass(milliseconds: number) {
    now += milliseconds;
    let isOver = false;
    setTimeout(() => {
      isOver = true;
    }, milliseconds);
    await settle();
    while (!isOver) {
      jest.advanceTimersToNextTimer();
      await settle();
    }
  }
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
    const mine = run;
    const isGone = () => !isOnline || run !== mine;
    const fail = () => {
      throw new TypeError('Network request failed');
    };
    const path = new URL(String(address)).pathname.replace(/^.*?(?=\/api\/)/, '');
    if (isGone()) fail();
    if (path === endpoints.ping) return { status: 200, json: async () => ({}) } as Response;

    const fate = isCalm ? 1 : random.next();
    await travel(isCalm ? 20 : random.below(fate < 0.2 ? 5000 : 300));
    if (isGone() || fate < 0.05) fail();
    const answer =
      fate < 0.12
        ? { error: { code: 'BUSY', message: 'Try again later' } }
        : await shop.answer(init.method ?? 'GET', path, String(init.body ?? ''));
    const isAdd = 'data' in answer && path.endsWith('/add');
    const name = isAdd ? nameIn(String(init.body)) : '';
    try {
      await travel(isCalm ? 20 : random.below(fate < 0.3 ? 5000 : 300));
      if (isGone() || (fate > 0.12 && fate < 0.2)) fail();
    } catch (lost) {
      if (isAdd) excuse(name);
      throw lost;
    }
    const headers = new Headers({ date: new Date(shopTime()).toUTCString() });
    return { status: 200, headers, json: async () => answer } as Response;
  });

  let store!: AppStore;
  let isAlive = { yes: true };
  async function start() {
    const life = { yes: true };
    isAlive = life;
    const keyStore = memoryKeyStore(entries, () => (life.yes ? undefined : new Promise(() => {})));
    let onRestored = () => {};
    const restored = new Promise<void>((resolve) => {
      onRestored = resolve;
    });
    store = createStore({
      storage: createPersistStorage(keyStore, memorySecureStore()),
      networkDetector() {},
      onRestored,
    });
    setRuntime(store);
    await restored;
    store.dispatch(loginGuestUser({ customerId: 1, roleId: 1 }));
    draftWatcher(startAppListening);
    designStructureSaga(startAppListening);
  }
  async function end(isClosed: boolean) {
    if (isClosed) await store.flush(true).catch(() => {});
    isAlive.yes = false;
    run += 1;
    listenerMiddleware.clearListeners();
    for (const cut of cutOff) cut();
    cutOff.clear();
    const wasOnline = isOnline;
    isOnline = false; // until whatever the old run still tries has failed
    await pass(3000);
    isOnline = wasOnline;
  }

  const design = () => store.getState().designStructure;
  const drafts = () => store.getState().draft;
  /** The newest text of each draft, and when it was typed. */
  const newest = new Map<string, { text: string; at: number }[]>();
  const deleted = new Map<string, number>();
  let isUndoable = false;
  let edits = 0;
  let designs = 0;

  function note() {
    const { draftId } = design();
    if (!draftId || !textOf(design())) throw new Error('An edited design has no draft');
    const texts = newest.get(draftId) ?? [];
    if (nameIn(texts[0]?.text ?? '') !== (texts[0] ? nameIn(textOf(design())) : '')) {
      throw new Error(`"${texts[0]!.text}" and "${textOf(design())}" share a draft`);
    }
    if (texts.at(-1)?.text !== textOf(design())) texts.push({ text: textOf(design()), at: now });
    newest.set(draftId, texts);
  }
  const nextText = () => `${nameIn(textOf(design()))}, edit ${++edits}`;
  function begin() {
    store.dispatch(designStructure.resetState());
    const template = templates[random.below(templates.length)]!;
    store.dispatch(
      designStructure.setData({
        ...template,
        customerDesignId: random.next() < 0.5 ? null : undefined,
      }),
    );
    store.dispatch(setTextFieldContent(0, 0, `design ${++designs}`));
    isUndoable = false;
    note();
  }
  function type() {
    store.dispatch(setTextFieldContent(0, 0, nextText()));
    note();
  }
  const pick = <T>(list: T[]) => list[random.below(list.length)];

  const steps: [weight: number, name: string, step: () => unknown][] = [
    [10, 'type', type],
    [
      4,
      'set page',
      () => {
        const page = design().pages[0]!;
        const frameTextMap = [{ ...page.frameTextMap[0], content: nextText() }];
        store.dispatch(
          setPage(0, {
            ...page,
            frameTextMap: [...frameTextMap, ...page.frameTextMap.slice(1)],
          }),
        );
        isUndoable = true;
        note();
      },
    ],
    [
      2,
      'undo',
      () => {
        if (!isUndoable) return;
        store.dispatch(designStructure.undo());
        note();
      },
    ],
    [4, 'save', () => store.dispatch(requestSaveToBackend())],
    [8, 'wait a moment', () => pass(random.below(700))],
    [5, 'wait', () => pass(random.below(8000))],
    [2, 'wait long', () => pass(61_000)],
    [
      3,
      'connection',
      () => {
        isOnline = !isOnline;
      },
    ],
    [1, 'clock set back', () => jest.setSystemTime(Date.now() - random.below(10_000_000))],
    [2, 'begin', begin],
    [
      4,
      'open',
      () => {
        const draftId = pick([...newest.keys()])!;
        store.dispatch(loadDraftToState(draftId));
        isUndoable = false;
        if (textOf(design()) !== newest.get(draftId)!.at(-1)!.text) {
          throw new Error(`${draftId} opened as "${textOf(design())}"`);
        }
      },
    ],
    [
      1,
      'order',
      () => {
        const row = pick(
          shop.db.prepare('SELECT * FROM customerDesigns WHERE orderId IS NULL').all(),
        ) as { customerDesignId: number; structure: string } | undefined;
        if (!row) return;
        shop.db
          .prepare('UPDATE customerDesigns SET orderId = 1 WHERE customerDesignId = ?')
          .run(row.customerDesignId);
        excuse(nameIn(row.structure));
      },
    ],
    [
      2,
      'pay',
      async () => {
        const inBasket = Object.values(drafts()).map(designOfDraft);
        const items = inBasket
          .filter((each) => each?.customerDesignId)
          .map((each) => ({
            customerDesignId: each!.customerDesignId!,
            quantity: 1,
            productTypeId: 1,
          }));
        store.dispatch(cartSetData({ carts: [{ orderId: 1, items }] }));
        const ask = () =>
          new Promise<boolean>((resolve) => {
            store.dispatch(backgroundUploadCheck({ resolve }));
          });
        ask();
        await pass(random.below(1500));
        type();
        const isSaved = ask();
        await pass(random.below(600));
        store.dispatch(backgroundUploadCheck({}));
        let answer: boolean | undefined;
        isSaved.then((value) => {
          answer = value;
        });
        for (let wait = 0; answer === undefined; wait += 1) {
          if (wait > 200) throw new Error('The payment waits for ever');
          await pass(1000);
        }
        if (!answer) return;
        for (const { customerDesignId } of items) {
          const draft = Object.values(drafts())
            .map(designOfDraft)
            .find((each) => each?.customerDesignId === customerDesignId);
          // An ordered design was saved as a new one.
          if (draft) inShop(textOf(draft), customerDesignId);
        }
      },
    ],
    [
      1,
      'delete',
      async () => {
        const draftId = pick([...newest.keys()])!;
        store.dispatch(remove(draftId));
        newest.delete(draftId);
        deleted.set(draftId, now);
        await pass(1 + random.below(3000));
        if (drafts()[draftId]) throw new Error(`${draftId} was deleted and came back`);
        if (draftId === design().draftId) begin();
      },
    ],
    [2, 'close and start', () => restart(true)],
    [1, 'die and start', () => restart(false)],
  ];
  const total = steps.reduce((sum, [weight]) => sum + weight, 0);

  async function restart(isClosed: boolean) {
    await end(isClosed);
    await start();
    // Without a warning, what was done in the last moments is gone.
    const isStored = (at: number) => isClosed || at < now - 3000 - 260;
    for (const [draftId, at] of deleted) {
      if (!isStored(at)) store.dispatch(remove(draftId));
      else if (drafts()[draftId]) throw new Error(`${draftId} was deleted and came back`);
    }
    for (const [draftId, texts] of newest) {
      const kept = textOf(designOfDraft(drafts()[draftId]));
      const at = texts.findLastIndex(({ text }) => text === kept);
      const lost = at < 0 ? texts : texts.slice(at + 1);
      if (lost.some((each) => isStored(each.at))) {
        throw new Error(`${draftId} came back as "${kept}", not "${texts.at(-1)!.text}"`);
      }
      if (at < 0) newest.delete(draftId);
      else newest.set(draftId, texts.slice(0, at + 1));
    }
    const [draftId] = [...newest.keys()];
    if (draftId) store.dispatch(loadDraftToState(draftId));
    else begin();
    isUndoable = false;
  }

  function inShop(text: string, customerDesignId: number | null | undefined) {
    const row = shop.db
      .prepare('SELECT structure FROM customerDesigns WHERE customerDesignId = ?')
      .get(customerDesignId ?? 0) as { structure: string } | undefined;
    const isThere = row?.structure.includes(`${text}<`) || row?.structure.includes(`"${text}"`);
    if (!isThere) throw new Error(`The shop has no "${text}" under ${customerDesignId}`);
  }

  try {
    await start();
    begin();
    for (let count = 0; count < STEPS; count++) {
      let at = random.below(total);
      const [, name, step] = steps.find(([weight]) => {
        at -= weight;
        return at < 0;
      })!;
      log.push(name);
      await step();
    }

    log.push('all is well');
    isOnline = true;
    isCalm = true;
    await pass(20_000);
    for (const [draftId, texts] of newest) {
      const { text } = texts.at(-1)!;
      expect([draftId, textOf(designOfDraft(drafts()[draftId]))]).toEqual([draftId, text]);
      store.dispatch(loadDraftToState(draftId));
      store.dispatch(requestSaveToBackend());
      await pass(3000);
      expect(textOf(design())).toBe(text);
      inShop(text, design().customerDesignId);
      const name = nameIn(text);
      const copies = shop.db
        .prepare('SELECT structure FROM customerDesigns')
        .all()
        .filter(({ structure }) => nameIn(String(structure)) === name).length;
      if (copies > 1 + (excused[name] ?? 0)) throw new Error(`The shop has ${copies} of ${name}`);
    }
    expect(Object.keys(drafts()).toSorted()).toEqual([...newest.keys()].toSorted());
  } catch (failure) {
    throw new Error(`Order ${seed}: ${log.join(', ')}: ${(failure as Error).message}`, {
      cause: failure,
    });
  } finally {
    await end(false);
    shop.db.close();
  }
  return { drafts: newest.size };
}

beforeEach(() => {
  jest.useFakeTimers({ now: START });
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test(`no design is lost, doubled or overwritten in ${ORDERS} random orders of events`, async () => {
  const templates = makeTemplates();
  for (let seed = 1; seed <= ORDERS; seed++) await play(seed, templates);
}, 600_000);
