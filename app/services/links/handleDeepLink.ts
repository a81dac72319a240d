import { isRemoteUrl } from '../../helpers/isRemoteUrl';
import { SECOND } from '../../helpers/timeUnits';
import { pageOrigin } from '../../localisation/pageOrigin';
import { NavigationService } from '../../navigation/NavigationService';
import { whenStackIsMounted } from '../../navigation/whenStackIsMounted';
import { dispatch, whenStoreIsReady } from '../../runtime';
import { settings } from '../../settings';
import { update } from '../../state/global';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { cartVoucherAdd } from '../cart/cartVoucherAdd';
import { DEEP_LINK_ROUTES } from './DEEP_LINK_ROUTES';
import type { DeepLink, LinkParams } from './DeepLink';
import {
  fetchPersonalizedDesignV3,
  getDeepLink,
  pickPersonalizedDesignQuery,
} from './deepLinkRequests';
import { APP_LINK, isHttpLink, queryOf, withoutQuery } from './linkParts';
import { openDeepLink } from './openDeepLink';
import { setAbCookies } from './setAbCookies';

const isShortened = (link: string) =>
  settings.linkShortenerDomain !== '' && link.includes(settings.linkShortenerDomain);

/** Without its query: a page that only the web has may be one for a new password. */
const reportIssue = (url: string) =>
  trackAnalyticsEvent(AnalyticsEvent.OPEN_DEEP_LINK_ISSUE, { url: withoutQuery(url) });

/** A page that only the web has. */
async function openWebPage(link: string) {
  reportIssue(link);
  // In the browser the app itself stands at the shop's address, and would open inside itself.
  const isThisPage = link.includes(`//${pageOrigin()?.host}/`);
  if (!isRemoteUrl(link) || isThisPage) return;
  await whenStackIsMounted();
  NavigationService.navigate('WebView', { link });
}

/** Asks the shop which screen shows a web page. Nothing when there is none. */
async function resolveWebLink(web: string, link: string) {
  const answer = await getDeepLink(web).catch(() => null);
  if (!answer) return reportIssue(web);
  const { deepLink } = answer;
  if (!deepLink) return openWebPage(web);
  trackAnalyticsEvent(AnalyticsEvent.OPEN_DEEP_LINK, {
    url: { deepLink: withoutQuery(deepLink) },
  });
  return { link: deepLink.startsWith(APP_LINK) ? deepLink : link, query: queryOf(deepLink) };
}

let lastLink: string | undefined;

/** One link often arrives twice: from the system and from the attribution service. */
function isRepeated(link: string) {
  if (link === lastLink) return true;
  lastLink = link;
  setTimeout(() => {
    if (lastLink === link) lastLink = undefined;
  }, SECOND);
  return false;
}

/** The route that a link's word stands for. */
async function findRoute(word: string, query: LinkParams): Promise<DeepLink> {
  if (word === 'design-editor') {
    const design = await fetchPersonalizedDesignV3(pickPersonalizedDesignQuery(query));
    return { word: 'Designer', params: { ...query, designId: design.customerDesignId } };
  }
  const [name, route] =
    Object.entries(DEEP_LINK_ROUTES).find(([, { path }]) => path === word) ?? [];
  return {
    word: route?.screenName ?? name ?? word,
    params: { ...route?.params, ...query },
    loginRequired: route?.loginRequired,
  };
}

async function addVoucher({ voucherCode, voucher }: LinkParams) {
  const code = voucherCode ?? voucher;
  if (!code) return;
  const answer = await dispatch(cartVoucherAdd(String(code)));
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
  if (!link || isRepeated(withoutQuery(link))) return;

  query = { ...queryOf(link), ...query };
  const route = await findRoute(withoutQuery(link).replace(APP_LINK, ''), query);
  await setAbCookies(query);
  if (!route.word) return;
  dispatch(update({ name: 'seenIntro', value: true }));
  await addVoucher(query);
  await whenStackIsMounted();
  await openDeepLink(route);
}

/**
 * Opens the screen that a link names. The link is one of the app's own or a web page of the shop;
 * its query comes apart from it. Nobody waits for it: when the shop can't be asked on the way,
 * nothing opens.
 */
export const handleDeepLink = (link: string | undefined, query: LinkParams = {}) =>
  followLink(link, query).catch(() => {});
