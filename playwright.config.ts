import { availableParallelism } from 'node:os';
import { defineConfig } from '@playwright/test';
import { findChromium } from './scripts/findChromium.ts';

const port = Number(process.env.JOURNEY_PORT ?? 8099);

export default defineConfig({
  testDir: 'journeys',
  // Several browsers share a small machine, and each starts the app anew.
  timeout: 240_000,
  expect: { timeout: 40_000 },
  fullyParallel: true,
  // A journey that fails has failed, in CI, too.
  retries: 0,
  workers: Math.max(1, Math.round(availableParallelism() * 0.75)),
  reporter: [['list'], ['json', { outputFile: 'test-results/journeys.json' }]],
  use: {
    baseURL: `http://localhost:${port}`,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: findChromium() },
  },
  webServer: {
    command: 'npx node scripts/journeyServer.ts',
    port,
    env: { JOURNEY_PORT: String(port) },
    reuseExistingServer: !process.env.CI,
    timeout: 240_000,
    gracefulShutdown: { signal: 'SIGTERM', timeout: 3000 },
  },
});
