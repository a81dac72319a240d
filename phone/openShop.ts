import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import type { Socket } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/** Opens the local shop until this process ends; the phone's network finds it by PHONE_SHOP. */
export default async function openShop() {
  const data = mkdtempSync(join(tmpdir(), 'phone-shop-'));
  const shop = spawn('node', ['shop/index.ts'], {
    env: { ...process.env, PORT: '0', SHOP_TESTING: '1', SHOP_DATA: data },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  process.env.PHONE_SHOP = await new Promise<string>((resolve, reject) => {
    shop.stdout.on('data', (text) => {
      const [found] = /http:\S+/.exec(text) ?? [];
      if (found) resolve(found);
    });
    shop.once('exit', () => reject(new Error('The shop did not open')));
  });
  // It keeps nobody waiting.
  shop.unref();
  (shop.stdout as Socket).unref();
  process.once('exit', () => {
    shop.kill();
    rmSync(data, { recursive: true, force: true });
  });
}
