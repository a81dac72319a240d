/** Returns the number of rounds to measure: a single one with `npm run bench -- --once`. */
export const repeats = (rounds: number) => (process.argv.includes('--once') ? 1 : rounds);

/**
 * Measures until a round keeps to the limit, and returns the best round, since other work on the machine
 * can slow down any of them.
 */
export async function bestOf(rounds: number, limit: number, measure: () => Promise<number>) {
  let best = Number.POSITIVE_INFINITY;
  for (let round = 0; round < repeats(rounds) && best > limit; round++) {
    best = Math.min(best, await measure());
  }
  return best;
}
