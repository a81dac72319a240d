/**
 * Whoever calls while the work runs shares its outcome, whatever the arguments. `running()` is that
 * promise, or nothing. Work that depends on more, such as the country, names it with `scope`.
 */
export function sharedWhileRunning<A extends unknown[], R>(
  work: (...args: A) => Promise<R>,
  scope = () => '',
) {
  let running: { scope: string; outcome: Promise<R> } | undefined;
  const start = (...args: A) => {
    if (running?.scope === scope()) return running.outcome;
    const outcome = work(...args).finally(() => {
      if (running?.outcome === outcome) running = undefined;
    });
    running = { scope: scope(), outcome };
    return outcome;
  };
  return Object.assign(start, { running: () => running?.outcome });
}
