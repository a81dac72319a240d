/*
 * Drives the upload watcher with a real store, a mocked uploader and fake time. The function that
 * start resolves with dispatches an action, lets time pass and returns the uris of each hand-over
 * so far, so expectations add up within a test. Mostly the watcher has to wait for a quiet spell;
 * a logout, and photos that arrive, are the cases where it must act sooner.
 */
import { configureStore } from '@reduxjs/toolkit';
import type { DesignImage, PageRecord } from '../../design/structure/record/DesignStructure';
import { makeUploadKey } from '../../design/structure/record/uploadSize';
import { getLeafRouteName } from '../../navigation/NavigationService';
import { uploader } from '../../platform/uploader';
import { setRuntime } from '../../runtime';
import { backgroundUploadStateUpdate } from '../../state/backgroundUpload';
import * as designStructure from '../../state/designStructure';
import { clearGuestUser, loginGuestUser } from '../../state/guest';
import { rootReducer } from '../../state/rootReducer';
import { loginUser, logoutUser } from '../../state/user';
import { startUploadWatcher } from './startUploadWatcher';

// Nothing is really uploaded: a photo counts as arrived when a test dispatches that status itself.
jest.mock('../../platform/uploader', () => ({
  uploader: {
    configure: jest.fn(),
    uploadMultiFiles: jest.fn(async () => {}),
    clearState: jest.fn(async () => {}),
    changeThreadsNumber: jest.fn(),
    changeStartDelay: jest.fn(),
    onStatus: jest.fn(),
  },
}));
jest.mock('../../navigation/NavigationService', () => ({
  getLeafRouteName: jest.fn(() => 'Home'),
}));
jest.mock('../login/tokens', () => ({ getToken: jest.fn(async () => 'first') }));

const sent = jest.mocked(uploader.uploadMultiFiles);
/**
 * Milliseconds without a change after which a hand-over is expected.
 */
const QUIET = 2000;

const photo = (uri: string): DesignImage => ({ uri, width: 40, height: 30, storageType: 'local' });

/** A cover: its photos go up as they are. */
const pageOf = (...uris: string[]) =>
  ({
    type: 'cover',
    images: uris.map(photo),
    frameImageMap: uris.map((_, imageIdx) => ({ imageIdx })),
  }) as unknown as PageRecord;

const show = (...uris: string[]) => designStructure.setData({ pages: [pageOf(...uris)] });

/**
 * The key is made with the same 40 by 30 that photo gives, so that the upload is matched with the
 * page's image.
 */
const arrived = (uri: string, id: number) =>
  backgroundUploadStateUpdate({
    activeTasks: 0,
    queuedTasks: 0,
    uncompletedTasks: 0,
    tasks: {
      [makeUploadKey(uri, 40, 30)]: { state: 'completed', uri, result: { id, url: `/${id}` } },
    },
  });

async function start() {
  const store = configureStore({ reducer: rootReducer, middleware: (all) => all({ thunk: true }) });
  setRuntime({ ...store, isReady: Promise.resolve() });
  startUploadWatcher({ ...store, isReady: Promise.resolve() } as never);
  // Lets the work of the start itself run out before the first action.
  await jest.advanceTimersByTimeAsync(QUIET);
  return async (action: Parameters<typeof store.dispatch>[0], rest = QUIET) => {
    store.dispatch(action);
    await jest.advanceTimersByTimeAsync(rest);
    return sent.mock.calls.map(([items]) => items.map(({ uri }) => uri));
  };
}

beforeEach(() => {
  jest.useFakeTimers();
  // This clears recorded calls but keeps return values, which is why tests that change the route
  // set it back to Home.
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

test('hands over what the shop lacks, whenever that changes, and the urgent first', async () => {
  const run = await start();
  expect(await run(show('a', 'b'))).toEqual([['a', 'b']]);
  expect(sent.mock.calls[0]?.[0].map(({ priority }) => priority)).toEqual([100_000, 100_001]);
  // A login changes the state but not what the shop lacks, so no second hand-over follows.
  expect(await run(loginUser({ customerId: 1 }))).toHaveLength(1);
  expect(await run(arrived('a', 2000))).toEqual([['a', 'b'], ['b']]);
  expect(await run(arrived('b', 2001))).toHaveLength(2);
});

test('waits until the app has come to rest', async () => {
  const run = await start();
  await run(show('a'), QUIET - 100);
  // The second change comes after 1900 ms and begins the wait anew: nothing is sent by 3800 ms,
  // and a single hand-over follows at 3900 ms.
  expect(await run(show('a', 'b'), QUIET - 100)).toEqual([]);
  await jest.advanceTimersByTimeAsync(100);
  expect(sent).toHaveBeenCalledTimes(1);
});

test('photos that could not be handed over are handed over at the next rest', async () => {
  const run = await start();
  sent.mockRejectedValueOnce(new Error('no room'));
  await run(show('a'));
  // The list is the same as before, yet it is sent again because the first attempt was rejected.
  expect(await run(loginUser({ customerId: 1 }))).toEqual([['a'], ['a']]);
});

test('a photo whose upload was cancelled is handed over again while a page has it', async () => {
  const run = await start();
  await run(show('a'));
  // The listener that the watcher gave to the uploader; the test calls it as the uploader would,
  // then puts the same tasks into the store.
  const report = jest.mocked(uploader.onStatus).mock.lastCall?.[0];
  const status = { activeTasks: 0, queuedTasks: 0, uncompletedTasks: 0 };
  const tasks = { [makeUploadKey('a', 40, 30)]: { state: 'cancelled' as const, uri: 'a' } };
  report?.({ ...status, tasks });
  expect(await run(backgroundUploadStateUpdate({ ...status, tasks }))).toEqual([['a'], ['a']]);
});

test('a logout forgets the uploads of the customer, before anybody else logs in', async () => {
  const run = await start();
  await run(loginUser({ customerId: 1 }));
  expect(uploader.clearState).not.toHaveBeenCalled();
  // With a rest of 0, clearing cannot have waited for the quiet spell.
  await run(logoutUser(), 0);
  expect(uploader.clearState).toHaveBeenCalledTimes(1);
});

/**
 * The number of threads and the start delay that the uploader was given last.
 */
const paceOf = () =>
  [uploader.changeThreadsNumber, uploader.changeStartDelay].map((call) =>
    jest.mocked(call).mock.lastCall?.at(0),
  );

// The pairs equal the high, low, disabled and default settings of getUploaderThreadSettings for a
// phone that is not low-end.
test.each([
  ['Basket', 4, 0],
  ['Editor', 1, 1000],
  ['Login', 0, 0],
  ['NoSuchScreen', 2, 0],
])('on %s %i photos at a time are sent, each after %i ms', async (route, threads, delay) => {
  const run = await start();
  jest.mocked(getLeafRouteName).mockReturnValue(route);
  await run(loginUser({ customerId: 1 }));
  expect(paceOf()).toEqual([threads, delay]);
  jest.mocked(getLeafRouteName).mockReturnValue('Home');
});

test('while photos arrive, a screen can only hurry them', async () => {
  const run = await start();
  jest.mocked(getLeafRouteName).mockReturnValue('Editor');
  await run(loginUser({ customerId: 1 }));
  // CanvasPreview alone would hold uploads, as the zeros after the rest show. An arrival there
  // must not slow the pace, so the 4 threads from ReviewOrder stay until then.
  for (const [id, route, threads] of [
    [1, 'ReviewOrder', 4],
    [2, 'CanvasPreview', 4],
  ] as const) {
    jest.mocked(getLeafRouteName).mockReturnValue(route);
    await run(arrived('a', id), 0);
    expect(paceOf()).toEqual([threads, 0]);
  }
  await jest.advanceTimersByTimeAsync(QUIET);
  expect(paceOf()).toEqual([0, 0]);
  jest.mocked(getLeafRouteName).mockReturnValue('Home');
});

test('straight from a new design to the basket: its photos wait for no rest', async () => {
  const run = await start();
  jest.mocked(getLeafRouteName).mockReturnValue('CanvasPreview');
  await run(loginUser({ customerId: 1 }));
  expect(await run(show('a'), 100)).toEqual([]);
  jest.mocked(getLeafRouteName).mockReturnValue('Basket');
  // Photo b is on no page; its arrival merely makes the watcher look again, now on Basket, and a
  // goes out 100 ms after it was shown.
  expect(await run(arrived('b', 1), 0)).toEqual([['a']]);
  jest.mocked(getLeafRouteName).mockReturnValue('Home');
});

test('photos that a guest had under way when the login was lost are begun anew by the next', async () => {
  const run = await start();
  await run(loginGuestUser({ customerId: 7 }));
  await run(show('a'));
  // Photo a has not arrived when the login is lost, so it has to go out again under customer 8.
  await run(clearGuestUser(), 0);
  await run(loginGuestUser({ customerId: 8 }));
  expect(sent.mock.calls.map(([items]) => items.map(({ customerId }) => customerId))).toEqual([
    [7],
    [8],
  ]);
});
