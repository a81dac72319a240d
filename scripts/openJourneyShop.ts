import { spawn } from 'node:child_process';
import { root } from './runTool.ts';

/** The local shop as the journeys have it, with worlds of its own, at a free port. */
export async function openJourneyShop() {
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
