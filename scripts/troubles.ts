import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { type Browser, chromium, type Page } from '@playwright/test';
import sharp from 'sharp';
import { logIn } from '../journeys/logIn.ts';
import { findChromium } from './findChromium.ts';
import { openServer } from './openServer.ts';
import { root } from './runTool.ts';
import { type Scene, scenes } from './sheets/scenes.ts';

/**
 * Opens every screen while the shop is silent, refuses everything or is cut off. Names each that
 * doesn't say so, and each that doesn't go on when the shop is back. In `build/troubles/` stands
 * for each screen how it looks when all is well, and during and after each trouble.
 * `npm run troubles -- Basket Login silent` tries this trouble on these two.
 */
const PING = '/s/images/spacer.gif';
const TROUBLES = {
  silent: { paths: [PING, '/api/*'], trouble: { late: 600_000 }, patience: 22_000 },
  refuses: { paths: ['/api/*'], trouble: { fail: 500 }, patience: 10_000 },
  cut: { paths: [PING, '/api/*'], trouble: { fail: 'cut' }, patience: 10_000 },
};
type Trouble = keyof typeof TROUBLES;

/** After its return. The app looks for a lost shop every ten seconds. */
const RECOVERY = 30_000;
const AT_ONCE = 4;
const SLOW = { timeout: 90_000 };

const wanted = process.argv.slice(2);
const unknown = wanted.filter(
  (word) => !Object.hasOwn(TROUBLES, word) && !scenes.some(({ name }) => name === word),
);
if (unknown.length > 0) throw new Error(`Neither a scene nor a trouble: ${unknown.join(' ')}`);
const pick = <Name extends string>(names: Name[]) => {
  const some = names.filter((name) => wanted.includes(name));
  return some.length > 0 ? some : names;
};
const troubles = pick(Object.keys(TROUBLES) as Trouble[]);
const names = pick(scenes.map(({ name }) => name));
const folder = join(root, 'build', 'troubles');

/** The words in sight, and how much is still awaited. Runs in the page. */
function look() {
  const seen = (marks: string) =>
    [...document.querySelectorAll(marks)].filter((each) => {
      const { top, bottom, width } = each.getBoundingClientRect();
      return (
        each.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
        !each.closest('[aria-hidden="true"], [inert]') &&
        width > 0 &&
        bottom > 0 &&
        top < innerHeight
      );
    });
  const words = seen('[dir="auto"]')
    .map(({ textContent }) => textContent?.trim() ?? '')
    .filter((text) => /[\p{L}\d]/u.test(text));
  return { words, waiting: seen('[role="progressbar"]').length };
}
type Look = ReturnType<typeof look>;

const SAYS_SO = /try again|no internet connection|something went wrong/i;

/** How much of a screen that is well is there. */
const shareOf = ({ words }: Look, well: Look) =>
  well.words.filter((text) => words.includes(text)).length / Math.max(1, well.words.length);

async function openScene(browser: Browser, baseURL: string, scene: Scene, trouble?: Trouble) {
  const context = await browser.newContext({
    baseURL,
    locale: 'en-GB',
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
  });
  const { request } = context;
  const ask = (path: string, data: object) =>
    request.post(`/testing/${path}`, { data, failOnStatusCode: true, ...SLOW });
  await ask('worlds', { name: `${scene.name}-${trouble}`.toLowerCase(), from: scene.world });
  const page = await context.newPage();
  page.setDefaultTimeout(SLOW.timeout);
  if (!scene.world.startsWith('guest')) await logIn(page);
  // The ways to the screen are well; the trouble begins with the screen itself.
  const isOpen = new Promise<void>((resolve) => {
    page.exposeFunction('beforeScreen', async () => {
      const { paths = [], trouble: kind } = trouble ? TROUBLES[trouble] : {};
      for (const path of paths) await ask('switches', { path, ...kind, times: 100_000 });
      resolve();
    });
  });
  await page.goto(scene.address === '/' ? '/screens/Home' : scene.address, { waitUntil: 'commit' });
  await isOpen;
  if (scene.type) await page.getByRole('textbox').last().fill(scene.type);
  return { page, context, calm: () => request.delete('/testing/switches') };
}

/** The screen as it stays: for three seconds the same, and with nothing awaited. */
async function settle(page: Page) {
  let before = '';
  let now = await page.evaluate(look);
  for (let still = 0, seconds = 0; still < 3 && seconds < 30; seconds++) {
    await page.waitForTimeout(1000);
    now = await page.evaluate(look);
    const looks = now.words.join();
    still = looks === before && now.waiting === 0 ? still + 1 : 0;
    before = looks;
  }
  return now;
}

/** Until all is there that was there when the shop was well; asks again where the screen offers it. */
async function recover(page: Page, well: Look) {
  let now = await page.evaluate(look);
  for (const end = Date.now() + RECOVERY; Date.now() < end; now = await page.evaluate(look)) {
    if (shareOf(now, well) > 0.8 && now.waiting <= well.waiting) return true;
    const again = page.getByText('Try again', { exact: true }).last();
    if (await again.isVisible()) await again.tap({ timeout: 2000 }).catch(() => {});
    await page.waitForTimeout(2000);
  }
  return false;
}

async function tryScene(browser: Browser, address: string, scene: Scene) {
  const pictures: Buffer[] = [];
  const faults: string[] = [];
  const { page, context } = await openScene(browser, address, scene);
  const well = await settle(page);
  pictures.push(await page.screenshot());
  await context.close();

  for (const trouble of troubles) {
    const troubled = await openScene(browser, address, scene, trouble);
    await troubled.page.waitForTimeout(TROUBLES[trouble].patience);
    const during = await troubled.page.evaluate(look);
    pictures.push(await troubled.page.screenshot());
    const isWhole = shareOf(during, well) > 0.6 && during.waiting <= well.waiting;
    if (!isWhole && !during.words.some((text) => SAYS_SO.test(text))) {
      faults.push(`${scene.name} says nothing while the shop ${describe[trouble]}`);
    }
    await troubled.calm();
    if (!(await recover(troubled.page, well))) {
      faults.push(`${scene.name} does not go on after the shop ${describe[trouble]}`);
    }
    pictures.push(await troubled.page.screenshot());
    await troubled.context.close();
  }

  const row = await Promise.all(pictures.map((each) => sharp(each).resize(260).toBuffer()));
  await sharp({
    create: { width: row.length * 272, height: 563, channels: 3, background: '#888' },
  })
    .composite(row.map((input, index) => ({ input, left: index * 272, top: 0 })))
    .png({ palette: true })
    .toFile(join(folder, `${scene.name}.png`));
  return faults;
}

const describe = { silent: 'is silent', refuses: 'refuses', cut: 'is cut off' };

mkdirSync(folder, { recursive: true });
const shop = await openServer('journeyServer');
const browser = await chromium.launch({ executablePath: findChromium() });
const tasks = scenes.filter(({ name }) => names.includes(name));
let count = 0;
const work = async () => {
  for (let scene = tasks.shift(); scene; scene = tasks.shift()) {
    const { name } = scene;
    const faults = await tryScene(browser, shop.address, scene).catch((error) => [
      `${name} was not tried: ${error.message.split('\n')[0]}`,
    ]);
    count += faults.length;
    console.log(faults.join('\n') || `${name}: well`);
  }
};
await Promise.all(Array.from({ length: AT_ONCE }, work));
await browser.close();
shop.close();
process.exit(count > 0 ? 1 : 0);
