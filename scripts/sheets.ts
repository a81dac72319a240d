import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { type BrowserContext, chromium, type Page, type Request } from '@playwright/test';
import type { TextKey } from '../app/translations/en-XX.ts';
import { accessFaults, codesHeard } from '../journeys/accessFaults.ts';
import { logIn } from '../journeys/logIn.ts';
import { findChromium } from './findChromium.ts';
import { openServer } from './openServer.ts';
import { root } from './runTool.ts';
import { lookAtPage } from './sheets/lookAtPage.ts';
import { makeSheet, type Picture } from './sheets/makeSheet.ts';
import { type Scene, scenes } from './sheets/scenes.ts';
import { isOurs, TABLES, type Table } from './sheets/tables.ts';

/**
 * Pictures every screen in twelve languages on a usual and on a small phone, and there in two of them
 * with letters twice as large; one sheet a screen in `build/sheets/`. Names every text of ours that is
 * cut or covered, what can't be used by ear or by keyboard, and every screen that shows something
 * else than it should.
 * `npm run sheets -- Basket Login de-DE pl-PL` does these two in these two languages.
 */
const USUAL = { width: 390, height: 844 };
const SMALL = { width: 320, height: 568 };
/** How far a page is read on, in heights of the phone. */
const SCREENFULS = 4;
const AT_ONCE = 3;
/** With large letters: German has the longest words. */
const ENLARGED = ['en-GB', 'de-DE'];
/** As on phones, icons keep their size. */
const LARGE_LETTERS = `
  * { text-size-adjust: 200% !important }
  [dir="auto"][aria-hidden="true"] { text-size-adjust: 100% !important }`;

const wanted = process.argv.slice(2);
const unknown = wanted.filter((word) => !TABLES[word] && !scenes.some(({ name }) => name === word));
if (unknown.length > 0) throw new Error(`Neither a scene nor a language: ${unknown.join(' ')}`);
const pick = (names: string[]) => {
  const some = names.filter((name) => wanted.includes(name));
  return some.length > 0 ? some : names;
};
const locales = pick(Object.keys(TABLES));
const names = pick(scenes.map(({ name }) => name));
const chosen = scenes.filter(({ name }) => names.includes(name));

const folder = join(root, 'build', 'sheets');
const pictures = new Map<Scene, Picture[]>(chosen.map((scene) => [scene, []]));
const faults = new Set<string>();

/** Waits until nothing changes any more; resolves with what a customer would still wait for. */
async function settle(page: Page, asked: Set<Request>, expected?: string) {
  let before = '';
  let still = 0;
  for (const end = Date.now() + 15_000; Date.now() < end; ) {
    const { looks, isBusy, route } = await page.evaluate(lookAtPage);
    const isThere = !expected || route === expected;
    still = looks === before && !isBusy && isThere && asked.size === 0 ? still + 1 : 0;
    if (still === 3) return;
    before = looks;
    await page.waitForTimeout(200);
  }
  const open = [...asked].map((request) => new URL(request.url()).pathname);
  return `still busy after 15 seconds ${open.slice(0, 3).join(' ')}`;
}

async function pictureScene(page: Page, scene: Scene, locale: string, table: Table) {
  const asked = new Set<Request>();
  const add = (where: string, fault: string) => faults.add(`${scene.name} ${where}: ${fault}`);
  const expected = scene.route ?? scene.address.split(/[/?]/)[2];
  const look = async (where: string) => {
    const busy = await settle(page, asked, expected);
    if (busy) add(where, busy);
    const { route, isEmpty, texts } = await page.evaluate(lookAtPage);
    if (isEmpty) add(where, 'the page is empty');
    if (expected && route !== expected) add(where, `shows ${route}`);
    if (await page.getByText(table['common.try_again'], { exact: true }).first().isVisible()) {
      add(where, 'something went wrong');
    }
    for (const { fault, words } of texts) {
      // Names, of customers and of designs, may end in an ellipsis.
      if (fault !== 'shortened' || isOurs(words, table)) add(where, `${fault}: ${words}`);
    }
    await page.evaluate(showPictures);
    return page.screenshot();
  };
  const readOn = async (where: string) => {
    const images = [await look(where)];
    while (images.length < SCREENFULS && (await page.evaluate(scrollOn))) {
      images.push(await look(where));
    }
    return images;
  };

  const say = (fault: string) => add(locale, fault);
  const onError = (error: Error) => say(`error: ${error.message}`);
  const onResponse = (response: { status(): number; url(): string }) => {
    // After a 401 the app asks once more, with a new token.
    if (response.status() >= 400 && response.status() !== 401) {
      say(`refused with ${response.status()}: ${new URL(response.url()).pathname}`);
    }
  };
  const onRequest = (request: Request) => {
    // Scripts of other screens and reports are none that a customer waits for.
    const isAwaited = /fetch|xhr/.test(request.resourceType());
    if (isAwaited && !request.url().includes('/outside/')) asked.add(request);
  };
  const onEnd = (request: Request) => asked.delete(request);
  page.on('pageerror', onError).on('response', onResponse).on('request', onRequest);
  page.on('requestfinished', onEnd).on('requestfailed', onEnd);
  try {
    await page.setViewportSize(USUAL);
    await page.goto(scene.address);
    if (scene.type) await page.getByRole('textbox').last().fill(scene.type);
    for (const press of [scene.press ?? []].flat()) {
      await settle(page, asked);
      const button = press.startsWith('#')
        ? page.getByTestId(press.slice(1))
        : page.getByRole('button', { name: table[press as TextKey], exact: true });
      await button.first().tap({ timeout: 20_000 });
    }
    const taken = pictures.get(scene)!;
    taken.push({ row: 0, locale, images: [await look(`${locale} 390`)] });
    const listen = locale === 'en-GB' ? accessFaults : codesHeard;
    for (const fault of await listen(page)) say(fault);
    await page.setViewportSize(SMALL);
    taken.push({ row: 1, locale, images: await readOn(`${locale} 320`) });
    if (ENLARGED.includes(locale)) {
      await page.evaluate(scrollBack);
      await page.addStyleTag({ content: LARGE_LETTERS });
      const images = await readOn(`${locale} 320, 200 %`);
      for (const image of images) taken.push({ row: 2, locale, images: [image] });
    }
  } catch (error) {
    say(`not seen: ${(error as Error).message.split('\n')[0]}`);
  } finally {
    page.off('pageerror', onError).off('response', onResponse).off('request', onRequest);
    page.off('requestfinished', onEnd).off('requestfailed', onEnd);
  }
}

/** Waits for the pictures in view, also below a sheet, until they are drawn. Runs in the page. */
async function showPictures() {
  const inView = [...document.images].filter((picture) => {
    const { left, right, top, bottom } = picture.getBoundingClientRect();
    const isAcross = right > Math.max(0, left) && left < innerWidth;
    return isAcross && bottom > 0 && top < innerHeight && picture.checkVisibility();
  });
  const drawn = Promise.all(inView.map((picture) => picture.decode().catch(() => {})));
  // One that the browser puts off may never be.
  await Promise.race([drawn, new Promise((resolve) => setTimeout(resolve, 5000))]);
}

/** Brings the next part of the page into view; false at its end. Runs in the page. */
function scrollOn() {
  const inView = [...document.querySelectorAll('*')].filter(
    (box) =>
      /auto|scroll/.test(getComputedStyle(box).overflowY) &&
      box.scrollHeight > box.clientHeight + 8 &&
      box.clientHeight > innerHeight / 3 &&
      box.checkVisibility({ visibilityProperty: true }) &&
      box.contains(document.elementFromPoint(innerWidth / 2, innerHeight / 2)),
  );
  const page = inView.at(-1);
  if (!page) return false;
  const { scrollTop } = page;
  page.scrollBy({ top: page.clientHeight * 0.8, behavior: 'instant' });
  return page.scrollTop > scrollTop + 8;
}

function scrollBack() {
  for (const box of document.querySelectorAll('*')) if (box.scrollTop > 0) box.scrollTop = 0;
}

/** All screens of one customer in one language. */
async function pictureWorld(context: BrowserContext, world: string, locale: string) {
  const data = { name: `sheets-${world}-${locale.toLowerCase()}`, from: world };
  await context.request.post('/testing/worlds', { data, failOnStatusCode: true });
  const page = await context.newPage();
  // Services from outside ask there whether the app may see the customer's photos.
  page.on('popup', (popup) => popup.getByRole('link').first().tap());
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByTestId('create.rows.0').waitFor();
  // Whoever leaves before the guest is stored comes back as another one, without these designs.
  await page.waitForLoadState('networkidle');
  if (!world.startsWith('guest')) await logIn(page);
  const table = await TABLES[locale]!();
  for (const scene of chosen.filter((each) => each.world === world)) {
    await pictureScene(page, scene, locale, table);
  }
}

const shop = await openServer('journeyServer');
const browser = await chromium.launch({ executablePath: findChromium() });
try {
  const worlds = [...new Set(chosen.map(({ world }) => world))];
  const tasks = worlds.flatMap((world) => locales.map((locale) => [world, locale] as const));
  const work = async () => {
    for (let task = tasks.shift(); task; task = tasks.shift()) {
      const [world, locale] = task;
      const context = await browser.newContext({
        baseURL: shop.address,
        locale,
        viewport: USUAL,
        hasTouch: true,
        isMobile: true,
      });
      await pictureWorld(context, world, locale).catch((error) => {
        faults.add(`${world} ${locale}: not opened: ${error.message}`);
      });
      await context.close();
    }
  };
  await Promise.all(Array.from({ length: AT_ONCE }, work));
  mkdirSync(folder, { recursive: true });
  for (const [{ name }, taken] of pictures) {
    if (taken.length > 0) await makeSheet(join(folder, `${name}.png`), taken, locales);
  }
} finally {
  await browser.close();
  shop.close();
}
const found = [...faults].sort().join('\n') || 'Every text is seen whole.';
writeFileSync(join(folder, 'faults.txt'), found);
console.log(found);
process.exit(faults.size > 0 ? 1 : 0);
