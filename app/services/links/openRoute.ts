import { replaceOrNavigate, resetNavigationAction } from '../../navigation/actions';
import { NavigationService } from '../../navigation/NavigationService';
import type { RouteName } from '../../navigation/RouteParams';
import { resetCurrentTabNavigation } from '../../navigation/resets';
import { whenStackIsMounted } from '../../navigation/whenStackIsMounted';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import type { DeepLink, LinkParams } from './DeepLink';

export const reportOpened = (routeName: string, query: LinkParams = {}) =>
  trackAnalyticsEvent(AnalyticsEvent.DEEP_LINK_NAVIGATE_TO, { ...query, routeName } as Record<
    string,
    string
  >);

/** Above what the customer sees now. */
export function openInPlace({ word, query }: DeepLink, route: string, params: LinkParams) {
  NavigationService.navigate(route as RouteName, params as never);
  reportOpened(word, query);
}

/** In a home tab that holds nothing else. */
export async function openFresh(link: DeepLink, route: string, params: LinkParams) {
  NavigationService.dispatch(resetNavigationAction('HomeTab', null, true));
  await whenStackIsMounted();
  await resetCurrentTabNavigation(NavigationService.dispatch);
  openInPlace(link, route, params);
}

/** Above what the customer sees now; a screen of that name on top makes way for it. */
export function openOnTop({ word, params }: DeepLink) {
  NavigationService.dispatch(replaceOrNavigate(word as RouteName, params as never));
  reportOpened(word);
}

export async function openTab(name: 'MyAccountTab') {
  NavigationService.navigate(name);
  await whenStackIsMounted();
}
