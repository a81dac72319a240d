/**
 * The seeds of a test that plays at random, or the numbers of a large table's cases: spread from 1 to
 * `all`, a few of them in `npm test`, every one in `npm run long`. `SEEDS=1234` takes this one alone,
 * `SEEDS=1-5000` these.
 */
export function seeds(few: number, all: number) {
  const { SEEDS } = process.env;
  if (!SEEDS) return Array.from({ length: few }, (_, at) => 1 + Math.floor((at * all) / few));
  const [first = 1, last = first] = SEEDS === 'all' ? [1, all] : SEEDS.split('-').map(Number);
  if (!(first <= last)) throw new Error(`SEEDS is "all", a number or a range like 1-50: ${SEEDS}`);
  return Array.from({ length: last - first + 1 }, (_, at) => first + at);
}

/** The cases of a large table: `few` of them in `npm test`, `all` in `npm run long`. */
export const casesOf = <Case>(few: readonly Case[], all: readonly Case[]) =>
  process.env.SEEDS ? all : few;

/** Rolls the same numbers, from 0 and below its sides, in every run of a seed. */
export function makeDice(seed: number) {
  let state = seed;
  return (sides: number) => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return Math.floor((((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32) * sides);
  };
}
