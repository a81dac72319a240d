import { CommonActions, type NavigationAction, StackActions } from '@react-navigation/native';
import { resetNavigationAction } from './actions';
import {
  getRouteNameForTab,
  getTabStackKey,
  getTabStacks,
  isWindowOpen,
  NavigationService,
} from './NavigationService';
import type { RouteName } from './RouteParams';
import type { Navigation as ScreenNavigation } from './ScreenProps';
import { whenStackIsMounted } from './whenStackIsMounted';

/** A screen's, or `NavigationService`. */
type Navigation =
  | Pick<ScreenNavigation, 'dispatch' | 'navigate'>
  | Pick<typeof NavigationService, 'dispatch' | 'navigate'>;

/** What they show follows the chosen country and language by itself. */
const followingScreens: string[] = [
  'MyAccount',
  'CountryAndLanguage',
  'SelectCountry',
  'SelectLanguage',
] satisfies RouteName[];

/** Every tab begins anew, but whoever is choosing the country stays there. */
export function resetTabs() {
  if (isWindowOpen()) NavigationService.dispatch(StackActions.popToTop());
  for (const { stack, home } of getTabStacks()) {
    const kept = stack.routes
      .filter(({ name }) => followingScreens.includes(name))
      .map(({ key, name, params }) => ({ key, name, params }));
    const isHomeKept = kept.length > 0 && kept[0]?.key === stack.routes[0]?.key;
    const routes = isHomeKept ? kept : [{ name: home }, ...kept];
    const action = CommonActions.reset({ index: routes.length - 1, routes });
    NavigationService.dispatch({ ...action, target: stack.key });
  }
}

/** The focused tab shows its first screen alone. */
export async function resetCurrentTabNavigation(dispatch: (action: NavigationAction) => unknown) {
  const action = resetNavigationAction(getRouteNameForTab(), null, true);
  if (action) dispatch(action);
}

export const resetAndGoToPurchaseFlow =
  (navigation: Navigation, toReviewOrder = false) =>
  async () => {
    // A design that was opened there before would show the one that is open now.
    const basket = getTabStackKey('BasketTab');
    const action = resetNavigationAction('Basket', null, true);
    if (basket && action) NavigationService.dispatch({ ...action, target: basket });
    await resetCurrentTabNavigation(navigation.dispatch);
    navigation.navigate('BasketTab');
    if (!toReviewOrder) return;
    // Only the basket leads to an order.
    await whenStackIsMounted();
    NavigationService.navigate('ReviewOrder');
  };

export const resetAndGoToScreen = (navigation: Navigation, routeName: RouteName) => async () => {
  await resetCurrentTabNavigation(navigation.dispatch);
  navigation.navigate(routeName);
};
