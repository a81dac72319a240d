import { StackActions } from '@react-navigation/native';
import { replaceOrNavigate, resetNavigationAction } from '../../navigation/actions';
import { canShow, getLeafRouteName, NavigationService } from '../../navigation/NavigationService';
import type { ParamsOf, RouteName, RouteParams } from '../../navigation/RouteParams';
import { resetCurrentTabNavigation } from '../../navigation/resets';
import { whenStackIsMounted } from '../../navigation/whenStackIsMounted';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import type { DeepLink, LinkParams } from './DeepLink';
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

/** The same, but a screen of that name on top makes way for it. */
export function showOnTop<Name extends RouteName>(route: Name, params?: RouteParams[Name]) {
  const isThere = canShow(route);
  if (isThere) NavigationService.dispatch(replaceOrNavigate(route, params));
  else openHomeTab();
  return isThere;
}

/** Above what the customer sees, also where that is another product's page. */
export function openInPlace<Name extends RouteName>(
  { word, params: link }: DeepLink,
  route: Name,
  ...params: ParamsOf<Name>
) {
  // To navigate from a screen to its own name only changes its params, beside what was chosen there.
  if (getLeafRouteName() === route) {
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
