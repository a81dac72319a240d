/*
 * Checks how the shop serves the built web app from a folder that the tests fill themselves. Page
 * addresses get index.html, to be checked again at each visit, while scripts with a hash in their
 * name may be cached for good. The last test adds version folders beside these files and moves the
 * clock to see how long replaced scripts stay available.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { keepReplacedScripts } from '../../scripts/keepReplacedScripts.ts';
import { openTestShop } from '../testing/openTestShop.ts';

let shop: Awaited<ReturnType<typeof openTestShop>>;
// SCRIPT is declared further down, which works because this callback runs after the whole module
// has been evaluated.
beforeAll(async () => {
  shop = await openTestShop();
  mkdirSync(join(shop.webFolder, 'js'), { recursive: true });
  writeFileSync(join(shop.webFolder, 'index.html'), '<title>Brightmoor</title>');
  writeFileSync(join(shop.webFolder, SCRIPT), 'let a = 1;\n'.repeat(1000));
});
afterAll(() => shop.close());

const SCRIPT = 'js/entry-0123456789abcdef0123456789abcdef.js';
const PAGE = { Accept: 'text/html,*/*' };
const get = (path: string, headers: Record<string, string> = {}) =>
  fetch(`${shop.address()}/${path}`, { headers });

test.each(['', 'basket', 'be/fr/basket', 'index.html'])('"%s" opens the app', async (path) => {
  const page = await get(path, PAGE);
  expect(page.headers.get('content-type')).toContain('text/html');
  expect(page.headers.get('cache-control')).toBe('no-cache');
  expect(await page.text()).toBe('<title>Brightmoor</title>');
  const tag = page.headers.get('etag') as string;
  expect((await get(path, { ...PAGE, 'If-None-Match': tag })).status).toBe(304);
});

test('scripts travel small and are kept for good', async () => {
  const script = await get(SCRIPT, { 'Accept-Encoding': 'br' });
  expect(script.headers.get('cache-control')).toContain('immutable');
  expect(script.headers.get('content-encoding')).toBe('br');
  expect(Number(script.headers.get('content-length'))).toBeLessThan(200);
  expect(await script.text()).toBe('let a = 1;\n'.repeat(1000));
});

test.each(['api/basket', 'do/1/page', 'js/missing.js', '..%2fdata%2fworlds%2fmain%2fshop.sqlite'])(
  '%s is no page of the app',
  async (path) => {
    // The script is asked for without the Accept header of a page, the others with it, so even a
    // visitor's browser must not get index.html for them.
    const answer = await get(path, path.startsWith('js') ? {} : PAGE);
    // A SQLite file begins with the words "SQLite format 3", so this would reveal the database in
    // the answer. For the path with dots the status is left open.
    expect(await answer.text()).not.toContain('SQLite');
    if (!path.startsWith('..')) expect(answer.status).toBe(404);
  },
);

test('a page that was opened before a new version gets its scripts for another month', async () => {
  const folder = '_expo/static/js/web';
  let time = Date.now();
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => time);
  let before = 'none';
  const release = (version: string, days: number) => {
    time += days * 24 * 60 * 60 * 1000;
    mkdirSync(join(shop.webFolder, version, folder), { recursive: true });
    writeFileSync(join(shop.webFolder, version, 'index.html'), '<script src="entry.js"></script>');
    writeFileSync(join(shop.webFolder, version, folder, `${version}.js`), version);
    keepReplacedScripts(join(shop.webFolder, before), join(shop.webFolder, version));
    before = version;
  };
  // Looks in the folder of the latest release, so an older script is found there if
  // keepReplacedScripts carried it over.
  const find = async (script: string) => (await get(`${before}/${folder}/${script}.js`)).status;

  release('first', 0);
  // The month begins when a version is replaced, however long it was the latest one.
  release('second', 300);
  release('third', 29);
  expect([await find('first'), await find('second'), await find('third')]).toEqual([200, 200, 200]);
  // This is day 331. The first version was replaced on day 300, 31 days ago, and is gone; the
  // second was replaced on day 329, 2 days ago, and stays.
  release('fourth', 2);
  expect([await find('first'), await find('second')]).toEqual([404, 200]);
  clock.mockRestore();
});
