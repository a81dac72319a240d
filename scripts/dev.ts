import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { startShop } from '../shop/index.ts';
import { root } from './runTool.ts';

/** The local shop, and beside it the bundler with hot reload. */
const { address } = await startShop({
  port: Number(process.env.PORT ?? 8080),
  dataFolder: process.env.SHOP_DATA ?? join(root, 'build', 'shop-data'),
  webFolder: join(root, 'dist'),
  testing: true,
});
const { host } = new URL(address);

const bundler = spawn('expo', ['start', '--web', '--port', process.env.DEV_PORT ?? '8081'], {
  cwd: root,
  stdio: 'inherit',
  env: {
    ...process.env,
    BUNDLE_PLATFORM: 'web',
    EXPO_NO_TELEMETRY: '1',
    EXPO_NO_TYPESCRIPT_SETUP: '1',
    EXPO_PUBLIC_SHOP_SCHEME: 'http',
    EXPO_PUBLIC_SHOP_HOST: host,
    EXPO_PUBLIC_OUTSIDE_SERVER: address,
    EXPO_PUBLIC_WORKBENCH: '1',
  },
  shell: process.platform === 'win32',
});
bundler.on('exit', (code) => process.exit(code ?? 0));
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => bundler.kill(signal));
