import { StackActions } from '@react-navigation/native';
import { replaceOrNavigate, resetNavigationAction } from '../../navigation/actions';
import {
  canShow,
  getLeafRouteName,
  getStackRoutes,
  NavigationService,
} from '../../navigation/NavigationService';
import type { ParamsOf, RouteName, RouteParams } from '../../navigation/RouteParams';
import { resetCurrentTabNavigation } from '../../navigation/resets';
import { whenStackIsMounted } from '../../navigation/whenStackIsMounted';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import type { DeepLink, LinkedScreen, LinkParams } from './DeepLink';
import { reportedParams } from './linkParts';

export const reportOpened = (routeName: string, link: LinkParams = {}) =>
  trackAnalyticsEvent(AnalyticsEvent.DEEP_LINK_NAVIGATE_TO, {
    ...reportedParams(link),
    routeName,
  });

/** Where a link leads that means nothing, or a screen that isn't there. */
export function openHomeTab() {
  NavigationService.navigate('HomeTab');
  reportOpened('Home');
}

/** Above what the customer sees now. Says whether there is such a screen. */
export function show<Name extends RouteName>(route: Name, ...params: ParamsOf<Name>) {
  const isThere = canShow(route);
  if (isThere) NavigationService.navigate(route, ...params);
  else openHomeTab();
  return isThere;
}

/** The same, but a screen of that name on top makes way for it, unless it would be the same. */
export function showOnTop<Name extends RouteName>(route: Name, params?: RouteParams[Name]) {
  const isThere = canShow(route);
  if (!isThere) openHomeTab();
  else if (params || getLeafRouteName() !== route) {
    NavigationService.dispatch(replaceOrNavigate(route, params));
  }
  return isThere;
}

/** Above what the customer sees, also where that is another product's page. */
export function openInPlace<Name extends RouteName>(
  { word, params: link }: DeepLink,
  route: Name,
  ...params: ParamsOf<Name>
) {
  // To navigate would go back to a page that is there already, and only change its params.
  if (getStackRoutes().some(({ name }) => name === route)) {
    NavigationService.dispatch(StackActions.push(route, params[0]));
    reportOpened(word, link);
  } else if (show(route, ...params)) reportOpened(word, link);
}

/** In a home tab that holds nothing else. */
export async function openFresh<Name extends RouteName>(
  link: DeepLink,
  route: Name,
  ...params: ParamsOf<Name>
) {
  NavigationService.dispatch(resetNavigationAction('HomeTab', null, true));
  await whenStackIsMounted();
  await resetCurrentTabNavigation(NavigationService.dispatch);
  openInPlace(link, route, ...params);
}

export async function openTab(name: 'MyAccountTab') {
  NavigationService.navigate(name);
  await whenStackIsMounted();
}

/** Whoever presses a link of the help comes back to it: perhaps they are about to pay. */
const isAskedByHelp = (route: RouteName) => getLeafRouteName() === 'Support' && canShow(route);

export async function openScreen(link: DeepLink, { open, params: read, tab }: LinkedScreen) {
  const params = read?.(link.params);
  if (tab === 'HomeTab') return openFresh(link, open, params);
  if (tab && !isAskedByHelp(open)) await openTab(tab);
  if (showOnTop(open, params)) reportOpened(open);
}
