import type { NavigationAction } from '@react-navigation/native';
import { resetNavigationAction } from './actions';
import { getRouteNameForTab, NavigationService } from './NavigationService';
import type { RouteName } from './RouteParams';
import type { Navigation as ScreenNavigation } from './ScreenProps';

/** A screen's, or `NavigationService`. */
type Navigation =
  | Pick<ScreenNavigation, 'dispatch' | 'navigate'>
  | Pick<typeof NavigationService, 'dispatch' | 'navigate'>;

/** The focused tab shows its first screen alone. */
export async function resetCurrentTabNavigation(dispatch: (action: NavigationAction) => unknown) {
  const action = resetNavigationAction(getRouteNameForTab(), null, true);
  if (action) dispatch(action);
}

export const resetAndGoToPurchaseFlow =
  (navigation: Navigation, toReviewOrder = false) =>
  async () => {
    NavigationService.dispatch(resetNavigationAction('Basket', null, true));
    await resetCurrentTabNavigation(navigation.dispatch);
    navigation.navigate(toReviewOrder ? 'ReviewOrder' : 'BasketTab');
  };

export const resetAndGoToScreen = (navigation: Navigation, routeName: RouteName) => async () => {
  await resetCurrentTabNavigation(navigation.dispatch);
  navigation.navigate(routeName);
};
