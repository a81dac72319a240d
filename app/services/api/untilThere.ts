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
 * For requests that the app can't do without: retries them after a rejection, `false` or no response in time.
 * An empty response is one: the shop has nothing of the kind. Resolves with false once the customer has gone to
 * the shop of another country or language.
 */
export async function untilThere(
  ask: (isAgain: boolean) => Promise<unknown>,
  scope = () => keyOfShop(''),
): Promise<boolean> {
  const begun = scope();
  for (let wait = SECOND; scope() === begun; wait = Math.min(2 * wait, LONGEST_PAUSE)) {
    const answer = ask(wait > SECOND).then(
      (result) => result !== false,
      () => false,
    );
    if (await Promise.race([answer, delay(PATIENCE)])) return scope() === begun;
    await pause(wait);
  }
  return false;
}
