import { readFileSync } from 'node:fs';
import { SourceMap } from 'node:module';
import vm from 'node:vm';
import type { ScreenName } from '../../app/navigation/routeTable';
import type { Phone } from '../phone.ts';
import { openedWith } from '../way.ts';
import { absentText, becomePhone, Clock } from './engine.ts';
import { installNatives } from './natives.ts';
import { timersAtRest } from './timersAtRest.ts';
import { Views } from './views.ts';

/** The bundle's own loader. */
declare const __r: (id: number) => unknown;

/** What comes sooner is work that goes on, not a timer. */
const SHORTEST = 50;

const { log } = console;
const node = process;

/** How the engine tells the time, and what runs when. */
const timersOf = (clock: Clock) => ({
  Date: clock.Date,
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
});

/**
 * Loads every module of a phone's bundle, with its map beside it, in an engine that lacks what the
 * phones' lacks, and starts the app. From then on this process is that phone.
 */
export async function openBundle(file: string, phone: Phone) {
  const bundle = readFileSync(file, 'utf8');
  const map = new SourceMap(JSON.parse(readFileSync(`${file}.map`, 'utf8')));
  const failures: string[] = [];
  let step = 'the start';

  /** "app/start/index.ts:12" for a place in the bundle, counted from 0. */
  function sourceOf(line: number, column: number) {
    const entry = map.findEntry(line, column);
    if (!('originalSource' in entry) || entry.generatedLine !== line) return null;
    const path = entry.originalSource.replace(/^.*?\/(app|node_modules)\//, '$1/');
    return { path, line: entry.originalLine + 1 };
  }

  const readable = (stack: string) =>
    stack.replace(/phone\.js:(\d+):(\d+)/g, (place, line, column) => {
      const source = sourceOf(line - 1, column - 1);
      return source ? `${source.path}:${source.line}` : place;
    });

  function fail(error: unknown) {
    const {
      message,
      stack = String(error),
      componentStack = '',
    } = (error ?? {}) as Error & { componentStack?: string };
    const text = [stack.includes(message) ? '' : message, stack, componentStack].join('\n');
    const short = readable(text).trim().split('\n').slice(0, 16).join('\n  ');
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

  const clock = new Clock(() => phone.waiting > 0, fail);
  let onLostPromise: ((id: number, error: unknown) => void) | undefined;
  node.on('unhandledRejection', (error) => {
    fail(error);
    onLostPromise?.(0, error);
  });
  node.on('uncaughtException', fail);
  // Nobody reads on, as after `| head`.
  node.stdout.on('error', () => node.exit(1));

  becomePhone();
  const views = new Views(clock);
  const callable: Record<string, () => Record<string, (...args: unknown[]) => unknown>> = {};
  Object.assign(globalThis, {
    ...timersOf(clock),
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
  for (const [path, id] of modules) {
    step = path;
    try {
      __r(id);
    } catch (error) {
      fail(error);
    }
  }
  if (!onLostPromise) fail('Nobody hears of a rejected promise that nobody catches');

  const open = <T>(path: string) => __r(modules.get(path)!) as T;
  const { tabStacks } = open<typeof import('../../app/start/tabStacks')>('app/start/tabStacks.ts');
  const { screens } = open<typeof import('../../app/start/screens')>('app/start/screens.tsx');
  const { NavigationService } = open<typeof import('../../app/navigation/NavigationService')>(
    'app/navigation/NavigationService.ts',
  );
  const { store } = open<typeof import('../../app/start/store')>('app/start/store.ts');
  const { prepareScreen } = open<typeof import('../../app/workbenches/screens/prepareScreen')>(
    'app/workbenches/screens/prepareScreen.ts',
  );

  step = 'the start';
  clock.add(() =>
    callable.AppRegistry!().runApplication!(
      'main',
      { rootTag: 1, initialProps: {}, fabric: true },
      1,
    ),
  );
  await clock.pass(3000);

  /** The native half tells the app something. */
  const emit = (event: string, data?: object) =>
    callable.RCTDeviceEventEmitter!().emit!(event, data);

  /** Where each was asked for. */
  const unnamedTasks = () =>
    clock.waiting.flatMap((task) => {
      const from = readable(task.from).split('\n').slice(2).join('\n');
      // The project's own folder may be called `app`, too.
      const [name = ''] = from.match(/(?<=[( ])app\/(?!helpers\/delay)[^ :)]+/) ?? [];
      return task.ms >= SHORTEST && name in timersAtRest ? [] : [from];
    });

  return {
    clock,
    views,
    failures,
    fail,
    screens: Object.keys(screens) as ScreenName[],
    /** What failures name as their place. */
    begin(name: string) {
      step = name;
    },
    shownRoute: () => NavigationService.instance?.getCurrentRoute()?.name,
    emit,

    goBack() {
      if (phone.os === 'android') emit('hardwareBackPress');
      else if (NavigationService.instance?.canGoBack()) NavigationService.goBack();
    },

    async openScreen(name: ScreenName) {
      let made: { params?: object } | undefined;
      store.dispatch(prepareScreen(openedWith[name] ?? '')).then(
        (params) => {
          made = { params };
        },
        (error) => phone.isOnline && fail(error),
      );
      await clock.pass(1000);
      // Without a connection there is no way to most screens.
      if (!made && !phone.isOnline) return;
      const params = made?.params;
      const tab = Object.entries(tabStacks).find(([, names]) => names.includes(name))?.[0];
      const navigate = NavigationService.navigate as (to: string, params?: object) => void;
      if (tab) navigate(tab, { screen: name, params, initial: false });
      else navigate(name, params);
      await clock.pass(2000);
    },

    /** Nothing moves on a screen that was left alone for two seconds: else the phone gets warm. */
    async checkRest() {
      // A timer may just have ended, and its work just begun.
      if (unnamedTasks().length > 0) await clock.pass(500);
      const [stack] = unnamedTasks();
      if (stack) fail(`It is not at rest (see phone/bundle/timersAtRest.ts), asked\n${stack}`);
    },

    end() {
      log(`${modules.size} modules, ${failures.length} failures`);
      node.exit(failures.length > 0 ? 1 : 0);
    },
  };
}
