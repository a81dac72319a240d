import { delay } from '../../helpers/delay';
import { MINUTE, SECOND } from '../../helpers/timeUnits';
import { startAppListening } from '../../state/listeners';
import { keyOfShop } from './cachedAnswer';

/** After it a question is asked again; the old one may still be answered. */
const PATIENCE = 10 * SECOND;
const LONGEST_PAUSE = 5 * MINUTE;

/** Until the time is over, or the connection is back. */
const pause = (milliseconds: number) =>
  new Promise<void>((resolve) => {
    const timer = setTimeout(end, milliseconds);
    const stop = startAppListening({
      predicate: (_action, { offline }, before) => offline.online && !before.offline.online,
      effect: end,
    });
    function end() {
      clearTimeout(timer);
      stop();
      resolve();
    }
  });

/** The scope of what all countries have in common. */
export const EVERYWHERE = () => '';

/**
 * For what the app is not whole without: asks until there is an answer. A failure, false and nothing
 * are none. Ends without one once the customer has gone to the shop of another country or language.
 */
export async function untilThere(
  ask: (isAgain: boolean) => Promise<unknown>,
  scope = () => keyOfShop(''),
): Promise<boolean> {
  const begun = scope();
  for (let wait = SECOND; scope() === begun; wait = Math.min(2 * wait, LONGEST_PAUSE)) {
    const answer = ask(wait > SECOND).catch(() => false);
    if (await Promise.race([answer, delay(PATIENCE)])) return scope() === begun;
    await pause(wait);
  }
  return false;
}
