import { spawn } from 'node:child_process';
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { type Browser, chromium } from '@playwright/test';
import sharp from 'sharp';
import { findChromium } from './findChromium.ts';
import { root } from './runTool.ts';
import { type Scene, scenes } from './sheets/scenes.ts';
import { textFaults } from './sheets/textFaults.ts';

/**
 * Pictures every screen in twelve languages on a small and on a usual phone, and in English with
 * letters twice as large; one sheet a screen in `build/sheets/`. Names every text that is cut,
 * covers another or leaves the screen. `npm run sheets -- Basket Login` does these two.
 */
const LOCALES = 'en-GB de-DE fr-FR es-ES it-IT nl-NL pt-PT pl-PL cs-CZ sv-SE da-DK nb-NO'.split(
  ' ',
);
const PHONES = [
  { width: 390, height: 844 },
  { width: 320, height: 568 },
];
const COLUMNS = 9;
const COLUMN_WIDTH = 260;
const AT_ONCE = 3;

interface Picture {
  name: string;
  image: Buffer;
}

const wanted = process.argv.slice(2);
const chosen = scenes.filter(({ name }) => wanted.length === 0 || wanted.includes(name));
const folder = join(root, 'build', 'sheets');
const pictures = new Map<Scene, Picture[]>(chosen.map((scene) => [scene, []]));
const faults: string[] = [];

async function openShop() {
  const shop = spawn(process.execPath, ['scripts/journeyServer.ts'], {
    cwd: root,
    env: { ...process.env, JOURNEY_PORT: '0' },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  for await (const text of shop.stdout) {
    const [address] = /http:\/\/\S+/.exec(String(text)) ?? [];
    if (address) return { address, close: () => shop.kill() };
  }
  throw new Error('The shop did not open');
}

/** All screens of one customer in one language. */
async function picture(browser: Browser, baseURL: string, world: string, locale: string) {
  const context = await browser.newContext({
    baseURL,
    locale,
    viewport: PHONES[0],
    hasTouch: true,
    isMobile: true,
  });
  const data = { name: `sheets-${world}-${locale.toLowerCase()}`, from: world };
  await context.request.post('/testing/worlds', { data, failOnStatusCode: true });
  const page = await context.newPage();
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByTestId('create.rows.0').waitFor();
  if (!world.startsWith('guest')) {
    await page.goto('/session');
    await page.getByText(/guest \d+/).waitFor();
    await page.getByTestId('session.login').tap();
    await page.getByText('customer anna@example.com').waitFor();
  }
  for (const scene of chosen.filter((each) => each.world === world)) {
    const take = async (name: string) => {
      await page.waitForTimeout(500);
      const found = await page.evaluate(textFaults);
      faults.push(...found.map((fault) => `${scene.name} ${name}: ${fault}`));
      const image = await page.screenshot();
      pictures.get(scene)!.push({ name, image });
    };
    await page.setViewportSize(PHONES[0]!);
    await page.goto(scene.address);
    // Silent for half a second, or busy for good.
    await page.waitForLoadState('networkidle', { timeout: 8000 }).catch(() => {});
    for (const phone of PHONES) {
      await page.setViewportSize(phone);
      await take(`${locale} ${phone.width}`);
    }
    if (locale !== 'en-GB') continue;
    await page.setViewportSize(PHONES[0]!);
    await page.addStyleTag({ content: '* { text-size-adjust: 200% !important }' });
    await take(`${locale} 200 %`);
  }
  await context.close();
}

async function makeSheet({ name }: Scene, taken: Picture[]) {
  const order = [...taken].sort(
    (a, b) => a.name.slice(6).localeCompare(b.name.slice(6)) || a.name.localeCompare(b.name),
  );
  const tiles = await Promise.all(
    order.map(({ image }) =>
      sharp(image).resize(COLUMN_WIDTH).toBuffer({ resolveWithObject: true }),
    ),
  );
  const rowHeight = Math.max(...tiles.map(({ info }) => info.height)) + 12;
  await sharp({
    create: {
      width: COLUMNS * (COLUMN_WIDTH + 12),
      height: Math.ceil(tiles.length / COLUMNS) * rowHeight,
      channels: 3,
      background: '#888',
    },
  })
    .composite(
      tiles.map(({ data }, index) => ({
        input: data,
        left: (index % COLUMNS) * (COLUMN_WIDTH + 12),
        top: Math.floor(index / COLUMNS) * rowHeight,
      })),
    )
    .png({ palette: true })
    .toFile(join(folder, `${name}.png`));
}

const shop = await openShop();
const browser = await chromium.launch({ executablePath: findChromium() });
try {
  const worlds = [...new Set(chosen.map(({ world }) => world))];
  const tasks = worlds.flatMap((world) => LOCALES.map((locale) => [world, locale] as const));
  const work = async () => {
    for (let task = tasks.shift(); task; task = tasks.shift()) {
      await picture(browser, shop.address, ...task).catch((error) => {
        faults.push(`${task?.join(' ')}: ${error.message}`);
      });
    }
  };
  await Promise.all(Array.from({ length: AT_ONCE }, work));
  mkdirSync(folder, { recursive: true });
  for (const [scene, taken] of pictures) if (taken.length > 0) await makeSheet(scene, taken);
} finally {
  await browser.close();
  shop.close();
}
writeFileSync(join(folder, 'faults.txt'), faults.sort().join('\n'));
console.log(faults.join('\n') || 'Every text is seen whole.');
process.exit(faults.length > 0 ? 1 : 0);
