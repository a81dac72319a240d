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

interface Task {
  id: number;
  at: number;
  run: () => void;
  every?: number;
}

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

  add = (run: () => void, ms = 0, every?: number) => {
    const id = this.#next++;
    this.#tasks.set(id, { id, at: this.now + Math.max(Number(ms) || 0, 0), run, every });
    return id;
  };

  drop = (id: number) => {
    this.#tasks.delete(id);
  };

  async pass(ms: number) {
    const end = this.now + ms;
    for (;;) {
      await new Promise(later);
      let task: Task | undefined;
      for (const each of this.#tasks.values()) if (!task || each.at < task.at) task = each;
      if (this.#isAsking() && (!task || task.at > this.now)) continue;
      if (!task || Math.max(task.at, this.now) > end) break;
      this.now = Math.max(this.now, task.at);
      if (task.every === undefined) this.drop(task.id);
      else task.at = this.now + Math.max(task.every, 1);
      try {
        task.run();
      } catch (error) {
        this.#fail(error);
      }
      // Work takes time: else what tries again and again would never end.
      this.now++;
    }
    this.now = Math.max(this.now, end);
  }
}
