import { connectivity } from '.';

let isOnline = true;
let waiting: (() => void)[] = [];

connectivity.start(({ online }) => {
  isOnline = online;
  if (!online) return;
  const due = waiting;
  waiting = [];
  for (const load of due) load();
});

/**
 * For a picture or a script that did not come: without a connection it is asked for again with the next
 * one. Answers whether it will be.
 */
export function tryAgainOnline(load: () => void): boolean {
  if (!isOnline) waiting.push(load);
  return !isOnline;
}
