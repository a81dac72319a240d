import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { findChromium } from '../scripts/findChromium';

/**
 * The built app with its local shop, on a port of its own, and a browser of a phone's size. The journeys'
 * server has the pages of development, too.
 */
export async function openApp(server: 'start' | 'journeyServer' = 'start') {
  const dataFolder = mkdtempSync(join(tmpdir(), 'brightmoor-bench-'));
  const shop = spawn(process.execPath, [`scripts/${server}.ts`], {
    env: { ...process.env, PORT: '0', JOURNEY_PORT: '0', SHOP_DATA: dataFolder },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const address = await new Promise<string>((resolve, reject) => {
    let said = '';
    shop.stdout.on('data', (text) => {
      said += text;
      const [found] = /http:\/\/\S+/.exec(said) ?? [];
      if (found) resolve(found);
    });
    shop.once('exit', () => reject(new Error(`The shop did not open:\n${said}`)));
  });
  const browser = await chromium.launch({ executablePath: findChromium() });
  return {
    address,
    /** A customer who has never been here. */
    newCustomer: () =>
      browser.newContext({
        baseURL: address,
        locale: 'en-GB',
        viewport: { width: 390, height: 844 },
        hasTouch: true,
        isMobile: true,
      }),
    async close() {
      await browser.close();
      shop.kill();
      rmSync(dataFolder, { recursive: true, force: true });
    },
  };
}
