/*
 * Builds the web app, opens a testing shop over a temporary data folder, and on SIGTERM closes the
 * shop before it deletes that folder.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { startShop } from '../shop/index.ts';
import { buildForJourneys } from './webBuild.ts';

const webFolder = await buildForJourneys();
const dataFolder = mkdtempSync(join(tmpdir(), 'brightmoor-journeys-'));
const shop = await startShop({
  port: Number(process.env.JOURNEY_PORT),
  dataFolder,
  webFolder,
  testing: true,
});
// `openServer` and `openJourneyShop` wait for this address on stdout.
console.log(`Brightmoor is open at ${shop.address}`);

process.once('SIGTERM', async () => {
  await shop.close();
  rmSync(dataFolder, { recursive: true, force: true });
  process.exit();
});
