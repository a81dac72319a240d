/*
 * Runs the project's checks and adds their outcomes into one tally. Stages go one after another,
 * the steps within a stage side by side. A step yields a `Result`, usually made by `one` from a
 * tool that just passes or fails, or by `counted` from a JSON report in the scratch folder. `take`
 * adds it to the shared `total` and `failures`, so a failed stage doesn't stop the next. Names and
 * browser are checked before the first stage starts.
 */
import { once } from 'node:events';
import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { type AddressInfo, createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join, relative } from 'node:path';
import type { JSONReport, JSONReportSpec, JSONReportSuite } from '@playwright/test/reporter';
import { seeds } from '../app/helpers/testing/plays.ts';
import { shopSettings, TEST_SHOP } from '../phone/shopSettings.ts';
import { findChromium } from './findChromium.ts';
import { findHermesCompiler } from './findHermesCompiler.ts';
import { root, runTool } from './runTool.ts';
import { buildForJourneys, exportBundle } from './webBuild.ts';

/**
 * Every check of the project, or those named on the command line: `npm test -- types unit`.
 * Ends with one line over all of them, and with exit code 1 when anything failed.
 */
interface Result {
  passed: number;
  /** What failed, each with its place. */
  failures: string[];
  /** Explains it; empty where it was seen already. */
  output: string;
}

type Outcome = Awaited<ReturnType<typeof runTool>>;

const scratch = mkdtempSync(join(tmpdir(), 'brightmoor-test-'));
// Runs on `process.exit` too, which is how this script ends. An exit handler can't wait for
// promises, so the removal has to be synchronous.
process.once('exit', () => rmSync(scratch, { recursive: true, force: true }));
const here = (path: string) => relative(root, path);

const one = ({ ok, output }: Outcome): Result =>
  ok ? { passed: 1, failures: [], output } : { passed: 0, failures: ['see above'], output };

/** A runner that ends badly without naming a failed test has failed all the same. */
function counted<Report>(
  { ok, output }: Outcome,
  file: string,
  read: (report: Report) => Omit<Result, 'output'>,
): Result {
  const { passed, failures } = existsSync(file)
    ? read(JSON.parse(readFileSync(file, 'utf8')))
    : { passed: 0, failures: [] };
  // A run without one passed test counts as failed even if the runner ended well. One that ended
  // badly after 40 passes, with no failure named, gives 40 passed and 1 failed.
  const isCutShort = failures.length === 0 && (!ok || passed === 0);
  return { passed, failures: isCutShort ? ['it broke off, see above'] : failures, output };
}

/** A bundler takes gigabytes, and would take them three times. */
let bundler: Promise<unknown> = Promise.resolve();
function inTurn<Result>(build: () => Promise<Result>) {
  // `build` stands for both outcomes, so a build that fails doesn't keep the next from starting.
  // `bundler` is then the newest build, which the next caller waits for; the failure itself still
  // reaches the caller that asked for it.
  const built = bundler.then(build, build);
  bundler = built;
  return built;
}

/**
 * Builds the phone's bundle, opens every screen, and lets customers wander; the phones' own compiler must
 * read it, too.
 */
async function bundle(platform: 'android' | 'ios') {
  const folder = join(scratch, platform);
  const built = await inTurn(() =>
    exportBundle(platform, folder, {
      args: ['--no-bytecode', '--no-minify', '--source-maps'],
      // With what opens any screen.
      env: { ...shopSettings(TEST_SHOP), EXPO_PUBLIC_WORKBENCH: '1' },
    }),
  );
  if (!built.ok) return one(built);
  const scripts = join(folder, '_expo', 'static', 'js', platform);
  const script = join(scripts, readdirSync(scripts).find((name) => name.endsWith('.js')) ?? '');
  const compiler = findHermesCompiler();
  if (compiler) {
    const args = ['-O0', '-w', '-emit-binary', '-out', join(folder, 'hbc'), script];
    // What the compiler writes isn't used any further: only whether it accepts the script counts.
    // If it doesn't, the checks below are left out.
    const isRead = await runTool(compiler, args);
    if (!isRead.ok) return one(isRead);
  } else console.log(`— ${platform}: the phones' compiler was skipped, ARM Linux has none`);

  const total = one(await runTool('node', ['phone/bundle/check.ts', platform, script]));
  // Each seed counts as a test of its own, on top of the check above: with that passed, three good
  // walks and one bad make 4 passed and 1 failed. The failure names the command that repeats the
  // walk.
  for (const seed of seeds(2, 60)) {
    const walk = ['phone/bundle/wander.ts', platform, script, String(seed)];
    const { ok, output } = await runTool('node', walk);
    if (ok) total.passed++;
    else {
      total.failures.push(`a customer who wanders: SEEDS=${seed} npm test -- ${platform}`);
      total.output += output;
    }
  }
  return total;
}

interface JestReport {
  numPassedTests: number;
  testResults: {
    name: string;
    status: string;
    assertionResults: { status: string; fullName: string; location: { line: number } | null }[];
  }[];
}

async function jest(name: string, args: string[]) {
  const file = join(scratch, `${name}.json`);
  const reports = ['--json', `--outputFile=${file}`, '--testLocationInResults', '--silent'];
  // Screens take longer where many test files run at once.
  const env = { SCREEN_TIMEOUT: '30000' };
  const { ok, output } = await runTool('jest', [...reports, ...args], { env });
  // Takes out the lines of test files that passed, so that what is printed after a failure shows
  // the troubles.
  const troubles = { ok, output: output.replace(/^PASS .*\n/gm, '') };
  return counted(troubles, file, ({ numPassedTests, testResults }: JestReport) => ({
    passed: numPassedTests,
    failures: testResults.flatMap(({ name, status, assertionResults }) => {
      const failed = assertionResults.filter((test) => test.status === 'failed');
      // A file that can't be read has no tests.
      if (failed.length === 0 && status === 'failed') return [here(name)];
      return failed.map((test) => `${here(name)}:${test.location?.line} ${test.fullName}`);
    }),
  }));
}

/** On the usual one a server may run that has an older build, or something else altogether. */
async function findFreePort() {
  // Port 0 lets the system choose a free one. The number is known only once the server listens,
  // and the server closes again to leave the port to the journeys.
  const server = createServer().listen(0);
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  server.close();
  return String(port);
}

/**
 * Suites nest, so this gathers the specs of a suite and of those inside it, at any depth, into one
 * flat list.
 */
const specsOf = ({ specs, suites = [] }: JSONReportSuite): JSONReportSpec[] => [
  ...specs,
  ...suites.flatMap(specsOf),
];

async function journeys() {
  await buildForJourneys();
  const file = join(scratch, 'journeys.json');
  const env = { PLAYWRIGHT_JSON_OUTPUT_FILE: file, JOURNEY_PORT: await findFreePort() };
  const ran = await runTool('playwright', ['test'], { env, isShown: true });
  return counted(ran, file, ({ stats, suites }: JSONReport) => ({
    passed: stats.expected,
    failures: suites
      .flatMap(specsOf)
      .filter(({ ok }) => !ok)
      .map(({ file, line, title, tests }) => {
        // The last result is that of the final attempt, where a test was retried. A spec without
        // results still gets its line, only without error place and picture.
        const { errorLocation, attachments = [] } = tests[0]?.results.at(-1) ?? {};
        const picture = attachments.find(({ name }) => name === 'screenshot')?.path;
        return [
          `journeys/${file}:${line} ${title}`,
          errorLocation && `at ${here(errorLocation.file)}:${errorLocation.line}`,
          picture && here(picture),
        ]
          .filter(Boolean)
          .join('\n    ');
      }),
  }));
}

/** Random plays and large tables in full: only when asked for. */
const long = () => {
  // Runs the test files that depend on `plays.ts`, each test with up to two hours (7,200,000 ms).
  const args = ['--findRelatedTests', 'app/helpers/testing/plays.ts', '--testTimeout=7200000'];
  return jest('long', args);
};

/** What stands together runs side by side. The journeys need the machine for themselves. */
const stages: Record<string, () => Promise<Result>>[] = [
  {
    types: async () => one(await runTool('tsc', ['--noEmit', '-p', '.'])),
    lint: async () => one(await runTool('biome', ['check', '--error-on-warnings', '.'])),
    rules: async () => one(await runTool('node', ['scripts/importRules.ts'])),
    projects: async () => one(await runTool('node', ['phone/checkProjects.ts'])),
  },
  {
    // The others keep the rest of the cores busy.
    unit: () => jest('unit', ['--maxWorkers=50%']),
    phones: () => jest('phones', ['--config', 'phone/jest.config.cjs']),
    android: () => bundle('android'),
    ios: () => bundle('ios'),
    web: async () => {
      // Waits its turn behind the phones' bundles. A build that throws never reaches the next
      // line; `take` turns the error into a failure.
      await inTurn(buildForJourneys);
      return { passed: 1, failures: [], output: '' };
    },
  },
  { journeys },
  { bench: async () => one(await runTool('node', ['scripts/bench.ts', '--once'])) },
  { long },
];
const names = stages.flatMap((stage) => Object.keys(stage));

const asked = process.argv.slice(2);
const unknown = asked.filter((name) => !names.includes(name));
if (unknown.length > 0) {
  console.error(`Unknown: ${unknown.join(', ')}. There are: ${names.join(', ')}`);
  process.exit(2);
}
const wanted =
  asked.length > 0 ? asked : names.filter((name) => name !== 'long' && name !== 'bench');

const total = { passed: 0, failed: 0 };
const failures: string[] = [];
const secondsSince = (start: number) => `${((performance.now() - start) / 1000).toFixed(0)} s`;

async function take(name: string, step: () => Promise<Result>) {
  const start = performance.now();
  // A step that throws becomes a failed result with the error's message as output. So `take`
  // doesn't reject for it, and the `Promise.all` below waits for the other steps of the stage.
  const result = await step().catch(({ message }: Error) => one({ ok: false, output: message }));
  total.passed += result.passed;
  total.failed += result.failures.length;
  failures.push(...result.failures.map((failure) => `  ${name}: ${failure}`));
  const isWell = result.failures.length === 0;
  if (!isWell && result.output) console.log(`\n${result.output.trim()}\n`);
  console.log(`— ${name}: ${isWell ? 'passed' : 'FAILED'} in ${secondsSince(start)}`);
}

const start = performance.now();
// Has to be set before the stages start. Seeds given by the caller stay as they are.
if (wanted.includes('long')) process.env.SEEDS ??= 'all';
if (wanted.includes('journeys')) {
  try {
    // Looked for up front, so that a missing browser ends the run at once and not after all the
    // stages before the journeys.
    process.env.CHROMIUM = findChromium();
  } catch (error) {
    console.log(`${(error as Error).message}\n\n0 passed, 1 failed`);
    process.exit(1);
  }
}
// The order is that of `stages`, not of the command line: `journeys types` still runs `types`
// first. A stage with nothing wanted is passed over silently.
for (const stage of stages) {
  const steps = Object.entries(stage).filter(([name]) => wanted.includes(name));
  if (steps.length === 0) continue;
  console.log(`\n— ${steps.map(([name]) => name).join(', ')} …`);
  await Promise.all(steps.map(([name, step]) => take(name, step)));
}

if (failures.length > 0) console.log(`\nFailed:\n${failures.join('\n')}`);
console.log(`\nAfter ${secondsSince(start)}:\n${total.passed} passed, ${total.failed} failed`);
process.exit(total.failed > 0 ? 1 : 0);
