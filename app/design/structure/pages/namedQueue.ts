/*
 * Gathers items by name and hands each batch to its callback after a pause in adding. The queues
 * sit in one module-wide map, and a name must be registered before items are added.
 */
import type { AppDispatch, RootState } from '../../../state/types';

type Callback = (items: never[], dispatch: AppDispatch, getState: () => RootState) => void;

interface Queue {
  callback: Callback;
  timeout: number;
  timer?: ReturnType<typeof setTimeout>;
  items: unknown[];
}

const queues = new Map<string, Queue>();

/** A queue hands over its items together, once nothing was added for `timeout` milliseconds. */
export function registerQueue(name: string, callback: Callback, timeout = 500) {
  // Otherwise a pending timer would still call the replaced callback.
  clearQueue(name);
  queues.set(name, { callback, timeout, items: [] });
}

export function addToQueue(
  name: string,
  item: unknown,
  dispatch: AppDispatch,
  getState: () => RootState,
) {
  const queue = queues.get(name);
  if (!queue) throw new Error(`No queue is called "${name}"`);
  clearTimeout(queue.timer);
  queue.items.push(item);
  queue.timer = setTimeout(() => {
    const items = queue.items as never[];
    // Emptied before the callback runs, so items that it adds itself start a new batch.
    queue.items = [];
    queue.callback(items, dispatch, getState);
  }, queue.timeout);
}

export function clearQueue(name: string) {
  const queue = queues.get(name);
  if (!queue) return;
  clearTimeout(queue.timer);
  queue.items = [];
}
