import { SECOND } from '../../helpers/timeUnits';
import type { OtherTabs } from './types';

export type * from './types';

export function openOtherTabs<Message>(topic: string): OtherTabs<Message> {
  // Older browsers have none: there, a tab hears of the others at its next start.
  const channel = globalThis.BroadcastChannel && new BroadcastChannel(topic);
  return {
    tell: (message) => channel?.postMessage(message),
    listen(callback) {
      if (channel) channel.onmessage = ({ data }) => callback(data);
    },
  };
}

/** Does the work while holding a lock; without it if the browser has no locks or does not grant this one. */
async function withLock<Result>(name: string, options: LockOptions, work: () => Promise<Result>) {
  let running: Promise<Result> | undefined;
  const run = () => {
    running = work();
    return running;
  };
  await navigator.locks?.request(name, options, run).catch(() => {});
  return running ?? work();
}

/** Lets all tabs see that the work is going on. A tab that is closed ends it. */
export const atWork = <Result>(name: string, work: () => Promise<Result>) =>
  withLock(name, { mode: 'shared' }, work);

/**
 * Does work of the same name one after another, in whichever tabs. `work` is told whether other tabs may have
 * done some of it. Browsers freeze tabs in the background, and these keep their locks: after `longestWait`
 * the work is done without waiting for them.
 */
export function inTurn<Result>(
  name: string,
  work: (isShared: boolean) => Promise<Result>,
  longestWait = 20 * SECOND,
) {
  const patience = new AbortController();
  const timer = setTimeout(() => patience.abort(), longestWait);
  return withLock(name, { signal: patience.signal }, () => {
    clearTimeout(timer);
    return work(!!navigator.locks);
  });
}

export async function isAnyAtWork(name: string) {
  const locks = await navigator.locks?.query().catch(() => undefined);
  return Boolean(locks?.held?.some((lock) => lock.name === name));
}
