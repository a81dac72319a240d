import { delay } from '../helpers/delay';
import { SECOND } from '../helpers/timeUnits';

let stands = () => {};

/**
 * Resolves when the first screen is drawn. What it can do without waits for this, and leaves it the
 * processor; also where a phone starts the app without showing it, but then not for ever.
 */
export const firstScreen = Promise.race([
  new Promise<void>((resolve) => {
    stands = resolve;
  }),
  delay(5 * SECOND),
]);

export const firstScreenStands = () => stands();
