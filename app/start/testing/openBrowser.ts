import { topics } from '../../../shop/topics';
import { groupByDays } from '../../platform/photoLibrary/groupByDays';
import type { PhotoLibrary } from '../../platform/photoLibrary/types';
import { openShopInMemory } from '../../services/testing/openShopInMemory';
import { memoryKeyStore } from '../../state/persistence/memoryStores';
import { bundleApp } from './bundleApp';
import { leavePage } from './leavePage';

type Page = typeof import('./insidePage');

let build: ((doors: object) => Page) | undefined;

const crashReports = {
  init() {},
  registerNavigationContainer() {},
  setUserId() {},
  writeLine() {},
  captureError() {},
};

const PHOTOS = Array.from({ length: 30 }, (_, at) => ({
  uri: `http://localhost/own-photos/${at}.jpg`,
  width: at % 3 ? 4000 : 3000,
  height: at % 3 ? 3000 : 4000,
  timestamp: 1_700_000_000 + at,
}));

const photoLibrary: PhotoLibrary = {
  getImages: async () => PHOTOS,
  getImagesGroupedByDays: async () => groupByDays(PHOTOS),
  getAlbums: async () => [
    {
      localIdentifier: '',
      title: 'All photos',
      assetCount: PHOTOS.length,
      type: null,
      subType: null,
      previewAsset: { image: PHOTOS[0]!, timestamp: PHOTOS[0]!.timestamp },
    },
  ],
  requestAccess: async () => true,
  hasAccess: async () => true,
  getLocation: async () => undefined,
  withWidth: (uri) => uri,
  setOwner() {},
  takeFromGuests: async () => {},
  remove: async () => {},
  import: null,
};

/** What a browser keeps of the shop's pages. */
export interface Stored {
  entries: Map<string, string>;
  secrets: Map<string, string>;
}

export interface Asked {
  method: string;
  /** Without the host, and with its query. */
  address: string;
  body: string;
}

/** What becomes of a request; without an answer of its own, the shop gives one. `send` asks it. */
export type Fate = (
  asked: Asked,
  send: () => Promise<Response>,
) => undefined | Promise<Response | undefined>;

/** As far as the app reads one. */
export const respond = (status: number, text: string, url = 'http://localhost/') =>
  ({
    status,
    ok: status < 300,
    url,
    headers: new Headers(),
    text: async () => text,
    json: async () => JSON.parse(text),
  }) as Response;

/**
 * For tests: a browser whose page is the whole app, from its entry on, beside the local shop. Each
 * `open` is a new page with all modules loaded anew; what is stored stays. Needs fake timers.
 */
export function openBrowser(shop = openShopInMemory(topics)) {
  build ??= bundleApp<Page>(
    'insidePage',
    ['doors'],
    ['crashReports', 'keyStore', 'photoLibrary', 'secureStore'],
  );
  const openPage = build;
  let decide: Fate = () => undefined;
  let page = 0;

  async function answer(url: string, init: RequestInit = {}) {
    const { pathname, search } = new URL(url, 'http://localhost');
    const asked = {
      method: init.method ?? 'GET',
      address: pathname + search,
      body: String(init.body ?? ''),
    };
    const headers = Object.fromEntries(
      Object.entries((init.headers as Record<string, string>) ?? {}).map(([name, value]) => [
        name.toLowerCase(),
        value,
      ]),
    );
    async function send() {
      if (asked.method === 'HEAD') return respond(200, '');
      const { status, json } = await shop.ask({ ...asked, url, headers });
      return respond(status, JSON.stringify(json), url);
    }
    return (await decide(asked, send)) ?? send();
  }

  const fetch = (mine: number) => (url: string, init?: RequestInit) =>
    new Promise<Response>((resolve, reject) => {
      const { signal } = init ?? {};
      const end = () => reject(signal?.reason);
      if (signal?.aborted) end();
      signal?.addEventListener('abort', end);
      // A closed page hears nothing more.
      answer(String(url), init).then(
        (response) => mine === page && resolve(response),
        (error) => mine === page && reject(error),
      );
    });

  return {
    shop,
    onRequest(next: Fate) {
      decide = next;
    },
    open({ entries, secrets }: Stored) {
      jest.clearAllTimers();
      leavePage();
      page++;
      document.body.innerHTML = '<div id="root"></div>';
      globalThis.fetch = fetch(page) as typeof globalThis.fetch;
      return openPage({
        crashReports,
        keyStore: memoryKeyStore(entries),
        photoLibrary,
        secureStore: memoryKeyStore(secrets),
      });
    },
  };
}
