/**
 * Whoever calls while the work runs shares its outcome, whatever the arguments. `running()` is that
 * promise, or nothing.
 */
export function sharedWhileRunning<A extends unknown[], R>(work: (...args: A) => Promise<R>) {
  let running: Promise<R> | undefined;
  const start = (...args: A) => {
    running ??= work(...args).finally(() => {
      running = undefined;
    });
    return running;
  };
  return Object.assign(start, { running: () => running });
}
