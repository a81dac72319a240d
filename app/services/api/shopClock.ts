/** How far the shop's clock is ahead of this phone's, in milliseconds. */
let ahead = 0;
let isExact = false;

/** Every answer of the shop tells its time, though some browsers keep that from the page. */
export function readShopClock({ headers }: Response) {
  const time = Date.parse(headers?.get('date') ?? '');
  if (!time) return;
  ahead = time - Date.now();
  isExact = true;
}

/** For those browsers: when the shop saved something, a moment ago and in its seconds. */
export function readSavingTime(savedAt: number | undefined) {
  if (savedAt && !isExact) ahead = savedAt * 1000 - Date.now();
}

/** A time of this phone's clock, by the shop's. */
export const toShopTime = (time: number) => time + ahead;

/** When a second of the shop's is over, by this phone's clock. */
export const fromShopTime = (second: number) => (second + 1) * 1000 - ahead;
