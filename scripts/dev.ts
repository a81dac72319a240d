import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import { join } from 'node:path';
import { shopSettings } from '../phone/shopSettings.ts';
import { findOwnAddress } from '../shop/startShop.ts';
import { root } from './runTool.ts';

/**
 * The local shop, and beside it the bundler with hot reload: for the browser, or with "ios" or
 * "android" for a simulator or a phone, which gets the app built and installed.
 */
const [platform = 'web', ...more] = process.argv.slice(2);
const isPhone = platform !== 'web';
const onNetwork = process.env.SHOP_ON_NETWORK === '1';
const bundlerPort = Number(process.env.DEV_PORT ?? 8081);

/** The first free port that isn't the bundler's. */
async function findPort(first: number): Promise<number> {
  const server = createServer();
  const isFree = await new Promise((resolve) => {
    server.once('error', () => resolve(false));
    server.listen(first, onNetwork ? '0.0.0.0' : '127.0.0.1', () => resolve(true));
  });
  server.close();
  return isFree && first !== bundlerPort ? first : findPort(first + 1);
}

const port = await findPort(Number(process.env.PORT ?? 8080));
const address = `http://${onNetwork ? findOwnAddress() : 'localhost'}:${port}`;
// Node restarts it after a change of its code.
const shop = spawn(process.execPath, ['--watch', '--watch-preserve-output', 'shop/index.ts'], {
  cwd: root,
  stdio: ['ignore', 'inherit', 'inherit'],
  env: { ...process.env, PORT: String(port), SHOP_TESTING: '1' },
});
process.on('exit', () => shop.kill());

if (platform === 'android') {
  // Its "localhost" is the phone itself until it is told; it may only start with the app.
  const folder = process.env.ANDROID_HOME;
  const adb = folder ? join(folder, 'platform-tools', 'adb') : 'adb';
  spawn(adb, ['wait-for-device', 'reverse', `tcp:${port}`, `tcp:${port}`], { stdio: 'inherit' })
    .on('error', () => console.warn(`${adb} is not there: the phone will not find the shop`))
    .unref();
}

const command = isPhone ? [`run:${platform}`] : ['start', '--web'];
const bundler = spawn('expo', [...command, '--port', String(bundlerPort), ...more], {
  cwd: root,
  stdio: 'inherit',
  env: {
    ...process.env,
    BUNDLE_PLATFORM: platform,
    EXPO_NO_TELEMETRY: '1',
    EXPO_NO_TYPESCRIPT_SETUP: '1',
    ...shopSettings(address),
    ...(!isPhone && { EXPO_PUBLIC_SIGN_IN_RETURN_URL: undefined, EXPO_PUBLIC_WORKBENCH: '1' }),
  },
  shell: process.platform === 'win32',
});
bundler.on('exit', (code) => process.exit(code ?? 0));
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => bundler.kill(signal));
