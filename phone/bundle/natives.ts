/*
 * Gives a bundle that runs in Node.js the globals through which React Native and Expo reach their
 * native code. `installNatives` puts up one proxy for Expo's modules and one for React Native's,
 * and each makes a module when it is first read and keeps it from then on. Answers come from the
 * tables here and from `nativeModules`, and methods that nobody wrote answer nothing. It has to
 * run before the bundle reads these globals.
 */
import { nativeModules } from '../native/modules.ts';
import type { Phone } from '../phone.ts';
import type { Clock } from './engine.ts';

type Methods = Record<string, unknown>;

/**
 * The density belongs to the scale: 3 times Android's 160 is 480. Change both together.
 */
const WINDOW = { width: 390, height: 844, scale: 3, fontScale: 1, densityDpi: 480 };
const INSETS = { top: 24, left: 0, right: 0, bottom: 16 };
const FRAME = { x: 0, y: 0, width: WINDOW.width, height: WINDOW.height };

const constants = (value: object) => ({ getConstants: () => value });
/**
 * These questions are answered through a callback, not by a returned value.
 */
const no = (answer: (value: boolean) => void) => answer(false);

/** React Native's own modules, as far as a start needs an answer. */
const ownModules = (clock: Clock): Record<string, Methods | null> => ({
  PlatformConstants: constants({
    isTesting: false,
    reactNativeVersion: { major: 0, minor: 88, patch: 2, prerelease: null },
    Version: 36,
    osVersion: '26.2',
    systemName: 'iOS',
    interfaceIdiom: 'phone',
  }),
  DeviceInfo: constants({
    Dimensions: {
      window: WINDOW,
      screen: WINDOW,
      windowPhysicalPixels: WINDOW,
      screenPhysicalPixels: WINDOW,
    },
    isEdgeToEdge: true,
  }),
  SourceCode: constants({ scriptURL: 'file:///app/index.bundle' }),
  AppState: {
    getConstants: () => ({ initialAppState: 'active' }),
    getCurrentAppState: (answer: (state: object) => void) => answer({ app_state: 'active' }),
  },
  I18nManager: constants({ isRTL: false, doLeftAndRightSwapInRTL: true }),
  Appearance: { getColorScheme: () => 'light' },
  BlobModule: constants({ BLOB_URI_SCHEME: 'content', BLOB_URI_HOST: 'blobs' }),
  StatusBarManager: constants({ HEIGHT: INSETS.top, DEFAULT_BACKGROUND_COLOR: 0 }),
  RNCSafeAreaContext: constants({ initialWindowMetrics: { insets: INSETS, frame: FRAME } }),
  AccessibilityInfo: {
    isReduceMotionEnabled: no,
    isTouchExplorationEnabled: no,
    isAccessibilityServiceEnabled: no,
    isHighTextContrastEnabled: no,
    isInvertColorsEnabled: no,
    isGrayscaleEnabled: no,
  },
  IntentAndroid: { getInitialURL: async () => null, canOpenURL: async () => true },
  LinkingManager: { getInitialURL: async () => null, canOpenURL: async () => true },
  NativePerformanceCxx: {
    timeOrigin: () => 0,
    // Measured times follow the app's clock, which stands still between its tasks.
    now: () => clock.now,
    getEntries: () => [],
    getEntriesByName: () => [],
    getEntriesByType: () => [],
    getSupportedPerformanceEntryTypes: () => [],
    getEventCounts: () => [],
  },
  NativeDOMCxx: { getBoundingClientRect: () => [0, 0, WINDOW.width, WINDOW.height] },
  NativeMicrotasksCxx: { queueMicrotask: (run: () => void) => void Promise.resolve().then(run) },
  NativeIdleCallbacksCxx: {
    // Idle time is a task of the clock, due 50 ms later. The id that `add` returns is the one
    // `cancelIdleCallback` hands to `drop`.
    requestIdleCallback: (run: (deadline: object) => void) =>
      clock.add(() => run({ didTimeout: false, timeRemaining: () => 50 }), 50),
    cancelIdleCallback: clock.drop,
  },
  WorkletsModule: { installTurboModule: () => true },
  ReanimatedModule: { installTurboModule: () => true },
  RNGestureHandlerModule: { install: () => true, installUIRuntimeBindings: () => true },
  // Not in the app's build.
  NativeUnimoduleProxy: null,
});

/**
 * With a made-up `then`, a module that is awaited would pass for a promise and never settle; a
 * made-up `toJSON` would be called by `JSON.stringify`. Symbols are no names either.
 */
const isName = (key: PropertyKey): key is string =>
  typeof key === 'string' && key !== 'then' && key !== 'toJSON' && key !== '$$typeof';

/** A module that has every method; those that nobody wrote answer nothing. */
const silently = (given: object, other: (name: string) => unknown) =>
  new Proxy(given as Methods, {
    get: (target, key) => {
      // What is made up is stored, so a second read gives the same function. `in` also finds
      // inherited methods, such as `addListener`, and keys that were written as undefined, and
      // leaves them as they are.
      if (isName(key) && !(key in target)) target[key] = other(key);
      return target[key as string];
    },
    // Code that looks with `in` whether a method is there finds all of them.
    has: () => true,
  });

class EventEmitter {
  listeners = new Map<string, Set<(...args: unknown[]) => void>>();
  addListener(name: string, listener: () => void) {
    // `add` returns the set itself, which is stored again under the name. A listener that is added
    // twice is still called once.
    this.listeners.set(name, (this.listeners.get(name) ?? new Set()).add(listener));
    return { remove: () => this.removeListener(name, listener) };
  }
  removeListener(name: string, listener: () => void) {
    this.listeners.get(name)?.delete(listener);
  }
  removeAllListeners(name: string) {
    this.listeners.delete(name);
  }
  listenerCount(name: string) {
    return this.listeners.get(name)?.size ?? 0;
  }
  emit(name: string, ...args: unknown[]) {
    // The set is read while it is being walked: a listener removed by an earlier one is no longer
    // called, and a name without listeners does nothing.
    for (const listener of this.listeners.get(name) ?? []) listener(...args);
  }
}
class NativeModule extends EventEmitter {}
class SharedObject extends EventEmitter {
  release() {}
}
class SharedRef extends SharedObject {}

/** Expo's modules that are read as soon as they are loaded, and need no answer in tests of Jest. */
const expoModules = (phone: Phone): Methods => ({
  ExponentConstants: {
    manifest: JSON.stringify({ name: 'Brightmoor', slug: 'brightmoor', scheme: 'brightmoor' }),
    executionEnvironment: 'bare',
  },
  ExpoLocalization: {
    getLocales: () => [
      {
        languageTag: phone.language,
        languageCode: phone.language.slice(0, 2),
        regionCode: phone.country,
        textDirection: 'ltr',
      },
    ],
    getCalendars: () => [{ calendar: 'gregory', timeZone: 'Europe/London' }],
  },
  // Not in the app's build.
  ExpoAppMetrics: undefined,
  ExpoObserve: undefined,
  ExpoUpdates: undefined,
  ExpoFontLoader: { getLoadedFonts: () => [], loadAsync: async () => {}, customNativeFonts: [] },
  ExpoAsset: { downloadAsync: async (url: string) => `file:///cache/${url.split('/').at(-1)}` },
});

/** Puts under React Native and Expo what their native halves put into the engine. */
export function installNatives(phone: Phone, clock: Clock, bundle: string) {
  // Anything else could only come from a shell of the app's own, which the phones' build lacks.
  const asked = /TurboModuleRegistry\.get(?:Enforcing)?\(['"](\w+)/g;
  // Names that the bundle asks React Native's registry for, in quotes:
  // `TurboModuleRegistry.getEnforcing('Vibration')` adds Vibration. Those without an answer of
  // their own become silent modules below, not null.
  const existing = new Set([...bundle.matchAll(asked)].map(([, name]) => name));
  const modules: Methods = {};
  const expo = {
    EventEmitter,
    NativeModule,
    SharedObject,
    SharedRef,
    uuidv4: () =>
      'xxxxxxxx-xxxx-4xxx-8xxx-xxxxxxxxxxxx'.replace(/x/g, () => String(clock.add(() => {}) % 10)),
    getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
    cacheDir: 'file:///cache/',
    documentsDir: 'file:///documents/',
    installOnUIRuntime() {},
    modules,
  };
  Object.assign(globalThis, { expo });
  const given = nativeModules(phone);
  // The later spread wins by whole modules: one that `nativeModules` names replaces its namesake
  // here with all its methods.
  const written = { ...expoModules(phone), ...given.expo };
  expo.modules = new Proxy(modules, {
    get(target, name) {
      if (!isName(name)) return undefined;
      if (!(name in target)) {
        // A name written as undefined, such as ExpoUpdates, stays undefined. Any other becomes an
        // emitter with the written methods, or with none if nobody wrote it, so `addListener`
        // works on each.
        target[name] =
          name in written && !written[name]
            ? undefined
            : silently(Object.assign(new NativeModule(), written[name]), (key) => {
                // A capital marks a class, which the bundle may extend or construct, so a plain
                // function that answers nothing would not do.
                if (/^[A-Z]/.test(key)) return class extends SharedObject {};
                // Callers of an `Async` method may chain on its answer, so they get a promise of
                // null.
                return key.endsWith('Async') ? async () => null : () => undefined;
              });
      }
      return target[name];
    },
  });

  const own = { ...ownModules(clock), ...given.reactNative };
  const made: Methods = {};
  const answerNothing = () => () => undefined;
  Object.assign(globalThis, {
    nativeModuleProxy: new Proxy(made, {
      get(target, name) {
        if (!isName(name)) return undefined;
        if (!(name in target)) {
          // Null stands for a module that the phone lacks. It is given for names written as null,
          // even if the bundle asks for them, as with NativeUnimoduleProxy, and for names found
          // neither in the table nor in the bundle. The others answer `getConstants` with an empty
          // object, so that reading a constant gives undefined instead of throwing.
          target[name] =
            own[name] === null || !(name in own || existing.has(name))
              ? null
              : silently(own[name] ?? {}, (key) =>
                  key === 'getConstants' ? () => ({}) : () => undefined,
                );
        }
        return target[name];
      },
    }),
    // Animations and gestures hand functions to a thread of their own, which is not here.
    __workletsModuleProxy: silently({}, (key) => () => (key.startsWith('create') ? {} : undefined)),
    __reanimatedModuleProxy: silently({}, answerNothing),
  });
}
