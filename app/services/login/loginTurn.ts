import { delay } from '../../helpers/delay';
import { sharedWhileRunning } from '../../helpers/sharedWhileRunning';
import { MINUTE, SECOND } from '../../helpers/timeUnits';
import { turns } from '../../helpers/turns';
import { http } from '../../platform/http';
import { inTurn } from '../../platform/otherTabs';
import type { ApiAnswer } from '../api/ApiAnswer';
import { saysLoginIsGone } from '../api/checkResponse';
import { endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';
import { isRefusal } from '../api/isRefusal';
import { requestOptions } from '../api/requestOptions';
import { logoutNote } from './logoutNote';

const TIME_OUT = 15 * SECOND;
/** A shop that can't end a login for so long must not lock everybody out. */
const LONGEST_TROUBLE = 10 * MINUTE;

let troubleSince: number | undefined;

/**
 * Whether the shop has ended the login, or has none to end. Error records with a 2xx status, server errors and
 * pages of a gateway or a hotspot say neither.
 */
function isLogoutConfirmed(status: number, text: string) {
  try {
    const answer: ApiAnswer = JSON.parse(text.trim() || '{}') ?? {};
    const { code, message } = Object(answer.error);
    return isRefusal(status) || saysLoginIsGone(answer) || (status < 300 && !code && !message);
  } catch {
    return false;
  }
}

/** By the cookie, which no script can read, the shop knows whose login ends. */
async function tellLogout() {
  if ((await logoutNote.read()) !== 'untold') return;
  const options = { ...requestOptions('POST'), timeout: TIME_OUT };
  options.headers['Content-Type'] = 'application/x-www-form-urlencoded';
  const response = await http.request(getFullUrl(endpoints.logout), options);
  if (!isLogoutConfirmed(response.status, await response.text())) {
    troubleSince ??= Date.now();
    if (Date.now() - troubleSince < LONGEST_TROUBLE) {
      throw new TypeError(`Network request failed, response status: ${response.status}`);
    }
  }
  troubleSince = undefined;
  await logoutNote.remove();
}

const inTurnHere = turns();

/**
 * All that changes whose login this browser has, one after the other: with each answer the shop sets a
 * cookie, and the app stores tokens. A logout of which the shop has not heard goes first, and as long as
 * it can't, nobody else gets a login here. `endTurn` lets the next one in before the work is done.
 */
export const inLoginTurn = <Result>(work: (endTurn: () => void) => Promise<Result>) =>
  new Promise<Result>((resolve, reject) => {
    inTurnHere(() =>
      inTurn('login', async () => {
        await tellLogout();
        await new Promise<void>((endTurn) => {
          work(endTurn).then(resolve, reject).finally(endTurn);
        });
      }),
    ).catch(reject);
  });

export const endLogout = sharedWhileRunning(() => inLoginTurn(async () => {}));

const PATIENCE = 2 * SECOND;

/** Whatever else is asked waits for it a little, so that the login ends with the first request that arrives. */
export async function letLogoutGoFirst() {
  if (logoutNote.isUntold()) await Promise.race([endLogout().catch(() => {}), delay(PATIENCE)]);
}
