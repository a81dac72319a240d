import { SECOND } from '../../helpers/timeUnits';
import { pageOrigin } from '../../localisation/pageOrigin';
import type { Destination } from '../../navigation/RouteParams';
import { whenStackIsMounted } from '../../navigation/whenStackIsMounted';
import { dispatch, whenStoreIsReady } from '../../runtime';
import { settings } from '../../settings';
import { update } from '../../state/global';
import { setIsFullScreenChatVisible } from '../../state/globalTemporary';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { alertFailedChange } from '../cart/alertFailedChange';
import { cartVoucherAdd } from '../cart/cartVoucherAdd';
import { rememberWork } from '../design/opening/openWork';
import { currentUser } from '../login/currentUser';
import { findLinkRoute } from './DEEP_LINK_ROUTES';
import type { DeepLink, LinkedScreen, LinkParams } from './DeepLink';
import { getDeepLink } from './deepLinkRequests';
import { APP_LINK, isHttpLink, queryOf, reportedParams, withoutQuery } from './linkParts';
import { IncompleteLink } from './linkValues';
import { openHomeTab, openScreen, openTab, show } from './openRoute';
import { openWebPage } from './openWebPage';
import { setAbCookies } from './setAbCookies';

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
async function openDeepLink(link: DeepLink) {
  // The chat would cover the screen; it goes on as a bubble.
  dispatch(setIsFullScreenChatVisible(false));
  dispatch(rememberWork());
  try {
    await follow(link);
  } catch (failure) {
    if (!(failure instanceof IncompleteLink)) throw failure;
    openHomeTab();
  }
}

const isShortened = (link: string) =>
  settings.linkShortenerDomain !== '' && link.includes(settings.linkShortenerDomain);

/** Without its query: a page that only the web has may be one for a new password. */
const reportIssue = (url: string) =>
  trackAnalyticsEvent(AnalyticsEvent.OPEN_DEEP_LINK_ISSUE, { url: withoutQuery(url) });

/** In the browser the app itself stands at the shop's address, and would open inside itself. */
const isThisPage = (link: string) =>
  URL.canParse(link) && new URL(link).host === pageOrigin()?.host;

/** Asks the shop which screen shows a web page. Nothing when there is none. */
async function resolveWebLink(web: string, link: string) {
  const answer = await getDeepLink(web).catch(() => null);
  if (!answer) return reportIssue(web);
  const { deepLink } = answer;
  if (!deepLink) {
    // A page that only the web has.
    reportIssue(web);
    if (!isThisPage(web)) await openWebPage(web);
    return;
  }
  trackAnalyticsEvent(AnalyticsEvent.OPEN_DEEP_LINK, {
    url: { deepLink: withoutQuery(deepLink) },
  });
  return { link: deepLink.startsWith(APP_LINK) ? deepLink : link, query: queryOf(deepLink) };
}

let lastLink: DeepLink | undefined;

/**
 * One link often arrives twice: from the system, and from the attribution service, which adds to its
 * query. Two of the same word that ask for different things are no repetition.
 */
function isRepeated(link: DeepLink) {
  const last = lastLink?.word === link.word ? lastLink.params : undefined;
  const agrees = ([name, value]: [string, unknown]) => (last?.[name] ?? value) === value;
  if (last && Object.entries(link.params).every(agrees)) return true;
  lastLink = link;
  setTimeout(() => {
    if (lastLink === link) lastLink = undefined;
  }, SECOND);
  return false;
}

async function addVoucher({ voucherCode, voucher }: LinkParams) {
  const code = voucherCode ?? voucher;
  if (!code) return;
  const answer = await dispatch(cartVoucherAdd(String(code)));
  alertFailedChange(answer);
  const value = (answer?.status ? answer.appVoucher : null) ?? null;
  dispatch(update({ name: 'addedVoucher', value }));
}

async function followLink(given: string | undefined, givenQuery: LinkParams) {
  // Before that, neither the shop's address nor the customer is known.
  await whenStoreIsReady();

  let link = given;
  let query = givenQuery;
  const web = String(query.link ?? link ?? '');
  if (isHttpLink(web) && !isShortened(web)) {
    const resolved = await resolveWebLink(web, link ?? '');
    if (!resolved) return;
    ({ link, query } = resolved);
  }
  if (!link) return;

  query = { ...queryOf(link), ...query };
  const deepLink = { word: withoutQuery(link).replace(APP_LINK, ''), params: query };
  if (isRepeated(deepLink)) return;
  await setAbCookies(query);
  if (!deepLink.word) return;
  dispatch(update({ name: 'seenIntro', value: true }));
  await addVoucher(query);
  await whenStackIsMounted();
  await openDeepLink(deepLink);
}

/**
 * Opens the screen that a link names. The link is one of the app's own or a web page of the shop;
 * its query comes apart from it. Nobody waits for it: when the shop can't be asked on the way,
 * nothing opens.
 */
export const handleDeepLink = (link: string | undefined, query: LinkParams = {}) =>
  followLink(link, query).catch(() => {});
