import { setImmediate } from 'node:timers';

/** Whatever can go on without a timer has gone on. */
export const settle = () => new Promise<void>((resolve) => setImmediate(resolve));

/** As `jest.advanceTimersByTimeAsync`, which takes a real millisecond for each timer. */
export async function pass(milliseconds: number) {
  let isOver = false;
  setTimeout(() => {
    isOver = true;
  }, milliseconds);
  await settle();
  while (!isOver) {
    jest.advanceTimersToNextTimer();
    await settle();
  }
}

/** Lets time pass until the work has ended, well or badly. */
export async function finish(work: Promise<unknown>, longest = 250_000) {
  let isDone = false;
  const end = () => {
    isDone = true;
  };
  work.then(end, end);
  await settle();
  for (let wait = 0; !isDone; wait += 1) {
    if (wait * 250 > longest) throw new Error('It takes for ever');
    await pass(250);
  }
}
