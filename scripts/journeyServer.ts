import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { startShop } from '../shop/index.ts';
import { root } from './runTool.ts';
import { buildWeb } from './webBuild.ts';

// Pages that only development and the tests have are part of this build.
process.env.EXPO_PUBLIC_WORKBENCH = '1';
const webFolder = join(root, 'build', 'journeys');
buildWeb(webFolder);
const dataFolder = mkdtempSync(join(tmpdir(), 'brightmoor-journeys-'));
const shop = await startShop({
  port: Number(process.env.JOURNEY_PORT),
  dataFolder,
  webFolder,
  testing: true,
});
console.log(`Brightmoor is open at ${shop.address}`);

process.once('SIGTERM', async () => {
  await shop.close();
  rmSync(dataFolder, { recursive: true, force: true });
  process.exit();
});
