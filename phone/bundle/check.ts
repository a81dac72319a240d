/**
 * Runs a phone's bundle in an engine that lacks what the phones' lacks: loads every module, starts
 * the app and opens every screen. `node phone/bundle/check.ts android <bundle.js>`, with its map beside it.
 */
import { readFileSync } from 'node:fs';
import { SourceMap } from 'node:module';
import vm from 'node:vm';
import type { ScreenName } from '../../app/navigation/routeTable';
import { takePhotos } from '../native/photos.ts';
import openShop from '../openShop.ts';
import { makePhone } from '../phone.ts';
import { giveWay, intro, openedWith, pressedThere } from '../way.ts';
import { absentText, becomePhone, Clock } from './engine.ts';
import { installNatives } from './natives.ts';
import { Views } from './views.ts';

/** The bundle's own loader. */
declare const __r: (id: number) => unknown;

const [os, file] = process.argv.slice(2) as ['android' | 'ios', string];
const { log } = console;
const node = process;
const bundle = readFileSync(file, 'utf8');
const map = new SourceMap(JSON.parse(readFileSync(`${file}.map`, 'utf8')));

/** "app/start/index.ts:12" for a place in the bundle, counted from 0. */
function sourceOf(line: number, column: number) {
  const entry = map.findEntry(line, column);
  if (!('originalSource' in entry) || entry.generatedLine !== line) return null;
  const path = entry.originalSource.replace(/^.*?\/(app|node_modules)\//, '$1/');
  return { path, line: entry.originalLine + 1 };
}

const failures: string[] = [];
let step = 'the start';

function fail(error: unknown) {
  const {
    message,
    stack = String(error),
    componentStack = '',
  } = (error ?? {}) as Error & { componentStack?: string };
  const text = [stack.includes(message) ? '' : message, stack, componentStack].join('\n');
  const readable = text.replace(/phone\.js:(\d+):(\d+)/g, (place, line, column) => {
    const source = sourceOf(line - 1, column - 1);
    return source ? `${source.path}:${source.line}` : place;
  });
  const short = readable.trim().split('\n').slice(0, 16).join('\n  ');
  log(`\nAt ${step}: ${short}`);
  failures.push(short);
}

/** The app's modules by their place, also those of screens that are loaded later. */
const modules = new Map<string, number>();
const lines = bundle.split('\n');
let first = 0;
lines.forEach((line, at) => {
  if (line.startsWith('__d(function')) first = at;
  const id = /^},(\d+),\[[\d,]*\]\);$/.exec(line)?.[1];
  for (let inside = first + 1; id && inside < at; inside++) {
    const source = sourceOf(inside, Math.max(lines[inside]!.search(/\S/), 0));
    if (!source) continue;
    if (source.path.startsWith('app/')) modules.set(source.path, Number(id));
    break;
  }
  const column = line.search(absentText);
  const source = column >= 0 && !/^\s*(\/\/|\*)/.test(line) && sourceOf(at, column);
  if (source) fail(`Phones have no ${absentText.exec(line)![0]} ${source.path}:${source.line}`);
});

await openShop();
const phone = makePhone({ os, world: 'main', photos: takePhotos(os, 12) });
const clock = new Clock(() => phone.waiting > 0, fail);
let onLostPromise: ((id: number, error: unknown) => void) | undefined;
node.on('unhandledRejection', (error) => {
  fail(error);
  onLostPromise?.(0, error);
});
node.on('uncaughtException', fail);

becomePhone();
const views = new Views(clock);
const callable: Record<string, () => Record<string, (...args: unknown[]) => unknown>> = {};
Object.assign(globalThis, {
  setTimeout: (run: () => void, ms?: number, ...args: []) => clock.add(() => run(...args), ms),
  setInterval: (run: () => void, ms = 0, ...args: []) => clock.add(() => run(...args), ms, ms),
  requestAnimationFrame: (run: (now: number) => void) => clock.add(() => run(clock.now), 16),
  clearTimeout: clock.drop,
  clearInterval: clock.drop,
  cancelAnimationFrame: clock.drop,
  nativePerformanceNow: () => clock.now,
  nativeLoggingHook() {},
  nativeRuntimeScheduler: {
    unstable_scheduleCallback: (_: number, run: (late: boolean) => unknown) => ({
      id: clock.add(() => {
        for (let more: unknown = run; typeof more === 'function'; ) more = more(false);
      }),
    }),
    unstable_cancelCallback: ({ id }: { id: number }) => clock.drop(id),
    unstable_shouldYield: () => false,
    unstable_requestPaint() {},
    unstable_now: () => clock.now,
    unstable_getCurrentPriorityLevel: () => 3,
    unstable_ImmediatePriority: 1,
    unstable_UserBlockingPriority: 2,
    unstable_NormalPriority: 3,
    unstable_LowPriority: 4,
    unstable_IdlePriority: 5,
  },
  HermesInternal: {
    hasPromise: () => true,
    enablePromiseRejectionTracker: (options: { onUnhandled: typeof onLostPromise }) => {
      onLostPromise = options.onUnhandled;
    },
  },
  RN$Bridgeless: true,
  RN$registerCallableModule: (name: string, get: (typeof callable)[string]) => {
    callable[name] = get;
  },
  RN$handleException: (error: unknown) => {
    fail(error);
    return true;
  },
});
installNatives(phone, clock, bundle);

vm.runInThisContext(bundle, { filename: 'phone.js' });
const open = <T>(path: string) => __r(modules.get(path)!) as T;
for (const [path, id] of modules) {
  step = path;
  try {
    __r(id);
  } catch (error) {
    fail(error);
  }
}

async function press(buttons: string[] = []) {
  for (const button of buttons) {
    if (!views.press(button)) fail(`"${button}" is not there, but: ${views.read().join(' | ')}`);
    await clock.pass(2000);
  }
}

try {
  step = 'the start';
  clock.add(() =>
    callable.AppRegistry!().runApplication!(
      'main',
      { rootTag: 1, initialProps: {}, fabric: true },
      1,
    ),
  );
  await clock.pass(3000);
  await press(intro);

  const { tabStacks } = open<typeof import('../../app/start/tabStacks')>('app/start/tabStacks.ts');
  const { screens } = open<typeof import('../../app/start/screens')>('app/start/screens.tsx');
  const { NavigationService } = open<typeof import('../../app/navigation/NavigationService')>(
    'app/navigation/NavigationService.ts',
  );
  const { store } = open<typeof import('../../app/start/store')>('app/start/store.ts');
  const { prepareScreen } = open<typeof import('../../app/workbenches/screens/prepareScreen')>(
    'app/workbenches/screens/prepareScreen.ts',
  );
  for (const name of Object.keys(screens) as ScreenName[]) {
    if (['Intro', 'AllowNotifications'].includes(name)) continue;
    step = name;
    let params: object | undefined;
    store.dispatch(prepareScreen(openedWith[name] ?? '')).then((made) => {
      params = made;
    }, fail);
    await clock.pass(1000);
    const tab = Object.entries(tabStacks).find(([, names]) => names.includes(name))?.[0];
    const navigate = NavigationService.navigate as (to: string, params?: object) => void;
    if (tab) navigate(tab, { screen: name, params, initial: false });
    else navigate(name, params);
    await clock.pass(3000);
    const texts = views.read();
    log(`${name}: ${texts.slice(-8).join(' | ')}`);
    const shown = NavigationService.instance?.getCurrentRoute()?.name;
    if (shown !== name && !giveWay.includes(name)) fail(`${shown} is shown in its place`);
    await press(pressedThere[name]);
  }
} catch (error) {
  fail(error);
}
if (!onLostPromise) fail('Nobody hears of a rejected promise that nobody catches');
log(`${modules.size} modules, ${failures.length} failures`);
node.exit(failures.length > 0 ? 1 : 0);
