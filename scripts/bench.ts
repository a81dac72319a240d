import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { build, type Plugin } from 'esbuild';
import { root } from './runTool.ts';

interface Measured {
  name: string;
  value: number;
  unit: string;
  limit: number;
}

/**
 * Measures what must stay fast: all of `bench/`, or the files named: `npm run bench -- storage`. With
 * `--once`, each measurement runs once, briefly, and fails only if it throws.
 */
const isOnce = process.argv.includes('--once');
const wanted = process.argv.slice(2).filter((word) => word !== '--once');
const all = readdirSync(join(root, 'bench')).filter((file) => file.endsWith('.bench.ts'));
const unknown = wanted.filter((name) => !all.includes(`${name}.bench.ts`));
if (unknown.length > 0) throw new Error(`No such measurement: ${unknown.join(' ')}`);
const files = wanted.length > 0 ? wanted.map((name) => `${name}.bench.ts`) : all;
/** A script that imports nothing but types, which are gone by then. */
const typesOfExpo: Plugin = {
  name: 'types of expo',
  setup: ({ onLoad }) =>
    onLoad({ filter: /expo-modules-core.*ts-declarations.global\.js$/ }, () => ({ contents: '' })),
};
// Beside the packages, so that those left out of the bundle are found.
const folder = mkdtempSync(join(root, 'node_modules', '.bench-'));
let isFast = true;

function tell({ name, value, unit, limit }: Measured) {
  const verdict = value <= limit ? 'ok      ' : 'TOO SLOW';
  isFast &&= isOnce || value <= limit;
  console.log(`${verdict} ${name}: ${value.toFixed(2)} ${unit} (limit ${limit.toFixed(2)})`);
}

// What the browser's doors ask for while they load.
Object.assign(globalThis, {
  window: globalThis,
  document: {},
  location: new URL('http://localhost'),
  addEventListener() {},
});

try {
  for (const file of files) {
    const outfile = join(folder, file.replace(/ts$/, 'mjs'));
    await build({
      entryPoints: [join(root, 'bench', file)],
      outfile,
      bundle: true,
      platform: 'node',
      format: 'esm',
      conditions: ['browser'],
      mainFields: ['browser', 'module', 'main'],
      resolveExtensions: ['.web.tsx', '.web.ts', '.tsx', '.ts', '.web.js', '.js', '.json'],
      alias: { 'react-native': 'react-native-web' },
      external: ['@playwright/test', 'sharp', '@napi-rs/canvas'],
      loader: { '.png': 'dataurl', '.jpg': 'dataurl', '.ttf': 'dataurl', '.js': 'jsx' },
      jsx: 'automatic',
      define: { __DEV__: 'false', 'process.env.NODE_ENV': '"production"' },
      banner: {
        js: "import { createRequire } from 'node:module'; const require = createRequire(import.meta.url);",
      },
      logLevel: 'error',
      plugins: [typesOfExpo],
    });
    const { bench } = (await import(pathToFileURL(outfile).href)) as {
      bench: () => Promise<Measured[]>;
    };
    const start = Date.now();
    for (const row of await bench()) tell(row);
    console.log(`         ${file} took ${Math.round((Date.now() - start) / 1000)} s`);
  }
} finally {
  rmSync(folder, { recursive: true, force: true });
}
process.exit(isFast ? 0 : 1);
