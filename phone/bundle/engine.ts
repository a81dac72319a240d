import vm from 'node:vm';

const g = globalThis as Record<string, unknown>;

/** What Node.js has and phones don't: each of these breaks an app that was only tried in a browser. */
const absent = {
  Array: ['fromAsync'],
  'Array.prototype': ['toSorted'],
  RegExp: ['escape'],
  Intl: [
    'DisplayNames',
    'DurationFormat',
    'ListFormat',
    'Locale',
    'PluralRules',
    'RelativeTimeFormat',
    'Segmenter',
    'supportedValuesOf',
  ],
  globalThis: [
    'Atomics',
    'AsyncDisposableStack',
    'DisposableStack',
    'Float16Array',
    'SharedArrayBuffer',
    'SuppressedError',
    'Temporal',
    'WebAssembly',
  ],
};

/** The same as a text, for places that no screen of the check reaches. */
export const absentText =
  /\.(toSorted|fromAsync)\(|\bRegExp\.escape\b|\bIntl\.(DisplayNames|DurationFormat|ListFormat|Locale|PluralRules|RelativeTimeFormat|Segmenter|supportedValuesOf)\b/;

const later = setImmediate;
const kept = ['TextEncoder', 'TextDecoder', 'atob', 'btoa', 'globalThis'];

/** Turns this process into the phones' engine. Only what was imported before still has Node.js. */
export function becomePhone() {
  const language = vm.runInNewContext('Object.getOwnPropertyNames(globalThis)') as string[];
  for (const name of Object.getOwnPropertyNames(globalThis)) {
    if (!language.includes(name) && !kept.includes(name)) delete g[name];
  }
  delete g.console;
  const owners = { Array, 'Array.prototype': Array.prototype, RegExp, Intl, globalThis };
  for (const [owner, names] of Object.entries(absent)) {
    for (const name of names) Reflect.deleteProperty(owners[owner as keyof typeof owners], name);
  }
}

/** The engine's `Date`, by the app's time. */
function dateOf(clock: Clock) {
  const RealDate = Date;
  const now = () => START + clock.now;
  return new Proxy(RealDate, {
    construct: (_, given) =>
      given.length > 0 ? Reflect.construct(RealDate, given) : new RealDate(now()),
    get: (target, key) => (key === 'now' ? now : Reflect.get(target, key)),
  });
}

interface Task {
  id: number;
  at: number;
  run: () => void;
  every?: number;
  /** How long it waits. */
  ms: number;
  /** Who asked for it. */
  from: string;
}

const START = Date.now();

/** Tasks that follow each other without a pause: a screen that draws itself anew for ever. */
const MOST_AT_ONCE = 20_000;

/** The app's time: it stands still while the shop is asked, and else takes no time to pass. */
export class Clock {
  now = 0;
  #next = 1;
  #tasks = new Map<number, Task>();
  readonly #isAsking: () => boolean;
  readonly #fail: (error: unknown) => void;

  constructor(isAsking: () => boolean, fail: (error: unknown) => void) {
    this.#isAsking = isAsking;
    this.#fail = fail;
  }

  add = (run: () => void, after = 0, every?: number) => {
    const id = this.#next++;
    const ms = Math.max(Number(after) || 0, 0);
    const from = new Error().stack ?? '';
    this.#tasks.set(id, { id, at: this.now + ms, run, every, ms, from });
    return id;
  };

  /** What is still to come. */
  get waiting() {
    return [...this.#tasks.values()];
  }

  Date = dateOf(this);

  drop = (id: number) => {
    this.#tasks.delete(id);
  };

  async pass(ms: number) {
    const end = this.now + ms;
    let atOnce = 0;
    for (;;) {
      await new Promise(later);
      let task: Task | undefined;
      for (const each of this.#tasks.values()) if (!task || each.at < task.at) task = each;
      if (this.#isAsking() && (!task || task.at > this.now)) continue;
      if (!task || Math.max(task.at, this.now) > end) break;
      if (task.at > this.now) atOnce = 0;
      if (++atOnce > MOST_AT_ONCE) return this.#fail(new Error(`It never rests: ${task.from}`));
      this.now = Math.max(this.now, task.at);
      if (task.every === undefined) this.drop(task.id);
      else task.at = this.now + Math.max(task.every, 1);
      try {
        task.run();
      } catch (error) {
        this.#fail(error);
      }
    }
    this.now = Math.max(this.now, end);
  }
}
