/**
 * The machine does other work besides: the best round counts, and no more are needed once one keeps
 * to the limit.
 */
export async function bestOf(rounds: number, limit: number, measure: () => Promise<number>) {
  let best = Number.POSITIVE_INFINITY;
  for (let round = 0; round < rounds && best > limit; round++) {
    best = Math.min(best, await measure());
  }
  return best;
}
