const PAUSE = 2000;

/** The first call runs; those that follow one another within two seconds are dropped. */
export function debounceTwoSeconds<A extends unknown[]>(work: (...args: A) => void) {
  let calledAt = Number.NEGATIVE_INFINITY;
  return (...args: A) => {
    const now = performance.now();
    const isFirst = now - calledAt >= PAUSE;
    calledAt = now;
    if (isFirst) work(...args);
  };
}
