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

/** Lets all tabs see that the work is going on. A tab that is closed ends it. */
export async function atWork<Result>(name: string, work: () => Promise<Result>) {
  let running: Promise<Result> | undefined;
  const run = () => {
    running = work();
    return running;
  };
  await navigator.locks?.request(name, { mode: 'shared' }, run).catch(() => {});
  return running ?? work();
}

/** One after another, in whichever tabs. The work hears whether other tabs may have done some of it. */
export const inTurn = <Result>(
  name: string,
  work: (isShared: boolean) => Promise<Result>,
): Promise<Result> =>
  navigator.locks ? navigator.locks.request(name, () => work(true)) : work(false);

/** Whether work of that name is going on, in whichever tab. */
export async function isAnyAtWork(name: string) {
  const locks = await navigator.locks?.query().catch(() => undefined);
  return Boolean(locks?.held?.some((lock) => lock.name === name));
}
