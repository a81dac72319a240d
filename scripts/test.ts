import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { type AddressInfo, createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { shopSettings, TEST_SHOP } from '../phone/shopSettings.ts';
import { findHermesCompiler } from './findHermesCompiler.ts';
import { root, runTool } from './runTool.ts';
import { buildForJourneys, exportBundle } from './webBuild.ts';

/**
 * Every check of the project, or those named on the command line: `npm test -- types unit`.
 * Ends with one line over all of them, and with exit code 1 when anything failed.
 */
interface Count {
  passed: number;
  failed: number;
}

const scratch = mkdtempSync(join(tmpdir(), 'brightmoor-test-'));

function run(command: string, args: string[], env: Record<string, string> = {}) {
  const { status } = runTool(command, args, { stdio: 'inherit', env: { ...process.env, ...env } });
  return status === 0;
}

const one = (ok: boolean): Count => ({ passed: ok ? 1 : 0, failed: ok ? 0 : 1 });

/** A runner that ends badly without naming a failed test has failed all the same. */
function counted(ok: boolean, file: string, read: (report: never) => Count): Count {
  if (!existsSync(file)) return { passed: 0, failed: 1 };
  const count = read(JSON.parse(readFileSync(file, 'utf8')) as never);
  if (count.passed + count.failed === 0) return { passed: 0, failed: 1 };
  return { ...count, failed: Math.max(count.failed, ok ? 0 : 1) };
}

/** Builds the phone's bundle, then runs it; the phones' own compiler must read it, too. */
async function bundle(platform: 'android' | 'ios') {
  const folder = join(scratch, platform);
  const { status, stdout, stderr } = exportBundle(platform, folder, {
    args: ['--no-bytecode', '--no-minify', '--source-maps'],
    // With what opens any screen.
    env: { ...shopSettings(TEST_SHOP), EXPO_PUBLIC_WORKBENCH: '1' },
  });
  if (status !== 0) {
    console.log(stdout, stderr);
    return one(false);
  }
  const scripts = join(folder, '_expo', 'static', 'js', platform);
  const [script = ''] = readdirSync(scripts).filter((name) => name.endsWith('.js'));
  const isRead = run(findHermesCompiler(), [
    '-O0',
    '-w',
    '-emit-binary',
    '-out',
    join(folder, 'hbc'),
    join(scripts, script),
  ]);
  // It keeps one processor busy for a minute or two: meanwhile the next step begins.
  const check = spawn(
    process.execPath,
    ['phone/bundle/check.ts', platform, join(scripts, script)],
    { cwd: root, stdio: 'inherit' },
  );
  const [code] = await once(check, 'exit');
  return one(isRead && code === 0);
}

function jest(name: string, args: string[]) {
  const file = join(scratch, `${name}.json`);
  const ok = run('jest', ['--json', `--outputFile=${file}`, '--silent', ...args]);
  return counted(ok, file, (report: { numPassedTests: number; numFailedTests: number }) => ({
    passed: report.numPassedTests,
    failed: report.numFailedTests,
  }));
}

/** On the usual one a server may run that has an older build, or something else altogether. */
async function findFreePort() {
  const server = createServer().listen(0);
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  server.close();
  return String(port);
}

async function journeys() {
  const file = join(scratch, 'journeys.json');
  const ok = run('playwright', ['test'], {
    PLAYWRIGHT_JSON_OUTPUT_FILE: file,
    JOURNEY_PORT: await findFreePort(),
  });
  return counted(ok, file, ({ stats }: { stats: Record<string, number> }) => ({
    passed: (stats.expected ?? 0) + (stats.flaky ?? 0),
    failed: stats.unexpected ?? 0,
  }));
}

const steps: Record<string, () => Count | Promise<Count>> = {
  types: () => one(run('tsc', ['--noEmit', '-p', '.'])),
  lint: () => one(run('biome', ['check', '--error-on-warnings', '.'])),
  rules: () => one(run('node', ['scripts/importRules.ts'])),
  unit: () => jest('unit', []),
  android: () => bundle('android'),
  ios: () => bundle('ios'),
  phones: () => jest('phones', ['--config', 'phone/jest.config.cjs']),
  journeys,
};

const wanted = process.argv.slice(2);
const unknown = wanted.filter((name) => !steps[name]);
if (unknown.length > 0) {
  console.error(`Unknown: ${unknown.join(', ')}. There are: ${Object.keys(steps).join(', ')}`);
  process.exit(2);
}

const total: Count = { passed: 0, failed: 0 };
const failures: string[] = [];
async function take(name: string, step: () => Count | Promise<Count>) {
  const start = performance.now();
  console.log(`\n— ${name}`);
  const count = await step();
  total.passed += count.passed;
  total.failed += count.failed;
  if (count.failed > 0) failures.push(name);
  const seconds = ((performance.now() - start) / 1000).toFixed(0);
  console.log(`— ${name}: ${count.failed > 0 ? 'FAILED' : 'passed'} in ${seconds} s`);
}

/** The journeys need the machine for themselves. */
const underWay: Promise<void>[] = [];
for (const [name, step] of Object.entries(steps)) {
  if (wanted.length > 0 && !wanted.includes(name)) continue;
  if (name === 'journeys') {
    buildForJourneys();
    await Promise.all(underWay);
  }
  const taken = take(name, step);
  if (name === 'android' || name === 'ios') underWay.push(taken);
  else await taken;
}
await Promise.all(underWay);
rmSync(scratch, { recursive: true, force: true });

if (failures.length > 0) console.log(`\nFailed: ${failures.join(', ')}`);
console.log(`\n${total.passed} passed, ${total.failed} failed`);
process.exit(total.failed > 0 ? 1 : 0);
