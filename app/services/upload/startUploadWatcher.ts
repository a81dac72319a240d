import isEqual from 'fast-deep-equal';
import { SECOND } from '../../helpers/timeUnits';
import { getLeafRouteName } from '../../navigation/NavigationService';
import { type RouteFacts, routeTable } from '../../navigation/routeTable';
import { uploader } from '../../platform/uploader';
import type { AppStore } from '../../state/createStore';
import { currentCustomerId } from '../login/currentUser';
import { configureCookieOnce } from './configureCookie';
import { getUploaderThreadSettings } from './getUploaderThreadSettings';
import { itemsToUpload } from './itemsToUpload';
import { uploadMultiFiles } from './uploadMultiFiles';
import { clearUploadState } from './uploadTasks';

const QUIET_TIME = 2 * SECOND;

const priorityOf = (route: string | null) =>
  (routeTable as Record<string, RouteFacts>)[route ?? '']?.uploaderPriority ?? 'default';

/**
 * For the rest of the run: hands over the photos that the shop lacks when they have changed and the app
 * has come to rest, and lets the screen on top say how busy the uploader may be. A logout forgets all
 * uploads.
 */
export function startUploadWatcher({
  getState,
  subscribe,
  isReady,
}: Pick<AppStore, 'getState' | 'subscribe' | 'isReady'>) {
  let handedOver: readonly string[] = [];
  let owner: number | undefined;
  let route: string | null | undefined;
  let threads: number | undefined;
  let startDelay = 0;

  /** At once: the next login must not send the photos of the last. */
  function checkLogin() {
    const current = currentCustomerId(getState());
    if (owner && !current) {
      clearUploadState().catch(() => {});
      // What is still on a page is the next one's, also if a guest's login was lost.
      handedOver = [];
    }
    owner = current;
  }

  function checkPhotos() {
    const items = itemsToUpload(getState());
    const keys = Object.keys(items);
    if (isEqual(keys, handedOver)) return;
    handedOver = keys;
    uploadMultiFiles(items).catch(() => {
      // Nothing was queued: the next check tries again.
      if (handedOver === keys) handedOver = [];
    });
  }

  /**
   * At rest, each screen has its pace. One that wants more photos sent has it at once: each that arrives
   * is a change, and an order waits for the last. While they arrive, nothing slows them down.
   */
  async function checkRoute(isAtRest: boolean) {
    const current = getLeafRouteName();
    if (current === route) return;
    const settings = (await getUploaderThreadSettings())[priorityOf(current)];
    if (!isAtRest && settings.numberOfThreads < (threads ?? 0)) return;
    route = current;
    // First, or the new threads begin with the old delay.
    if (settings.startDelay !== startDelay) {
      startDelay = settings.startDelay;
      uploader.changeStartDelay(startDelay);
    }
    if (settings.numberOfThreads !== threads) {
      const isFaster = settings.numberOfThreads > (threads ?? 0);
      threads = settings.numberOfThreads;
      uploader.changeThreadsNumber(threads);
      // Whoever goes straight from a new book to the order waits for its pages, and for no rest before.
      if (isFaster && !isAtRest) checkPhotos();
    }
  }

  let timer: ReturnType<typeof setTimeout> | undefined;
  function onChange() {
    checkLogin();
    checkRoute(false);
    clearTimeout(timer);
    timer = setTimeout(() => {
      checkPhotos();
      checkRoute(true);
    }, QUIET_TIME);
  }

  isReady.then(() => {
    subscribe(onChange);
    onChange();
    // What an earlier run left goes on even when this one has nothing to add.
    configureCookieOnce().catch(() => {});
  });
  uploader.onStatus(({ tasks }) => {
    // Who takes a photo out of the selection may still have it on a page: then it is sent after all.
    if (Object.values(tasks).some(({ state }) => state === 'cancelled')) handedOver = [];
  });
}
