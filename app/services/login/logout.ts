import { delay } from '../../helpers/delay';
import { sharedWhileRunning } from '../../helpers/sharedWhileRunning';
import { SECOND } from '../../helpers/timeUnits';
import { crashReports } from '../../platform/crashReports';
import { googleSignIn } from '../../platform/googleSignIn';
import { social } from '../../platform/social';
import { dispatch } from '../../runtime';
import { clearGuestUser } from '../../state/guest';
import { flushState, takeOverDrafts } from '../../state/persistence/persistState';
import { logoutUser } from '../../state/user';
import { loginEnded } from '../../state/whoseState';
import { forgetCookie } from '../upload/configureCookie';
import { currentCustomerId, currentUser } from './currentUser';
import { atLoginEnd, beforeLogout, type LoginEnd } from './hooks';
import { loginNews } from './loginNews';
import { endLogout } from './loginTurn';
import { logoutNote } from './logoutNote';
import { removeTokens } from './tokens';

/** Nobody who logs out waits longer for what is still to be sent. */
const LONGEST_SENDING = 10 * SECOND;

/** Forgets the customer here. The shop is told by the next `inLoginTurn`. */
export const endLogin = sharedWhileRunning(run);
const sendWork = sharedWhileRunning(async () => {
  const sending = Promise.allSettled(beforeLogout.map((send) => dispatch(send())));
  await Promise.race([sending, delay(LONGEST_SENDING)]);
});

/**
 * Forgets the customer here and tells the shop. A page that is closed meanwhile leaves the rest to the
 * next one (`resumeLogout`). Fails when the shop could not be told: that goes on by itself, before anybody
 * else gets a login here.
 *
 * `isWanted` is for customers who log out themselves: their work is sent first. After an account was
 * deleted, `isAccountGone` leaves nothing of its work on this phone.
 */
export async function logout(isWanted = false, isAccountGone = false) {
  const customerId = currentCustomerId();
  // Before the shared part: a request that finds its login gone logs out, and would wait for itself.
  if (isWanted && !isAccountGone) {
    await logoutNote.write('begun');
    await sendWork();
    // Another tab has ended it, and may have a new login.
    if (currentCustomerId() !== customerId) return;
  }
  await endLogin(isAccountGone);
  await endLogout();
}

/** Before anything is asked in their name: ends what a page that was closed has begun. */
export async function resumeLogout() {
  if ((await logoutNote.read()) === 'begun') await endLogin(false);
}

/** Settles, without a failure, when no logout is running here any more. */
export const runningLogout = () => endLogin.running()?.catch(() => {});

/** The next person must not see the photos there. */
function leavePhotoServices() {
  social.logOut().catch(crashReports.captureError);
  googleSignIn.signOut().catch(crashReports.captureError);
}

/** Empties the state of all that belongs to the customer or guest; their work is put away. */
export async function forgetCustomer(end: LoginEnd = {}) {
  const isCustomer = currentUser().customerId !== undefined;
  forgetCookie();
  // The other tab has left them, and the next customer may have come with one of them.
  if (isCustomer && !end.isOtherTab) leavePhotoServices();
  const leaving = Promise.all(atLoginEnd.map((leave) => dispatch(leave(end))));
  dispatch(logoutUser());
  dispatch(clearGuestUser());
  dispatch(loginEnded({ isCustomer }));
  await leaving.catch(crashReports.captureError);
  await flushState().catch(() => {});
}

async function run(isAccountGone: boolean) {
  // Those of a tab that was closed are the customer's, too.
  await takeOverDrafts().catch(() => {});
  await forgetCustomer({ isAccountGone });
  // Before the shop is asked: an app that is closed meanwhile must not start with the old login.
  await removeTokens();
  await logoutNote.write('untold');
  loginNews.tell(isAccountGone ? 'accountGone' : 'logout');
}
