import type { Destination } from '../../navigation/RouteParams';
import { dispatch } from '../../runtime';
import { setIsFullScreenChatVisible } from '../../state/globalTemporary';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { currentUser } from '../login/currentUser';
import { findLinkRoute } from './DEEP_LINK_ROUTES';
import type { DeepLink, LinkedScreen } from './DeepLink';
import { reportedParams } from './linkParts';
import { IncompleteLink } from './linkValues';
import { openHomeTab, openScreen, openTab, show } from './openRoute';

/** Asks for a login; the login screen goes on to the screen that the link names. */
async function openLogin(link: DeepLink, { open: routeName, params }: LinkedScreen) {
  const redirect = { routeName, params: params?.(link.params) } as Destination;
  await openTab('MyAccountTab');
  if (!show('Login', { redirect })) return;
  trackAnalyticsEvent(AnalyticsEvent.DEEP_LINK_NAVIGATE_TO_LOGIN, reportedParams(link.params));
}

async function follow(link: DeepLink) {
  const route = findLinkRoute(link.word);
  if (!route) return openHomeTab();
  if (typeof route.open === 'function') return route.open(link);
  const screen = route as LinkedScreen;
  const isLoginMissing = screen.login && !currentUser().customerId;
  return isLoginMissing ? openLogin(link, screen) : openScreen(link, screen);
}

/** Opens what a link's word stands for. A link that says too little for its screen leads home. */
export async function openDeepLink(link: DeepLink) {
  // The chat would cover the screen; it goes on as a bubble.
  dispatch(setIsFullScreenChatVisible(false));
  try {
    await follow(link);
  } catch (failure) {
    if (!(failure instanceof IncompleteLink)) throw failure;
    openHomeTab();
  }
}
