import { tryAgainOnline } from '../../connectivity/tryAgainOnline';
import type { Tasks } from './worker';

/** Each holds a photo in memory, drawn out: a whole one where `openPicture` can't make it smaller. */
const MOST_PHOTOS = 'ImageDecoder' in self ? 6 : 3;
const MOST_WORKERS = Math.max(1, Math.min(MOST_PHOTOS, (navigator.hardwareConcurrency ?? 2) - 1));
/** Unused workers end, and give their memory back. */
const IDLE_TIME = 10_000;

interface Job {
  task: keyof Tasks;
  order: unknown;
  resolve: (answer: unknown) => void;
  reject: (failure: Error) => void;
}

const waiting: Job[] = [];
const idle = new Set<Worker>();
let workers = 0;

function end(worker: Worker) {
  idle.delete(worker);
  worker.terminate();
  workers--;
}

function run(worker: Worker, job: Job) {
  const { task, order, resolve, reject } = job;
  worker.onmessage = ({ data }) => {
    if (data.failure === undefined) resolve(data.answer);
    else reject(new Error(data.failure));
    const next = waiting.shift();
    if (next) return run(worker, next);
    idle.add(worker);
    setTimeout(() => {
      if (idle.has(worker)) end(worker);
    }, IDLE_TIME);
  };
  // A picture that the browser can't hold takes its worker down with it.
  worker.onerror = (event) => {
    end(worker);
    // Without a message it was its script that did not come, and no photo is to blame.
    if (event.message || !tryAgainOnline(() => start(job))) {
      reject(new Error(event.message || 'The picture could not be worked on'));
    }
    const next = waiting.shift();
    if (next) start(next);
  };
  worker.postMessage({ task, order });
}

function start(job: Job) {
  const [free] = idle;
  if (free) {
    idle.delete(free);
    run(free, job);
  } else if (workers < MOST_WORKERS) {
    workers++;
    run(new Worker(new URL('./worker', import.meta.url)), job);
  } else waiting.push(job);
}

export const runInWorker = <T extends keyof Tasks>(task: T, order: Parameters<Tasks[T]>[0]) =>
  new Promise<Awaited<ReturnType<Tasks[T]>>>((resolve, reject) => {
    start({ task, order, resolve: resolve as Job['resolve'], reject });
  });
