import { tr } from '../../localisation/tr';
import { alertStack } from '../../platform/alert/alertStack';
import { getState, whenStoreIsReady } from '../../runtime';
import { configureCookie } from '../upload/configureCookie';
import { becomeCustomer, runLoginHooks } from './createSuccessCallback';
import { currentCustomerId, GUEST_ROLE } from './currentUser';
import type { LoginResult } from './LoginResult';
import { loginNews } from './loginNews';
import { forgetCustomer } from './logout';
import { registerGuestLater } from './registerGuestLater';

/** Somebody has, in the other tab. */
function withdrawRequestToLogIn() {
  for (const { id, message } of alertStack.get()) {
    if (message === tr('error_user_guest.description')) alertStack.remove(id);
  }
}

async function followLogin(result: LoginResult) {
  const { customerId, roleId } = result.customer;
  const { user, guest } = getState();
  const isGuest = roleId === GUEST_ROLE;
  const isRenewal = customerId === (isGuest ? guest : user).user.customerId;
  // Two tabs that registered a guest at once: each keeps its own.
  if (isGuest && !isRenewal && currentCustomerId()) return;
  if (!isRenewal && user.user.customerId) await forgetCustomer({ isOtherTab: true });
  configureCookie(result);
  if (!isGuest) withdrawRequestToLogIn();
  if (isRenewal) return;
  await becomeCustomer(result, isGuest);
  await runLoginHooks({ result, withDesignLists: false, isOtherTab: true });
}

/** For the whole run: a login or a logout in another tab is one here, too. */
export function followOtherTabs() {
  loginNews.listen(async (news) => {
    await whenStoreIsReady();
    if (typeof news !== 'string') return followLogin(news);
    await forgetCustomer({ isOtherTab: true, isAccountGone: news === 'accountGone' });
    // The other tab is about to, unless it was closed.
    registerGuestLater();
  });
}
