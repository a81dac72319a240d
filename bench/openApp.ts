import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { findChromium } from '../scripts/findChromium';
import { openServer } from '../scripts/openServer';

/** The built app with its local shop, and a browser of a phone's size. */
export async function openApp(server: 'start' | 'journeyServer' = 'start') {
  const dataFolder = mkdtempSync(join(tmpdir(), 'brightmoor-bench-'));
  const { address, close } = await openServer(server, { SHOP_DATA: dataFolder });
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
      close();
      rmSync(dataFolder, { recursive: true, force: true });
    },
  };
}
