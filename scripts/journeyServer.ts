import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { startShop } from '../shop/index.ts';
import { buildWeb, root } from './webBuild.ts';

// Pages that only development and the tests have are part of this build.
process.env.EXPO_PUBLIC_WORKBENCH = '1';
const webFolder = join(root, 'build', 'journeys');
buildWeb(webFolder);
const { address } = await startShop({
  port: Number(process.env.JOURNEY_PORT),
  dataFolder: mkdtempSync(join(tmpdir(), 'brightmoor-journeys-')),
  webFolder,
  testing: true,
});
console.log(`Brightmoor is open at ${address}`);
